import { renderDrawing } from '../../drawing/renderDrawing.ts';
import { files } from '../../platform/files/files.ts';
import type { StoredPhoto } from '../../state/storedPhoto.ts';
import { thumbnailDrawing } from './thumbnailDrawing.ts';
import { THUMBNAIL_SIZES, type ThumbnailSize, thumbnailPath } from './thumbnailPath.ts';
import { createThumbnailQueue } from './thumbnailQueue.ts';

const QUALITY = 0.82;

export const thumbnailQueue = createThumbnailQueue();

export async function makeThumbnail(photo: StoredPhoto, shownPath: string, size: ThumbnailSize) {
  const drawing = await thumbnailDrawing(photo, shownPath);
  const shorter = Math.min(drawing.width, drawing.height);
  const width = Math.round((THUMBNAIL_SIZES[size] * drawing.width) / shorter);
  const picture = await renderDrawing(drawing, {
    width,
    quality: QUALITY,
    once: true,
    background: true,
  });
  await files.write(thumbnailPath(photo, shownPath, size), picture);
}
