import { files } from '../../src/platform/files/files.ts';
import { FILM_PRESETS } from '../../src/state/filmPresets.ts';
import { createPhotoLibrary } from '../../src/state/photoLibrary.ts';
import { DRAFT_INDEX, PHOTO_INDEX } from '../../src/state/storage/paths.ts';
import {
  loadStoredPhotos,
  saveDraftPhotosToStorage,
  writePhotoIndex,
} from '../../src/state/storage/photoIndexes.ts';
import type { PhotoAssetRole, StoredPhoto } from '../../src/state/storedPhoto.ts';

const makePhoto = (id: number): StoredPhoto => ({
  id: String(id),
  path: `/documents/Kestrovan/Captures/${id}.jpg`,
  source: 'camera',
  assetRole: 'original',
  renderingMode: 'editable-recipe',
  preset: { ...(FILM_PRESETS[id % FILM_PRESETS.length] ?? FILM_PRESETS[0]) },
  createdAt: id,
  effectSeed: id % 2147483647,
  captureMode: 'single',
  viewfinderMode: 'wide',
  caption: `A day at the sea, number ${id}`,
  contentRevision: 2,
});

/** The newest draft of a decorated library. */
export let draftId: string | undefined;

/**
 * Fills the library and returns the size of its indexes. With layers, the newest photos are 100 drafts and 300
 * works that have them.
 */
export async function seed(count: number, overlays?: StoredPhoto['overlays']) {
  const photos = Array.from({ length: count }, (_, n) => makePhoto(1785000000000 - n * 60000));
  const canvas = new OffscreenCanvas(80, 100);
  canvas.getContext('2d')?.fillRect(0, 0, 80, 50);
  const picture = await canvas.convertToBlob({ type: 'image/jpeg' });
  for (let from = 0; from < count; from += 100)
    await Promise.all(photos.slice(from, from + 100).map(({ path }) => files.write(path, picture)));
  const decorated = (length: number, assetRole: PhotoAssetRole) =>
    photos.splice(0, length).map((photo) => ({ ...photo, assetRole, overlays }));
  const drafts = overlays ? decorated(100, 'draft') : [];
  draftId = drafts[0]?.id;
  await writePhotoIndex([...(overlays ? decorated(300, 'work') : []), ...photos]);
  await saveDraftPhotosToStorage(drafts);
  return (await files.read(PHOTO_INDEX)).size + (await files.read(DRAFT_INDEX)).size;
}

let library: ReturnType<typeof createPhotoLibrary>;

/** Reloads the photos before a first save, so that no record has been serialised yet. */
export async function prepare(name: string) {
  if (library && name !== 'first save') return;
  library = createPhotoLibrary();
  library.load(await loadStoredPhotos(), []);
}

/** Time of the last save in ms, from the change until it is on disk. */
export let lastSave: Promise<number>;

/** Changes a photo after a delay, so that this call is not part of the measurement. */
export function saveSoon(name: string) {
  const pause = new Promise((resolve) => setTimeout(resolve, 500));
  lastSave = pause.then(async () => {
    const { operations, get, write } = library;
    const start = performance.now();
    const { sessionPhotos } = get();
    const middle = sessionPhotos[Math.floor(sessionPhotos.length / 2)] as StoredPhoto;
    if (name === 'photo changed') operations.updatePhoto(middle.id, { caption: `${Date.now()}` });
    else operations.addPhoto(makePhoto(Date.now()));
    await write();
    return performance.now() - start;
  });
}
