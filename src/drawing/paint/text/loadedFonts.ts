import type { Font } from '../../drawing.ts';
import type { CanvasKit } from '../canvasKit.ts';

/** Remembers which letters of which fonts are ready: large fonts come in parts, letter by letter. */
export class LoadedFonts {
  private readonly ready = new Map<string, Set<string>>();

  /** `onChange` runs whenever texts may have got another width. */
  constructor(
    private readonly kit: CanvasKit,
    private readonly onChange: () => void,
  ) {}

  has(font: Font, text: string): boolean {
    const letters = this.ready.get(nameOf(font));
    return !!letters && [...text].every((letter) => letters.has(letter));
  }

  async load(font: Font, text: string): Promise<void> {
    if (this.has(font, text)) return;
    await this.kit.loadFont(font, text);
    const name = nameOf(font);
    const letters = this.ready.get(name) ?? new Set();
    for (const letter of text) letters.add(letter);
    this.ready.set(name, letters);
    this.onChange();
  }
}

const nameOf = ({ family, weight = 400, italic = false }: Font) => `${family} ${weight} ${italic}`;
