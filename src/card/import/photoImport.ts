import { isStorageFull } from '../../platform/files/files.ts';
import { finishBeforeHandover } from '../../platform/ownership.ts';
import { photoLibrary } from '../../state/photoLibrary.ts';
import { type CleanUp, endCleanUps, noteCleanUp } from '../../state/storage/cleanUpNote.ts';
import type { PhotoList, StoredPhoto } from '../../state/storedPhoto.ts';
import { importPicture, UnreadablePicture } from './importPicture.ts';

export interface ImportResult {
  photos: PhotoList;
  /** Files that are no photos, or none that this browser can show. */
  unreadable: number;
  /** Some of them are photos in a format that only few browsers know. */
  hasHeic: boolean;
  /** Files that found no room on the device. */
  leftOut: number;
}

interface RunningImport {
  done: number;
  total: number;
  /** Ids of what is in the library already. The gallery shows it when the import has ended. */
  arrived: ReadonlySet<string>;
}

/** Writing the index after each photo would take longer than importing the photo. */
const PHOTOS_PER_WRITE = 10;

let running: RunningImport | undefined;
let lastImport: Promise<unknown> = Promise.resolve();
let isStopping = false;
let isDropping = false;
const listeners = new Set<() => void>();

function setRunning(next: RunningImport | undefined) {
  running = next;
  for (const listener of listeners) listener();
}

/** The one import of the app. It goes on while the gallery is left and opened again. */
export const photoImport = {
  get: () => running,
  subscribe(listener: () => void) {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },

  /** Adds pictures to the library, the first one on top. Never rejects. */
  run(pictures: readonly Blob[]): Promise<ImportResult> {
    isStopping = false;
    isDropping = false;
    const result = importAll(pictures);
    lastImport = result;
    finishBeforeHandover(result, () => {
      isStopping = true;
    });
    return result;
  },

  /**
   * Ends a running import after the picture that it is copying, because everything is being deleted. What
   * is not in the library yet is dropped.
   */
  async stopAndDrop() {
    isStopping = true;
    isDropping = true;
    await lastImport;
  },
};

async function importAll(pictures: readonly Blob[]): Promise<ImportResult> {
  const photos: StoredPhoto[] = [];
  const result = { photos, unreadable: 0, hasHeic: false };
  let arrived = new Set<string>();
  let isFull = false;
  const startedAt = Date.now();

  /** Pictures that the index does not name yet. The next start deletes them if the page closes before. */
  const copies: CleanUp = { photoIds: [], files: [], everything: false };
  function noteCopy(path: string) {
    copies.files.push(path);
    noteCleanUp(copies);
  }

  async function keep(done: number) {
    if (isDropping) return photoLibrary.finishCleanUps(copies);
    const kept = arrived.size;
    arrived = new Set(photos.map(({ id }) => id));
    setRunning({ done, total: pictures.length, arrived });
    addBelow(photos[kept - 1], photos.slice(kept));
    // A photo has arrived once the index on the disk names it, and the index needs room too.
    while (photos.length > kept && !(await writeIndex())) {
      isFull = true;
      await photoLibrary.operations.deletePhoto(photos.pop() as StoredPhoto);
    }
    copies.files = [];
    endCleanUps(copies);
  }

  let done = 0;
  for (; done < pictures.length && !isFull && !isStopping; done++) {
    setRunning({ done, total: pictures.length, arrived });
    try {
      // The first photo is the newest, because restoring a backup sorts the library by time.
      photos.push(await importPicture(pictures[done] as Blob, startedAt - done, noteCopy));
    } catch (error) {
      console.warn('Import failed:', error);
      isFull = isStorageFull(error);
      if (!isFull) result.unreadable++;
      result.hasHeic ||= error instanceof UnreadablePicture && error.isHeic;
    }
    if (photos.length - arrived.size === PHOTOS_PER_WRITE) await keep(done + 1);
  }
  await keep(done);
  setRunning(undefined);
  return { ...result, leftOut: isFull ? pictures.length - photos.length - result.unreadable : 0 };
}

/** Writes the index. Resolves to false if there is no room for it. */
const writeIndex = () =>
  photoLibrary.write().then(
    () => true,
    (error) => !isStorageFull(error),
  );

/** New photos come first; those of one import follow each other as they were picked. */
function addBelow(last: StoredPhoto | undefined, photos: PhotoList) {
  if (photos.length === 0) return;
  photoLibrary.operations.setSessionPhotos((current) => {
    const place = current.findIndex(({ id }) => id === last?.id) + 1;
    return current.toSpliced(place, 0, ...photos);
  });
}
