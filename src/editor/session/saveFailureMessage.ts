/*
 * Turns whatever a failed save threw into one sentence for the user. The recognised causes are
 * tested first, and anything else, even a value that is not an error, falls through to a general
 * request to try again.
 */
import { DrawingError } from '../../drawing/drawing.ts';
import { textKey } from '../../localization/translate.ts';
import { isStorageFull } from '../../platform/files/files.ts';
import { getStoredPhotoAssetPaths } from '../../state/storage/photoFiles.ts';
import type { StoredPhoto } from '../../state/storedPhoto.ts';

/** Returns the sentence of the "Save Failed" dialog: the cause, where the user can act on it. */
export function saveFailureMessage(error: unknown, photo: StoredPhoto): string {
  if (isStorageFull(error))
    return textKey('There is not enough room on this device. Free some space and try again.');
  if (error instanceof DrawingError && error.reason === 'font')
    return textKey('A font could not be downloaded. Check your connection and try again.');
  // The photo's own picture is blamed when `what` contains one of its stored paths. Any other
  // image failure is put down to a sticker.
  if (error instanceof DrawingError && error.reason === 'image')
    return getStoredPhotoAssetPaths(photo).some((path) => error.what.includes(path))
      ? textKey('The picture of this photo is missing or damaged.')
      : textKey('A sticker could not be downloaded. Check your connection and try again.');
  return textKey('Could not save edits. Please try again.');
}
