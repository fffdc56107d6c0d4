import type { Rect } from '../../drawing/drawing.ts';
import type { Point } from '../../platform/geometry.ts';

/** A drop counts within this share of the target cell's diagonal. */
const REACH = 0.7;

/**
 * Returns the index of the cell on which cell `index` was dropped after moving by `offset`: the one whose
 * centre is nearest. Returns nothing when that cell is out of reach.
 */
export function dropTarget(
  frames: readonly Rect[],
  index: number,
  offset: Point,
): number | undefined {
  const own = frames[index];
  if (!own) return undefined;
  const dropped = centreOf({ ...own, x: own.x + offset.x, y: own.y + offset.y });
  const distances = frames.map((frame, other) => {
    const centre = centreOf(frame);
    return other === index ? Infinity : Math.hypot(centre.x - dropped.x, centre.y - dropped.y);
  });
  const distance = Math.min(...distances);
  const target = distances.indexOf(distance);
  const { width, height } = frames[target] as Rect;
  return distance < REACH * Math.hypot(width, height) ? target : undefined;
}

const centreOf = ({ x, y, width, height }: Rect): Point => ({
  x: x + width / 2,
  y: y + height / 2,
});

/** Returns a copy with one item moved; the items in between shift by one place. */
export function moveItem<Item>(items: readonly Item[], from: number, to: number): Item[] {
  const result = [...items];
  result.splice(to, 0, ...result.splice(from, 1));
  return result;
}
