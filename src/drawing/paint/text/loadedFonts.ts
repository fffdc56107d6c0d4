import type { Font } from '../../drawing.ts';
import type { CanvasKit } from '../canvasKit.ts';

/** Tracks which characters of which fonts are loaded, because large fonts load in subsets. */
export class LoadedFonts {
  private readonly ready = new Map<string, Set<string>>();

  /** `onChange` is called whenever text widths may have changed. */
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
