import { backupDownload } from './backupDownload.ts';
import { type PhotoLibrary, photoLibrary } from './photoLibrary.ts';
import { persistPhotoCardRender } from './storage/cardImages.ts';
import { deleteUnnamedFiles, normalizePath } from './storage/photoFiles.ts';
import { applyUnsavedChanges, findUnsavedChanges } from './storage/unsavedChanges.ts';
import { changedParts, type PhotoList, type StoredPhoto } from './storedPhoto.ts';

/**
 * Saves a record together with a new card image, and keeps one image for each record.
 *
 * Writes `image` under a new name and calls `changeRecords` with its path (undefined without an
 * image). The callback updates or adds records through the library's operations; it may also leave
 * the image unused. The indexes are then written, and only after that are the card images deleted
 * that no record names any more.
 *
 * Resolves with the callback's result. Rejects when a write fails or the callback throws; the
 * callback's changes are then undone, so that the caller can try again.
 */
export async function storeCardImage<Result>(
  photoId: string,
  image: Blob | undefined,
  changeRecords: (cardRenderedPath: string | undefined) => Result | Promise<Result>,
  library: PhotoLibrary = photoLibrary,
): Promise<Result> {
  const path = image && (await persistPhotoCardRender(photoId, image));
  const before = library.get();
  let after: typeof before | undefined;
  try {
    const result = await changeRecords(path);
    after = library.get();
    await library.write();
    // A backup that is being downloaded reads the former images. A later start deletes them.
    const former = backupDownload.get()
      ? []
      : [
          ...changedParts(before.sessionPhotos, after.sessionPhotos)[0],
          ...changedParts(before.draftPhotos, after.draftPhotos)[0],
        ];
    await deleteUnused(library, [path, ...former.map((photo) => photo.cardRenderedPath)]);
    return result;
  } catch (error) {
    after ??= library.get();
    library.operations.setSessionPhotos(undo(before.sessionPhotos, after.sessionPhotos));
    library.operations.setDraftPhotos(undo(before.draftPhotos, after.draftPhotos));
    // One index may name the new image already. If it can't be corrected, the image has to stay.
    await library.write().then(
      () => deleteUnused(library, [path]),
      () => {},
    );
    throw error;
  }
}

/** Returns a list update that reverts the step from `before` to `after` and keeps later changes. */
const undo = (before: PhotoList, after: PhotoList) => (current: PhotoList) => {
  if (current === after) return before;
  const changes = findUnsavedChanges(after, before);
  if (!changes) return current;
  const isDeletedSince = ({ id }: StoredPhoto) =>
    after.some((photo) => photo.id === id) && !current.some((photo) => photo.id === id);
  const changed = changes.changed.filter((photo) => !isDeletedSince(photo));
  return applyUnsavedChanges(current, { ...changes, changed });
};

const deleteUnused = (library: PhotoLibrary, paths: readonly (string | undefined)[]) =>
  deleteUnnamedFiles(paths.filter((path) => path !== undefined).map(normalizePath), () => {
    const { sessionPhotos, draftPhotos } = library.get();
    return [sessionPhotos, draftPhotos];
  });
