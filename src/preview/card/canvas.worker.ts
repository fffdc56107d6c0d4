import type { CanvasOrder } from './useWorkerCanvas.ts';

const contexts = new Map<number, OffscreenCanvasRenderingContext2D>();

addEventListener('message', ({ data: order }: MessageEvent<CanvasOrder>) => {
  const { id, canvas, picture } = order;
  if (canvas) {
    // A crash of the graphics driver empties the canvas. The page then sends its picture again.
    canvas.addEventListener('contextrestored', () => postMessage(id));
    // Firefox stops showing a canvas whose context is requested twice, so the context is kept.
    const context = canvas.getContext('2d', { willReadFrequently: true });
    if (context) contexts.set(id, context);
    return;
  }
  const context = contexts.get(id);
  if (context) {
    // Without a picture the size becomes zero, which frees the pixels at once.
    context.canvas.width = picture?.width ?? 0;
    context.canvas.height = picture?.height ?? 0;
    if (picture) context.drawImage(picture, 0, 0);
    else contexts.delete(id);
  }
  picture?.close();
});
