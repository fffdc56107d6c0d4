import { vi } from 'vitest';
import { memoryFiles } from '../platform/files/memoryFiles.ts';
import type { FilmPreset } from './filmPreset.ts';
import type { StoredPhoto } from './storedPhoto.ts';

export const photo = (id: string, more: Partial<StoredPhoto> = {}): StoredPhoto => ({
  id,
  path: `/documents/Kestrovan/Captures/${id}.jpg`,
  preset: { id: 'plain' } as FilmPreset,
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

/** A fresh start of the app on this disk: every module anew, nothing remembered. */
export async function start(disk: ReturnType<typeof createDisk>) {
  vi.resetModules();
  const { replaceFiles } = await import('../platform/files/files.ts');
  replaceFiles(disk.files);
  const indexes = await import('./storage/photoIndexes.ts');
  const { onStorageTrouble } = await import('./storage/storageTrouble.ts');
  const { photoLibrary } = await import('./photoLibrary.ts');
  const told: string[] = [];
  onStorageTrouble(({ title }) => told.push(title));
  return {
    ...indexes,
    library: photoLibrary,
    told,
    async load() {
      photoLibrary.load(await indexes.loadStoredPhotos(), await indexes.loadStoredDraftPhotos());
    },
    ids: () => photoLibrary.get().sessionPhotos.map(({ id }) => id),
    draftIds: () => photoLibrary.get().draftPhotos.map(({ id }) => id),
  };
}
