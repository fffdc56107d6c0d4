import { keepUnsaved } from '../../platform/unsaved.ts';
import type { Reader } from '../records/fields.ts';
import type { PhotoList, StoredPhoto } from '../storedPhoto.ts';
import { applyUnsavedChanges, findUnsavedChanges, readUnsavedChanges } from './unsavedChanges.ts';

/**
 * Persists a list to its file. Changes that cannot be written, or are unwritten when the page closes, go to
 * `localStorage` for the next start. Nothing is written before `load`, so an empty list never replaces a file.
 */
export function createSavedList(
  name: string,
  write: (list: PhotoList) => Promise<void>,
  readEntry: Reader<StoredPhoto>,
) {
  let loaded = false;
  let onDisk: PhotoList = [];
  let current = onDisk;
  let saving: Promise<void> | undefined;

  const unsaved = keepUnsaved(name, () => {
    const changes = findUnsavedChanges(onDisk, current);
    return changes && JSON.stringify(changes);
  });

  async function saveAll() {
    while (current !== onDisk) {
      const list = current;
      try {
        await write(list);
      } catch (error) {
        unsaved.keep();
        throw error;
      }
      onDisk = list;
      unsaved.update();
    }
  }

  return {
    /**
     * Takes the list as it was read, and returns it with the previous page's unsaved changes
     * applied.
     */
    load(stored: PhotoList): PhotoList {
      loaded = true;
      onDisk = stored;
      current = stored;
      const recovered = unsaved.recover();
      // This must not throw: the caller would go on with an empty list, and save that.
      try {
        if (recovered)
          current = applyUnsavedChanges(
            stored,
            readUnsavedChanges(JSON.parse(recovered), readEntry, stored),
          );
      } catch (error) {
        console.warn(`Failed to apply unsaved ${name}:`, error);
      }
      return current;
    },
    /** Replaces the list in memory. `save` writes it. */
    set(list: PhotoList) {
      current = list;
      unsaved.update();
    },
    /** Keeps the unwritten changes where a crash of the page cannot reach them, until `save` is done. */
    keep: unsaved.keep,
    /** Writes pending changes now. Rejects when that fails; the next call tries again. */
    async save(): Promise<void> {
      if (!loaded && current !== onDisk) throw new Error(`The ${name} were never loaded`);
      saving ??= saveAll().finally(() => {
        saving = undefined;
      });
      await saving;
    },
  };
}
