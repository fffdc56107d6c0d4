import { addMissingComposites } from '../camera/index.ts';
import { getKeptEdit } from '../state/keptEdit.ts';
import { photoLibrary } from '../state/photoLibrary.ts';
import { deleteLeftoverPictures } from '../state/storage/leftoverPictures.ts';
import { preparePhotoIndex } from '../state/storage/photoIndexes.ts';
import { findMissingFiles, withoutMissingFiles } from '../state/storage/reconcileStoredPhotos.ts';

/** Reconciles records and files in the background, while the app is in use. */
export async function tidyLibrary(startedAt: number) {
  await preparePhotoIndex(photoLibrary.get().sessionPhotos);
  try {
    const missing = await findMissingFiles(photoLibrary.get().sessionPhotos);
    // Photos that were added, changed or deleted in the meantime keep those changes.
    photoLibrary.operations.setSessionPhotos((current) => withoutMissingFiles(current, missing));
  } catch (error) {
    console.warn('Failed to reconcile stored photos:', error);
  }
  await addMissingComposites(startedAt);
  // A temporary collage that is being edited is in no index, but still needs its picture.
  const collage = getKeptEdit()?.temporary;
  await deleteLeftoverPictures(photoLibrary, startedAt, collage && [collage]);
}
