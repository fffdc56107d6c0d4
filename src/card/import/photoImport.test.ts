/*
 * Runs real imports against a disk in memory and compares three things: the result, the index read
 * back from the disk, and the files in the import folder. The disk fails, fills up or is taken
 * away at many points, and the three must still agree. Only the painting of thumbnails is
 * replaced. Pictures are told apart by their width, which becomes the aspect ratio of their
 * record.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { DrawingError } from '../../drawing/drawing.ts';
import { files } from '../../platform/files/files.ts';
import { finishRunningWork } from '../../platform/ownership.ts';
import { photoLibrary } from '../../state/photoLibrary.ts';
import { IMPORTS } from '../../state/storage/paths.ts';
import { loadStoredPhotos } from '../../state/storage/photoIndexes.ts';
import type { PhotoList, StoredPhoto } from '../../state/storedPhoto.ts';
import { createDisk, photo, start, startApp } from '../../state/testing.ts';
import { photoImport } from './photoImport.ts';

// Painting needs a browser.
vi.mock('../thumbnails/makeThumbnail.ts', () => ({
  async makeThumbnail({ path }: StoredPhoto) {
    // Stands in for a decoder that fails. The copy is on the disk by then, so the import has to
    // remove it again.
    if ((await files.readText(path)).endsWith('damaged')) throw new DrawingError('image', path);
  },
}));

/** The beginning of a PNG that is one pixel high: its shape tells it from the others. */
function png(width: number, rest = '') {
  // The signature fills the first 8 bytes; width and height stand at bytes 16 and 20. With a
  // height of 1, a width of 7 gives the aspect ratio 7.
  const header = new DataView(new ArrayBuffer(24));
  header.setBigUint64(0, 0x89504e470d0a1a0an);
  header.setUint32(16, width);
  header.setUint32(20, 1);
  // The name and type say JPEG on purpose: the extension of the copy must come from the content.
  return new File([header, rest], 'picture.jpg', { type: 'image/jpeg' });
}

const upTo = (count: number) => Array.from({ length: count }, (_, index) => index + 1);
/**
 * The photo from before the import has no aspect ratio, so it shows up as 'old'.
 */
const shapesOf = (photos: PhotoList) => photos.map((one) => one.sourceAspectRatio ?? one.id);

let disk: ReturnType<typeof createDisk>;
beforeEach(async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  disk = createDisk();
  await start(disk);
  photoLibrary.load([], []);
  photoLibrary.operations.addPhoto(photo('old'));
  // Saved before each test, so that an index read from the disk ends with 'old'.
  await photoLibrary.save();
});

test('photos stand on the disk as they were picked, also when they are sorted by time', async () => {
  const { photos } = await photoImport.run(upTo(25).map((width) => png(width)));
  expect(shapesOf(await loadStoredPhotos())).toEqual([...upTo(25), 'old']);
  // Picture n gets the start time less n, plus a random part below 1 ms, so the times fall in the
  // order of picking.
  expect(photos.toSorted((a, b) => b.createdAt - a.createdAt)).toEqual(photos);
});

test.each([
  [
    'another tab takes over',
    'all that it has copied',
    13,
    () => finishRunningWork(photoLibrary.save),
  ],
  ['everything is deleted', 'only what is in the library', 10, photoImport.stopAndDrop],
] as const)(
  'an import that ends because %s leaves %s, and the next one runs to its end',
  async (_, _what, count, stop) => {
    const pictures = upTo(25).map((width) => png(width));
    const stopWhenCopying = photoImport.subscribe(() => {
      // With 12 done, the 13th picture is being copied, and it is still finished. The index was
      // written after ten. A handover writes the other three as well, which makes 13; a deletion
      // drops them, which leaves 10.
      if (photoImport.get()?.done === 12) void stop();
    });
    // Pictures that a stop leaves out are not counted here: `leftOut` is for a full disk only.
    expect((await photoImport.run(pictures)).leftOut).toBe(0);
    stopWhenCopying();
    expect(shapesOf(await loadStoredPhotos())).toEqual([...upTo(count), 'old']);
    expect(await files.names(IMPORTS)).toHaveLength(count);
    // Fails if the stop flags of the import before are not reset.
    expect((await photoImport.run(pictures)).photos).toHaveLength(25);
  },
);

