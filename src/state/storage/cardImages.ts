import { files } from '../../platform/files/files.ts';
import { CARD_IMAGES } from './paths.ts';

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
