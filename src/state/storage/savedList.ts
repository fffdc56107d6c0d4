import { keepUnsaved } from '../../platform/unsaved.ts';
import type { Reader } from '../records/fields.ts';
import type { PhotoList, StoredPhoto } from '../storedPhoto.ts';
import { applyUnsavedChanges, findUnsavedChanges, readUnsavedChanges } from './unsavedChanges.ts';

/**
 * Keeps a list on disk: in its file, and what is not there yet when the page closes in a place where
 * the next start finds it. Nothing is written before `load`, so an empty start never replaces a file.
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
      await write(list);
      onDisk = list;
      unsaved.update();
    }
  }

  return {
    /** Takes the list as it was read; returns it with what the last page could not save. */
    load(stored: PhotoList): PhotoList {
      loaded = true;
      onDisk = stored;
      current = stored;
      const left = unsaved.left();
      try {
        if (left)
          current = applyUnsavedChanges(stored, readUnsavedChanges(JSON.parse(left), readEntry));
      } catch (error) {
        console.warn(`Failed to apply unsaved ${name}:`, error);
      }
      return current;
    },
    /** `save` writes it. */
    set(list: PhotoList) {
      current = list;
      unsaved.update();
    },
    /** Writes now what is not on disk yet. Rejects when that fails; the next call tries again. */
    async save(): Promise<void> {
      if (!loaded && current !== onDisk) throw new Error(`The ${name} were never loaded`);
      saving ??= saveAll().finally(() => {
        saving = undefined;
      });
      await saving;
    },
  };
}
