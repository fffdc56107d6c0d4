import type { Size } from '../../platform/geometry.ts';
import type { Canvas } from './canvasKit.ts';
import { resetContext } from './resetContext.ts';

// Allocating a canvas often takes longer than painting on it, and without a graphics processor a worker
// of Chromium even waits for the page's main thread each time. So released canvases are pooled and
// reused, for example for the next page of a book or the next frame of a drag.

const MOST_IDLE_BYTES = 64 << 20;
const MOST_IDLE = 200;
const IDLE_MILLISECONDS = 10_000;

const pooled = new WeakSet<Canvas>();
let idle: Canvas[] = [];
let isCleaningPlanned = false;

/** Returns the memory that a canvas or picture of this size takes. */
export const bytesOf = ({ width, height }: Size) => width * height * 4;

/** Returns an empty, software-rendered canvas. */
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

/** Returns a canvas to the pool. Call it only once and do not use the canvas afterwards. */
export function dropCanvas(canvas: Canvas): void {
  if (!pooled.has(canvas)) {
    free(canvas);
    return;
  }
  idle.push(canvas);
  let bytes = idle.reduce((sum, canvas) => sum + bytesOf(canvas), 0);
  while (bytes > MOST_IDLE_BYTES || idle.length > MOST_IDLE) {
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

/** Frees the memory now instead of at the next garbage collection. */
function free(canvas: Canvas) {
  canvas.width = 0;
  canvas.height = 0;
}
