import type { Group, Rect } from '../drawing.ts';

/** An affine map in the order of canvas transforms: x' = a x + c y + e, y' = b x + d y + f. */
export type Matrix = readonly [a: number, b: number, c: number, d: number, e: number, f: number];

/** A box given by its edges, which makes unions, intersections and padding simple. */
export interface Bounds {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

/** The empty bounds. Its union with other bounds is those bounds. */
export const NOWHERE: Bounds = {
  left: Number.POSITIVE_INFINITY,
  top: Number.POSITIVE_INFINITY,
  right: Number.NEGATIVE_INFINITY,
  bottom: Number.NEGATIVE_INFINITY,
};

/** Returns the matrix that applies `inner` and then `outer`. */
export function multiply(outer: Matrix, inner: Matrix): Matrix {
  const [a, b, c, d, e, f] = outer;
  return [
    a * inner[0] + c * inner[1],
    b * inner[0] + d * inner[1],
    a * inner[2] + c * inner[3],
    b * inner[2] + d * inner[3],
    a * inner[4] + c * inner[5] + e,
    b * inner[4] + d * inner[5] + f,
  ];
}

/** Returns the inverse, or undefined for a singular matrix. */
export function invert([a, b, c, d, e, f]: Matrix): Matrix | undefined {
  const determinant = a * d - b * c;
  if (!Number.isFinite(1 / determinant)) return undefined;
  return [
    d / determinant,
    -b / determinant,
    -c / determinant,
    a / determinant,
    (c * f - d * e) / determinant,
    (b * e - a * f) / determinant,
  ];
}

export const isFiniteMatrix = (matrix: Matrix): boolean => matrix.every(Number.isFinite);

/** Returns the average scale factor of a matrix. */
export const scaleOf = ([a, b, c, d]: Matrix): number => Math.sqrt(Math.abs(a * d - b * c));

/**
 * Whether a matrix has no rotation, flip or skew, so that edges stay parallel to the pixel grid.
 */
export const isUpright = ([a, b, c, d]: Matrix): boolean =>
  Math.abs(b) < 1e-9 && Math.abs(c) < 1e-9 && a > 0 && d > 0;

/** Maps a group's units to its parent's: rotates and scales about the pivot, then translates. */
export function groupMatrix(group: Omit<Group, 'kind' | 'children'>): Matrix {
  const { x = 0, y = 0, rotation = 0, scale = 1, pivot = [0, 0] } = group;
  const [across, down] = typeof scale === 'number' ? [scale, scale] : scale;
  const angle = (rotation * Math.PI) / 180;
  const cos = Math.cos(angle);
  const sin = Math.sin(angle);
  const [px, py] = pivot;
  const turned: Matrix = [cos * across, sin * across, -sin * down, cos * down, x + px, y + py];
  return multiply(turned, [1, 0, 0, 1, -px, -py]);
}

export const boundsOf = ({ x, y, width, height }: Rect): Bounds => ({
  left: x,
  top: y,
  right: x + width,
  bottom: y + height,
});

export const toRect = ({ left, top, right, bottom }: Bounds): Rect => ({
  x: left,
  y: top,
  width: right - left,
  height: bottom - top,
});

export const isEmpty = ({ left, top, right, bottom }: Bounds): boolean =>
  !(right > left && bottom > top);

export const join = (a: Bounds, b: Bounds): Bounds => ({
  left: Math.min(a.left, b.left),
  top: Math.min(a.top, b.top),
  right: Math.max(a.right, b.right),
  bottom: Math.max(a.bottom, b.bottom),
});

export const intersect = (a: Bounds, b: Bounds): Bounds => ({
  left: Math.max(a.left, b.left),
  top: Math.max(a.top, b.top),
  right: Math.min(a.right, b.right),
  bottom: Math.min(a.bottom, b.bottom),
});

export const grow = (bounds: Bounds, by: number): Bounds => ({
  left: bounds.left - by,
  top: bounds.top - by,
  right: bounds.right + by,
  bottom: bounds.bottom + by,
});

/** Rounds bounds outwards to integer pixels. */
export const wholePixels = ({ left, top, right, bottom }: Bounds): Bounds => ({
  left: Math.floor(left),
  top: Math.floor(top),
  right: Math.ceil(right),
  bottom: Math.ceil(bottom),
});

export const move = (bounds: Bounds, dx: number, dy: number): Bounds => ({
  left: bounds.left + dx,
  top: bounds.top + dy,
  right: bounds.right + dx,
  bottom: bounds.bottom + dy,
});

/** Returns the axis-aligned box around the transformed bounds. */
export function mapBounds([a, b, c, d, e, f]: Matrix, bounds: Bounds): Bounds {
  const { left, top, right, bottom } = bounds;
  if (right < left || bottom < top) return NOWHERE;
  const xs = [a * left, a * right].flatMap((x) => [x + c * top + e, x + c * bottom + e]);
  const ys = [b * left, b * right].flatMap((y) => [y + d * top + f, y + d * bottom + f]);
  return {
    left: Math.min(...xs),
    top: Math.min(...ys),
    right: Math.max(...xs),
    bottom: Math.max(...ys),
  };
}

/** Boxes below this size keep their exact place: rounding would visibly change their shape. */
const SMALLEST_SNAPPED = 6;

/**
 * Snaps an axis-aligned box to the pixel grid, so that no grey seam shows between a photo, the
 * paper below it and the photo beside it. Returns undefined for rotated or very small boxes.
 */
export function snap(matrix: Matrix, rect: Rect): Bounds | undefined {
  if (!isUpright(matrix)) return undefined;
  const { left, top, right, bottom } = mapBounds(matrix, boundsOf(rect));
  if (right - left < SMALLEST_SNAPPED || bottom - top < SMALLEST_SNAPPED) return undefined;
  return {
    left: Math.round(left),
    top: Math.round(top),
    right: Math.round(right),
    bottom: Math.round(bottom),
  };
}
