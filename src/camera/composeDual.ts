import { renderDrawing } from '../drawing/renderDrawing.ts';
import { photoComposite } from '../film/photoComposite.ts';
import { getViewfinderAspectRatio } from '../film/viewfinderAspect.ts';
import { FILM_PRESETS } from '../state/filmPresets.ts';
import type { StoredPhoto } from '../state/storedPhoto.ts';
import { keepCapture } from './captureFiles.ts';

const WIDTH = 1080;

/** Makes one picture of a dual shot's two, as the camera showed them, and answers its path. */
export async function composeDual(photo: StoredPhoto): Promise<string> {
  const box = {
    x: 0,
    y: 0,
    width: WIDTH,
    height: Math.round(WIDTH / getViewfinderAspectRatio(photo)),
  };
  // The film look is drawn anew wherever the photo is shown.
  const drawing = photoComposite({ ...photo, preset: FILM_PRESETS[0] }, box);
  const { width, height } = box;
  return keepCapture(
    await renderDrawing({ width, height, children: [drawing] }, { width: WIDTH }),
    'dual_composite',
  );
}
