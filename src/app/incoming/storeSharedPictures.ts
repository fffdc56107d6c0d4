import { storePicture, UnreadablePicture } from '../../card/import/importPicture.ts';
import type { ImportResult } from '../../card/import/photoImport.ts';
import { isStorageFull } from '../../platform/files/files.ts';
import type { ExternalPhotoShare } from '../../platform/inbox.ts';
import { effectSeedOf } from '../../state/effectSeed.ts';
import { FILM_PRESETS } from '../../state/filmPresets.ts';
import { EXTERNAL_SHARES } from '../../state/storage/paths.ts';
import type { PhotoList, StoredPhoto } from '../../state/storedPhoto.ts';

/**
 * Checks and stores the pictures of a share, and returns records that are not in the library yet. Ids and
 * file names follow from the share, so handling it again after a crash leaves no second copy.
 */
export async function storeSharedPictures(
  { pictures, receivedAt, token }: ExternalPhotoShare,
  library: PhotoList,
): Promise<ImportResult> {
  const photos: StoredPhoto[] = [];
  const result = { photos, unreadable: 0, hasHeic: false, leftOut: 0 };
  for (const [index, picture] of pictures.entries()) {
    const createdAt = receivedAt + index;
    const id = `external-${createdAt}-${token}`;
    if (library.some((photo) => photo.id === id)) continue;
    try {
      const photo = await storePicture(picture, ({ extension }) => ({
        id,
        path: `${EXTERNAL_SHARES}/${id}.${extension}`,
        source: 'imported',
        assetRole: 'original',
        renderingMode: 'editable-recipe',
        preset: { ...FILM_PRESETS[0], developTime: 0 },
        createdAt,
        effectSeed: effectSeedOf(createdAt),
        captureMode: 'single',
      }));
      photos.push(photo);
    } catch (error) {
      console.warn('Failed to store a shared picture:', error);
      if (isStorageFull(error)) result.leftOut++;
      else result.unreadable++;
      result.hasHeic ||= error instanceof UnreadablePicture && error.isHeic;
    }
  }
  return result;
}
