import { onThumbnailsRemoved } from '../../card/thumbnails/incompleteThumbnails.ts';
import { retryDelay } from '../../card/thumbnails/showThumbnail.ts';
import { startWorker } from '../../platform/startWorker.ts';
import type { PaintedRow, RowContent, RowRequest } from './rowRequest.ts';

// Why no `<img>` for each photo: it costs the page about a dozen small tasks. In five columns, on a slow
// device, a flick through thousands of photos then drops most frames and shows empty tiles. A canvas that a
// worker paints costs the page next to nothing (bench/README.md).

/** Requests a missing thumbnail. Returns the function that cancels the request. */
type Make = (path: string, onMade: () => void) => () => void;

const listeners = new Map<number, (painted: PaintedRow) => void>();
let lastId = 0;

// It starts with this module, which is loaded ahead, so that the first row does not wait for it.
const send = startWorker<RowRequest, PaintedRow>(
  () => new Worker(new URL('./row.worker.ts', import.meta.url), { type: 'module' }),
  (painted) => listeners.get(painted.id)?.(painted),
);

/** Puts a canvas into the box, for the worker that paints rows of stored thumbnails. */
export function openRowCanvas(box: HTMLElement) {
  const id = ++lastId;
  // A canvas can be transferred only once, so each call creates its own.
  const element = box.appendChild(document.createElement('canvas'));
  const canvas = element.transferControlToOffscreen();
  send({ id, canvas }, [canvas]);

  return {
    /** Paints the thumbnails that exist, and the others once `make` has made them. Returns a cancel function. */
    show(content: RowContent, make: Make): () => void {
      const requests = new Map<string, () => void>();
      const made = new Set<string>();
      let retries = 0;
      let retry: ReturnType<typeof setTimeout> | undefined;
      const paint = () => send({ id, show: content });
      listeners.set(id, ({ row, missing }) => {
        // The page cannot read the canvas, so tests and benchmarks read this instead.
        element.dataset.row = String(row);
        element.dataset.missing = String(missing.length);
        for (const path of missing) {
          if (requests.has(path)) continue;
          const onMade = () => {
            made.add(path);
            paint();
          };
          requests.set(path, make(path, onMade));
        }
        // A thumbnail that was made but could not be read is read again later.
        clearTimeout(retry);
        if (missing.some((path) => made.has(path)))
          retry = setTimeout(() => {
            retries++;
            paint();
          }, retryDelay(retries));
      });
      function cancelRequests() {
        for (const cancel of requests.values()) cancel();
        requests.clear();
      }
      const stopWatching = onThumbnailsRemoved(() => {
        cancelRequests();
        paint();
      });
      paint();
      return () => {
        stopWatching();
        listeners.delete(id);
        clearTimeout(retry);
        cancelRequests();
      };
    },
    wipe() {
      delete element.dataset.row;
      send({ id, wipe: true });
    },
    close() {
      element.remove();
      send({ id, close: true });
    },
  };
}
