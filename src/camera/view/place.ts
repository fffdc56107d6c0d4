import type { CSSProperties } from 'react';
import type { Rect } from '../../drawing/drawing.ts';

/** The style that positions an element at a rectangle of the layout. */
export const place = ({ x, y, width, height }: Rect): CSSProperties => ({
  position: 'absolute',
  left: x,
  top: y,
  width,
  height,
});
