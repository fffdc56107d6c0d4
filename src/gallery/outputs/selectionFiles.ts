import { readPictureExtension } from '../../drawing/pictureExtension.ts';
import { imageFile } from '../../export/imageFile.ts';
import type { ExportImageFormat } from '../../export/sheets/UnifiedExportSheet.tsx';
import { dualPicture } from '../../film/dualPicture.ts';
import { isDual } from '../../film/photoComposite.ts';
import { files } from '../../platform/files/files.ts';
import type { OutgoingFile } from '../../platform/output/delivery.ts';
import { fileStem } from '../../platform/output/fileNames.ts';
import { shareCardDrawing } from '../../share/card/shareCardDrawing.ts';
import type { ShareCardOptions } from '../../share/card/shareCardOptions.ts';
import { getPhotoCompositedPath, getPhotoDisplayPath } from '../../state/photoDisplay.ts';
import type { StoredPhoto } from '../../state/storedPhoto.ts';

/** The selected photos in the order of picking, with the style that the composer gave them. */
export type Composition = Omit<ShareCardOptions, 'layout'>;

/** `once` lets the render worker drop each photo as soon as its file is made. */
const CARD_FILE = { width: 1080, quality: 0.9, once: true };

/** Returns the number of collage slots for this many photos. One photo is no collage. */
export function getAutoShareLayout(count: number) {
  return count < 2 ? undefined : ([2, 4, 6].find((slots) => count <= slots) ?? 9);
}

export const compositionDrawing = (composition: Composition) =>
  shareCardDrawing({ ...composition, layout: getAutoShareLayout(composition.photos.length) });

const cardFile = (stem: string, format: ExportImageFormat, composition: Composition) =>
  imageFile(fileStem(stem), format, () => compositionDrawing(composition), CARD_FILE);

/** The whole selection as one card, for the share sheet. */
export const sharedFile = (composition: Composition) =>
  cardFile(`vesklume-contact-sheet-${Date.now()}`, 'jpg', composition);

/** The whole selection as one card, to be saved. */
export const combinedFile = (composition: Composition, format: ExportImageFormat) =>
  cardFile(`vesklume-layout-${Date.now()}`, format, composition);

/** One card for each photo, all in the same style. */
export const separateFiles = (composition: Composition, format: ExportImageFormat) =>
  composition.photos.map((photo) =>
    cardFile(`vesklume-card-${photo.id}`, format, { ...composition, photos: [photo] }),
  );

/**
 * A photo's stored picture, unchanged, with the type and ending of its content. This never rejects:
 * an unreadable picture fails when the file is made, so that it is counted among the failures.
 */
export async function originalFile(photo: StoredPhoto): Promise<OutgoingFile> {
  const stem = fileStem(`vesklume-original-${photo.id}`);
  if (isDual(photo) && !getPhotoCompositedPath(photo))
    return imageFile(stem, 'jpg', () => dualPicture(photo), CARD_FILE);

  const read = () => files.read(getPhotoDisplayPath(photo));
  const ending = await read()
    .then(readPictureExtension)
    .catch(() => undefined);
  return {
    name: `${stem}.${ending ?? 'jpg'}`,
    type: `image/${!ending || ending === 'jpg' ? 'jpeg' : ending}`,
    async make() {
      const picture = await read();
      if (!ending) throw new Error(`The file of photo ${photo.id} is no picture`);
      return picture;
    },
  };
}
