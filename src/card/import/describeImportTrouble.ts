/*
 * Turns the counts of an import's result into sentences for the user, one to a line and in a fixed
 * order.
 */
import { count, t } from '../../localization/translate.ts';
import type { ImportResult } from './photoImport.ts';

/** One sentence for each reason why files did not arrive. Empty when all did. */
export function describeImportTrouble({ unreadable, hasHeic, leftOut }: ImportResult): string {
  const sentences = [];
  if (unreadable > 0)
    sentences.push(
      count('{count} file could not be opened as a photo.', unreadable, {
        other: '{count} files could not be opened as photos.',
      }),
    );
  // A HEIC file is counted in `unreadable` too, so this sentence comes after the first one and
  // explains it.
  if (hasHeic) sentences.push(t('This browser cannot show HEIC photos: save them as JPEG first.'));
  if (leftOut > 0)
    sentences.push(
      count('There was no room left for {count} photo.', leftOut, {
        other: 'There was no room left for {count} photos.',
      }),
    );
  return sentences.join('\n');
}
