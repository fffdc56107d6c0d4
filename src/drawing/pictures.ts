import type { CanvasKit } from './canvasKit.ts';
import { readPictureSize, type Size } from './pictureSize.ts';
import { dropCanvas, openSurface } from './surface.ts';

/** A picture, or a half, quarter, eighth … of it. */
export interface Copy extends Size {
  image: CanvasImageSource;
  release(): void;
}

/** How wide the whole picture is drawn at its largest, in pixels, once its size is known. */
export type NeededWidth = (size: Size) => number;

interface Entry {
  /** Of the file, upright. */
  size: Size;
  /** Smaller than the file's for huge pictures. */
  decodedWidth: number;
  /** Each half as wide as the one before; the first was halved `first` times. */
  copies: Copy[];
  first: number;
}

/** Above this many pixels the decoder itself has to make a picture smaller: 48 megapixels become 12. */
const LARGEST_DECODED = 32_000_000;
/** Below this width a copy saves nothing. */
const SMALLEST_WIDTH = 16;
/** For the gate, when the header doesn't tell. */
const USUAL_SIZE: Size = { width: 4000, height: 3000 };

const bytesOf = ({ width, height }: Size) => width * height * 4;

/**
 * Decoded pictures, kept as halved copies. Halving gives the same pixels in every engine, where their
 * "high quality" scaling does not, and small uses of a large photo cost little memory.
 */
export class Pictures {
  private readonly entries = new Map<string, Entry>();
  private readonly loading = new Map<string, Promise<void>>();
  private readonly held = new Map<string, number>();
  private readonly gate: Gate;
  private bytes = 0;

  /** `budget` bounds what is kept, and what is decoded side by side. */
  constructor(
    private readonly kit: CanvasKit,
    private readonly budget: number,
  ) {
    this.gate = new Gate(budget);
  }

  has(source: string, needed: NeededWidth): boolean {
    const entry = this.entries.get(source);
    return !!entry && entry.first <= halvings(entry.decodedWidth, needed(entry.size));
  }

  /** Rejects with whatever kept the picture from being opened or decoded. */
  async load(source: string, needed: NeededWidth): Promise<void> {
    while (!this.has(source, needed)) {
      // Somebody may be loading it already, perhaps for a smaller use: look again afterwards.
      const running = this.loading.get(source);
      if (!running) {
        const job = this.decode(source, needed).finally(() => this.loading.delete(source));
        this.loading.set(source, job);
        return job;
      }
      await running;
    }
  }

  sizeOf(source: string): Size {
    return this.entryOf(source).size;
  }

  /** The smallest copy that is at least as wide as needed. Which one never depends on what else is kept. */
  copyFor(source: string, width: number): Copy {
    const entry = this.entryOf(source);
    const index = Math.max(0, halvings(entry.decodedWidth, width) - entry.first);
    while (entry.copies.length <= index) {
      const copy = halve(this.kit, entry.copies.at(-1) as Copy);
      entry.copies.push(copy);
      this.bytes += bytesOf(copy);
    }
    return entry.copies[index] as Copy;
  }

  /** Keeps pictures safe from `trim` until the returned function is called. */
  hold(sources: readonly string[]): () => void {
    const count = (by: number) => {
      for (const source of sources) this.held.set(source, (this.held.get(source) ?? 0) + by);
    };
    count(1);
    return () => count(-1);
  }

  /** Gives back what was used longest ago until the rest fits into the budget. */
  trim(): void {
    for (const source of this.entries.keys()) {
      if (this.bytes <= this.budget) return;
      if (!this.held.get(source)) this.drop(source);
    }
  }

  private entryOf(source: string): Entry {
    const entry = this.entries.get(source);
    if (!entry) throw new Error(`Painted before it was loaded: ${source}`);
    // The map keeps the order of use.
    this.entries.delete(source);
    this.entries.set(source, entry);
    return entry;
  }

  private async decode(source: string, needed: NeededWidth): Promise<void> {
    const file = await this.kit.open(source);
    const size = await readPictureSize(file);
    const reduced = size && reduceHuge(size);
    await this.gate.run(bytesOf(reduced ?? size ?? USUAL_SIZE), async () => {
      const picture = await this.kit.decode(file, reduced?.width);
      let copy: Copy = { ...picture, release: () => picture.close() };
      const { width, height } = picture;
      const fileSize = reduced ? size : { width, height };
      const first = halvings(width, needed(fileSize));
      for (let done = 0; done < first; done++) {
        const half = halve(this.kit, copy);
        copy.release();
        copy = half;
      }
      this.drop(source);
      this.entries.set(source, { size: fileSize, decodedWidth: width, copies: [copy], first });
      this.bytes += bytesOf(copy);
    });
  }

  private drop(source: string): void {
    for (const copy of this.entries.get(source)?.copies ?? []) {
      this.bytes -= bytesOf(copy);
      copy.release();
    }
    this.entries.delete(source);
  }
}

function reduceHuge({ width, height }: Size): Size | undefined {
  let divisor = 1;
  while ((width * height) / divisor ** 2 > LARGEST_DECODED) divisor *= 2;
  if (divisor === 1) return undefined;
  return { width: Math.ceil(width / divisor), height: Math.ceil(height / divisor) };
}

/** How often a picture can be halved and still be as wide as needed; a pixel less doesn't show. */
function halvings(decodedWidth: number, needed: number): number {
  const least = Math.max(SMALLEST_WIDTH, needed - 1 || 0);
  return Math.max(0, Math.floor(Math.log2(decodedWidth / least)));
}

function halve(kit: CanvasKit, { image, width, height }: Copy): Copy {
  const half = openSurface(kit, Math.ceil(width / 2), Math.ceil(height / 2));
  half.context.drawImage(image, 0, 0, half.width, half.height);
  const { canvas } = half;
  return {
    image: canvas,
    width: half.width,
    height: half.height,
    release: () => dropCanvas(canvas),
  };
}

/** Lets jobs run side by side as long as their sizes together keep to a limit. One always runs. */
class Gate {
  private busy = 0;
  private waiting: (() => void)[] = [];

  constructor(private readonly limit: number) {}

  async run(size: number, job: () => Promise<void>): Promise<void> {
    while (this.busy && this.busy + size > this.limit)
      await new Promise<void>((resolve) => this.waiting.push(resolve));
    this.busy += size;
    try {
      await job();
    } finally {
      this.busy -= size;
      for (const resume of this.waiting.splice(0)) resume();
    }
  }
}
