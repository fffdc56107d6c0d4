import type { Font } from '../drawing.ts';

// The environment that the painter needs. The page, the worker and Node each supply their own kit;
// the painter, the text layout and the film look are the same code everywhere.

export type Canvas = OffscreenCanvas;
export type Context = OffscreenCanvasRenderingContext2D;

export interface DecodedPicture {
  width: number;
  height: number;
  /** Anything `drawImage` takes. */
  image: CanvasImageSource;
  close(): void;
}

/**
 * The reduced size that is enough for a drawing. A huge picture does not fit in memory at full
 * size.
 */
export interface SmallerPicture {
  width: number;
  height: number;
  isHuge: boolean;
}

export interface CanvasKit {
  /** Creates a software-rendered canvas, because a GPU canvas draws coarser edges. */
  canvas(width: number, height: number): Canvas;
  /**
   * Decodes a picture and applies its EXIF orientation. Rejects for a broken or incomplete file. A
   * decoder that can downscale returns the size in `smaller`; for a huge picture every decoder
   * must.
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
