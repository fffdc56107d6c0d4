import { isStorageFull } from '../../platform/files/files.ts';
import { photoLibrary } from '../../state/photoLibrary.ts';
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

/** Writing the list for each photo would cost more than the photo. */
const KEEP_EVERY = 10;

let running: RunningImport | undefined;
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
  async run(pictures: readonly Blob[]): Promise<ImportResult> {
    const photos: StoredPhoto[] = [];
    const result: ImportResult = { photos, unreadable: 0, hasHeic: false, leftOut: 0 };
    let kept = 0;
    function keep() {
      addBelow(photos[kept - 1], photos.slice(kept));
      kept = photos.length;
    }

    for (const [done, picture] of pictures.entries()) {
      setRunning({ done, total: pictures.length, arrived: new Set(photos.map(({ id }) => id)) });
      try {
        photos.push(await importPicture(picture));
        if (photos.length - kept === KEEP_EVERY) keep();
      } catch (error) {
        console.warn('Import failed:', error);
        if (isStorageFull(error)) {
          result.leftOut = pictures.length - done;
          break;
        }
        result.unreadable++;
        result.hasHeic ||= error instanceof UnreadablePicture && error.isHeic;
      }
    }
    keep();
    setRunning(undefined);
    return result;
  },
};

/** New photos come first; those of one import follow each other as they were picked. */
function addBelow(last: StoredPhoto | undefined, photos: PhotoList) {
  if (photos.length === 0) return;
  photoLibrary.operations.setSessionPhotos((current) => {
    const place = current.findIndex(({ id }) => id === last?.id) + 1;
    return current.toSpliced(place, 0, ...photos);
  });
}
