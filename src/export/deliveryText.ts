import { t, tp } from '../localization/translate.ts';
import { savesThroughSheet } from '../platform/output/createDelivery.ts';
import type { Delivered, Purpose } from '../platform/output/delivery.ts';

/** Texts that a caller may put in place of the usual ones. */
export interface DeliveryTexts {
  /** The toast when a picker has saved every file, such as "PDF exported". */
  savedText?: string;
  /** The toast when only some of the files were delivered. The usual one speaks of photos. */
  partialText?(done: number, total: number): string;
}

/** Returns the toast for a finished delivery, or '' for none. It claims only what a web page can know. */
export function deliveryToast(
  purpose: Purpose | 'print',
  { method, done, failed, cancelled }: Delivered,
  total: number,
  { savedText, partialText }: DeliveryTexts = {},
): string {
  if (done === 0) return '';
  if (method === 'print-dialog') return t('Print dialog opened');
  if (done < total) {
    // The person has stopped after one round of a share, and knows it.
    if (method === 'sheet' && cancelled && failed === 0) return '';
    if (partialText) return partialText(done, total);
    if (method === 'picker')
      return tp('Saved {saved} of {count} photos', { saved: done, count: total });
    return tp('Exported {done} of {count} photos', { done, count: total });
  }
  if (purpose === 'backup') return method === 'picker' ? t('Backup saved') : t('Backup ready');
  if (method === 'download') return t('Download started');
  if (method === 'sheet') return '';
  if (savedText) return savedText;
  return total === 1
    ? t('Saved to Files')
    : tp('Saved {saved} of {count} photos', { saved: done, count: total });
}

/** Returns what to choose in the share sheet, as a button's second line. Only iPhone and iPad need one. */
export function deliveryHint(purpose: Purpose | 'print'): string | undefined {
  if (purpose === 'share' || !savesThroughSheet()) return undefined;
  if (purpose === 'photos') return t('Choose Save Image');
  return purpose === 'print' ? t('Choose Print') : t('Choose Save to Files');
}
