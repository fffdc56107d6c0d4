import type { Font } from '../drawing.ts';

// What the painter needs of its surroundings. Page, worker and Node each bring their own kit; the
// painter, the text layout and the film look are the same code everywhere.

export type Canvas = OffscreenCanvas;
export type Context = OffscreenCanvasRenderingContext2D;

export interface DecodedPicture {
  width: number;
  height: number;
  /** Anything `drawImage` takes. */
  image: CanvasImageSource;
  close(): void;
}

/** What is enough for a drawing. A huge picture cannot be held whole. */
export interface SmallerPicture {
  width: number;
  height: number;
  isHuge: boolean;
}

export interface CanvasKit {
  /** Always painted by the processor: a GPU canvas draws coarser edges. */
  canvas(width: number, height: number): Canvas;
  /**
   * Upright, whatever its EXIF orientation; rejects for a file that is broken or incomplete. Decoders
   * that can make a picture smaller at once return it as `smaller` says; for a huge one all have to.
   */
  decode(file: Blob, smaller?: SmallerPicture): Promise<DecodedPicture>;
  /** The file behind the `source` of a picture. */
  open(source: string): Promise<Blob>;
  /** Resolves when the letters of `text` can be drawn; rejects for a family that is not in the table. */
  loadFont(font: Font, text: string): Promise<void>;
  /** The families for `context.font`. */
  fontStack(font: Font, text: string): string;
  /** (ascent - descent) / 2 of a family in em, as the font table says: lines are centred by it. */
  fontMiddle(font: Font): number;
  encode(canvas: Canvas, type: 'image/jpeg' | 'image/png', quality: number): Promise<Blob>;
  path(d: string): Path2D;
}
