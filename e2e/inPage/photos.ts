/*
 * Puts known photos straight into the app's file storage and indexes, from inside a page: the
 * pictures first, then the index of photos, then that of drafts.
 */
import { files } from '../../src/platform/files/files.ts';
import { FILM_PRESETS } from '../../src/state/filmPresets.ts';
import { saveDraftPhotosToStorage, writePhotoIndex } from '../../src/state/storage/photoIndexes.ts';
import type { StoredPhoto } from '../../src/state/storedPhoto.ts';

export interface Sample extends Partial<StoredPhoto> {
  /** The address of a picture. */
  picture: string;
  film?: string;
}

/** Fills the library; the first sample is the newest photo. A photo's id is its index. */
export async function store(samples: Sample[]) {
  const paths = new Map<string, string>();
  // Samples with the same address share one file: three samples of two pictures write only `0.jpg`
  // and `1.jpg`.
  for (const picture of new Set(samples.map((sample) => sample.picture))) {
    const path = `/documents/Kestrovan/Captures/${paths.size}.jpg`;
    await files.write(path, await (await fetch(picture)).blob());
    paths.set(picture, path);
  }
  // Each place is one hour older than the one before. `more` comes last, so a sample can override
  // any of these values, even its id.
  const photos = samples.map(
    ({ picture, film = 'plain', ...more }, place): StoredPhoto => ({
      id: String(place),
      path: paths.get(picture) as string,
      createdAt: Date.now() - place * 3_600_000,
      preset: FILM_PRESETS.find(({ id }) => id === film) as StoredPhoto['preset'],
      viewfinderMode: 'square',
      ...more,
    }),
  );
  await writePhotoIndex(photos.filter(({ assetRole }) => assetRole !== 'draft'));
  await saveDraftPhotosToStorage(photos.filter(({ assetRole }) => assetRole === 'draft'));
}
