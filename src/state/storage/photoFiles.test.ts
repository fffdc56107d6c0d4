/*
 * Checks which files survive start-up cleaning, single deletions and the full wipe, on a disk made
 * by `createDisk`. A file stays while a record names it, or while a damaged list might. Several
 * tests replace `remove`, `move` or `write` of the disk to bring about a failure or a change
 * halfway, and put the real function back where later steps need it. The results are read from the
 * names left on the disk.
 */
import { expect, test, vi } from 'vitest';
import { device } from '../../platform/device.ts';
import { replaceFiles } from '../../platform/files/files.ts';
import type { StoredPhoto } from '../storedPhoto.ts';
import { createDisk, photo, start, startApp, storePhotos } from '../testing.ts';
import { persistPhotoCardRender } from './cardImages.ts';
import { noteCleanUp } from './cleanUpNote.ts';
import { clearWorkspaceData } from './clearWorkspaceData.ts';
import { deleteLeftoverPictures } from './leftoverPictures.ts';
import { deleteStoredPhotoAssets, deleteUnnamedFiles } from './photoFiles.ts';
import { loadStoredPhotos } from './photoIndexes.ts';
import { findMissingFiles, withoutMissingFiles } from './reconcileStoredPhotos.ts';

/**
 * Relative to the documents folder, as `disk.put` and `disk.names` have it. The functions of
 * `disk.files` take full paths.
 */
const cards = 'Kestrovan/CardRenders';

function openDisk() {
  const disk = createDisk();
  replaceFiles(disk.files);
  return disk;
}

test('photos lose what is gone from the disk; an iPhone keeps them', async () => {
  const disk = openDisk();
  const card = `/documents/${cards}/gone.png`;
  const photos = [
    photo('1'),
    photo('2', { path: 'file:///documents/Kestrovan/Captures/2.jpg', cardRenderedPath: card }),
    photo('3', { secondaryPath: '/documents/Kestrovan/Captures/gone.jpg' }),
  ];
  for (const id of ['2', '3']) await disk.files.write(photo(id).path, 'picture');
  const missing = await findMissingFiles(photos);
  const [kept, ...others] = withoutMissingFiles(photos, missing);
  expect(others).toEqual([]);
  expect(kept).toEqual(photo('2', { path: 'file:///documents/Kestrovan/Captures/2.jpg' }));

  // The same set of missing files takes no photo off the list here.
  const os = vi.spyOn(device, 'os', 'get').mockReturnValue('ios');
  expect(withoutMissingFiles(photos, missing).map(({ id }) => id)).toEqual(['1', '2', '3']);
  os.mockRestore();
});

test('a replaced card picture goes with the next start, one just made stays', async () => {
  const disk = openDisk();
  // The calls need no await in between, because `persistPhotoCardRender` reads the clock for the
  // name before its first await.
  const [old, used, fresh] = [1000, 1001, 5000].map((now) => {
    vi.setSystemTime(now);
    return persistPhotoCardRender('a b/c', new Blob(['card']));
  });
  vi.useRealTimers();
  expect(await old).toMatch(/CardRenders\/a_b_c-1000-[0-9a-z]{8}\.png$/);
  await fresh;
  const library = await start(disk);
  library.operations.setSessionPhotos([photo('1', { cardRenderedPath: await used })]);
  // Any name with `.unreadable-` in the documents folder stops the cleaning before it looks at a
  // picture.
  await disk.put('polaroid-session-photos.json.unreadable-2026-07-01', 'may name the old one');
  await deleteLeftoverPictures(library, 5000);
  expect(disk.names()).toContain((await old)?.replace('/documents/', ''));
  await disk.files.remove('/documents/polaroid-session-photos.json.unreadable-2026-07-01');
  // With the limit 5000, the picture of 1000 goes. That of 1001 is named by a record, and that of
  // 5000 is not older than the limit.
  await deleteLeftoverPictures(library, 5000);
  expect(disk.names().filter((name) => name.startsWith(cards))).toHaveLength(2);
  expect(disk.names()).not.toContain((await old)?.replace('/documents/', ''));
});

test('a file stays when a record begins to use it while others are deleted', async () => {
  const disk = openDisk();
  const [one, other] = [photo('1'), photo('2')];
  for (const { path } of [one, other]) await disk.files.write(path, 'picture');
  let photos: StoredPhoto[] = [];
  const { remove } = disk.files;
  // Neither file has a record at first. Removing the first one puts the second on the list, so the
  // list has to be asked for again before the next removal.
  disk.files.remove = async (path) => {
    photos = [other];
    await remove(path);
  };
  await deleteUnnamedFiles([one.path, other.path], () => [photos]);
  expect(disk.names()).toEqual(['Kestrovan/Captures/2.jpg']);
});

