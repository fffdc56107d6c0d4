import { needsPause, pause } from '../../platform/pauses.ts';

/**
 * Returns the number of records in each chunk. Smaller chunks make a change cheaper, but Chromium holds up the
 * page while it joins Blobs: 27 ms for 160 of them, 4 ms for 40.
 */
const chunkLengthOf = (count: number) => (count > 5000 ? 500 : 125);

const encoder = new TextEncoder();
/**
 * Every text becomes a Blob through this one buffer. With new memory each time, which is what a Blob does with
 * a string, the page is held up several times as long.
 */
const buffer = new Uint8Array(1 << 19);

function addText(text: string, parts: Blob[]) {
  for (let start = 0; start < text.length; ) {
    const { read, written } = encoder.encodeInto(text.slice(start), buffer);
    parts.push(new Blob([buffer.subarray(0, written)]));
    start += read;
  }
}

/** Longer texts are turned into a Blob before the next record is added. */
const LONG_TEXT = 250_000;

interface Chunk {
  records: readonly object[];
  /** Pieces of text that follow each other. */
  json: readonly Blob[];
}

/** By the last record of each chunk. Records are immutable, so a chunk with the same records can be reused. */
const chunks = new WeakMap<object, Chunk>();

/** Returns the JSON of the records with a comma after each, so that another chunk can follow. */
async function makeChunk(records: readonly object[]): Promise<readonly Blob[]> {
  const last = records.at(-1) as object;
  const known = chunks.get(last);
  if (
    known?.records.length === records.length &&
    known.records.every((record, index) => record === records[index])
  )
    return known.json;
  const json: Blob[] = [];
  let text = '';
  for (const record of records) {
    text += `${JSON.stringify(record)},`;
    // A decorated card can have a hundred times the text of a plain photo.
    if (text.length > LONG_TEXT) {
      addText(text, json);
      text = '';
    }
    if (needsPause()) await pause();
  }
  addText(text, json);
  chunks.set(last, { records, json });
  return json;
}

/**
 * Serialises the list as JSON without blocking the page. With thousands of records, doing it in one
 * step takes a tenth of a second or more on a phone.
 */
export async function listAsJson(records: readonly object[]): Promise<Blob> {
  // Let the browser render the result of the user's action first.
  await pause();
  // The oldest record ends the list and has no comma after it.
  const parts: BlobPart[] = [`${JSON.stringify(records.slice(-1)).slice(1, -1)}]`];
  // Chunks are counted from the end, so that new records at the front leave the other chunks
  // unchanged.
  const length = chunkLengthOf(records.length);
  for (let end = records.length - 1; end > 0; end -= length) {
    parts.unshift(...(await makeChunk(records.slice(Math.max(0, end - length), end))));
    if (needsPause()) await pause();
  }
  return new Blob(['[', ...parts]);
}
