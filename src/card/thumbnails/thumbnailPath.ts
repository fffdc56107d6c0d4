import { getContentRevision } from '../../state/contentRevision.ts';
import { sanitizeStoredAssetId } from '../../state/storage/cardImages.ts';
import { THUMBNAILS } from '../../state/storage/paths.ts';
import type { StoredPhoto } from '../../state/storedPhoto.ts';

/** The shorter side in pixels: for strips and pickers, the gallery, its tiles on dense screens, a single card. */
export const THUMBNAIL_SIZES = { small: 160, large: 360, sharp: 720, huge: 1440 };
export type ThumbnailSize = keyof typeof THUMBNAIL_SIZES;

/** Each photo has one folder, so that its thumbnails can be deleted together. */
export const thumbnailFolder = (photoId: string) =>
  `${THUMBNAILS}/${sanitizeStoredAssetId(photoId)}`;

/** The path changes with the photo's picture and revision. */
export function thumbnailPath(photo: StoredPhoto, shownPath: string, size: ThumbnailSize): string {
  const name = shownPath.slice(shownPath.lastIndexOf('/') + 1).replace(/\.\w+$/, '');
  return `${thumbnailFolder(photo.id)}/${getContentRevision(photo)}-${name}-${size}.jpg`;
}
