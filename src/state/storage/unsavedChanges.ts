import { getContentRevision } from '../contentRevision.ts';
import { isObject, listOf, type Reader, text } from '../records/fields.ts';
import { changedParts, isKept, type PhotoList, type StoredPhoto } from '../storedPhoto.ts';

/** How a list differs from the one on disk: small enough to be kept when the page closes. */
interface UnsavedChanges {
  removed: string[];
  /** Changed and new records. */
  changed: StoredPhoto[];
}

export function findUnsavedChanges(onDisk: PhotoList, current: PhotoList) {
  const [before, after] = changedParts(onDisk, current);
  const known = new Set(before);
  const ids = new Set(after.map(({ id }) => id));
  const changes: UnsavedChanges = {
    removed: before.filter(({ id }) => !ids.has(id)).map(({ id }) => id),
    changed: after.filter((photo) => !known.has(photo) && isKept(photo)),
  };
  return changes.removed.length + changes.changed.length > 0 ? changes : undefined;
}

/**
 * Checks what an earlier page left in `localStorage`, as any other stored value is checked. The browser
 * writes `localStorage` to the disk seconds later, so after a crash a record there may be older than that
 * on the list, which then stays.
 */
export function readUnsavedChanges(
  stored: unknown,
  readEntry: Reader<StoredPhoto>,
  onDisk: PhotoList,
): UnsavedChanges {
  const { removed, changed } = isObject(stored) ? stored : {};
  const isNewest = (photo: StoredPhoto) =>
    !onDisk.some(
      (known) => known.id === photo.id && getContentRevision(known) > getContentRevision(photo),
    );
  return {
    removed: listOf(text)(removed) ?? [],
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
