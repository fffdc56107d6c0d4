import { type Drawing, DrawingError } from './drawing.ts';

/** iPhones refuse canvases with more pixels. */
export const MAX_CANVAS_PIXELS = 16_777_216;

/** Returns a drawing's pixel size at the given width. Throws when it is too large for a canvas. */
export function pixelSize(drawing: Drawing, width: number): { columns: number; rows: number } {
  const columns = Math.round(width);
  const rows = Math.round((columns * drawing.height) / drawing.width);
  if (!(columns > 0 && rows > 0 && columns * rows <= MAX_CANVAS_PIXELS))
    throw new DrawingError('size', `${columns} x ${rows}`);
  return { columns, rows };
}

/** The greatest width in pixels at which a canvas can hold the drawing. */
export function largestWidth({ width, height }: Drawing) {
  const rows = Math.floor(Math.sqrt((MAX_CANVAS_PIXELS * height) / width));
  return Math.floor((rows * width) / height);
}
