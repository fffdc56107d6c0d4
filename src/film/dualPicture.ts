import type { Drawing } from '../drawing/drawing.ts';
import { FILM_PRESETS } from '../state/filmPresets.ts';
import type { PhotoImages } from '../state/storedPhoto.ts';
import { photoComposite } from './photoComposite.ts';
import { getViewfinderAspectRatio } from './viewfinderAspect.ts';

const WIDTH = 1080;

/**
 * The two pictures of a dual shot as one, arranged as the camera showed them. One unit is one pixel
 * of its file. It has no film look, because the look is drawn wherever the photo is shown.
 */
export function dualPicture(photo: PhotoImages): Drawing {
  const size = { width: WIDTH, height: Math.round(WIDTH / getViewfinderAspectRatio(photo)) };
  const plain = { ...photo, preset: FILM_PRESETS[0] };
  return { ...size, children: [photoComposite(plain, { x: 0, y: 0, ...size })] };
}
