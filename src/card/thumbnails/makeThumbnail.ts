/*
 * Renders the drawing that `thumbnailDrawing` lays out and writes the picture to the path from
 * `thumbnailPath`, where readers look for it. The queue made here belongs to the module, so
 * callers that import it share its slots.
 */
import type { Drawing } from '../../drawing/drawing.ts';
import { renderDrawing } from '../../drawing/renderDrawing.ts';
import { renderWhatLoads } from '../../drawing/renderWhatLoads.ts';
import { files } from '../../platform/files/files.ts';
import type { StoredPhoto } from '../../state/storedPhoto.ts';
import { ownPictures } from '../ownPictures.ts';
import { noteIncompleteThumbnail } from './incompleteThumbnails.ts';
import { thumbnailDrawing } from './thumbnailDrawing.ts';
import { THUMBNAIL_SIZES, type ThumbnailSize, thumbnailPath } from './thumbnailPath.ts';
import { createThumbnailQueue } from './thumbnailQueue.ts';

const QUALITY = 0.82;

export const thumbnailQueue = createThumbnailQueue();

export async function makeThumbnail(photo: StoredPhoto, shownPath: string, size: ThumbnailSize) {
  const drawing = await thumbnailDrawing(photo, shownPath);
  const shorter = Math.min(drawing.width, drawing.height);
  // The shorter side gets the requested size: a drawing of 360 by 240 at `small` becomes 160 * 360
  // / 240 = 240 pixels wide.
  const width = Math.round((THUMBNAIL_SIZES[size] * drawing.width) / shorter);
  const render = (shown: Drawing) =>
    renderDrawing(shown, { width, quality: QUALITY, once: true, background: true });
  const { picture, isComplete } = await renderWhatLoads(drawing, render, ownPictures(photo));
  // Noted before the write, so that a failure in between cannot leave an incomplete file without
  // its note.
  if (!isComplete) await noteIncompleteThumbnail(photo.id);
  await files.write(thumbnailPath(photo, shownPath, size), picture);
}
