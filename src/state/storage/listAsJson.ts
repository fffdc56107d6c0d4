/**
 * Records in each chunk of the file. Smaller chunks make a change cheaper, but each Blob has
 * overhead.
 */
const PIECE = 125;
/** The longest time, in ms, to work on the list before yielding to the event loop. */
const SLICE = 8;

interface Piece {
  records: readonly object[];
  json: Blob;
}

/** Records are immutable, so a chunk with the same records can be reused. */
const pieces = new WeakMap<object, Piece>();

/** The records with a comma after each, so that a piece fits before any other. */
function makePiece(records: readonly object[]): Blob {
  const last = records.at(-1) as object;
  const known = pieces.get(last);
  if (
    known?.records.length === records.length &&
    known.records.every((record, index) => record === records[index])
  )
    return known.json;
  const json = new Blob([`${JSON.stringify(records).slice(1, -1)},`]);
  pieces.set(last, { records, json });
  return json;
}

/**
 * Yields to the event loop without a timer, because background pages throttle timers to one a
 * second.
 */
const nextTask = () =>
  new Promise<void>((resolve) => {
    const { port1, port2 } = new MessageChannel();
    port1.onmessage = () => {
      port1.close();
      resolve();
    };
    port2.postMessage(null);
  });

/**
 * Serialises the list as JSON without blocking the page. With thousands of records, doing it in one
 * step takes a tenth of a second or more on a phone.
 */
export async function listAsJson(records: readonly object[]): Promise<Blob> {
  // Let the browser render the result of the user's action first.
  await nextTask();
  let sliceEnd = performance.now() + SLICE;
  // The oldest record ends the list and has no comma after it.
  const parts: BlobPart[] = [`${JSON.stringify(records.slice(-1)).slice(1, -1)}]`];
  // Chunks are counted from the end, so that new records at the front leave the other chunks
  // unchanged.
  for (let end = records.length - 1; end > 0; end -= PIECE) {
    parts.unshift(makePiece(records.slice(Math.max(0, end - PIECE), end)));
    if (performance.now() < sliceEnd) continue;
    await nextTask();
    sliceEnd = performance.now() + SLICE;
  }
  return new Blob(['[', ...parts]);
}
