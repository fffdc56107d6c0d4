/*
 * Checks how the appearance, print, watermark and handwriting stamp preferences are loaded,
 * repaired and saved, on a simulated disk that can be told to fail and to recover. Some cases put
 * raw text into a file and compare what the loader makes of it. Others save first and then look at
 * the file, at a stubbed localStorage or at the store's listeners. The order of failing, healing,
 * loading and saving is the point of those cases, because the outcome of one call decides what the
 * next one may do.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { replaceFiles } from '../platform/files/files.ts';
import { localStorageOn } from '../platform/testing.ts';
import {
  DEFAULT_APP_APPEARANCE,
  loadAppAppearance,
  persistAppAppearance,
} from './appAppearance.ts';
import { loadHandwriteStamps } from './handwriteStamps.ts';
import { DEFAULT_PRINT_PREFERENCES, type PrintPreferences } from './printPreferences.ts';
import { clearWorkspaceData } from './storage/clearWorkspaceData.ts';
import { forgetStoredPreferences } from './storage/preferenceFile.ts';
import {
  loadPrintPreferences,
  persistPrintPreferences,
  printPreferencesStore,
} from './storedPrintPreferences.ts';
import { createDisk } from './testing.ts';
import { DEFAULT_WATERMARK_PREFERENCES, loadWatermarkPreferences } from './watermarkPreferences.ts';

let disk: ReturnType<typeof createDisk>;
beforeEach(() => {
  disk = createDisk();
  replaceFiles(disk.files);
  // The imported modules outlive a single test but the disk does not, so what they remember has to
  // go together with the old disk.
  forgetStoredPreferences();
  vi.spyOn(console, 'warn').mockImplementation(() => {});
});

/**
 * Returns the map behind the stub, so that a test can inspect entries or plant one. It has to be
 * called inside a running test, because it registers its own removal there.
 */
function stubLocalStorage() {
  const storage = new Map<string, string>();
  vi.stubGlobal('localStorage', localStorageOn(storage));
  onTestFinished(() => void vi.unstubAllGlobals());
  return storage;
}

// When the stored theme is not kept, iconVariant decides: "girlPink" and "default" give "girl",
// "boy" gives "boy", and without a variant the result is "boy". The language "fr" falls back to
// "system".
test.each([
  [{ theme: 'boy', cameraCasingMode: 'dark', languagePreference: 'ja' }, 'boy', 'dark', 'ja'],
  [{ theme: 'kids', iconVariant: 'boy', languagePreference: 'fr' }, 'boy', 'light', 'system'],
  [{ theme: 'midnight', iconVariant: 'girlPink' }, 'girl', 'light', 'system'],
  [{ theme: 'midnight' }, 'boy', 'light', 'system'],
  [{ theme: 'unknown', iconVariant: 'default' }, 'girl', 'light', 'system'],
])('the appearance %j reads as %s, %s, %s', async (stored, theme, cameraCasingMode, language) => {
  await disk.put('polaroid-app-appearance.json', JSON.stringify(stored));
  expect(await loadAppAppearance()).toEqual({
    theme,
    cameraCasingMode,
    languagePreference: language,
  });
});

test('without a readable file the defaults stand, and a failed save is only logged', async () => {
  expect(await loadAppAppearance()).toEqual(DEFAULT_APP_APPEARANCE);
  // Valid JSON that is not an object, so parsing succeeds and the shape check has to catch it. The
  // stamps below get an object where a list belongs.
  await disk.put('polaroid-print-preferences.json', 'null');
  expect(await loadPrintPreferences()).toEqual(DEFAULT_PRINT_PREFERENCES);
  await disk.put('polaroid-handwrite-stamps.json', '{}');
  expect(await loadHandwriteStamps()).toEqual([]);
  disk.failAfter(0);
  // Nothing is expected after this call: a rejected promise would fail the test by itself.
  await persistAppAppearance({ ...DEFAULT_APP_APPEARANCE, theme: 'boy' });
});

test('a file that cannot be read at the moment is not replaced by the defaults', async () => {
  const name = 'polaroid-print-preferences.json';
  const stored = JSON.stringify({ customPresets: ['mine'] });
  await disk.put(name, stored);
  disk.failAfter(0);
  const preferences = await loadPrintPreferences();
  disk.heal();
  // These are the defaults that stood in for the failed read. Writing them would destroy the
  // user's file, so an unchanged value must leave its exact text alone.
  await persistPrintPreferences(preferences);
  expect(await disk.text(name)).toBe(stored);
  // A real change is written even after the failed read.
  await persistPrintPreferences({ ...preferences, cropMode: 'fill' });
  expect(await disk.text(name)).toContain('fill');
});

test('a preference that is set is shown and written, also after a failure; one that is only written is not shown', async () => {
  const [fit, fill] = (['fit', 'fill'] as const).map((cropMode) => ({
    ...DEFAULT_PRINT_PREFERENCES,
    cropMode,
  })) as [PrintPreferences, PrintPreferences];
  const shown: string[] = [];
  const { get, set, subscribe } = printPreferencesStore;
  // Subscribing returns the function that unsubscribes, which is handed on as the cleanup.
  onTestFinished(subscribe(() => shown.push(get().cropMode)));
  disk.failAfter(0);
  set(fill);
  // Setting a value gives no promise to wait for, so the logged warning is the sign that the write
  // has failed. Healing the disk earlier could let that write succeed.
  await vi.waitFor(() => expect(console.warn).toHaveBeenCalled());
  disk.heal();
  // The file does not have to hold the value yet: loading must return what was set, not what the
  // disk last accepted.
  expect(await loadPrintPreferences()).toMatchObject(fill);
  await vi.waitFor(async () =>
    expect(await disk.text('polaroid-print-preferences.json')).toContain('fill'),
  );
  await persistPrintPreferences(fit);
  expect(await loadPrintPreferences()).toMatchObject(fit);
  // Saving directly changes the file and later loads, but not the store: it still holds "fill",
  // and its listener ran once, for the set above.
  expect([get().cropMode, shown]).toEqual(['fill', ['fill']]);
});

