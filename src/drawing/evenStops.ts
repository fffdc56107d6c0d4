import type { Stop } from './drawing.ts';

/** Spreads two or more colours evenly over a gradient. */
export const evenStops = (colors: readonly string[]): Stop[] =>
  colors.map((color, index) => [index / (colors.length - 1), color]);
