import { clamp } from '../../platform/clamp.ts';
import type { Size } from '../../platform/geometry.ts';
import { readPictureSize } from '../pictureSize.ts';
import type { CanvasKit, SmallerPicture } from './canvasKit.ts';
import { bytesOf, dropCanvas } from './canvasPool.ts';
import { openSurface } from './surface.ts';

/** A picture as it was decoded, or a half, quarter, eighth … of it. */
export interface Copy extends Size {
  image: CanvasImageSource;
  /** How many eighths of the file's width the decoder was asked for. */
  eighths: number;
  release(): void;
}

/** Returns the largest width, in pixels, at which a picture of this size is drawn. */
export type NeededWidth = (size: Size) => number;

/** Above this many pixels the decoder itself has to make a picture smaller. */
const LARGEST_DECODED = 32_000_000;
/** Below this width a copy saves nothing. */
const SMALLEST_WIDTH = 16;
/** Four photos of 12 megapixels. Decoding more at once crashes the tab on a phone. */
const DECODED_AT_ONCE = 200_000_000;
/** Assumed when the file's header gives no size. */
const USUAL_SIZE: Size = { width: 4000, height: 3000 };

/**
 * A cache of decoded pictures. A drawing has each of its pictures decoded once, as small as its
 * largest use allows, and halved for smaller uses. Halving gives the same pixels in every engine,
 * where their "high quality" scaling does not. Which pixels a drawing gets depends on nothing but
 * its sizes.
 */
export class Pictures {
  /** The size of each file, after its EXIF orientation. */
  private readonly sizes = new Map<string, Size>();
  /** Each copy is half as wide as the one before. One list for each size at which a picture was decoded. */
  private readonly copies = new Map<string, Copy[]>();
  private readonly loading = new Map<string, Promise<void>>();
  private readonly held = new Map<string, number>();
  private readonly gate: Gate;
  private needs: ReadonlyMap<string, NeededWidth> = new Map();
  private bytes = 0;

  /** `budget` limits the cache, and `atOnce` limits concurrent decoding. Both are in bytes. */
  constructor(
    private readonly kit: CanvasKit,
    private readonly budget: number,
    atOnce = DECODED_AT_ONCE,
  ) {
    this.gate = new Gate(atOnce);
  }

  has(source: string, needed: NeededWidth): boolean {
    const size = this.sizes.get(source);
    return !!size && this.copies.has(nameOf(source, eighthsFor(size, needed(size))));
  }

  /** Rejects with whatever kept the picture from being opened or decoded. */
  async load(source: string, needed: NeededWidth): Promise<void> {
    while (!this.has(source, needed)) {
      // A load may be running already, perhaps for another size. Check again when it has finished.
      const running = this.loading.get(source);
      if (!running) {
        const job = this.decode(source, needed).finally(() => this.loading.delete(source));
        this.loading.set(source, job);
        return job;
      }
      await running;
    }
  }

  /** Records the sizes for which the next drawing was loaded. */
  prepare(needs: ReadonlyMap<string, NeededWidth>): void {
    this.needs = needs;
  }

  sizeOf(source: string): Size {
    const size = this.sizes.get(source);
    if (!size) throw new Error(`Painted before it was loaded: ${source}`);
    return size;
  }

  /** The smallest copy that is at least as wide as needed. */
  copyFor(source: string, width: number): Copy {
    const size = this.sizeOf(source);
    const name = nameOf(source, eighthsFor(size, this.needs.get(source)?.(size) ?? width));
    const copies = this.copies.get(name);
    if (!copies) throw new Error(`Painted before it was loaded: ${source}`);
    // Re-inserting keeps the map in least-recently-used order.
    this.copies.delete(name);
    this.copies.set(name, copies);
    for (let index = 0; ; index++) {
      const copy = copies[index] ?? this.addHalf(copies);
      if (copy.width / 2 < leastWidth(width)) return copy;
    }
  }

  /** Keeps pictures safe from `trim` until the returned function is called. */
  hold(sources: readonly string[]): () => void {
    const count = (by: number) => {
      for (const source of sources) this.held.set(source, (this.held.get(source) ?? 0) + by);
    };
    count(1);
    return () => count(-1);
  }

  /** Evicts the least recently used pictures until the rest fits into the budget. */
  trim(): void {
    for (const [name, copies] of this.copies) {
      if (this.bytes <= this.budget) return;
      if (this.held.get(sourceOf(name))) continue;
      this.copies.delete(name);
      for (const copy of copies) {
        this.bytes -= bytesOf(copy);
        copy.release();
      }
    }
  }

  private async decode(source: string, needed: NeededWidth): Promise<void> {
    const file = await this.kit.open(source);
    const size = await readPictureSize(file);
    const smaller = size && smallerFor(size, needed(size));
    // Only huge pictures are certain to be downscaled while decoding. Others may be held at full
    // size.
    const held = smaller?.isHuge ? smaller : (size ?? USUAL_SIZE);
    await this.gate.run(bytesOf(held), async () => {
      const picture = await this.kit.decode(file, smaller);
      const fileSize = size ?? { width: picture.width, height: picture.height };
      const eighths = eighthsFor(fileSize, needed(fileSize));
      let copy: Copy = { ...picture, eighths, release: () => picture.close() };
      // Not every decoder can make pictures smaller.
      while (copy.width / 2 >= reduce(fileSize, eighths / 8).width) {
        const half = halve(this.kit, copy);
        copy.release();
        copy = half;
      }
      this.sizes.set(source, fileSize);
      this.copies.set(nameOf(source, eighths), [copy]);
      this.bytes += bytesOf(copy);
    });
  }

  private addHalf(copies: Copy[]): Copy {
    const half = halve(this.kit, copies.at(-1) as Copy);
    copies.push(half);
    this.bytes += bytesOf(half);
    return half;
  }
}

const nameOf = (source: string, eighths: number) => `${eighths} ${source}`;
const sourceOf = (name: string) => name.slice(name.indexOf(' ') + 1);

const reduce = ({ width, height }: Size, scale: number): Size => ({
  width: Math.ceil(width * scale),
  height: Math.ceil(height * scale),
});

/** Being one pixel too small is not visible. */
const leastWidth = (needed: number) => Math.max(SMALLEST_WIDTH, needed - 1 || 0);

/** Returns the most eighths of its width at which the picture fits in memory. */
const mostEighths = ({ width, height }: Size): number =>
  clamp(Math.floor(8 * Math.sqrt(LARGEST_DECODED / (width * height))), 1, 8);

/** How many eighths of its width a picture has to be decoded at. */
const eighthsFor = (size: Size, needed: number): number =>
  Math.min(mostEighths(size), Math.ceil((8 * leastWidth(needed)) / size.width));

/** Returns the reduced size to request from the decoder, or undefined for the full size. */
function smallerFor(size: Size, needed: number): SmallerPicture | undefined {
  const eighths = eighthsFor(size, needed);
  return eighths < 8 ? { ...reduce(size, eighths / 8), isHuge: mostEighths(size) < 8 } : undefined;
}

function halve(kit: CanvasKit, { image, width, height, eighths }: Copy): Copy {
  const half = reduce({ width, height }, 1 / 2);
  const { canvas, context } = openSurface(kit, half.width, half.height);
  context.drawImage(image, 0, 0, half.width, half.height);
  return { ...half, image: canvas, eighths, release: () => dropCanvas(canvas) };
}

/** Runs jobs concurrently while their total size stays within a limit. At least one always runs. */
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
