/*
 * Fills the app's storage with photos for the benchmarks, from within a page of the app's origin.
 * Picture files and thumbnails are written first and the photo index last, so the index names only
 * files that exist by then. One function shares a few pictures among many records; the other gives
 * each record its own file and then times copying them.
 */
import { THUMBNAIL_SIZES, thumbnailPath } from '../../src/card/thumbnails/thumbnailPath.ts';
import { files } from '../../src/platform/files/files.ts';
import { SELECTABLE_FILM_PRESETS } from '../../src/state/filmPresets.ts';
import { writePhotoIndex } from '../../src/state/storage/photoIndexes.ts';
import type { StoredPhoto } from '../../src/state/storedPhoto.ts';

const NEWEST = 1785000000000;

/** The newest photos also get the strip's small thumbnails; no benchmark pages further. */
const WITH_SMALL_THUMBNAILS = 300;

const fetchAll = (addresses: readonly string[]) =>
  Promise.all(addresses.map(async (address) => (await fetch(address)).blob()));

/**
 * Stretches the whole picture to a square, so one that is not square comes out distorted rather
 * than cropped.
 */
async function toSmallThumbnail(picture: Blob) {
  const side = THUMBNAIL_SIZES.small;
  const canvas = new OffscreenCanvas(side, side);
  canvas.getContext('2d')?.drawImage(await createImageBitmap(picture), 0, 0, side, side);
  return canvas.convertToBlob({ type: 'image/jpeg' });
}

/** Fills the library with photos that use `pictures` in turn, and the matching `thumbnails`, if there are any. */
export async function seed(
  count: number,
  pictures: readonly string[],
  thumbnails = pictures,
  fields: Partial<StoredPhoto> = {},
) {
  const blobs = await fetchAll(pictures);
  const thumbnailBlobs = await fetchAll(thumbnails);
  const smallBlobs = await Promise.all(thumbnailBlobs.map(toSmallThumbnail));
  // Photos share files by wrapping around: with 3 pictures, photo 4 points to 1.jpg. So only as
  // many files are written as there are pictures.
  const pathOf = (index: number) => `/documents/Kestrovan/Captures/${index % blobs.length}.jpg`;
  await Promise.all(blobs.map((blob, index) => files.write(pathOf(index), blob)));
  const photos = Array.from({ length: count }, (_, index): StoredPhoto => {
    const films = SELECTABLE_FILM_PRESETS;
    // One hour apart, newest first. The id is made from this time, so it differs for each photo
    // unless `fields` overrides it.
    const createdAt = NEWEST - index * 3_600_000;
    const preset = { ...(films[index % films.length] ?? films[0]) } as StoredPhoto['preset'];
    const path = pathOf(index);
    return { id: String(createdAt), path, createdAt, preset, viewfinderMode: 'square', ...fields };
  });
  // Batches of 100 limit how many writes run at once. Without thumbnails the loop is skipped,
  // which also keeps the remainder below from dividing by zero.
  for (let from = 0; from < count && thumbnails.length > 0; from += 100)
    await Promise.all(
      photos.slice(from, from + 100).map(async (photo, index) => {
        // The index restarts in each batch, so the start is added: photo 5 of the batch from 200
        // takes 205 % 3 = 1 when there are three thumbnails.
        const turn = (from + index) % thumbnailBlobs.length;
        await files.write(thumbnailPath(photo, photo.path, 'large'), thumbnailBlobs[turn] as Blob);
        if (from < WITH_SMALL_THUMBNAILS)
          await files.write(thumbnailPath(photo, photo.path, 'small'), smallBlobs[turn] as Blob);
      }),
    );
  await writePhotoIndex(photos);
}

/** Fills the library with photos that each have a file of their own. Returns how long copying them all takes, in ms. */
export async function seedAndCopy(count: number, picture: string) {
  const blob = await (await fetch(picture)).blob();
  const photos = Array.from({ length: count }, (_, index): StoredPhoto => {
    const createdAt = NEWEST - index * 3_600_000;
    const path = `/documents/Kestrovan/Captures/${index}.jpg`;
    return { id: String(createdAt), path, createdAt, preset: SELECTABLE_FILM_PRESETS[0] };
  });
  for (const { path } of photos) await files.write(path, blob);
  await writePhotoIndex(photos);

  const started = performance.now();
  // One copy at a time, so the result is the sum of single copies. Removing them comes after the
  // time is taken.
  for (const { id, path } of photos) await files.copy(path, `/caches/copies/${id}`);
  const time = performance.now() - started;
  await files.remove('/caches/copies');
  return time;
}
