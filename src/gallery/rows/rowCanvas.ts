import type { PaintedRow, RowContent, RowOrder } from './rowOrder.ts';

// Why no `<img>` for each photo: it costs the page about a dozen small tasks. In five columns, on a slow
// device, a flick through thousands of photos then drops most frames and shows empty tiles. A canvas that a
// worker paints costs the page next to nothing (bench/README.md).

/** Has a missing thumbnail made. Answers how to give it up. */
type Make = (path: string, onMade: () => void) => () => void;

const listeners = new Map<number, (painted: PaintedRow) => void>();
let worker: Worker | undefined;
let lastId = 0;

function send(order: RowOrder, transfer: Transferable[] = []) {
  if (!worker) {
    worker = new Worker(new URL('./row.worker.ts', import.meta.url), { type: 'module' });
    worker.onmessage = ({ data }: MessageEvent<PaintedRow>) => listeners.get(data.id)?.(data);
  }
  worker.postMessage(order, transfer);
}

/** Puts a canvas into the box, for the worker that paints rows of stored thumbnails. */
export function openRowCanvas(box: HTMLElement) {
  const id = ++lastId;
  // A canvas is handed over once and for good, so each opening has its own.
  const element = box.appendChild(document.createElement('canvas'));
  const canvas = element.transferControlToOffscreen();
  send({ id, canvas }, [canvas]);

  return {
    /** Shows the thumbnails that are there, then those that `make` answers for. Answers how to end that. */
    show(content: RowContent, make: Make): () => void {
      const asked = new Map<string, () => void>();
      const paint = () => send({ id, show: content });
      listeners.set(id, ({ row, missing }) => {
        // The page can't look into the canvas: this tells what it shows.
        element.dataset.row = String(row);
        for (const path of missing) if (!asked.has(path)) asked.set(path, make(path, paint));
      });
      paint();
      return () => {
        listeners.delete(id);
        for (const giveUp of asked.values()) giveUp();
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
