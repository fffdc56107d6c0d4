import { files } from '../../platform/files/files.ts';
import { backupDownload } from '../../state/backupDownload.ts';
import { loadPhotoBookDraft, savePhotoBookDraft } from '../../state/book/draftFile.ts';
import {
  type LatestPhotoBookArtifact,
  loadLatestPhotoBookArtifact,
  saveLatestPhotoBookArtifact,
} from '../../state/book/latestBook.ts';
import { getContentRevision } from '../../state/contentRevision.ts';
import { type PhotoLibrary, photoLibrary } from '../../state/photoLibrary.ts';
import { deletePhotoFileIfExists } from '../../state/storage/photoFiles.ts';
import { findMissingFiles, lacksPicture } from '../../state/storage/reconcileStoredPhotos.ts';
import {
  beginRestore,
  commitRestore,
  type RestoreJournal,
  restoredFolder,
  restoredPdf,
  undoRestore,
  undoUnfinishedRestore,
} from '../../state/storage/restoreJournal.ts';
import {
  CARD_PICTURE_FIELDS,
  type PhotoList,
  pickFields,
  type StoredPhoto,
} from '../../state/storedPhoto.ts';
import {
  loadWorkspacePreferences,
  persistWorkspacePreferences,
  type WorkspacePreferences,
} from '../../state/workspacePreferences.ts';
import { mergePreferences } from './mergePreferences.ts';
import type { PreparedWorkspaceBackup } from './prepareWorkspaceBackup.ts';
import { type RestoreOptions, unpackRecords } from './unpackRecords.ts';

export interface RestoredWorkspaceBackup {
  photoCount: number;
  draftCount: number;
  /** Records, pictures and books that were skipped because they are damaged. */
  damaged: number;
  /** They are on disk already. The caller puts them into the contexts. */
  preferences: WorkspacePreferences;
}

/**
 * Adds the restored photos. One that is in the list already lacked its picture there. The sort is stable,
 * so current photos stay ahead of added ones with the same time.
 */
const mergedWith = (restored: PhotoList) => (current: PhotoList) => {
  if (restored.length === 0) return current;
  const added = new Map(restored.map((photo) => [photo.id, photo]));
  const repaired = current.map((photo) => {
    const found = added.get(photo.id);
    added.delete(photo.id);
    return found ? withPicturesOf(found, photo) : photo;
  });
  return [...repaired, ...added.values()].sort((a, b) => b.createdAt - a.createdAt);
};

/** Keeps what was edited since the backup. The card image is then outdated, and is rendered again. */
function withPicturesOf(found: StoredPhoto, photo: StoredPhoto): StoredPhoto {
  if (getContentRevision(found) === getContentRevision(photo)) return found;
  return {
    ...photo,
    ...pickFields(found, CARD_PICTURE_FIELDS),
    cardRenderedPath: undefined,
    previewCardRenderVersion: undefined,
  };
}

/**
 * Merges a backup into the library, and resolves when all of it is on disk. After a failure or a cancel it
 * rejects, and the library is as it was.
 */
export async function restorePreparedWorkspaceBackup(
  prepared: PreparedWorkspaceBackup,
  options: RestoreOptions,
  library: PhotoLibrary = photoLibrary,
): Promise<RestoredWorkspaceBackup> {
  await undoUnfinishedRestore(library);
  const { sessionPhotos, draftPhotos } = library.get();
  const current = [...sessionPhotos, ...draftPhotos];
  const missing = await findMissingFiles(current);
  const withoutPicture = current.filter((photo) => lacksPicture(photo, missing));
  const bookDraft = (await loadPhotoBookDraft()) ? null : prepared.manifest.photoBookDraft;
  const journal: RestoreJournal = {
    id: await unusedId(),
    preferences: await loadWorkspacePreferences(),
    latestBook: await loadLatestPhotoBookArtifact(),
    withoutPicture,
    bookDraftId: bookDraft?.id,
  };
  const preferences = mergePreferences(journal.preferences, prepared.manifest.preferences);

  await beginRestore(journal);
  try {
    const knownIds = current.filter((photo) => !withoutPicture.includes(photo)).map(({ id }) => id);
    const { photos, drafts, damaged } = await unpackRecords(
      prepared,
      restoredFolder(journal),
      knownIds,
      options,
    );
    const book = await unpackNewerBook(prepared, journal, options.signal);
    options.signal.throwIfAborted();

    const written = [
      await persistWorkspacePreferences(preferences),
      !bookDraft || (await savePhotoBookDraft(bookDraft)),
      !book.record || (await saveLatestPhotoBookArtifact(book.record)),
    ];
    if (written.includes(false)) throw new Error('A restored store could not be written');
    library.operations.setSessionPhotos(mergedWith(photos));
    library.operations.setDraftPhotos(mergedWith(drafts));
    await library.write();
    await commitRestore();

    // A backup that is being downloaded reads the former book.
    if (book.record && journal.latestBook && !backupDownload.get())
      await deletePhotoFileIfExists(journal.latestBook.path);
    return {
      photoCount: photos.length,
      draftCount: drafts.length,
      damaged: damaged + (book.isDamaged ? 1 : 0),
      preferences,
    };
  } catch (error) {
    await undoRestore(journal, library).catch((reason) =>
      console.warn('Failed to undo a restore:', reason),
    );
    throw error;
  }
}

/** Undoing a restore deletes its folder, so it must never share one with an earlier restore. */
async function unusedId(id = Date.now()): Promise<number> {
  const isUsed =
    (await files.exists(restoredFolder({ id }))) || (await files.exists(restoredPdf({ id })));
  return isUsed ? unusedId(id + 1) : id;
}

/** Unpacks the backup's exported book, unless the current one is at least as new. */
async function unpackNewerBook(
  { archive, manifest: { latestPhotoBook: book } }: PreparedWorkspaceBackup,
  journal: RestoreJournal,
  signal: AbortSignal,
): Promise<{ record?: LatestPhotoBookArtifact; isDamaged?: boolean }> {
  const name = book && archive.find(book.path);
  if (!name) return {};
  if (journal.latestBook && journal.latestBook.createdAt >= book.createdAt) return {};
  const pdf = await archive.read(name, signal);
  if (!pdf || (await pdf.slice(0, 5).text()) !== '%PDF-') return { isDamaged: true };
  const path = restoredPdf(journal);
  await files.write(path, pdf);
  // The cover's picture is a path on the other device.
  return { record: { ...book, path, fileSize: pdf.size, coverThumbnailPath: undefined } };
}
