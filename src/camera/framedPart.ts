import type { Rect } from '../drawing/drawing.ts';
import type { Size } from '../platform/geometry.ts';

/** The part of a picture that is visible when it covers a box: its middle, in whole pixels. */
export function framedPart(picture: Size, box: Size): Rect {
  const scale = Math.min(picture.width / box.width, picture.height / box.height);
  const width = Math.round(box.width * scale);
  const height = Math.round(box.height * scale);
  return {
    x: Math.floor((picture.width - width) / 2),
    y: Math.floor((picture.height - height) / 2),
    width,
    height,
  };
}
