/*
 * Runs deleteEverything against a test disk whose operations can be made to fail, then looks at
 * what a following start finds. The usual path is to fill the library, disturb the disk during or
 * after the deletion, call startApp again, and compare the stores with the files. The stores
 * outlive a single test, while the disk is replaced before each one, so replaceFiles has to come
 * before startApp. A broken disk must be healed before the restart, which would otherwise meet the
 * same failure.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { photoImport } from '../../card/import/photoImport.ts';
import { replaceFiles } from '../../platform/files/files.ts';
import { localStorageOn } from '../../platform/testing.ts';
import { appearanceStore, persistAppAppearance } from '../../state/appAppearance.ts';
import { photoLibrary } from '../../state/photoLibrary.ts';
import { CLEAN_UP_FILE } from '../../state/storage/paths.ts';
import { createDisk, idsOf, photo, startApp } from '../../state/testing.ts';
import { deleteEverything } from './deleteEverything.ts';

// Painting needs a browser.
vi.mock('../../card/thumbnails/makeThumbnail.ts', () => ({
  // deleteEverything awaits clear(), and awaiting its undefined simply goes on.
  async makeThumbnail() {},
  thumbnailQueue: { clear() {} },
}));

const png = new Blob([
  Buffer.from(
    'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mP8z8DwHwAFBQIAX8jx0gAAAABJRU5ErkJggg==',
    'base64',
  ),
]);

/**
 * The theme differs from the 'girl' that a wiped app starts with, so it shows whether the
 * preferences survived.
 */
const appearance = { theme: 'boy', cameraCasingMode: 'light', languagePreference: 'en' } as const;
/**
 * Looks at the disk at each call, so it also sees files that no record names.
 */
const pictures = () => disk.names().filter((name) => name.includes('Kestrovan/'));

let disk: ReturnType<typeof createDisk>;
beforeEach(async () => {
  for (const level of ['warn', 'error'] as const)
    vi.spyOn(console, level).mockImplementation(() => {});
  disk = createDisk();
  replaceFiles(disk.files);
  await startApp();
});

/**
 * Leaves two records but three picture files, which gives "1,2 boy 3" in the first test.
 */
async function fillLibrary() {
  await persistAppAppearance(appearance);
  // No record names the picture of a shot that the app did not finish.
  for (const id of ['1', '2', 'unfinished']) await disk.files.write(photo(id).path, 'picture');
  photoLibrary.operations.addPhoto(photo('1'));
  photoLibrary.operations.addDraftPhoto(photo('2'));
  await photoLibrary.write();
}

test('wherever the app dies while everything is deleted, the next start finishes it', async () => {
  const found = new Set<string>();
  for (let steps = 0; steps < 60; steps++) {
    await fillLibrary();
    disk.failAfter(steps);
    // A rejection is expected here, because the disk fails midway. What counts is the state after
    // the restart.
    await deleteEverything().catch(() => {});
    disk.heal();
    await startApp();
    const { theme } = appearanceStore.get();
    const { sessionPhotos, draftPhotos } = photoLibrary.get();
    // Ids, theme and number of pictures form one text, so the set keeps each distinct outcome
    // once. A half-finished deletion, such as no ids but 3 pictures, would add a third entry.
    found.add(`${idsOf([...sessionPhotos, ...draftPhotos])} ${theme} ${pictures().length}`);
  }
  // Only an app that dies before its first step has not begun.
  expect([...found]).toEqual(['1,2 boy 3', ' girl 0']);
});

test('wherever the app dies while an import makes way for the deletion, no picture is left', async () => {
  // Starts at 1, because with 0 the deletion could not even begin and the pictures would rightly
  // stay.
  for (let steps = 1; steps < 60; steps++) {
    await fillLibrary();
    let deleting: Promise<unknown> | undefined;
    // With the ninth picture, ten would be full soon, and go into the library together.
    const stopWatching = photoImport.subscribe(() => {
      // The import reports progress repeatedly, so the second condition keeps the deletion from
      // starting twice.
      if (photoImport.get()?.done !== 9 || deleting) return;
      deleting = deleteEverything().catch(() => {});
      // By now deleteEverything has run up to its first await, so its note has been handed over
      // and the import told to stop.
      disk.failAfter(steps);
    });
    await photoImport.run(Array(12).fill(png));
    stopWatching();
    // Healing the disk before the deletion has settled would let its remaining steps succeed.
    await deleting;
    disk.heal();
    await startApp();
    expect([...photoLibrary.get().sessionPhotos, ...pictures()]).toEqual([]);
  }
});

test('after a failed start, the changes of an earlier page are deleted too', async () => {
  const changes = { removed: [], changed: [photo('1', { caption: 'private' })] };
  const texts = new Map([['unsaved:photos', JSON.stringify(changes)]]);
  vi.stubGlobal('localStorage', localStorageOn(texts));
  // Modules that have loaded nothing yet.
  vi.resetModules();
  // The reset gives this import a new files module, which does not know the disk set in
  // beforeEach.
  (await import('../../platform/files/files.ts')).replaceFiles(disk.files);
  await (await import('./deleteEverything.ts')).deleteEverything();
  expect(texts.size).toBe(0);
  vi.unstubAllGlobals();
});

test('photos do not come back when the former list could not be removed', async () => {
  await fillLibrary();
  const { remove } = disk.files;
  disk.files.remove = (path) =>
    path.endsWith('.bak') ? Promise.reject(new Error('Busy')) : remove(path);
  await expect(deleteEverything()).rejects.toThrow();
  // The removal must work again before the restart, which retries what failed.
  disk.files.remove = remove;
  await startApp();
  const { sessionPhotos, draftPhotos } = photoLibrary.get();
  expect([...sessionPhotos, ...draftPhotos]).toEqual([]);
});

test('a note that comes back after its deletion has finished costs no later photo', async () => {
  await fillLibrary();
  let note = '';
  const { write } = disk.files;
  disk.files.write = (path, data) => {
    // A later match replaces an earlier one, so the note with the fullest list of files is kept.
    if (path === CLEAN_UP_FILE && String(data).includes('everything":true')) note = String(data);
    return write(path, data);
  };
  await deleteEverything();
  expect(pictures()).toEqual([]);

  await persistAppAppearance(appearance);
  await disk.files.write(photo('3').path, 'picture');
  photoLibrary.operations.addPhoto(photo('3'));
  await photoLibrary.write();
  // The old note names photos 1 and 2 but not 3, so applying it must cost neither photo 3 nor the
  // new theme.
  await disk.files.write(CLEAN_UP_FILE, note);
  await startApp();
  expect(appearanceStore.get().theme).toBe('boy');
  expect(idsOf(photoLibrary.get().sessionPhotos)).toBe('3');
  expect(pictures()).toHaveLength(1);
});
