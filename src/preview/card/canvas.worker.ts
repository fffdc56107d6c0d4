import { reportStart } from '../../platform/startWorker.ts';
import type { CanvasRequest } from './useWorkerCanvas.ts';

const contexts = new Map<number, OffscreenCanvasRenderingContext2D>();

addEventListener('message', ({ data: request }: MessageEvent<CanvasRequest>) => {
  const { id } = request;
  if ('canvas' in request) {
    // A crash of the graphics driver empties the canvas. The page then sends its picture again.
    request.canvas.addEventListener('contextrestored', () => postMessage(id));
    // Firefox stops showing a canvas whose context is requested twice, so the context is kept.
    const context = request.canvas.getContext('2d', { willReadFrequently: true });
    if (context) contexts.set(id, context);
    return;
  }
  const context = contexts.get(id);
  if (!context) return;
  const { canvas } = context;
  if ('shrink' in request) return void Object.assign(canvas, { width: 1, height: 1 });
  context.clearRect(0, 0, canvas.width, canvas.height);
  if (!request.picture) return;
  const { width, height } = request.picture;
  if (canvas.width !== width || canvas.height !== height) Object.assign(canvas, { width, height });
  context.drawImage(request.picture, 0, 0);
  request.picture.close();
});

reportStart();
