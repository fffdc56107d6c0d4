import { configure, Uint8ArrayReader, ZipWriter } from '@zip.js/zip.js/lib/zip-core-custom.js';

export type ZipEntry = readonly [name: string, file: Blob];

/** The fixed part of a zip entry's local header. The lengths of its name and extra field end it. */
const LOCAL_HEADER_BYTES = 30;

configure({ useWebWorkers: false, chunkSize: 4 << 20 });

/**
 * Returns the parts of a zip file: its headers as bytes, and between them the given blobs themselves.
 * Entries are stored, not deflated, so each blob can stand in for its bytes and nothing is copied.
 */
export async function zipParts(entries: readonly ZipEntry[], onEntry?: (done: number) => void) {
  const parts: BlobPart[] = [];
  /** The entry being written: its content, its bytes seen so far, and where its content starts. */
  let entry: { file: Blob; written: number; start: number } | undefined;

  const sink = new WritableStream<Uint8Array<ArrayBuffer>>({
    write(chunk) {
      if (!entry) return void parts.push(chunk.slice());
      if (entry.written === 0) {
        const header = new DataView(chunk.buffer, chunk.byteOffset);
        entry.start = LOCAL_HEADER_BYTES + header.getUint16(26, true) + header.getUint16(28, true);
      }
      const { file, start, written: from } = entry;
      const [to, end] = [from + chunk.length, start + file.size];
      entry.written = to;
      if (from < start) parts.push(chunk.slice(0, start - from));
      if (from < start && to >= start) parts.push(file);
      if (to > end) parts.push(chunk.slice(Math.max(0, end - from)));
    },
  });

  const zip = new ZipWriter(sink, { level: 0 });
  for (const [index, [name, file]] of entries.entries()) {
    entry = { file, written: 0, start: 0 };
    await zip.add(name, new Uint8ArrayReader(new Uint8Array(await file.arrayBuffer())));
    onEntry?.(index + 1);
  }
  entry = undefined;
  await zip.close();
  return parts;
}
