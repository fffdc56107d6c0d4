import { files } from '../../platform/files/files.ts';
import { CARD_IMAGES } from './paths.ts';

export const sanitizeStoredAssetId = (id: string) => id.replace(/[^\w.-]/g, '_');

const randomText = () =>
  Array.from(crypto.getRandomValues(new Uint8Array(8)), (byte) => (byte % 36).toString(36)).join(
    '',
  );

/** Writes the PNG of a whole card under a new name, and returns its path. */
export async function persistPhotoCardRender(photoId: string, image: Blob): Promise<string> {
  const path = `${CARD_IMAGES}/${sanitizeStoredAssetId(photoId)}-${Date.now()}-${randomText()}.png`;
  await files.write(path, image);
  return path;
}
