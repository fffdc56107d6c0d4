import { DOCUMENTS, files } from '../../platform/files/files.ts';
import type { PhotoList } from '../storedPhoto.ts';
import { UNREADABLE } from './indexFile.ts';
import { CARD_IMAGES, IMPORTS } from './paths.ts';
import { deletePhotoFileIfExists, getNamedFiles } from './photoFiles.ts';

/** Pictures that were made of others, and where their names tell when. */
const MADE_PICTURES = [
  // Each new picture of a card replaces another.
  { folder: CARD_IMAGES, time: /-(\d+)-\w+\.png$/ },
  // The record of a working copy ends with its page.
  { folder: IMPORTS, time: /^collage_([\d.]+)\.png$/ },
];

/**
 * Deletes the made pictures that no record names any more. Call it at the start, when none is in use
 * yet; what was made since stays.
 */
export async function deleteLeftoverPictures(photos: PhotoList, madeBefore: number) {
  try {
    const named = getNamedFiles(photos);
    for (const { folder, time } of MADE_PICTURES) {
      if (!(await files.exists(folder))) continue;
      // A damaged list that was set aside may still name them.
      if ((await files.names(DOCUMENTS)).some((name) => name.includes(UNREADABLE))) return;
      for (const name of await files.names(folder)) {
        const path = `${folder}/${name}`;
        const madeAt = Number(time.exec(name)?.[1]);
        if (madeAt < madeBefore && !named.has(path)) await deletePhotoFileIfExists(path);
      }
    }
  } catch (error) {
    console.warn('Failed to delete leftover pictures:', error);
  }
}
