import type { CanvasKit } from './canvasKit.ts';
import { type Drawing, DrawingError } from './drawing.ts';
import type { Painter } from './painter.ts';

export interface RenderOptions {
  /** In pixels; the height follows from the drawing's shape. */
  width: number;
  /** `jpeg` unless said otherwise. */
  format?: 'jpeg' | 'png';
  /** 0 to 1, 0.9 unless said otherwise. */
  quality?: number;
  signal?: AbortSignal;
}

/** iPhones refuse larger canvases. */
const MAX_PIXELS = 16_777_216;

/** One drawing as a file, painted right here. */
export async function renderFile(
  kit: CanvasKit,
  painter: Painter,
  drawing: Drawing,
  { width, format = 'jpeg', quality = 0.9, signal }: RenderOptions,
): Promise<Blob> {
  const columns = Math.round(width);
  const rows = Math.round((columns * drawing.height) / drawing.width);
  if (!(columns > 0 && rows > 0 && columns * rows <= MAX_PIXELS))
    throw new DrawingError('size', `${columns} x ${rows}`);
  await painter.load(drawing, columns / drawing.width, signal);
  const canvas = kit.canvas(columns, rows);
  try {
    const context = canvas.getContext('2d');
    if (!context) throw new DrawingError('size', `${columns} x ${rows}`);
    painter.paint(drawing, context, columns, rows);
    return await kit.encode(canvas, `image/${format}`, quality);
  } finally {
    canvas.width = 0;
    canvas.height = 0;
  }
}
