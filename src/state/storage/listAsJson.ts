/** Records in one piece of the file. Smaller ones make a change cheaper, but each Blob has its price. */
const PIECE = 125;
/** Longest time, in ms, for which the list is worked on without letting the page breathe. */
const SLICE = 8;

interface Piece {
  records: readonly object[];
  json: Blob;
}

/** Records never change in place, so a piece with the same records can be used again. */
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

/** Timers would do as well, but a page in the background gets them once a second. */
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
 * The list as JSON, without a pause that the user would feel: with thousands of records, turning all
 * of them into text and bytes at once takes a tenth of a second or more on a phone.
 */
export async function listAsJson(records: readonly object[]): Promise<Blob> {
  // What the user did comes first: its screen is still being drawn.
  await nextTask();
  let sliceEnd = performance.now() + SLICE;
  // The oldest record ends the list and has no comma after it.
  const parts: BlobPart[] = [`${JSON.stringify(records.slice(-1)).slice(1, -1)}]`];
  // From the end, because new records come first: then the other pieces stay as they are.
  for (let end = records.length - 1; end > 0; end -= PIECE) {
    parts.unshift(makePiece(records.slice(Math.max(0, end - PIECE), end)));
    if (performance.now() < sliceEnd) continue;
    await nextTask();
    sliceEnd = performance.now() + SLICE;
  }
  return new Blob(['[', ...parts]);
}
