// A restore changes several files, and the app may die between any two. So it first writes a
// journal that says how to undo it. Removing the journal is the single step that commits the
// restore.
import { files, removeIfPresent } from '../../platform/files/files.ts';
import { readAppAppearance } from '../appAppearance.ts';
import { deletePhotoBookDraft, loadPhotoBookDraft } from '../book/draftFile.ts';
import {
  type LatestPhotoBookArtifact,
  loadLatestPhotoBookArtifact,
  readLatestPhotoBookArtifact,
  saveLatestPhotoBookArtifact,
} from '../book/latestBook.ts';
import { readHandwriteStamps } from '../handwriteStamps.ts';
import type { PhotoLibrary } from '../photoLibrary.ts';
import {
  type FieldReaders,
  isObject,
  listOf,
  type Reader,
  readFields,
  text,
} from '../records/fields.ts';
import { readStoredPhoto } from '../records/readStoredPhoto.ts';
import type { PhotoList, StoredPhoto } from '../storedPhoto.ts';
import { readPrintPreferences } from '../storedPrintPreferences.ts';
import { readWatermarkPreferences } from '../watermarkPreferences.ts';
import {
  loadWorkspacePreferences,
  persistWorkspacePreferences,
  type WorkspacePreferences,
} from '../workspacePreferences.ts';
import { PHOTO_BOOKS, RESTORE_JOURNAL, RESTORED } from './paths.ts';

export interface RestoreJournal {
  /** Names the restore's folder and its PDF. */
  id: number;
  /** The preferences and the latest book from before the restore. */
  preferences: WorkspacePreferences;
  latestBook: LatestPhotoBookArtifact | null;
  /** The records whose pictures were missing. The restore may give them new ones. */
  withoutPicture: PhotoList;
  /** Set when the restore adds a book draft. */
  bookDraftId?: string;
}

/** A journal as it was read: what is damaged is missing, and then stays as the restore has left it. */
interface StoredJournal extends Partial<Omit<RestoreJournal, 'id' | 'preferences'>> {
  id: number;
  preferences?: Partial<WorkspacePreferences>;
}

const ifObject =
  <T>(read: (stored: unknown) => T): Reader<T> =>
  (stored) =>
    isObject(stored) ? read(stored) : undefined;

const preferenceReaders: FieldReaders<WorkspacePreferences> = {
  appearance: ifObject(readAppAppearance),
  print: ifObject(readPrintPreferences),
  watermark: ifObject(readWatermarkPreferences),
  handwriteStamps: (stored) => (Array.isArray(stored) ? readHandwriteStamps(stored) : undefined),
};

/**
 * Returns undefined unless the id is one that `restoredFolder` can use: an empty one would name the folder
 * of all restores.
 */
function readJournal(json: string): StoredJournal | undefined {
  try {
    const stored = JSON.parse(json);
    if (!isObject(stored) || !Number.isSafeInteger(stored.id) || Number(stored.id) <= 0) return;
    return {
      id: Number(stored.id),
      preferences: readFields(stored.preferences, preferenceReaders),
      latestBook: readLatestPhotoBookArtifact(stored.latestBook),
      withoutPicture: listOf(readStoredPhoto)(stored.withoutPicture),
      bookDraftId: text(stored.bookDraftId),
    };
  } catch {
    return undefined;
  }
}

export const restoredFolder = ({ id }: Pick<RestoreJournal, 'id'>) => `${RESTORED}/${id}`;
export const restoredPdf = ({ id }: Pick<RestoreJournal, 'id'>) =>
  `${PHOTO_BOOKS}/Vesklume-Photo-Book-Restored-${id}.pdf`;

export const beginRestore = (journal: RestoreJournal) =>
  files.write(RESTORE_JOURNAL, JSON.stringify(journal));

export const commitRestore = () => files.remove(RESTORE_JOURNAL);

/**
 * Undoes the restore that was begun and not committed, if there is one. When this rejects, the journal
 * stays, and the next start tries again.
 */
export async function undoUnfinishedRestore(library: PhotoLibrary) {
  if (!(await files.exists(RESTORE_JOURNAL))) return;
  const journal = readJournal(await files.readText(RESTORE_JOURNAL));
  if (journal) return undoRestore(journal, library);
  console.warn('The journal of a restore is damaged');
  await files.move(RESTORE_JOURNAL, `${RESTORE_JOURNAL}.damaged`);
}

/** Undoes a restore from its journal. The restored photos leave the lists even if this rejects. */
export async function undoRestore(journal: StoredJournal, library: PhotoLibrary) {
  const folder = restoredFolder(journal);
  const { latestBook, bookDraftId, withoutPicture = [] } = journal;
  const isRestored = ({ path }: StoredPhoto) => path.startsWith(`${folder}/`);
  const withoutRestored = (photos: PhotoList) =>
    photos.some(isRestored)
      ? photos.flatMap((photo) =>
          isRestored(photo) ? withoutPicture.filter(({ id }) => id === photo.id) : photo,
        )
      : photos;
  library.operations.setSessionPhotos(withoutRestored);
  library.operations.setDraftPhotos(withoutRestored);

  // The pictures go first, because a full disk has no space for the other files until then.
  await removeIfPresent(folder);
  const hasReplacedBook = (await loadLatestPhotoBookArtifact())?.path === restoredPdf(journal);
  await library.write();
  const preferences = { ...(await loadWorkspacePreferences()), ...journal.preferences };
  const results = [await persistWorkspacePreferences(preferences)];
  if (hasReplacedBook && latestBook) results.push(await saveLatestPhotoBookArtifact(latestBook));
  if (bookDraftId && (await loadPhotoBookDraft())?.id === bookDraftId)
    results.push(await deletePhotoBookDraft());
  if (results.includes(false))
    throw new Error('The stores from before the restore could not be written');
  await removeIfPresent(restoredPdf(journal));
  await removeIfPresent(RESTORE_JOURNAL);
}
