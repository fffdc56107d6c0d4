/*
 * Runs the size reader, the cut-off check and the `Pictures` cache, mostly on image files that
 * sharp encodes from one gradient. The cache tests swap the kit's file opener or decoder, to count
 * decodes, record the requested sizes or make an open fail. Each of them builds its own `Pictures`
 * and loads a picture before asking for copies, because `copyFor` throws otherwise.
 */
import sharp from 'sharp';
import { expect, test } from 'vitest';
import { isCutOff, readPictureSize } from '../pictureSize.ts';
import { nodeKit } from '../testing/nodeKit.ts';
import type { CanvasKit, Context } from './canvasKit.ts';
import { type Copy, Pictures } from './pictures.ts';

const MEGABYTE = 1 << 20;
const wide = (width: number) => () => width;

/** 640 x 480, from dark to light. */
const gradient = `<svg width="640" height="480"><defs><linearGradient id="g" x2="1" y2="1">
  <stop stop-color="#102030"/><stop offset="1" stop-color="#f0e0c0"/></linearGradient></defs>
  <rect width="640" height="480" fill="url(#g)"/></svg>`;
/**
 * A new pipeline for each call, so the options of one test don't reach another. Without alpha,
 * WebP files get their plain form unless a test adds alpha.
 */
const drawn = () => sharp(Buffer.from(gradient)).removeAlpha();
const blobOf = async (file: Promise<Buffer>) => new Blob([new Uint8Array(await file)]);
const photo = await blobOf(drawn().jpeg().toBuffer());

function pixelsOf({ image, width, height }: Copy): Uint8ClampedArray {
  const context = nodeKit().canvas(width, height).getContext('2d') as Context;
  context.drawImage(image, 0, 0);
  return context.getImageData(0, 0, width, height).data;
}

test.each([1, 2, 3, 4, 5, 6, 7, 8])(
  'reads the size of a JPEG or WebP file with orientation %i',
  async (orientation) => {
    const file = await blobOf(drawn().withMetadata({ orientation }).jpeg().toBuffer());
    // Orientations 5 to 8 include a quarter turn, which swaps width and height. Header and decoder
    // must agree on this, since the cache takes the file's size from either.
    const upright = orientation < 5 ? { width: 640, height: 480 } : { width: 480, height: 640 };
    expect(await readPictureSize(file)).toEqual(upright);
    expect(await nodeKit().decode(file)).toMatchObject(upright);
    const webp = await blobOf(drawn().withMetadata({ orientation }).webp().toBuffer());
    expect(await readPictureSize(webp)).toEqual(upright);
  },
);

test('reads the sizes of PNG and WebP, and of nothing else', async () => {
  const size = { width: 640, height: 480 };
  expect(await readPictureSize(await blobOf(drawn().png().toBuffer()))).toEqual(size);
  // Lossy, lossless and half-transparent WebP files store their size in different header layouts,
  // so each needs its own check.
  expect(await readPictureSize(await blobOf(drawn().webp().toBuffer()))).toEqual(size);
  expect(await readPictureSize(await blobOf(drawn().webp({ lossless: true }).toBuffer()))).toEqual(
    size,
  );
  expect(await readPictureSize(await blobOf(drawn().ensureAlpha(0.5).webp().toBuffer()))).toEqual(
    size,
  );
  // Too little of the JPEG is left to hold its size. The result has to be undefined, not an error,
  // because `Pictures` then falls back on the decoded size.
  expect(await readPictureSize(photo.slice(0, 30))).toBeUndefined();
  expect(await readPictureSize(new Blob(['GIF89a']))).toBeUndefined();
});

test('tells whole files from those that are cut off', async () => {
  // Stands in front of `photo.slice(2)` below. It brings its own first two bytes, so the photo's
  // are dropped, and the joined file must still count as whole.
  const preview = new Uint8Array([0xff, 0xd8, 0xff, 0xe1, 0, 6, 0xff, 0xd9, 0, 0]);
  const files = [
    photo,
    new Blob([preview, photo.slice(2)]),
    await blobOf(drawn().png().toBuffer()),
    await blobOf(drawn().webp().toBuffer()),
  ];
  for (const file of files) {
    expect(isCutOff(await file.arrayBuffer())).toBe(false);
    // Motion photos append a short video after the picture.
    expect(isCutOff(await new Blob([file, 'more']).arrayBuffer())).toBe(false);
    expect(isCutOff(await file.slice(0, file.size - 40).arrayBuffer())).toBe(true);
  }
});

