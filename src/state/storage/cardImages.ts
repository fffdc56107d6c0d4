import { files } from '../../platform/files/files.ts';
import { randomText } from '../../platform/randomText.ts';
import { CARD_IMAGES } from './paths.ts';

export const sanitizeStoredAssetId = (id: string) => id.replace(/[^\w.-]/g, '_');

/** Writes the PNG of a whole card under a new name, and returns its path. */
export async function persistPhotoCardRender(photoId: string, image: Blob): Promise<string> {
  const path = `${CARD_IMAGES}/${sanitizeStoredAssetId(photoId)}-${Date.now()}-${randomText(8)}.png`;
  await files.write(path, image);
  return path;
}
