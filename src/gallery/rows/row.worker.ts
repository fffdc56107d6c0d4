import { open } from '../../platform/files/opfs.ts';
import { paintRow } from './paintRow.ts';
import type { PaintedRow, RowContent, RowOrder } from './rowOrder.ts';

/** One row waits for its files while another one is painted. */
const AT_ONCE = 2;

const rows = new Map<number, { canvas: OffscreenCanvas; wanted?: RowContent }>();
const waiting = new Set<number>();
let running = 0;

addEventListener('message', ({ data: order }: MessageEvent<RowOrder>) => {
  const { id } = order;
  if ('canvas' in order) {
    // A crash of the graphics driver empties it.
    order.canvas.addEventListener('contextrestored', () => enqueue(id));
    return void rows.set(id, { canvas: order.canvas });
  }
  const row = rows.get(id);
  if (!row) return;
  waiting.delete(id);
  if ('close' in order) {
    // Browsers keep the pixels of a removed canvas for a while, and phones soon run out of them.
    row.canvas.width = 0;
    return void rows.delete(id);
  }
  const wanted = 'show' in order ? order.show : undefined;
  if (row.wanted && row.wanted.row !== wanted?.row) paintRow(row.canvas, [], row.wanted.style);
  row.wanted = wanted;
  if (wanted) enqueue(id);
});

function enqueue(id: number) {
  waiting.add(id);
  if (running < AT_ONCE) void work();
}

async function work() {
  running++;
  for (const id of waiting) {
    waiting.delete(id);
    await show(id).catch((error) => console.warn('Failed to paint a row:', error));
  }
  running--;
}

async function show(id: number) {
  const row = rows.get(id);
  const content = row?.wanted;
  if (!content) return;
  const missing: string[] = [];
  async function decodeFirst(paths: readonly string[]) {
    for (const path of paths) {
      try {
        return await createImageBitmap(await open(path));
      } catch {
        missing.push(path);
      }
    }
  }
  const thumbnails = await Promise.all(content.tiles.map(decodeFirst));
  if (rows.get(id)?.wanted === content) {
    paintRow(row.canvas, thumbnails, content.style);
    postMessage({ id, row: content.row, missing } satisfies PaintedRow);
  }
  for (const thumbnail of thumbnails) thumbnail?.close();
}
