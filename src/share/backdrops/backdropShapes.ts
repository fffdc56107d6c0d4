// Short forms for the shapes that backdrops are made of.
import type { Paint, Shape } from '../../drawing/drawing.ts';
import { evenStops } from '../../drawing/evenStops.ts';
import type { Size } from '../../platform/geometry.ts';

export const bar = (x: number, y: number, width: number, height: number, fill: Paint): Shape => ({
  kind: 'rect',
  x,
  y,
  width,
  height,
  fill,
});

export const dot = (x: number, y: number, radius: number, fill: string): Shape => ({
  kind: 'circle',
  x,
  y,
  radius,
  fill,
});

export const ring = (x: number, y: number, radius: number, paint: string): Shape => ({
  kind: 'circle',
  x,
  y,
  radius,
  stroke: { paint, width: 1.2 },
});

/** Fills the whole backdrop. */
export const cover = ({ width, height }: Size, fill: Paint): Shape =>
  bar(0, 0, width, height, fill);

/** Fills the whole backdrop with a gradient from its top left corner to its bottom right one. */
export const diagonalWash = (size: Size, colors: readonly string[]): Shape =>
  cover(size, {
    kind: 'linear',
    from: [0, 0],
    to: [size.width, size.height],
    stops: evenStops(colors),
  });

export const times = (count: number, make: (index: number) => Shape): Shape[] =>
  Array.from({ length: count }, (_, index) => make(index));
