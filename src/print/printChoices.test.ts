/*
 * Checks which paper formats a photo is offered and starts on, and how the current choices are
 * merged into the stored preferences. The first test runs a table of photo shapes through both
 * lookups. The second takes one stored object through choices that match a preset, match none, or
 * are stored already.
 */
import { expect, test } from 'vitest';
import {
  getAvailablePrintFormatsForPhoto,
  getPrintFormatBadge,
  type PrintedShape,
} from '../export/paper/printFormats.ts';
import type { PrintPreferences } from '../state/printPreferences.ts';
import { initialPrintChoices, withPrintChoices } from './printChoices.ts';

const dual = (
  dualLayout: PrintedShape['dualLayout'],
  viewfinderMode: PrintedShape['viewfinderMode'],
) => ({ captureMode: 'dual', secondaryPath: '/front.jpg', dualLayout, viewfinderMode }) as const;

// Each row holds a shape, the badge it starts on and the badges it is offered, in order. The
// ratios pin the edges of the square range: 0.8 and 1.2 still give Square, while 0.79 gives Mini
// and 1.21 gives Wide. A ratio of 0 counts as none.
test.each<[PrintedShape, string, string]>([
  [{}, 'Mini', 'Mini Square Wide Pocket'],
  [{ viewfinderMode: 'full', customAspectRatio: 0 }, 'Mini', 'Mini Square Wide Pocket'],
  [{ viewfinderMode: 'square' }, 'Square', 'Square Pocket'],
  [{ viewfinderMode: 'mini' }, 'Mini', 'Mini Pocket'],
  [{ viewfinderMode: 'wide' }, 'Pocket', 'Wide Pocket'],
  [{ customAspectRatio: 1.2 }, 'Square', 'Square Pocket'],
  [{ customAspectRatio: 0.8 }, 'Square', 'Square Pocket'],
  [{ customAspectRatio: 1.21 }, 'Wide', 'Wide Pocket'],
  [{ customAspectRatio: 0.79 }, 'Mini', 'Mini Pocket'],
  [dual('split-vertical', 'wide'), 'Wide', 'Wide'],
  [dual('split-horizontal', 'square'), 'Wide', 'Wide'],
  [dual('picture-in-picture', 'square'), 'Square', 'Square Pocket'],
  [dual('picture-in-picture', 'full'), 'Mini', 'Mini Pocket'],
  [{ ...dual('split-vertical', 'square'), secondaryPath: '' }, 'Square', 'Square Pocket'],
  // The format that suits these two best is not offered for them.
  [{ viewfinderMode: 'wide', customAspectRatio: 1.1 }, 'Square', 'Square Pocket'],
  [dual('split-horizontal', 'wide'), 'Wide', 'Wide'],
])('%j starts on %s, and is offered %s', (photo, first, offered) => {
  expect(getPrintFormatBadge(initialPrintChoices(photo, false).format)).toBe(first);
  expect(getAvailablePrintFormatsForPhoto(photo).map(getPrintFormatBadge).join(' ')).toBe(offered);
});

test('storing the choices names their preset, keeps the printer and the history, and settles', () => {
  const mini = initialPrintChoices({}, false);
  const square = initialPrintChoices({ viewfinderMode: 'square' }, false);
  const kept = {
    selectedPrinter: { url: 'film-printer' },
    recentSinglePrints: [{ ...mini, printedAt: 1 }],
    customPresets: [{ ...square, key: 'mine', label: 'Mine' }],
  };
  // It already holds the choices of mini, but under a key that belongs to no preset.
  const stored: PrintPreferences = { ...mini, ...kept, lastPresetKey: 'old' };

  // Only the key differs here, and that alone is enough for a new object.
  expect(withPrintChoices(stored, mini).lastPresetKey).toBe('classic-polaroid');
  // Square with 'fill' equals no built-in preset, nor 'mine', which has 'fit', so the old key
  // stays.
  expect(withPrintChoices(stored, { ...square, cropMode: 'fill' }).lastPresetKey).toBe('old');
  const next = withPrintChoices(stored, square);
  expect(next).toEqual({ ...square, ...kept, lastPresetKey: 'mine' });
  // toBe compares identity: choices that are stored already give back the same object, so storing
  // them again changes nothing.
  expect(withPrintChoices(next, square)).toBe(next);
});
