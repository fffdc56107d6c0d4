import { t } from '../../localization/translate.ts';
import type { SelectedPrinter } from '../../state/printPreferences.ts';

/** A browser cannot list printers, so the stored printer only says what kind of paper it prints on. */
export type PrinterKind = 'film-printer' | 'system-printer';

/** A film printer's paper has its own frame, so its cards are printed borderless. */
export const isFilmPrinter = (printer: SelectedPrinter | undefined) =>
  printer?.url === 'film-printer';

/** The printer's name in the current language. */
export function localizedPrinterName({ url, name }: SelectedPrinter): string {
  if (url === 'film-printer') return t('Photo film printer (borderless)');
  if (url === 'system-printer') return t('System print / export (with border)');
  return name || t('System print');
}

export const printerOfKind = (url: PrinterKind): SelectedPrinter => ({
  url,
  name: localizedPrinterName({ url }),
});
