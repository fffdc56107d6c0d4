import { openInKnownFolder } from '../../platform/files/knownFolders.ts';
import { reportStart } from '../../platform/startWorker.ts';
import { paintRow } from './paintRow.ts';
import type { PaintedRow, RowContent, RowRequest } from './rowRequest.ts';

/** One row waits for its files while another one is painted. */
const AT_ONCE = 2;

const rows = new Map<number, { canvas: OffscreenCanvas; isEmpty: boolean; wanted?: RowContent }>();
const waiting = new Set<number>();
let running = 0;

addEventListener('message', ({ data: request }: MessageEvent<RowRequest>) => {
  const { id } = request;
  if ('canvas' in request) {
    // A crash of the graphics driver empties it.
    request.canvas.addEventListener('contextrestored', () => enqueue(id));
    return void rows.set(id, { canvas: request.canvas, isEmpty: true });
  }
  const row = rows.get(id);
  if (!row) return;
  waiting.delete(id);
  if ('close' in request) {
    // Browsers keep the pixels of a removed canvas for a while, and phones soon run out of them.
    row.canvas.width = 0;
    return void rows.delete(id);
  }
  const wanted = 'show' in request ? request.show : undefined;
  if (row.wanted && row.wanted.row !== wanted?.row) {
    paintRow(row.canvas, [], row.wanted.style);
    row.isEmpty = true;
  }
  row.wanted = wanted;
  if (wanted) enqueue(id);
});

function enqueue(id: number) {
  waiting.add(id);
  if (running < AT_ONCE) void work();
}

/** No row is made sharper while another one is still empty. */
function mostUrgent(): number | undefined {
  const ids = [...waiting];
  return ids.find((id) => rows.get(id)?.isEmpty) ?? ids[0];
}

async function work() {
  running++;
  for (let id = mostUrgent(); id !== undefined; id = mostUrgent()) {
    waiting.delete(id);
    await show(id).catch((error) => console.warn('Failed to paint a row:', error));
  }
  running--;
}

/** The same row from its smallest thumbnails and at a low resolution, which takes far less time. */
const sketchOf = ({ row, tiles, style }: RowContent): RowContent => ({
  row,
  tiles: tiles.map((paths) => paths.slice(-1)),
  style: { ...style, density: 1 },
});

async function show(id: number) {
  const row = rows.get(id);
  const wanted = row?.wanted;
  if (!wanted) return;
  const content = row.isEmpty && wanted.style.density > 1 ? sketchOf(wanted) : wanted;
  const missing: string[] = [];
  async function decodeFirst(paths: readonly string[]) {
    for (const path of paths) {
      try {
        return await createImageBitmap(await openInKnownFolder(path));
      } catch {
        missing.push(path);
      }
    }
  }
  const thumbnails = await Promise.all(content.tiles.map(decodeFirst));
  if (rows.get(id)?.wanted === wanted) {
    paintRow(row.canvas, thumbnails, content.style);
    row.isEmpty = false;
    postMessage({ id, row: content.row, missing } satisfies PaintedRow);
    if (content !== wanted) enqueue(id);
  }
  for (const thumbnail of thumbnails) thumbnail?.close();
}

reportStart();
