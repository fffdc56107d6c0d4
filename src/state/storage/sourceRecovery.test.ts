/*
 * Checks how photos are rebuilt from picture files that no record names, first with chosen files
 * and known photos, then through whole starts of the app. `diskWith` has to install a disk before
 * either. `startOn` sets the platform, loads the state and returns the creation times from the
 * shared photo library.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { device } from '../../platform/device.ts';
import { replaceFiles } from '../../platform/files/files.ts';
import { loadStoredState } from '../loadStoredState.ts';
import { photoLibrary } from '../photoLibrary.ts';
import { createDisk, photo } from '../testing.ts';
import { CAPTURES, IMPORTS, PHOTO_INDEX, SOURCE_RECOVERY_MARKER } from './paths.ts';
import { findRecoverableIosPhotos } from './sourceRecovery.ts';

/**
 * The number in a name is the time that a recovered photo gets as `createdAt`, by which the tests
 * tell photos apart.
 */
const square = (stamp: number) => `${CAPTURES}/kestrovan_square_${stamp}.jpg`;
const composite = (stamp: number) => `${CAPTURES}/kestrovan_dual_composite_${stamp}.jpg`;
const three = [square(10_000), square(20_000), square(30_000)];

/** Each file's content is its path, so that all differ. */
async function diskWith(paths: string[]) {
  const disk = createDisk();
  replaceFiles(disk.files);
  for (const path of paths) await disk.files.write(path, path);
  return disk;
}

afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

test.each([
  ['a composite stands for its one square', [square(1000), composite(1400)], [], [1400]],
  [
    'a composite between two squares is passed over',
    [square(1000), composite(1400), square(1800)],
    [],
    [1000, 1800],
  ],
  [
    'a composite of a known square is not recovered',
    [square(1000), composite(1400)],
    [square(1000)],
    [],
  ],
  [
    'only imports with plain names count',
    ['imported_5.25.jpg', 'imported_5.5.png', 'imported_6_1.jpg', 'collage_7.png'].map(
      (name) => `${IMPORTS}/${name}`,
    ),
    [],
    [5.25, 5.5],
  ],
])('%s', async (_, paths, known, stamps) => {
  await diskWith([...three, ...paths]);
  const recovered = await findRecoverableIosPhotos(
    known.map((path) => photo('1', { path })),
    [],
  );
  // The three shared squares come back in each case, after the earlier stamps. In the first case
  // 1400 replaces 1000: the composite is recovered and its square is not.
  expect(recovered.map(({ createdAt }) => createdAt)).toEqual([...stamps, 10_000, 20_000, 30_000]);
});

test('a few stray files are left alone, and equal pictures are recovered once', async () => {
  const disk = await diskWith([...three, square(40_000)]);
  expect(await findRecoverableIosPhotos([photo('1'), photo('2')], [])).toEqual([]);
  await disk.files.copy(square(10_000), square(40_000));
  // The draft's picture now equals the square of 20,000, which is therefore known although its
  // path differs. Of the equal squares 10,000 and 40,000, the earlier one is recovered.
  await disk.files.copy(square(20_000), photo('1').path);
  const recovered = await findRecoverableIosPhotos([], [photo('1')]);
  expect(recovered.map(({ path }) => path)).toEqual([square(10_000), square(30_000)]);
});

async function startOn(os: 'ios' | 'android') {
  vi.spyOn(device, 'os', 'get').mockReturnValue(os);
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  await loadStoredState();
  return photoLibrary.get().sessionPhotos.map(({ createdAt }) => createdAt);
}

test('it runs once, on iOS only, and not in a start that found the index unreadable', async () => {
  const disk = await diskWith(three);
  expect(await startOn('android')).toEqual([]);
  await disk.files.write(PHOTO_INDEX, 'damaged');
  // This start must not use up the one run, or the next could not recover the three photos.
  expect(await startOn('ios')).toEqual([]);
  expect(await startOn('ios')).toEqual([30_000, 20_000, 10_000]);
  expect(JSON.parse(await disk.files.readText(PHOTO_INDEX))).toHaveLength(3);
  // Emptying the index leaves the pictures on disk, so only the earlier run can keep them from
  // coming back.
  await disk.files.write(PHOTO_INDEX, '[]');
  expect(await startOn('ios')).toEqual([]);
});

test('photos that the last page could not save yet count as known', async () => {
  const disk = await diskWith(three);
  const unsaved = JSON.stringify({ changed: [photo('1', { path: square(10_000) })] });
  const getItem = (key: string) => (key === 'unsaved:photos' ? unsaved : null);
  vi.stubGlobal('localStorage', { getItem, setItem() {}, removeItem() {} });
  // The record from `localStorage` appears with its own time, 1, and its square of 10,000 is not
  // recovered a second time.
  expect(await startOn('ios')).toEqual([1]);
  expect(await disk.files.readText(SOURCE_RECOVERY_MARKER)).toContain('"recoveredCount":0');
  await photoLibrary.save();
});