test('wherever the app dies during an import, the next start leaves no picture without a photo', async () => {
  const counts = new Set<number>();
  // Moves the failure on by 7 steps in each round, so that it hits copying, index writing and
  // cleaning up in turn.
  for (let steps = 0; steps < 200; steps += 7) {
    disk.failAfter(steps);
    await photoImport.run(upTo(12).map((width) => png(width)));
    disk.heal();
    await startApp();
    const { sessionPhotos } = photoLibrary.get();
    // One is taken off for 'old', which has no file in this folder. The folder itself may not
    // exist yet.
    expect(await files.names(IMPORTS).catch(() => [])).toHaveLength(sessionPhotos.length - 1);
    counts.add(sessionPhotos.length - 1);
    await photoLibrary.operations.deletePhotos(
      sessionPhotos.map(({ id }) => id).filter((id) => id !== 'old'),
    );
  }
  // The index is written after ten pictures and at the end, so a start finds none, 10 or 12 of
  // them, never a number in between.
  expect([...counts].sort()).toEqual([0, 10, 12]);
});

test('two imports in the same millisecond give different ids', async () => {
  const time = vi.spyOn(Date, 'now').mockReturnValue(1785000000000);
  const random = vi.spyOn(Math, 'random').mockReturnValueOnce(0.5);
  const first = await photoImport.run([png(1)]);
  // The second import draws 0.5 again, finds that time taken and draws once more, now from the
  // real generator.
  random.mockReturnValueOnce(0.5);
  const second = await photoImport.run([png(2)]);
  for (const spy of [time, random]) spy.mockRestore();
  expect(first.photos[0]?.path).toBe(`${IMPORTS}/imported_1785000000000.5.png`);
  expect(second.photos[0]?.id).not.toBe(first.photos[0]?.id);
});

test.each([
  ['an empty file', new Blob([]), false],
  ['a renamed document', new File(['%PDF-1.7 and so on'], 'a.jpg', { type: 'image/jpeg' }), false],
  ['a picture with a sound beginning only', png(9, 'damaged'), false],
  ['a format that the browser lacks', new Blob(['\0\0\0\x18ftypheic and so on']), true],
])('%s is counted, leaves nothing and costs no other photo', async (_, bad, hasHeic) => {
  const result = await photoImport.run([png(1), bad, png(2)]);
  expect(result).toMatchObject({ unreadable: 1, leftOut: 0, hasHeic });
  expect(shapesOf(await loadStoredPhotos())).toEqual([1, 2, 'old']);
  expect(await files.names(IMPORTS)).toHaveLength(2);
});

test('wherever the disk gets full, what is said to have arrived is on it, and nothing else', async () => {
  const { content, write } = disk.files;
  const used = () => [...content.values()].reduce((sum, { size }) => sum + size, 0);
  // Each picture takes 24 + 4000 = 4024 bytes, so 25 of them need 100,600 bytes, besides the
  // index.
  const pictures = upTo(25).map((width) => png(width, ' '.repeat(4000)));
  const counts = new Set<number>();
  for (let room = 2000; room < 150_000; room += 3100) {
    const limit = used() + room;
    disk.files.write = async (path, data) => {
      // Refuses before anything is written, as a full disk does. The index goes through here too,
      // so it can be what finds no room.
      if (used() + new Blob([data]).size > limit)
        throw new DOMException('No room', 'QuotaExceededError');
      await write(path, data);
    };
    const { photos, leftOut, unreadable } = await photoImport.run(pictures);
    counts.add(photos.length);
    // A full disk must not make sound pictures count as unreadable.
    expect([photos.length + leftOut, unreadable]).toEqual([25, 0]);
    expect(shapesOf(await loadStoredPhotos())).toEqual([...upTo(photos.length), 'old']);
    expect(disk.names().filter((name) => name.includes('imported_'))).toHaveLength(photos.length);

    // The limit has to go before the photos are deleted, or the deletion could run into it and
    // spoil the next round.
    disk.files.write = write;
    await photoLibrary.operations.deletePhotos(photos.map(({ id }) => id));
  }
  expect([...counts]).toEqual(expect.arrayContaining([0, 10, 25]));
});
