import type { Point, Size } from '../../platform/geometry.ts';

/** The handles that are dragged, at the top right and the bottom right corner. */
export type OverlayHandleKind = 'rotate' | 'scale';

/** The direction of a line from 0, 0: 0 to the right, 90 down. */
export const degrees = ({ x, y }: Point) => (Math.atan2(y, x) * 180) / Math.PI;

/** A layer that is smaller than this many CSS pixels in both directions gets compact handles. */
const COMPACT_OVERLAY_HANDLE_THRESHOLD = 96;
/** How much further out the handles of a small layer stand, so that they don't cover it. */
export const COMPACT_HANDLE_OFFSET = 24;

export const usesCompactOverlayHandles = ({ width, height }: Size) =>
  width > 0 &&
  height > 0 &&
  width < COMPACT_OVERLAY_HANDLE_THRESHOLD &&
  height < COMPACT_OVERLAY_HANDLE_THRESHOLD;

/** From the middle of a layer to one of its handles. */
export interface OverlayHandleGestureVector extends Point {
  /** At least 1. */
  distance: number;
  /** Degrees: 0 to the right, 90 down. */
  angle: number;
}

export function getOverlayHandleGestureVector(
  handle: OverlayHandleKind,
  { width, height }: Size,
  rotation: number,
  compact: boolean,
): OverlayHandleGestureVector {
  const push = compact ? COMPACT_HANDLE_OFFSET : 0;
  const across = width / 2 + push;
  const down = (height / 2 + push) * (handle === 'rotate' ? -1 : 1);
  const turn = (rotation * Math.PI) / 180;
  const x = across * Math.cos(turn) - down * Math.sin(turn);
  const y = across * Math.sin(turn) + down * Math.cos(turn);
  return { x, y, distance: Math.max(1, Math.hypot(x, y)), angle: degrees({ x, y }) };
}
