import { getKeptEdit } from '../state/keptEdit.ts';
import { photoLibrary } from '../state/photoLibrary.ts';
import { deleteLeftoverPictures } from '../state/storage/leftoverPictures.ts';
import { findMissingFiles, withoutMissingFiles } from '../state/storage/reconcileStoredPhotos.ts';

/** Brings records and files together again, behind an app that is already in use. */
export async function tidyLibrary(startedAt: number) {
  try {
    const missing = await findMissingFiles(photoLibrary.get().sessionPhotos);
    // What was added, changed or deleted meanwhile stays so.
    photoLibrary.operations.setSessionPhotos((current) => withoutMissingFiles(current, missing));
  } catch (error) {
    console.warn('Failed to reconcile stored photos:', error);
  }
  const { sessionPhotos, draftPhotos } = photoLibrary.get();
  // A temporary collage that is being edited stands in no index, but still needs its picture.
  const collage = getKeptEdit()?.temporary;
  const inUse = [...sessionPhotos, ...draftPhotos, ...(collage ? [collage] : [])];
  await deleteLeftoverPictures(inUse, startedAt);
}
