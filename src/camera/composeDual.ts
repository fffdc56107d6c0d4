import { renderDrawing } from '../drawing/renderDrawing.ts';
import { dualPicture } from '../film/dualPicture.ts';
import type { StoredPhoto } from '../state/storedPhoto.ts';
import { keepCapture } from './captureFiles.ts';

/** Stores the two pictures of a dual shot as one, and returns its path. */
export async function composeDual(photo: StoredPhoto): Promise<string> {
  const drawing = dualPicture(photo);
  return keepCapture(await renderDrawing(drawing, { width: drawing.width }), 'dual_composite');
}
