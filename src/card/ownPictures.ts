import { toDisplayImageUri } from '../film/displayImageUri.ts';
import { getStoredPhotoAssetPaths } from '../state/storage/photoFiles.ts';
import type { StoredPhoto } from '../state/storedPhoto.ts';

/** The addresses of a photo's own pictures. A card may lack a sticker for a while, but never these. */
export const ownPictures = (photo: StoredPhoto) =>
  getStoredPhotoAssetPaths(photo).map((path) => toDisplayImageUri(path) ?? '');