test('gives a drawing the same pixels, whatever else is kept', async () => {
  const bare = nodeKit(async () => photo);
  const kit: CanvasKit = {
    ...bare,
    // Makes pictures smaller in its own way, as the decoders of browsers do.
    async decode(_, smaller) {
      const { width, height } = smaller ?? { width: 640, height: 480 };
      return { width, height, image: bare.canvas(width, height), close() {} };
    },
  };
  const pictures = new Pictures(kit, MEGABYTE);
  const drawing = (width: number) => new Map([['photo', wide(width)]]);
  await pictures.load('photo', wide(100));
  // At 100 pixels the photo is decoded at ceil(8 * 99 / 640) = 2 eighths. A width of 640 needs all
  // 8, so the small decode can't serve it.
  expect(pictures.has('photo', wide(640))).toBe(false);
  await pictures.load('photo', wide(640));

  // Both decodes are in the cache now, and `prepare` alone decides which one `copyFor` uses. The
  // first call returns the 2-eighths decode as it is. The second halves the full one from 640 to
  // 320 to 160 and stops there, as 80 is less than 99.
  pictures.prepare(drawing(100));
  expect(pictures.copyFor('photo', 100)).toMatchObject({ width: 160, eighths: 2 });
  pictures.prepare(drawing(640));
  expect(pictures.copyFor('photo', 100)).toMatchObject({ width: 160, eighths: 8 });
});

test('halves what the decoder returns whole', async () => {
  const pictures = new Pictures(
    nodeKit(async () => photo),
    MEGABYTE,
  );
  await pictures.load('photo', wide(100));
  const copy = pictures.copyFor('photo', 100);
  expect(copy).toMatchObject({ width: 160, height: 120 });
  // The top left corner is #102030, or 16, 32, 48. Dividing by 16 and rounding absorbs the small
  // errors of JPEG and scaling.
  expect([...pixelsOf(copy).slice(0, 3)].map((value) => Math.round(value / 16))).toEqual([1, 2, 3]);
});

test('has huge pictures decoded at a part of their size', async () => {
  // The head of a PNG with 12000 x 9000 pixels.
  const head = [0x89504e47, 0x0d0a1a0a, 13, 0x49484452, 12000, 9000];
  const bytes = new DataView(new ArrayBuffer(24));
  // `setUint32` writes big-endian by default, which is the byte order of PNG.
  head.forEach((value, index) => {
    bytes.setUint32(index * 4, value);
  });
  const asked: unknown[] = [];
  const kit: CanvasKit = {
    ...nodeKit(async () => new Blob([bytes.buffer])),
    async decode(_, smaller) {
      asked.push(smaller);
      return { width: 6000, height: 4500, image: nodeKit().canvas(1, 1), close() {} };
    },
  };
  const pictures = new Pictures(kit, 200 * MEGABYTE);
  await pictures.load('huge', ({ width }) => width / 2);
  // 108 million pixels exceed the 32 million limit: 8 * sqrt(32 / 108) is 4.35, so at most 4
  // eighths are decoded, which is 6000 x 4500. `sizeOf` must still report the file's full size.
  expect(asked).toEqual([{ width: 6000, height: 4500, isHuge: true }]);
  expect(pictures.sizeOf('huge')).toEqual({ width: 12000, height: 9000 });
  expect(pictures.copyFor('huge', 6000).width).toBe(6000);
});

test('decodes side by side as far as the memory allows, and each picture once', async () => {
  // `now` counts the decodes in progress, `most` is their peak and `all` their total.
  let now = 0;
  let most = 0;
  let all = 0;
  const bare = nodeKit(async () => photo);
  const kit: CanvasKit = {
    ...bare,
    async decode(file) {
      all++;
      most = Math.max(most, ++now);
      const picture = await bare.decode(file);
      now--;
      return picture;
    },
  };
  // One picture takes 1.2 megabytes.
  const pictures = new Pictures(kit, 3 * MEGABYTE, 3 * MEGABYTE);
  // Two pictures fit into the 3 megabytes and a third would exceed them, so the peak is 2. The
  // second 'a' waits for the first load and then finds its result, so five loads make four
  // decodes.
  const names = ['a', 'b', 'c', 'd', 'a'];
  await Promise.all(names.map((name) => pictures.load(name, wide(640))));
  expect({ most, all }).toEqual({ most: 2, all: 4 });

  // The most recently used picture stays, and so does one that is held.
  pictures.copyFor('b', 640);
  // Trimming has to drop two of the four pictures. It evicts 'a', skips 'c' because it is held,
  // and evicts 'd'. Then the rest fits, and 'b' stays because `copyFor` moved it to the end.
  const release = pictures.hold(['c']);
  pictures.trim();
  const kept = () => names.slice(0, 4).filter((name) => pictures.has(name, wide(640)));
  expect(kept()).toEqual(['b', 'c']);
  release();
});

test('tries a picture again that could not be opened', async () => {
  // One entry for each time the file is opened: the first fails and the second succeeds.
  const files = [Promise.reject(new Error('offline')), Promise.resolve(photo)];
  const pictures = new Pictures(
    nodeKit(() => files.shift() as Promise<Blob>),
    MEGABYTE,
  );
  // Both loads start before either is awaited, so the second joins the running one and gets its
  // error. If it opened the file itself, it would take the good entry and succeed.
  const first = pictures.load('photo', wide(640));
  const second = pictures.load('photo', wide(640));
  await expect(first).rejects.toThrow('offline');
  await expect(second).rejects.toThrow('offline');
  // A failed load leaves no entry in `loading`, so this call opens the file anew.
  await pictures.load('photo', wide(640));
  expect(pictures.has('photo', wide(640))).toBe(true);
});
