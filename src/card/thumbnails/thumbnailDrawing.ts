import type { Drawing, DrawingNode } from '../../drawing/drawing.ts';
import { readPictureSize } from '../../drawing/pictureSize.ts';
import { toDisplayImageUri } from '../../film/displayImageUri.ts';
import { photoComposite } from '../../film/photoComposite.ts';
import { getViewfinderAspectRatio } from '../../film/viewfinderAspect.ts';
import { clamp } from '../../platform/clamp.ts';
import { files } from '../../platform/files/files.ts';
import type { StoredPhoto } from '../../state/storedPhoto.ts';
import { LONGEST } from './thumbnailPart.ts';

/** A photo is laid out at the same width as on a card, so that its dust has the same size. */
const WIDTH = 360;

/** What a thumbnail shows: a card as it was saved, or the photo through its film look and its layers. */
export async function thumbnailDrawing(photo: StoredPhoto, shownPath: string): Promise<Drawing> {
  const finished = isFinished(photo, shownPath);
  const size = finished && (await readPictureSize(await files.read(shownPath)));
  const ratio = size
    ? size.width / size.height
    : getViewfinderAspectRatio(photo, photo.sourceAspectRatio);
  const height = WIDTH / clamp(ratio, 1 / LONGEST, LONGEST);
  const box = { x: 0, y: 0, width: WIDTH, height };
  const picture: DrawingNode = finished
    ? { kind: 'image', source: toDisplayImageUri(shownPath) ?? '', fit: 'cover', ...box }
    : photoComposite(photo, box, { fit: 'cover' });
  const children = [picture];
  if (!finished && photo.overlays?.length) {
    // Loaded on demand: most photos have no layers, and the sticker code is large.
    const { photoLayers } = await import('../photoCard.ts');
    children.push(photoLayers(photo, box));
  }
  return { width: WIDTH, height, children };
}

/** Such a picture went through its film look when it was made. */
const isFinished = (photo: StoredPhoto, shownPath: string) =>
  photo.renderingMode === 'flattened-card' ||
  shownPath === photo.cardRenderedPath ||
  shownPath === photo.renderedPath;
