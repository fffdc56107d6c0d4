import { DEFAULT_APP_APPEARANCE } from '../appAppearance.ts';
import { setCurrentIconVariant } from '../launcherIcon.ts';
import type { PhotoLibrary } from '../photoLibrary.ts';
import type { PhotoList, StoredPhoto } from '../storedPhoto.ts';
import { getThemePalette } from '../themePalettes.ts';
import { type CleanUp, noteCleanUp } from './cleanUpNote.ts';
import { clearWorkspaceData } from './clearWorkspaceData.ts';
import { hasUnreadableList } from './indexFile.ts';
import { PHOTO_BOOKS, USER_FOLDERS } from './paths.ts';
import { normalizePath } from './photoFiles.ts';

/**
 * Finishes what the user deleted on an earlier page, up to the files of single photos, which follow
 * later. Runs before the first screen, on a loaded library.
 */
export async function finishDeletions(cleanUps: readonly CleanUp[], library: PhotoLibrary) {
  for (const cleanUp of cleanUps) {
    const isDeleted = deletedBy(cleanUp);
    const remaining = (photos: PhotoList) =>
      photos.some(isDeleted) ? photos.filter((photo) => !isDeleted(photo)) : photos;
    library.operations.setSessionPhotos(remaining);
    library.operations.setDraftPhotos(remaining);
  }
  const complete = cleanUps.filter(({ everything }) => everything);
  if (complete.length === 0) return;
  const { sessionPhotos, draftPhotos } = library.get();
  // A photo that is left was added later, so that deletion did finish: only its note came back.
  if (sessionPhotos.length + draftPhotos.length === 0) {
    // The page may have ended before it had noted the pictures without a record, so all pictures go. If
    // there is a damaged list, some may be newer than the deletion, and only those in the note go.
    const folders = (await hasUnreadableList()) ? [PHOTO_BOOKS] : USER_FOLDERS;
    await clearWorkspaceData(folders).catch((error) =>
      console.warn('Failed to finish deleting everything:', error),
    );
    await setCurrentIconVariant(getThemePalette(DEFAULT_APP_APPEARANCE.theme).iconVariant);
  }
  for (const cleanUp of complete) noteCleanUp(Object.assign(cleanUp, { everything: false }));
}

/** An id alone is not enough, because a photo that was restored from a backup has its old id again. */
function deletedBy({ photoIds, files, everything }: CleanUp) {
  const ids = new Set(photoIds);
  const paths = new Set(files);
  return ({ id, path }: StoredPhoto) =>
    (everything || ids.has(id)) && paths.has(normalizePath(path));
}
