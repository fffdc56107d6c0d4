import type { CanvasOrder } from './useWorkerCanvas.ts';

const contexts = new Map<number, OffscreenCanvasRenderingContext2D>();

addEventListener('message', ({ data: order }: MessageEvent<CanvasOrder>) => {
  const { id } = order;
  if ('canvas' in order) {
    // A crash of the graphics driver empties the canvas. The page then sends its picture again.
    order.canvas.addEventListener('contextrestored', () => postMessage(id));
    // Firefox stops showing a canvas whose context is requested twice, so the context is kept.
    const context = order.canvas.getContext('2d', { willReadFrequently: true });
    if (context) contexts.set(id, context);
    return;
  }
  const context = contexts.get(id);
  if (!context) return;
  const { canvas } = context;
  if ('shrink' in order) return void Object.assign(canvas, { width: 1, height: 1 });
  context.clearRect(0, 0, canvas.width, canvas.height);
  if (!order.picture) return;
  const { width, height } = order.picture;
  if (canvas.width !== width || canvas.height !== height) Object.assign(canvas, { width, height });
  context.drawImage(order.picture, 0, 0);
  order.picture.close();
});
