import type { Canvas } from './canvasKit.ts';
import { resetContext } from './resetContext.ts';

// Fresh memory often costs more time than all that is painted on it, so finished canvases serve again:
// the next page of a book, the next frame of a photo that is being moved.

const MOST_IDLE_BYTES = 64 << 20;
/** Smaller ones cost less than the search for them. */
const LEAST_BYTES = 256 << 10;
const IDLE_MILLISECONDS = 10_000;

const pooled = new WeakSet<Canvas>();
let idle: Canvas[] = [];
let isCleaningPlanned = false;

const bytesOf = ({ width, height }: Canvas) => width * height * 4;

/** An empty canvas that the processor paints, never the graphics processor. */
export function takeCanvas(width: number, height: number): Canvas {
  const known = idle.find((canvas) => canvas.width === width && canvas.height === height);
  if (known) {
    idle = idle.filter((canvas) => canvas !== known);
    resetContext(known.getContext('2d') as OffscreenCanvasRenderingContext2D);
    return known;
  }
  const canvas = new OffscreenCanvas(width, height);
  canvas.getContext('2d', { willReadFrequently: true });
  pooled.add(canvas);
  return canvas;
}

/** For canvases that nobody looks at any more. Call it once: the next owner may have the canvas already. */
export function dropCanvas(canvas: Canvas): void {
  if (!pooled.has(canvas) || bytesOf(canvas) < LEAST_BYTES) {
    free(canvas);
    return;
  }
  idle.push(canvas);
  let bytes = idle.reduce((sum, canvas) => sum + bytesOf(canvas), 0);
  while (bytes > MOST_IDLE_BYTES) {
    const oldest = idle.shift() as Canvas;
    bytes -= bytesOf(oldest);
    free(oldest);
  }
  if (isCleaningPlanned) return;
  isCleaningPlanned = true;
  setTimeout(() => {
    isCleaningPlanned = false;
    for (const canvas of idle.splice(0)) free(canvas);
  }, IDLE_MILLISECONDS);
}

/** Returns the memory at once instead of some time later. */
function free(canvas: Canvas) {
  canvas.width = 0;
  canvas.height = 0;
}
