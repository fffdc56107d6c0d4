/*
 * Builds a plain snapshot from the photo list and the appearance settings. Originals and works are
 * filtered separately down to those with a picture ready to show, and the newest of each is
 * reduced to a few fields. Either one is null when nothing qualifies.
 */
import type { AppLanguagePreference } from '../../localization/languages.ts';
import { formatPhotoDateTime } from '../../localization/photoDate.ts';
import { getPhotoCardRenderedPath } from '../../state/cardRenderIdentity.ts';
import { getContentRevision } from '../../state/contentRevision.ts';
import {
  getPhotoAssetRole,
  getPhotoDisplayPath,
  isFinishedPhotoWork,
} from '../../state/photoDisplay.ts';
import { isKept, type PhotoList, type StoredPhoto } from '../../state/storedPhoto.ts';
import type { AppTheme } from '../../state/themePalettes.ts';
import { DEFAULT_WATERMARK_PREFERENCES } from '../../state/watermarkPreferences.ts';

const dateOf = (photo: StoredPhoto) => photo.completedAt ?? photo.createdAt;

/** The first of the photos with the latest time. */
const newest = (photos: PhotoList, timeOf: (photo: StoredPhoto) => number) =>
  photos.reduce<StoredPhoto | undefined>(
    (best, photo) => (best && timeOf(best) >= timeOf(photo) ? best : photo),
    undefined,
  );

/** The widget shows one picture file, which a dual shot has only once it is composited. */
const isShowableOriginal = (photo: StoredPhoto) =>
  getPhotoAssetRole(photo) === 'original' &&
  isKept(photo) &&
  (!photo.secondaryPath || !!photo.compositedPath);

/**
 * The revision makes the snapshot differ after an edit even if the id and path stay the same.
 */
const widgetItem = (photo: StoredPhoto, path: string | undefined) => ({
  id: photo.id,
  path,
  revision: getContentRevision(photo),
  date: dateOf(photo),
});

/** What the home-screen widget shows: the newest photo, the newest work and the watermark. */
export function makeWidgetSnapshot(
  photos: PhotoList,
  theme: AppTheme,
  language: AppLanguagePreference,
  watermark = DEFAULT_WATERMARK_PREFERENCES,
) {
  // Serves both as the filter for works and as the source of the path, so a chosen work has a card
  // for this theme.
  const cardOf = (work: StoredPhoto) => getPhotoCardRenderedPath(work, theme);
  const photo = newest(photos.filter(isShowableOriginal), ({ createdAt }) => createdAt);
  // A newer work without a card gives way to an older one that has it.
  const work = newest(photos.filter(isFinishedPhotoWork).filter(cardOf), dateOf);
  // When off, this overrides each part's own setting, but the name and the date text are still
  // filled in.
  const isOn = watermark.isCustomWatermarkEnabled;
  return {
    watermark: {
      appName: watermark.customAppName,
      showAppName: isOn && watermark.showAppName,
      showMascot: isOn && watermark.showMascot,
      showDate: isOn && watermark.showDate,
      dateText: photo ? formatPhotoDateTime(photo.createdAt) : '',
    },
    theme,
    language,
    photo: photo ? widgetItem(photo, getPhotoDisplayPath(photo)) : null,
    work: work ? widgetItem(work, cardOf(work)) : null,
  };
}
