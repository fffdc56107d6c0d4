import { getContentRevision } from '../contentRevision.ts';
import { isObject, listOf, type Reader, text } from '../records/fields.ts';
import { readPicturePath } from '../records/readPicturePath.ts';
import { changedParts, isKept, type PhotoList, type StoredPhoto } from '../storedPhoto.ts';

/** How a list differs from the one on disk: small enough to be kept when the page closes. */
interface UnsavedChanges {
  /** Ids. */
  removed: string[];
  /** Changed and new records. */
  changed: StoredPhoto[];
}

export function findUnsavedChanges(onDisk: PhotoList, current: PhotoList) {
  const [before, after] = changedParts(onDisk, current);
  const known = new Set(before);
  const ids = new Set(after.map(({ id }) => id));
  const removed = before.filter(({ id }) => !ids.has(id));
  const changes = {
    removed: removed.map(({ id }) => id),
    removedPaths: removed.map(({ path }) => path),
    changed: after.filter((photo) => !known.has(photo) && isKept(photo)),
  };
  return removed.length + changes.changed.length > 0 ? changes : undefined;
}

/**
 * Checks what an earlier page left in `localStorage`, as any other stored value is checked. The browser
 * writes `localStorage` to the disk up to a minute later, so after a crash the changes may be older than the
 * list. A record on the list therefore stays if it is newer, or has another picture: a photo that was
 * restored from a backup has its old id again.
 */
export function readUnsavedChanges(
  stored: unknown,
  readEntry: Reader<StoredPhoto>,
  onDisk: PhotoList,
): UnsavedChanges {
  const { removed, removedPaths, changed } = isObject(stored) ? stored : {};
  const ids = new Set(listOf(text)(removed));
  const paths = new Set(listOf(readPicturePath)(removedPaths));
  // Earlier versions of the app kept no paths.
  const isRemoved = ({ id, path }: StoredPhoto) =>
    ids.has(id) && (!removedPaths || paths.has(path));
  const isNewest = (photo: StoredPhoto) =>
    !onDisk.some(
      (known) =>
        known.id === photo.id &&
        (known.path !== photo.path || getContentRevision(known) > getContentRevision(photo)),
    );
  return {
    removed: onDisk.filter(isRemoved).map(({ id }) => id),
    changed: (listOf(readEntry)(changed) ?? []).filter(isNewest),
  };
}

/**
 * Returns the list with the changes applied. New records come first, as they do when they are
 * added.
 */
export function applyUnsavedChanges(list: PhotoList, { removed, changed }: UnsavedChanges) {
  const gone = new Set(removed);
  const added = new Map(changed.map((photo) => [photo.id, photo]));
  const known = list
    .filter(({ id }) => !gone.has(id))
    .map((photo) => {
      const change = added.get(photo.id);
      added.delete(photo.id);
      return change ?? photo;
    });
  return [...added.values(), ...known];
}
