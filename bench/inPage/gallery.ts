import { thumbnailPath } from '../../src/card/thumbnails/thumbnailPath.ts';
import { files } from '../../src/platform/files/files.ts';
import { SELECTABLE_FILM_PRESETS } from '../../src/state/filmPresets.ts';
import { persistStoredPhotos } from '../../src/state/storage/photoIndexes.ts';
import type { StoredPhoto } from '../../src/state/storedPhoto.ts';

const NEWEST = 1785000000000;

/** Fills the library with photos whose thumbnails are there already: these pictures in turn. */
export async function seed(count: number, pictures: readonly string[]) {
  const blobs = await Promise.all(pictures.map(async (data) => (await fetch(data)).blob()));
  const pathOf = (index: number) => `/documents/Kestrovan/Captures/${index % blobs.length}.jpg`;
  await Promise.all(blobs.map((blob, index) => files.write(pathOf(index), blob)));
  const photos = Array.from({ length: count }, (_, index): StoredPhoto => {
    const films = SELECTABLE_FILM_PRESETS;
    const createdAt = NEWEST - index * 3_600_000;
    const preset = { ...(films[index % films.length] ?? films[0]) } as StoredPhoto['preset'];
    const path = pathOf(index);
    return { id: String(createdAt), path, createdAt, preset, viewfinderMode: 'square' };
  });
  for (let from = 0; from < count; from += 100)
    await Promise.all(
      photos.slice(from, from + 100).map((photo, index) => {
        const blob = blobs[(from + index) % blobs.length] as Blob;
        return files.write(thumbnailPath(photo, photo.path, 'large'), blob);
      }),
    );
  await persistStoredPhotos(photos);
}