test('a preference that finds no room is kept for the next start at once, until it is written', async () => {
  const storage = stubLocalStorage();
  const appearance = { ...(await loadAppAppearance()), theme: 'boy' } as const;
  disk.failAfter(0);
  await persistAppAppearance(appearance);
  // Only the value is compared, so the test does not depend on the name of the entry.
  expect([...storage.values()]).toEqual([JSON.stringify(appearance)]);
  disk.heal();
  // The same value is saved again on purpose. It must not count as already written, and success
  // has to remove the entry, or an outdated copy would remain for the next start.
  await persistAppAppearance(appearance);
  expect(storage.size).toBe(0);
});

test('a damaged unsaved preference does not hide the stored one', async () => {
  const appearance = { ...DEFAULT_APP_APPEARANCE, theme: 'boy' } as const;
  await persistAppAppearance(appearance);
  // The JSON breaks off inside a string, so parsing it throws. The key must match the one that the
  // loader looks up, otherwise the test passes without reading the damaged entry.
  stubLocalStorage().set('unsaved:app appearance', '{"theme":"gi');
  expect(await loadAppAppearance()).toEqual(appearance);
});

test('after everything was deleted, the same preferences are written again', async () => {
  const appearance = { ...DEFAULT_APP_APPEARANCE, theme: 'boy' } as const;
  await persistAppAppearance(appearance);
  // Saving an unchanged value can be skipped, as an earlier test shows. Deleting must end that
  // comparison too, or the second save would write nothing.
  await clearWorkspaceData();
  await persistAppAppearance(appearance);
  expect(await loadAppAppearance()).toEqual(appearance);
});

test('stamps without a drawing are dropped', async () => {
  const ink = { strokes: [[{ x: 0, y: 1 }]], strokeColor: '#000000', strokeWidth: 0.01, width: 1 };
  const stamp = { id: 'stamp-1', label: 'Me', createdAt: 1, ...ink, height: 0.5 };
  // The first two entries are lost, having no object or no list of strokes. The third has lost
  // only its label and gets a default one.
  const stored = [null, { ...stamp, strokes: 'none' }, { ...stamp, label: {} }];
  await disk.put('polaroid-handwrite-stamps.json', JSON.stringify(stored));
  expect(await loadHandwriteStamps()).toEqual([{ ...stamp, label: 'Stamp' }]);
});

test('print preferences keep what is sound', async () => {
  const print = { printedAt: 1, format: 'INSTAX_SQ', orientation: 'landscape', marginMode: 'safe' };
  await disk.put(
    'polaroid-print-preferences.json',
    JSON.stringify({
      format: 'A4',
      cropMode: 'fill',
      marginMode: {},
      customPresets: ['mine', { key: 'a', format: 7 }],
      selectedPrinter: { url: 'film-printer', name: 5 },
      lastSinglePrint: { ...print, orientation: 'sideways', photoId: 'a' },
      recentSheetPrints: [
        { ...print, layout: 3 },
        { layout: 6 },
        { ...print, printedAt: 2, layout: 9, count: 9 },
        { ...print, printedAt: 3 },
        { ...print, printedAt: 4 },
      ],
    }),
  );
  const lastSinglePrint = { ...print, orientation: 'portrait', photoId: 'a' };
  // The only single print also becomes the history of single prints. Of five sheet prints, the one
  // without a time is dropped before the limit of three applies, so the entry with time 3 still
  // fits and the one with time 4 does not. Layout 3 becomes 4, and a missing count becomes 0.
  expect(await loadPrintPreferences()).toEqual({
    ...DEFAULT_PRINT_PREFERENCES,
    cropMode: 'fill',
    selectedPrinter: { url: 'film-printer' },
    lastSinglePrint,
    recentSinglePrints: [lastSinglePrint],
    recentSheetPrints: [
      { ...print, layout: 4, count: 0 },
      { ...print, printedAt: 2, layout: 9, count: 9 },
      { ...print, printedAt: 3, layout: 4, count: 0 },
    ],
    customPresets: [{ key: 'a', label: 'a', ...DEFAULT_PRINT_PREFERENCES }],
  });
});

test.each([
  [{ showDate: false, customAppName: '@Vesklume' }, 'Vesklume', true],
  [{ showDate: false }, 'Vesklume', true],
  [{ showDate: false, customAppName: ' Mine ' }, ' Mine ', false],
])('the watermark %j reads as "%s"; written back: %s', async (stored, customAppName, rewritten) => {
  const name = 'polaroid-watermark-preferences.json';
  await disk.put(name, JSON.stringify(stored));
  const preferences = { ...DEFAULT_WATERMARK_PREFERENCES, showDate: false, customAppName };
  expect(await loadWatermarkPreferences()).toEqual(preferences);
  // Loading does not wait for the corrected file to be written. Without this pause the last row
  // would pass even if a write were about to follow.
  await new Promise((resolve) => setTimeout(resolve));
  expect(JSON.parse((await disk.text(name)) ?? '')).toEqual(rewritten ? preferences : stored);
});
