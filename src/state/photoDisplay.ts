import { formatPhotoDate } from '../localization/photoDate.ts';
import { t } from '../localization/translate.ts';
import { getPhotoCardRenderedPath } from './cardRenderIdentity.ts';
import type { PhotoAssetRole, StoredPhoto } from './storedPhoto.ts';
import {
  resolvePhotoWatermarkPreferences,
  type WatermarkPreferences,
} from './watermarkPreferences.ts';

/** Returns the path of the picture that combines a dual shot's two pictures. */
export const getPhotoCompositedPath = (photo: StoredPhoto): string | undefined =>
  photo.compositedPath ?? (photo.captureMode === 'dual' ? photo.renderedPath : undefined);

/** Returns the path of the picture that shows the photo without its card. */
export const getPhotoDisplayPath = (photo: StoredPhoto): string =>
  getPhotoCompositedPath(photo) ?? photo.renderedPath ?? photo.path;

export const getPhotoAssetRole = (photo: StoredPhoto): PhotoAssetRole =>
  photo.assetRole ?? 'original';

export const isFinishedPhotoWork = (photo: StoredPhoto) => getPhotoAssetRole(photo) === 'work';

/** Works and drafts show their card while its picture is current, originals always the photo. */
export function getGalleryThumbnailPath(
  photo: StoredPhoto,
  themePaletteId?: string,
  watermark?: WatermarkPreferences,
): string {
  const card =
    getPhotoAssetRole(photo) === 'original'
      ? undefined
      : getPhotoCardRenderedPath(
          photo,
          themePaletteId,
          watermark && resolvePhotoWatermarkPreferences(photo, watermark),
        );
  return card ?? getPhotoDisplayPath(photo);
}

export function getPhotoRatioLabel({ viewfinderMode }: StoredPhoto): string {
  if (viewfinderMode === 'wide') return '4:5';
  if (viewfinderMode === 'mini') return '3:4';
  return viewfinderMode === 'full' ? t('Full') : '1:1';
}

export function formatRelativeDateLabel(time: number): string {
  const day = new Date(time).toDateString();
  const now = new Date();
  if (day === now.toDateString()) return t('Today');
  // Not 24 hours ago: a day may have 23 or 25.
  const yesterday = new Date(now.getFullYear(), now.getMonth(), now.getDate() - 1);
  return day === yesterday.toDateString() ? t('Yesterday') : formatPhotoDate(time);
}
