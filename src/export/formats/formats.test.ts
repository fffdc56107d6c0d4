/*
 * Writes small pictures as PDF, TIFF, JPEG and PNG with the export code and reads them back,
 * mostly with pdf.js and sharp, as independent readers. The helpers make solid 30 x 20 pictures
 * and convert between Node buffers and the blobs that the PDF and resolution functions take.
 */
import { getDocument } from 'pdfjs-dist/legacy/build/pdf.mjs';
import sharp from 'sharp';
import { expect, test } from 'vitest';
import { pdfPageSize, pdfPages } from './pdfPages.ts';
import { picturePdf } from './picturePdf.ts';
import { tiffBytes } from './tiffBytes.ts';
import { withDpi } from './withDpi.ts';

const picture = (background: string) =>
  sharp({ create: { width: 30, height: 20, channels: 3, background } });
const blobOf = (bytes: Buffer, type: string) => new Blob([new Uint8Array(bytes)], { type });
const bytesOf = async (blob: Blob) => Buffer.from(await blob.arrayBuffer());

/** With the JFIF header that a canvas writes and sharp does not. */
async function canvasJpeg(color: string) {
  const bytes = await picture(color).jpeg().toBuffer();
  const jfif = Buffer.from('ffe000104a46494600010100000100010000', 'hex');
  // A JPEG starts with a two-byte marker, and the JFIF header has to follow it directly.
  return blobOf(Buffer.concat([bytes.subarray(0, 2), jfif, bytes.subarray(2)]), 'image/jpeg');
}

test('pdf.js reads the pages and the title of a PDF, and its pictures can be taken out again', async () => {
  const pages = [await canvasJpeg('red'), await canvasJpeg('blue')];
  const size = { width: 153, height: 244 };
  // Brackets and the backslash have a meaning of their own in PDF strings, and the other signs lie
  // outside Latin-1, so the title tests both escaping and encoding.
  const pdf = await picturePdf(pages, size, '夏 (1) \\ 🌸');

  const read = await getDocument({ data: await pdf.arrayBuffer(), verbosity: 0 }).promise;
  expect(read.numPages).toBe(2);
  expect((await read.getPage(2)).view).toEqual([0, 0, 153, 244]);
  expect((await read.getMetadata()).info).toMatchObject({ Title: '夏 (1) \\ 🌸' });

  // pdf.js silently repairs wrong offsets, so they are checked here.
  const text = (await bytesOf(pdf)).toString('latin1');
  // Latin-1 turns each byte into one character, so an index in the text is also a byte offset. The
  // pattern takes the entries marked "n", which skips the free entry for object 0.
  const offsets = [...text.matchAll(/^(\d{10}) 00000 n/gm)].map(([, offset]) => Number(offset));
  expect(offsets.map((offset) => text.slice(offset, offset + 7))).toEqual(
    [1, 2, 3, 4, 5, 6, 7, 8].map((number) => `${number} 0 obj`),
  );

  // Comparing bytes, not pixels, shows that the JPEGs are embedded without being encoded again.
  expect(await Promise.all((await pdfPages(pdf)).map(bytesOf))).toEqual(
    await Promise.all(pages.map(bytesOf)),
  );
  expect(await pdfPageSize(pdf)).toEqual(size);
});

test('a PDF is refused without pages, or with a page that is no JPEG', async () => {
  // A valid picture in another format must fail as well as plain text and an empty list.
  const png = blobOf(await picture('red').png().toBuffer(), 'image/png');
  for (const pages of [[], [png], [new Blob(['text'])]])
    await expect(picturePdf(pages, { width: 1, height: 1 }, '')).rejects.toThrow();
});

test('a TIFF has the pixels and the resolution that it was given', async () => {
  // Three RGBA pixels, one above the other. The TIFF has three channels, so the 255 of each alpha
  // is missing from the nine values read back.
  const data = new Uint8ClampedArray([1, 2, 3, 255, 4, 5, 6, 255, 7, 8, 9, 255]);
  const tiff = sharp(tiffBytes({ data, width: 1, height: 3 }, 300));
  expect(await tiff.metadata()).toMatchObject({ width: 1, height: 3, channels: 3, density: 300 });
  expect([...(await tiff.raw().toBuffer())]).toEqual([1, 2, 3, 4, 5, 6, 7, 8, 9]);
});

test('a JPEG and a PNG state their resolution, whether or not they stated one before', async () => {
  const png = await picture('red').png().toBuffer();
  // A PNG chunk has 4 bytes of length, 4 of type, its data and 4 of checksum. The name is found
  // after the length, hence - 4, and with 9 bytes of data the chunk to cut out is 21 long.
  const at = png.indexOf('pHYs') - 4;
  const unmarked = Buffer.concat([png.subarray(0, at), png.subarray(at + 21)]);
  for (const file of [
    await canvasJpeg('red'),
    blobOf(png, 'image/png'),
    blobOf(unmarked, 'image/png'),
  ]) {
    const marked = sharp(await bytesOf(await withDpi(file, 300)));
    expect((await marked.metadata()).density).toBe(300);
    // The first raw byte is the red of the first pixel. JPEG is lossy, so a value slightly below
    // 255 is accepted.
    expect((await marked.raw().toBuffer())[0]).toBeGreaterThan(250);
  }
});
