import type { Rect } from '../drawing/drawing.ts';
import type { Framing } from './cameraModel.ts';

interface Size {
  width: number;
  height: number;
}

/**
 * The part of a picture that stood in the viewfinder. The picture covered the camera view:
 *
 *     picture  +-----------------+
 *              |   +---------+   | camera view
 *              |   | +-----+ |   |
 *              |   | |     | |   | viewfinder
 *              |   | +-----+ |   |
 *              +---+---------+---+
 */
export function framedPart(picture: Size, { cameraView, viewfinder }: Framing): Rect {
  const scale = Math.min(picture.width / cameraView.width, picture.height / cameraView.height);
  const left = (picture.width - cameraView.width * scale) / 2;
  const top = (picture.height - cameraView.height * scale) / 2;
  const x = left + (viewfinder.x - cameraView.x) * scale;
  const y = top + (viewfinder.y - cameraView.y) * scale;
  return inside(picture, {
    x,
    y,
    width: viewfinder.width * scale,
    height: viewfinder.height * scale,
  });
}

/** Whole pixels, none beyond the picture. */
function inside(picture: Size, part: Rect): Rect {
  const x = Math.max(0, Math.round(part.x));
  const y = Math.max(0, Math.round(part.y));
  return {
    x,
    y,
    width: Math.min(picture.width - x, Math.round(part.width)),
    height: Math.min(picture.height - y, Math.round(part.height)),
  };
}
