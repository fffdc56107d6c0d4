import { formatPhotoTime } from '../localization/photoDate.ts';
import { getFilmPresetDisplayName } from '../state/filmPresets.ts';
import { getPhotoRatioLabel } from '../state/photoDisplay.ts';
import type { StoredPhoto } from '../state/storedPhoto.ts';

/** Film, time and shape, such as "Vesk 35 · 14:32 · 3:4". */
export const photoDetails = (photo: StoredPhoto): string =>
  [
    getFilmPresetDisplayName(photo.preset),
    formatPhotoTime(photo.capturedAt ?? photo.createdAt),
    getPhotoRatioLabel(photo),
    // Where the line wraps, the dot stays at its end.
  ].join('\u00a0· ');
