import { DOCUMENTS, files } from '../../src/platform/files/files.ts';
import type { StoredPhoto } from '../../src/state/storedPhoto.ts';

/** Returns the photos of the stored index, newest first. */
export const readPhotos = async (): Promise<StoredPhoto[]> =>
  JSON.parse(await files.readText(`${DOCUMENTS}/polaroid-session-photos.json`));

/** Returns the size of a stored picture, and a small copy to compare with a screenshot. */
export async function readPicture(path: string, columns: number, rows: number) {
  const picture = await createImageBitmap(await files.read(path));
  const canvas = new OffscreenCanvas(columns, rows);
  const context = canvas.getContext('2d') as OffscreenCanvasRenderingContext2D;
  context.imageSmoothingQuality = 'high';
  context.drawImage(picture, 0, 0, columns, rows);
  const { data } = context.getImageData(0, 0, columns, rows);
  return { width: picture.width, height: picture.height, pixels: [...data] };
}
