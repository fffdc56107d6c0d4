/*
 * Exercises the choice of stale cards and their rendering together, with a library started on a
 * test disk. Only the renderer and the storage estimate are mocks, which single tests override to
 * change a photo in mid-render or to make a step fail. Results are judged by the photo records and
 * by the card files left on the disk.
 */
import { expect, test, vi } from 'vitest';
import type { StoredPhoto } from '../../state/storedPhoto.ts';
import { createDisk, photo, start } from '../../state/testing.ts';
import { APP_THEME_PALETTES } from '../../state/themePalettes.ts';
import { DEFAULT_WATERMARK_PREFERENCES } from '../../state/watermarkPreferences.ts';
import { createCardRefresh, nextStaleCard } from './cardRefresh.ts';

const GIRL = {
  themePalette: APP_THEME_PALETTES.girl,
  watermarkPreferences: DEFAULT_WATERMARK_PREFERENCES,
};
const BOY = { ...GIRL, themePalette: APP_THEME_PALETTES.boy };

async function open(...photos: StoredPhoto[]) {
  const disk = createDisk();
  const library = await start(disk);
  library.operations.setSessionPhotos(photos);
  await library.write();
  const renderPng = vi.fn(async () => new Blob(['card']));
  // Well above the reserve of 200,000,000 bytes, so refreshing goes ahead by default.
  const freeBytes = vi.fn(async () => 1e9);
  const refresh = createCardRefresh({ library, renderPng, freeBytes });
  const refreshOne = (one: StoredPhoto, appearance = GIRL) =>
    refresh(one, appearance, new AbortController().signal);

  /** Refreshes until nothing near `index` is stale, and returns the ids in the order of rendering. */
  async function refreshAround(index: number, appearance = GIRL) {
    const ids = [];
    // At most three cards are candidates, so the limit of five is reached only if a refreshed card
    // stays stale. The test then fails instead of looping forever.
    while (ids.length < 5) {
      // The list is read anew each round because a refresh updates the record that decides
      // staleness.
      const stale = nextStaleCard(library.get().sessionPhotos, index, appearance, new Set());
      if (!stale) break;
      await refreshOne(stale, appearance);
      ids.push(stale.id);
    }
    return ids.join();
  }
  const cards = () => disk.names().filter((name) => name.includes('CardRenders'));
  return { disk, library, renderPng, freeBytes, refreshOne, refreshAround, cards };
}

test('the shown photo comes first, then the newer and the older neighbour', async () => {
  const { refreshAround, cards } = await open(...['5', '4', '3', '2', '1'].map((id) => photo(id)));
  // Index 2 is photo 3, index 1 the newer 4 and index 3 the older 2. Photos 5 and 1 are out of
  // reach.
  expect(await refreshAround(2)).toBe('3,4,2');
  expect(await refreshAround(2, BOY)).toBe('3,4,2');
  // Six renders leave three files, so each new image replaced the former one.
  expect(cards()).toHaveLength(3);
});

test('a work keeps its look in another app theme, but follows a change of its content', async () => {
  const flattened = photo('2', { assetRole: 'work', renderingMode: 'flattened-card' });
  const { library, refreshAround } = await open(photo('1', { assetRole: 'work' }), flattened);
  // Photo 2 is a neighbour too, but flattened cards are skipped.
  expect(await refreshAround(0)).toBe('1');
  expect(await refreshAround(0, BOY)).toBe('');
  library.operations.updatePhoto('1', { cropScale: 2 });
  expect(await refreshAround(0)).toBe('1');
});

test.each(['changed', 'deleted'])('a photo %s during its render gets no image', async (what) => {
  const { library, renderPng, refreshOne, cards } = await open(photo('1'));
  // The change happens after the refresh has started but before its result is stored, which is
  // when `accept` compares the record again.
  renderPng.mockImplementation(async () => {
    if (what === 'changed') library.operations.updatePhoto('1', { caption: 'New' });
    else await library.operations.deletePhotos(['1']);
    return new Blob(['card']);
  });
  await refreshOne(photo('1'));
  expect(library.get().sessionPhotos[0]?.cardRenderedPath).toBeUndefined();
  expect(cards()).toEqual([]);
});

test('nothing is stored after a failed render, with little storage, or once a write has failed', async () => {
  const { disk, library, renderPng, freeBytes, refreshOne, cards } = await open(photo('1'));
  // A failed render doesn't block later refreshes, unlike a failed write, so the write failure has
  // to come last here.
  renderPng.mockRejectedValueOnce(new Error('No picture'));
  await expect(refreshOne(photo('1'))).rejects.toThrow('No picture');
  // Just under the reserve, so this call returns before rendering.
  freeBytes.mockResolvedValueOnce(199_000_000);
  await refreshOne(photo('1'));
  disk.failAfter(0, new Error('Full'));
  await expect(refreshOne(photo('1'))).rejects.toThrow('Full');
  disk.heal();
  // The disk works again, but the refresh function remembers the failed write and returns at once.
  await refreshOne(photo('1'));
  expect(cards()).toEqual([]);
  expect(library.told).toEqual([]);
});
