/*
 * Two pure functions serve the two ends of a single print: one writes the text to confirm
 * beforehand, the other returns the preferences to store afterwards. Showing the dialog and
 * storing the result are left to the caller.
 */
import { t, tp } from '../localization/translate.ts';
import { device } from '../platform/device.ts';
import { PRINT_HISTORY_LENGTH, type PrintPreferences } from '../state/printPreferences.ts';
import { localizedPrinterName } from './paper/printers.ts';

/** How one card is printed. */
export type PrintChoices = Pick<
  PrintPreferences,
  'format' | 'cropMode' | 'orientation' | 'marginMode'
>;

/** The three lines of the "Confirm Print" dialog. */
export function confirmPrintText(
  presetName: string,
  { format, orientation, marginMode, cropMode }: PrintChoices,
  { selectedPrinter }: PrintPreferences,
) {
  const noPrinter = device.os === 'ios' ? t('No printer selected') : t('System print sheet');
  // Portrait, safe margin and fill give "Portrait · safe margin · Fill" as the second line.
  return [
    `${presetName} · ${format}`,
    [
      orientation === 'landscape' ? t('Landscape') : t('Portrait'),
      marginMode === 'safe' ? t('safe margin') : t('borderless'),
      cropMode === 'fit' ? t('Fit') : t('Fill'),
    ].join(' · '),
    tp('Printer · {printer}', {
      printer: selectedPrinter ? localizedPrinterName(selectedPrinter) : noPrinter,
    }),
  ].join('\n');
}

/** Returns the preferences after a card was printed: its choices, and a new entry in the history. */
export function withSinglePrint(
  preferences: PrintPreferences,
  { format, cropMode, orientation, marginMode }: PrintChoices,
  print: { photoId: string; printedAt: number; presetKey?: string },
): PrintPreferences {
  // The default also applies when `presetKey` is passed as undefined, so a print without a preset
  // keeps the last one.
  const { photoId, printedAt, presetKey = preferences.lastPresetKey } = print;
  const printerName = preferences.selectedPrinter?.name;
  // The printer's name is copied into the entry, so the history still shows it after another
  // printer is selected.
  const entry = { printedAt, format, orientation, marginMode, printerName, photoId };
  // The new entry goes in front before the cut, so the oldest one falls off. A missing history
  // counts as empty.
  return {
    ...preferences,
    format,
    cropMode,
    orientation,
    marginMode,
    lastPresetKey: presetKey,
    lastSinglePrint: entry,
    recentSinglePrints: [entry, ...(preferences.recentSinglePrints ?? [])].slice(
      0,
      PRINT_HISTORY_LENGTH,
    ),
  };
}
