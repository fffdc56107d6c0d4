import type { Warp, XY } from '../drawing.ts';
import { type Bounds, type Matrix, NOWHERE } from './geometry.ts';

/** A projective map, row by row: (x, y, 1) becomes (x' w, y' w, w). */
type Projection = readonly number[];

/** The 4 x 4 matrix of a warp without its depth. */
function projectionOf({ matrix: m }: Warp): Projection {
  return [0, 4, 12, 1, 5, 13, 3, 7, 15].map((index) => m[index] ?? 0);
}

const cornersOf = ({ width, height }: Warp): XY[] => [
  [0, 0],
  [width, 0],
  [width, height],
  [0, height],
];

/**
 * Returns the projected corners, or undefined when part of the sheet would lie behind the viewer.
 */
function mapCorners(warp: Warp): XY[] | undefined {
  const [a = 0, b = 0, c = 0, d = 0, e = 0, f = 0, g = 0, h = 0, i = 0] = projectionOf(warp);
  const corners: XY[] = [];
  for (const [x, y] of cornersOf(warp)) {
    const depth = g * x + h * y + i;
    const corner: XY = [(a * x + b * y + c) / depth, (d * x + e * y + f) / depth];
    if (!(depth > 0) || !corner.every(Number.isFinite)) return undefined;
    corners.push(corner);
  }
  return corners;
}

export function warpBounds(warp: Warp): Bounds {
  const corners = mapCorners(warp);
  if (!corners) return NOWHERE;
  const xs = corners.map(([x]) => x);
  const ys = corners.map(([, y]) => y);
  return {
    left: Math.min(...xs),
    top: Math.min(...ys),
    right: Math.max(...xs),
    bottom: Math.max(...ys),
  };
}

/**
 * Returns the largest factor by which an edge grows. The sheet is painted at that much more
 * resolution.
 */
export function warpScale(warp: Warp): number {
  const from = cornersOf(warp);
  const to = mapCorners(warp);
  if (!to) return 1;
  const lengths = (corners: readonly XY[]) =>
    corners.map(([x, y], index) => {
      const [nextX, nextY] = corners[(index + 1) % 4] as XY;
      return Math.hypot(nextX - x, nextY - y);
    });
  const before = lengths(from);
  return Math.max(...lengths(to).map((length, index) => length / (before[index] as number)));
}

/** Maps pixels of the target back to those of the sheet, which has `density` pixels per unit. */
export function unwarp(warp: Warp, toTarget: Matrix, density: XY): Projection {
  const [a, b, c, d, e, f] = toTarget;
  const [across, down] = density;
  return invert(
    multiply(
      [a, c, e, b, d, f, 0, 0, 1],
      multiply(projectionOf(warp), [1 / across, 0, 0, 0, 1 / down, 0, 0, 0, 1]),
    ),
  );
}

function multiply(p: Projection, q: Projection): Projection {
  return [0, 3, 6].flatMap((row) =>
    [0, 1, 2].map(
      (column) =>
        (p[row] as number) * (q[column] as number) +
        (p[row + 1] as number) * (q[column + 3] as number) +
        (p[row + 2] as number) * (q[column + 6] as number),
    ),
  );
}

/** Returns the inverse up to a scale factor, which makes no difference to a projection. */
function invert([a = 0, b = 0, c = 0, d = 0, e = 0, f = 0, g = 0, h = 0, i = 0]: Projection) {
  return [
    e * i - f * h,
    c * h - b * i,
    b * f - c * e,
    f * g - d * i,
    a * i - c * g,
    c * d - a * f,
    d * h - e * g,
    b * g - a * h,
    a * e - b * d,
  ];
}

/** Fills the target by mapping each pixel back to the sheet and sampling it bilinearly. */
export function warpPixels(sheet: ImageData, target: ImageData, back: Projection): void {
  const { data: source, width, height } = sheet;
  const { data: result, width: columns, height: rows } = target;
  const [a = 0, b = 0, c = 0, d = 0, e = 0, f = 0, g = 0, h = 0, i = 0] = back;
  let offset = 0;
  for (let row = 0; row < rows; row++) {
    const y = row + 0.5;
    for (let column = 0; column < columns; column++, offset += 4) {
      const x = column + 0.5;
      const depth = g * x + h * y + i;
      const u = (a * x + b * y + c) / depth - 0.5;
      const v = (d * x + e * y + f) / depth - 0.5;
      if (!(u > -1 && v > -1 && u < width && v < height)) continue;

      const left = Math.floor(u);
      const top = Math.floor(v);
      const fromLeft = u - left;
      const fromTop = v - top;
      let red = 0;
      let green = 0;
      let blue = 0;
      let alpha = 0;
      for (let corner = 0; corner < 4; corner++) {
        const px = left + (corner & 1);
        const py = top + (corner >> 1);
        // Outside of the sheet nothing is added, which makes its edges smooth.
        if (px < 0 || py < 0 || px >= width || py >= height) continue;
        const at = (py * width + px) * 4;
        const share =
          (corner & 1 ? fromLeft : 1 - fromLeft) *
          (corner >> 1 ? fromTop : 1 - fromTop) *
          (source[at + 3] as number);
        red += share * (source[at] as number);
        green += share * (source[at + 1] as number);
        blue += share * (source[at + 2] as number);
        alpha += share;
      }
      if (alpha === 0) continue;
      result[offset] = red / alpha;
      result[offset + 1] = green / alpha;
      result[offset + 2] = blue / alpha;
      result[offset + 3] = alpha;
    }
  }
}
