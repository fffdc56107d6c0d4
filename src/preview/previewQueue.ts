import { getPhotoAssetRole } from '../state/photoDisplay.ts';
import { isKept, type PhotoList, type StoredPhoto } from '../state/storedPhoto.ts';

/** What a person leafs through, beginning from `photo`: originals or finished works, never both. */
export const previewQueue = (photos: PhotoList, photo: StoredPhoto): PhotoList =>
  photos.filter((other) => isKept(other) && getPhotoAssetRole(other) === getPhotoAssetRole(photo));

/** The photo to see once `photo` is deleted: the next newer one, or else the next older one. */
export function afterDeletion(queue: PhotoList, photo: StoredPhoto): StoredPhoto | undefined {
  const index = queue.indexOf(photo);
  return queue[index - 1] ?? queue[index + 1];
}
