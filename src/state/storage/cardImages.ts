import { DOCUMENTS, files } from '../../platform/files/files.ts';
import type { PhotoList } from '../storedPhoto.ts';
import { UNREADABLE } from './indexFile.ts';
import { deletePhotoFileIfExists, getNamedFiles } from './photoFiles.ts';

export const CARD_IMAGES = `${DOCUMENTS}/Kestrovan/CardRenders`;

export const sanitizeStoredAssetId = (id: string) => id.replace(/[^\w.-]/g, '_');

const randomText = () =>
  Array.from(crypto.getRandomValues(new Uint8Array(8)), (byte) => (byte % 36).toString(36)).join(
    '',
  );

/** Copies a finished picture of a whole card to where cards are kept, under a new name each time. */
export async function persistPhotoCardRender(photoId: string, renderPath: string): Promise<string> {
  const name = `${sanitizeStoredAssetId(photoId)}-${Date.now()}-${randomText()}.png`;
  await files.copy(renderPath, `${CARD_IMAGES}/${name}`);
  return `${CARD_IMAGES}/${name}`;
}

/**
 * Deletes the card pictures that no record names any more: each new one has replaced another. Call it
 * at the start, when none is in use yet; what was made since stays.
 */
export async function deleteUnusedCardImages(photos: PhotoList, madeBefore: number) {
  try {
    if (!(await files.exists(CARD_IMAGES))) return;
    // A damaged list that was set aside may still name them.
    if ((await files.names(DOCUMENTS)).some((name) => name.includes(UNREADABLE))) return;
    const named = getNamedFiles(photos);
    for (const name of await files.names(CARD_IMAGES)) {
      const path = `${CARD_IMAGES}/${name}`;
      const madeAt = Number(/-(\d+)-\w+\.png$/.exec(name)?.[1]);
      if (madeAt < madeBefore && !named.has(path)) await deletePhotoFileIfExists(path);
    }
  } catch (error) {
    console.warn('Failed to delete unused card images:', error);
  }
}
