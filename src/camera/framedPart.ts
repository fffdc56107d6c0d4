import type { Rect } from '../drawing/drawing.ts';
import type { Framing } from './cameraModel.ts';

interface Size {
  width: number;
  height: number;
}

/**
 * The part of a picture that stood in the viewfinder, in whole pixels. The picture covered the camera
 * view:
 *
 *     picture  +-----------------+
 *              |   +---------+   | camera view
 *              |   | +-----+ |   |
 *              |   | |     | |   | viewfinder
 *              |   | +-----+ |   |
 *              +---+---------+---+
 */
export function framedPart(
  picture: Size,
  { cameraView, viewfinder }: Framing,
  isMirrored = false,
): Rect {
  const scale = Math.min(picture.width / cameraView.width, picture.height / cameraView.height);
  const [centreX, centreY] = [
    middle(viewfinder, 'x') - middle(cameraView, 'x'),
    middle(viewfinder, 'y') - middle(cameraView, 'y'),
  ];
  const width = Math.min(picture.width, Math.round(viewfinder.width * scale));
  const height = Math.min(picture.height, Math.round(viewfinder.height * scale));
  const x = (picture.width - width) / 2 + centreX * scale * (isMirrored ? -1 : 1);
  const y = (picture.height - height) / 2 + centreY * scale;
  return {
    x: within(x, picture.width - width),
    y: within(y, picture.height - height),
    width,
    height,
  };
}

const middle = (rect: Rect, side: 'x' | 'y') =>
  rect[side] + (side === 'x' ? rect.width : rect.height) / 2;

const within = (value: number, limit: number) => Math.round(Math.min(Math.max(value, 0), limit));
