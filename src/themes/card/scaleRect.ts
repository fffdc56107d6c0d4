import type { Rect } from '../../drawing/drawing.ts';

/** Converts a rectangle from a variant's pixels to the card's drawing units. */
export const scaleRect = ({ x, y, width, height }: Rect, scale: number): Rect => ({
  x: x * scale,
  y: y * scale,
  width: width * scale,
  height: height * scale,
});
