import { getPhotoAssetRole } from '../state/photoDisplay.ts';
import { photoLibrary } from '../state/photoLibrary.ts';
import type { StoredPhoto } from '../state/storedPhoto.ts';

/** Stores the two pictures of a dual shot as one, and adds that picture to the photo's record. */
export async function addComposite(photo: StoredPhoto) {
  const { composeDual } = await import('./composeDual.ts');
  photoLibrary.operations.updatePhoto(photo.id, { compositedPath: await composeDual(photo) });
}

/**
 * Adds the combined pictures that dual shots from before `startedAt` lack, because the app was closed
 * before they were finished. Later shots get theirs right after they are taken.
 */
export async function addMissingComposites(startedAt: number) {
  const incomplete = photoLibrary
    .get()
    .sessionPhotos.filter(
      (photo) =>
        photo.captureMode === 'dual' &&
        photo.secondaryPath &&
        !photo.compositedPath &&
        getPhotoAssetRole(photo) === 'original' &&
        photo.createdAt < startedAt,
    );
  for (const photo of incomplete)
    await addComposite(photo).catch((error) =>
      console.warn('Failed to render a missing dual composite:', error),
    );
}
