import type { PaintedRow, RowOrder, RowStyle } from './rowOrder.ts';

// Why no `<img>` for each photo: it costs the page about a dozen small tasks. In five columns, on a slow
// device, a flick through thousands of photos then drops most frames and shows empty tiles. A row that
// comes from a worker in one piece costs a tenth (bench/README.md).

const waiting = new Map<number, (row: PaintedRow) => void>();
let worker: Worker | undefined;
let lastId = 0;

function startWorker() {
  const started = new Worker(new URL('./row.worker.ts', import.meta.url), { type: 'module' });
  started.onmessage = ({ data }: MessageEvent<PaintedRow>) => {
    const onPainted = waiting.get(data.id);
    waiting.delete(data.id);
    if (onPainted) onPainted(data);
    else data.picture.close();
  };
  return started;
}

/** Has a row of thumbnails painted as one picture. Call the result when it is no longer wanted. */
export function paintRow(
  paths: readonly string[],
  style: RowStyle,
  onPainted: (row: PaintedRow) => void,
): () => void {
  worker ??= startWorker();
  const id = ++lastId;
  waiting.set(id, onPainted);
  worker.postMessage({ id, paths, style } satisfies RowOrder);
  return () => {
    if (waiting.delete(id)) worker?.postMessage({ cancel: id });
  };
}
