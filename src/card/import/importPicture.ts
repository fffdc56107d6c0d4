import { DrawingError } from '../../drawing/drawing.ts';
import { readPictureExtension } from '../../drawing/pictureExtension.ts';
import { readPictureSize } from '../../drawing/pictureSize.ts';
import { files, tryToRemove } from '../../platform/files/files.ts';
import { FILM_PRESETS } from '../../state/filmPresets.ts';
import { IMPORTS } from '../../state/storage/paths.ts';
import type { StoredPhoto } from '../../state/storedPhoto.ts';
import { makeThumbnail } from '../thumbnails/makeThumbnail.ts';

/** The creation times that imports have used. They are also the photos' ids, so none may repeat. */
const givenTimes = new Set<number>();

/** The file is no picture, or none that this browser can show. */
export class UnreadablePicture extends Error {
  constructor(readonly isHeic: boolean) {
    super('Not a readable picture');
  }
}

/**
 * Copies a picture from the device into the library's folder. Returns its record, created at about `time`.
 * `beforeCopy` gets the copy's path.
 */
export const importPicture = (picture: Blob, time: number, beforeCopy: (path: string) => void) =>
  storePicture(picture, async ({ extension, aspectRatio }) => {
    const createdAt = freeTime(time);
    const path = await freePath(`${IMPORTS}/imported_${createdAt}`, extension);
    beforeCopy(path);
    return {
      id: String(createdAt),
      path,
      source: 'imported',
      assetRole: 'original',
      renderingMode: 'editable-recipe',
      preset: { ...FILM_PRESETS[0], developTime: 0 },
      createdAt,
      captureMode: 'single',
      viewfinderMode: 'full',
      sourceAspectRatio: aspectRatio,
      customAspectRatio: aspectRatio,
    };
  });

/**
 * Checks a file from outside and stores it under the path of the record that `makeRecord` returns.
 * Painting its thumbnail proves that the file is a sound photo. If that fails, nothing is left behind.
 */
export async function storePicture(
  picture: Blob,
  makeRecord: (file: {
    extension: string;
    aspectRatio: number;
  }) => StoredPhoto | Promise<StoredPhoto>,
): Promise<StoredPhoto> {
  const extension = await readPictureExtension(picture);
  const isHeic = extension === 'heic';
  const size = extension && ((await readPictureSize(picture)) ?? (await decodeSize(picture)));
  if (!size) throw new UnreadablePicture(isHeic);

  const photo = await makeRecord({ extension, aspectRatio: size.width / size.height });
  await files.write(photo.path, picture);
  try {
    await makeThumbnail(photo, photo.path, 'large');
    return photo;
  } catch (error) {
    await tryToRemove(photo.path);
    throw error instanceof DrawingError ? new UnreadablePicture(isHeic) : error;
  }
}

/** Adds a random part of a millisecond, so that photos with the same time get different ids. */
function freeTime(time: number): number {
  const createdAt = time + Math.random();
  if (givenTimes.has(createdAt)) return freeTime(time);
  givenTimes.add(createdAt);
  return createdAt;
}

async function freePath(name: string, extension: string) {
  let path = `${name}.${extension}`;
  for (let n = 1; await files.exists(path); n++) path = `${name}_${n}.${extension}`;
  return path;
}

/** For the formats whose headers are not read. */
async function decodeSize(picture: Blob) {
  try {
    const bitmap = await createImageBitmap(picture);
    const { width, height } = bitmap;
    bitmap.close();
    return { width, height };
  } catch {
    return undefined;
  }
}
