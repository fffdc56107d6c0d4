/*
 * Runs five prints through `withSinglePrint`, each starting from the preferences the last one
 * returned, then checks the history and the preferences that must survive.
 */
import { expect, test } from 'vitest';
import { DEFAULT_PRINT_PREFERENCES, type PrintPreferences } from '../state/printPreferences.ts';
import { withSinglePrint } from './singlePrint.ts';

test('the history keeps the three newest prints, and the other preferences stay', () => {
  const kept = { selectedPrinter: { url: 'ipp://hall', name: 'Hall' }, lastPresetKey: 'mine' };
  const choices = { ...DEFAULT_PRINT_PREFERENCES, format: 'INSTAX_SQ' } as const;
  let preferences: PrintPreferences = { ...DEFAULT_PRINT_PREFERENCES, ...kept };
  // Prints 1 and 2 must drop out, which leaves 5, 4 and 3.
  for (const printedAt of [1, 2, 3, 4, 5])
    preferences = withSinglePrint(preferences, choices, { photoId: 'a', printedAt });
  expect(preferences.recentSinglePrints?.map(({ printedAt }) => printedAt)).toEqual([5, 4, 3]);
  // The prints pass no `presetKey`, so 'mine' has to survive. The entry's 'Hall' comes from the
  // selected printer.
  expect(preferences).toMatchObject({
    ...kept,
    format: 'INSTAX_SQ',
    lastSinglePrint: { printedAt: 5, format: 'INSTAX_SQ', printerName: 'Hall', photoId: 'a' },
  });
});
