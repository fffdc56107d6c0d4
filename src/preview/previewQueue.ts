import { getPhotoAssetRole } from '../state/photoDisplay.ts';
import {
  isKept,
  type PhotoAssetRole,
  type PhotoList,
  type StoredPhoto,
} from '../state/storedPhoto.ts';

/** Returns the photos that a person pages through: originals or finished works, never both. */
export const previewQueue = (photos: PhotoList, role: PhotoAssetRole): PhotoList =>
  photos.filter((photo) => isKept(photo) && getPhotoAssetRole(photo) === role);

/** Returns the photo to show once `photo` is deleted: the next newer one, or else the next older. */
export function afterDeletion(queue: PhotoList, photo: StoredPhoto): StoredPhoto | undefined {
  const index = queue.indexOf(photo);
  return queue[index - 1] ?? queue[index + 1];
}
