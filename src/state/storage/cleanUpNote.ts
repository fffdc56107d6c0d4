// A note of the deletions and imports that are under way. If the app ends before one has finished, the
// next start finishes it: `finishDeletions.ts` takes the deleted photos off the lists, and
// `leftoverPictures.ts` deletes the files.
import { flag, isObject, listOf, text } from '../records/fields.ts';
import { readPicturePath } from '../records/readPicturePath.ts';
import type { PhotoList } from '../storedPhoto.ts';
import { CLEAN_UP_FILE } from './paths.ts';
import { getNamedFiles } from './photoFiles.ts';
import { preferenceFile } from './preferenceFile.ts';

export interface CleanUp {
  /** Ids of the photos and drafts that the user has deleted. */
  photoIds: string[];
  /**
   * Single files, and never folders: the note may be older than other files there. A file stays if a
   * record names it.
   */
  files: string[];
  /** "Delete Everything": all records of these files go, and the preferences and books with them. */
  everything: boolean;
}

/** The deletion of these photos. */
export const deletionOf = (photos: PhotoList): CleanUp => ({
  photoIds: photos.map(({ id }) => id),
  files: [...getNamedFiles(photos)],
  everything: false,
});

let noted = new Set<CleanUp>();
let earlier: readonly CleanUp[] = [];

const note = preferenceFile<readonly CleanUp[]>({
  path: CLEAN_UP_FILE,
  label: 'clean-up note',
  fallback: [],
  read: (stored) => listOf(readCleanUp)(stored) ?? [],
});

function readCleanUp(stored: unknown): CleanUp | undefined {
  if (!isObject(stored)) return undefined;
  return {
    photoIds: listOf(text)(stored.photoIds) ?? [],
    files: listOf(readPicturePath)(stored.files) ?? [],
    everything: flag(stored.everything) ?? false,
  };
}

/** Reads what earlier pages have left unfinished. Never rejects. */
export async function loadCleanUps(): Promise<readonly CleanUp[]> {
  earlier = await note.load();
  noted = new Set(earlier);
  return earlier;
}

/** What `loadCleanUps` has found. */
export const getEarlierCleanUps = () => earlier;

/**
 * Adds a clean-up to the note, or writes it again after a change. Call it before the first file or list is
 * changed. It need not be awaited, because files are written in the order of the calls, and a full
 * disk must not stop a deletion.
 */
export function noteCleanUp(cleanUp: CleanUp) {
  noted.add(cleanUp);
  void note.persist([...noted]);
}

/** Takes clean-ups off the note that have finished, or that are no longer needed. */
export function endCleanUps(...finished: readonly CleanUp[]) {
  for (const cleanUp of finished) noted.delete(cleanUp);
  void note.persist([...noted]);
}
