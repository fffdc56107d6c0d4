import { type Drawing, DrawingError } from './drawing.ts';
import type { Canvas, CanvasKit, Context } from './paint/canvasKit.ts';
import { dropCanvas } from './paint/canvasPool.ts';
import { splitAtFirstNeed } from './paint/needs.ts';
import type { Painter } from './paint/painter.ts';
import { pixelSize } from './pixelSize.ts';

export interface RenderOptions {
  /** In pixels; the height follows from the drawing's shape. */
  width: number;
  /** Defaults to `jpeg`. */
  format?: 'jpeg' | 'png';
  /** From 0 to 1. Defaults to 0.9. */
  quality?: number;
  /** Set it when the pictures are not needed again soon, so that the worker does not cache them. */
  once?: boolean;
  /** Nobody is waiting for it. It is painted in a second worker, so it holds up no other request. */
  background?: boolean;
  signal?: AbortSignal;
}

/** What the worker can be asked for: a file, or the pixels themselves. */
export type RenderRequest = RenderOptions & { asBitmap?: boolean };
export type Rendered = Blob | ImageBitmap;

/** Opening a file and starting its decoder need this thread, so painting waits this long. */
const DECODER_START_MS = 10;

/** The latest two requests. Each resolves when it has been rendered or has failed. */
let last: Promise<unknown> = Promise.resolve();
let lastButOne = last;

/**
 * Renders on the current thread. Requests are queued, because each needs a full-size canvas. A background
 * request may start beside the one before it, so that its pictures are decoded while that one is painted.
 */
export function renderInTurn(
  kit: CanvasKit,
  painter: Painter,
  drawing: Drawing,
  options: RenderRequest,
): Promise<Rendered> {
  const earlier = options.background ? lastButOne : Promise.all([lastButOne, last]);
  const turn = earlier.then(() => render(kit, painter, drawing, options));
  lastButOne = last;
  last = turn.catch(() => {});
  return turn;
}

async function render(
  kit: CanvasKit,
  painter: Painter,
  drawing: Drawing,
  { width, format = 'jpeg', quality = 0.9, asBitmap, signal }: RenderRequest,
): Promise<Rendered> {
  const { columns, rows } = pixelSize(drawing, width);
  const checkAborted = () => {
    if (signal?.aborted) throw new DrawingError('aborted', 'renderDrawing');
  };
  checkAborted();
  const loading = painter.load(drawing, columns / drawing.width, signal);
  await Promise.race([loading, new Promise((resolve) => setTimeout(resolve, DECODER_START_MS))]);
  const canvas = kit.canvas(columns, rows);
  try {
    const context = canvas.getContext('2d') as Context;
    // Pictures are decoded on other threads, so what lies under them is painted meanwhile.
    const [ready, rest] = splitAtFirstNeed(drawing.children);
    painter.paint({ ...drawing, children: ready }, context, columns, rows);
    // A canvas only records its commands until somebody reads from it.
    context.getImageData(0, 0, 1, 1);
    await loading;
    checkAborted();
    painter.paintOver({ ...drawing, children: rest }, context, columns, rows);
    // `transferToImageBitmap` would empty the canvas, which is slow to allocate again.
    if (asBitmap) return await createImageBitmap(canvas);
    if (format === 'jpeg') fillBehind(context, canvas);
    const file = await kit.encode(canvas, `image/${format}`, quality);
    checkAborted();
    return file;
  } finally {
    dropCanvas(canvas);
  }
}

/** JPEG has no transparency, so transparent areas would turn black. */
function fillBehind(context: Context, { width, height }: Canvas) {
  context.setTransform(1, 0, 0, 1, 0, 0);
  context.globalCompositeOperation = 'destination-over';
  context.fillStyle = '#ffffff';
  context.fillRect(0, 0, width, height);
}
