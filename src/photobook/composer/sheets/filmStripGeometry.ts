import { clamp } from '../../../platform/clamp.ts';

/** From the left edge of one thumbnail to that of the next. */
export const ITEM_STRIDE = 68;

/** The width inside each end of the strip in which a lifted thumbnail scrolls it. */
const EDGE_ZONE = 48;

/** Where a thumbnail is dropped after it was carried this far along the strip's content. */
export const getFilmStripTargetIndex = (from: number, distance: number, count: number) =>
  clamp(Math.round(from + distance / ITEM_STRIDE), 0, Math.max(0, count - 1));

/** Pixels per ms for a pointer at `x` in a strip of this width: faster towards an end, 0 in between. */
export function autoScrollSpeed(x: number, width: number): number {
  const speedAt = (depth: number) => (8 + 16 * Math.min(1, depth / EDGE_ZONE)) / 32;
  if (x > width - EDGE_ZONE) return speedAt(x - (width - EDGE_ZONE));
  return x < EDGE_ZONE ? -speedAt(EDGE_ZONE - x) : 0;
}