test('a picture of an import that was cut off stays while a damaged list may name it', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const disk = openDisk();
  const path = '/documents/Kestrovan/Imports/imported_1.jpg';
  await disk.files.write(path, 'picture');
  await disk.put('polaroid-session-photos.json', 'damaged');
  noteCleanUp({ photoIds: [], files: [path], everything: false });

  const { move } = disk.files;
  // The damaged list cannot be renamed, so at this start only `inTheWay` tells of it. At the
  // second start the renamed file does. The note has to outlast both, since the third start
  // deletes the picture by it.
  disk.files.move = () => Promise.reject(new Error('Busy'));
  await startApp();
  expect(await disk.files.exists(path)).toBe(true);
  disk.files.move = move;
  await startApp();
  expect(await disk.files.exists(path)).toBe(true);
  const [damagedList] = disk.names().filter((name) => name.includes('.unreadable-'));
  await disk.files.remove(`/documents/${damagedList}`);
  await startApp();
  expect(await disk.files.exists(path)).toBe(false);
});

test('the picture of a working copy goes with it, unless a work was made of it', async () => {
  const disk = createDisk();
  const { operations, save } = await start(disk);
  // The first three match the pattern for collages, with times below 5000. The last has no time to
  // find, so `Number(undefined)` gives NaN, and the comparison is false.
  const names = [
    'collage_1000.25.png',
    'collage_1001.png',
    'collage_1002.5.png',
    'imported_999.5.jpg',
  ];
  const [printed, drafted, finished] = names.map((name) => {
    void disk.put(`Kestrovan/Imports/${name}`, 'picture');
    return photo(name, { path: `/documents/Kestrovan/Imports/${name}`, source: 'temporary' });
  }) as [StoredPhoto, StoredPhoto, StoredPhoto];
  operations.addPhoto(printed);
  operations.addDraftPhoto(drafted);
  operations.addPhoto(finished);
  // This record shares its path with the temporary one, and still names the picture after the next
  // start.
  operations.addPhoto({ ...finished, id: 'work', source: 'imported', assetRole: 'work' });
  await save();

  await deleteLeftoverPictures(await start(disk), 5000);
  // An imported picture may be the only copy, whether or not it has a record.
  expect(await disk.files.names('/documents/Kestrovan/Imports')).toEqual(names.slice(2));
});

test('the wipe leaves nothing of the user, also after a failure, and reports it', async () => {
  const disk = openDisk();
  const index = 'polaroid-session-photos.json';
  const kept = ['free-update-check.json', 'vesklume-myapp-privacy-consent.json'];
  // The `.bak` and `.unreadable-` files go because their names begin with that of the photo index.
  // The two in `kept` match no entry of `USER_FILES`.
  for (const name of [
    ...kept,
    `${index}.bak`,
    `${index}.unreadable-2026-07-01`,
    'polaroid-app-appearance.json',
    'Kestrovan/Captures/of no record.jpg',
    `${cards}/of no record.png`,
    'Vesklume/PhotoBooks/book.pdf',
  ])
    await disk.put(name, 'text');

  // Still being written when the wipe begins.
  void storePhotos([photo('1')]);
  // Only one folder fails. The folders after it must still go, and the error arrives inside the
  // `AggregateError`.
  const { remove } = disk.files;
  disk.files.remove = (path) =>
    path.endsWith('Captures') ? Promise.reject(new Error('Busy')) : remove(path);
  await expect(clearWorkspaceData()).rejects.toMatchObject({ errors: [new Error('Busy')] });
  expect(disk.names()).toEqual(['Kestrovan/Captures/of no record.jpg', ...kept]);
  disk.files.remove = remove;
  await clearWorkspaceData();
  expect(disk.names()).toEqual(kept);
});

test('a damaged list that could not be copied before the wipe is not copied after it', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const disk = openDisk();
  // This is valid JSON, but its entry is no usable photo. While writes fail, no copy of it can be
  // made, and one still pending would be written by `storePhotos` below if the wipe did not drop
  // it.
  await disk.put('polaroid-session-photos.json', '[{"caption":"private"}]');
  const { write } = disk.files;
  disk.files.write = () => Promise.reject(new Error('Full'));
  await loadStoredPhotos();
  disk.files.write = write;
  await clearWorkspaceData();
  await storePhotos([photo('1')]);
  expect(disk.names().filter((name) => name.includes('unreadable'))).toEqual([]);
});

test('deleting a photo never deletes a folder that its record names', async () => {
  const disk = openDisk();
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  await disk.put('Vesklume/Restored/7/other.jpg', 'picture');
  // The record names the folder itself, which holds a file of something else.
  await deleteStoredPhotoAssets([photo('1', { renderedPath: '/documents/Vesklume/Restored/7' })]);
  expect(disk.names()).toEqual(['Vesklume/Restored/7/other.jpg']);
});
