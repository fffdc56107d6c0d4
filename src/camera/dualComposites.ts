import { getPhotoAssetRole } from '../state/photoDisplay.ts';
import { photoLibrary } from '../state/photoLibrary.ts';
import { deletePhotoFileIfExists } from '../state/storage/photoFiles.ts';
import type { StoredPhoto } from '../state/storedPhoto.ts';

/** Stores the two pictures of a dual shot as one, and adds that picture to the photo's record. */
export async function addComposite(photo: StoredPhoto) {
  const { composeDual } = await import('./composeDual.ts');
  const compositedPath = await composeDual(photo);
  const isStillThere = photoLibrary.get().sessionPhotos.some(({ id }) => id === photo.id);
  if (isStillThere) photoLibrary.operations.updatePhoto(photo.id, { compositedPath });
  // The photo was deleted meanwhile, and its pictures with it.
  else await deletePhotoFileIfExists(compositedPath);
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
