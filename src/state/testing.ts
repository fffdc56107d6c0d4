import { replaceFiles } from '../platform/files/files.ts';
import { memoryFiles } from '../platform/files/memoryFiles.ts';
import { FILM_PRESETS } from './filmPresets.ts';
import { createPhotoLibrary } from './photoLibrary.ts';
import { loadStoredDraftPhotos, loadStoredPhotos } from './storage/photoIndexes.ts';
import { onStorageTrouble } from './storage/storageTrouble.ts';
import type { PhotoList, StoredPhoto } from './storedPhoto.ts';

export const photo = (id: string, more: Partial<StoredPhoto> = {}): StoredPhoto => ({
  id,
  path: `/documents/Kestrovan/Captures/${id}.jpg`,
  preset: { ...FILM_PRESETS[0] },
  createdAt: Number(id) || 0,
  ...more,
});

/** Files that outlive a start of the app, and a switch that makes every step fail from now on. */
export function createDisk() {
  let stepsLeft = Number.POSITIVE_INFINITY;
  let failure: Error | undefined;
  const files = memoryFiles(() => (stepsLeft-- > 0 ? undefined : failure));
  return {
    files,
    failAfter(steps: number, error: Error = new Error('The app has died')) {
      stepsLeft = steps;
      failure = error;
    },
    heal() {
      stepsLeft = Number.POSITIVE_INFINITY;
    },
    names: () => [...files.content.keys()].map((path) => path.replace('/documents/', '')).sort(),
    put: (name: string, text: string) => files.write(`/documents/${name}`, text),
    text: async (name: string) => files.content.get(`/documents/${name}`)?.text(),
  };
}

/** A start of the app on this disk. */
export async function start(disk: ReturnType<typeof createDisk>) {
  replaceFiles(disk.files);
  const library = createPhotoLibrary();
  const told: string[] = [];
  onStorageTrouble(({ title }) => told.push(title));
  library.load(await loadStoredPhotos(), await loadStoredDraftPhotos());
  return { ...library, told };
}

export const idsOf = (photos: PhotoList) => photos.map(({ id }) => id).join();
