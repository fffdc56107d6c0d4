/** Records in each chunk. Smaller chunks make a change cheaper, but each Blob has overhead. */
const CHUNK_LENGTH = 125;
/** The longest time to work on the list before yielding to the event loop. */
const SLICE_MS = 8;

interface Chunk {
  records: readonly object[];
  json: Blob;
}

/** By the last record of each chunk. Records are immutable, so a chunk with the same records can be reused. */
const chunks = new WeakMap<object, Chunk>();

/** Returns the JSON of the records with a comma after each, so that another chunk can follow. */
function makeChunk(records: readonly object[]): Blob {
  const last = records.at(-1) as object;
  const known = chunks.get(last);
  if (
    known?.records.length === records.length &&
    known.records.every((record, index) => record === records[index])
  )
    return known.json;
  const json = new Blob([`${JSON.stringify(records).slice(1, -1)},`]);
  chunks.set(last, { records, json });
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
  let sliceEnd = performance.now() + SLICE_MS;
  // The oldest record ends the list and has no comma after it.
  const parts: BlobPart[] = [`${JSON.stringify(records.slice(-1)).slice(1, -1)}]`];
  // Chunks are counted from the end, so that new records at the front leave the other chunks
  // unchanged.
  for (let end = records.length - 1; end > 0; end -= CHUNK_LENGTH) {
    parts.unshift(makeChunk(records.slice(Math.max(0, end - CHUNK_LENGTH), end)));
    if (performance.now() < sliceEnd) continue;
    await nextTask();
    sliceEnd = performance.now() + SLICE_MS;
  }
  return new Blob(['[', ...parts]);
}
