/*
 * Checks that the zip parts contain the given blobs themselves and that zip.js reads the same
 * names, order and bytes back.
 */
import { randomBytes } from 'node:crypto';
import { BlobReader, Uint8ArrayWriter, ZipReader } from '@zip.js/zip.js/lib/zip-core-custom.js';
import { expect, test } from 'vitest';
import { zipParts } from './zipParts.ts';

test('a zip made of references to its files unpacks to the same bytes', async () => {
  // Empty, small, and longer than one chunk of the writer.
  const contents = [0, 5, (4 << 20) + 7].map((length) => randomBytes(length));
  // The name takes more bytes in UTF-8 than it has characters, and the header counts bytes.
  const entries = contents.map((bytes, index) => [`写真/${index}.jpg`, new Blob([bytes])] as const);
  const parts = await zipParts(entries);
  // `includes` compares by identity, so a copy with equal bytes would fail.
  for (const [, file] of entries) expect(parts.includes(file)).toBe(true);

  const read = await new ZipReader(new BlobReader(new Blob(parts))).getEntries();
  expect(read.map(({ filename }) => filename)).toEqual(entries.map(([name]) => name));
  for (const [index, entry] of read.entries()) {
    const bytes =
      !entry.directory && (await entry.getData(new Uint8ArrayWriter(), { checkCrc32: true }));
    expect(bytes && contents[index]?.equals(bytes)).toBe(true);
  }
});
