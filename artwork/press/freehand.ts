// Curves through given points, and outlines that waver as if drawn, cut or torn by hand.
import { Path2D } from '@napi-rs/canvas';
import { areaOf, PRECISION } from '../kit/geometry.ts';
import { type Point, polyline, type Spine } from './brush.ts';
import { wander } from './chance.ts';
import type { Rect } from './plate.ts';

/** A smooth (Catmull-Rom) curve that passes through every point, each an equal share further along. */
export function through(...points: Point[]): Spine {
  const last = points.length - 1;
  const point = (index: number) => points[Math.max(0, Math.min(last, index))] as Point;
  return (along) => {
    const index = Math.max(0, Math.min(last - 1, Math.floor(along * last)));
    const t = along * last - index;
    const value = (axis: 0 | 1) => {
      const [a, b] = [point(index - 1)[axis], point(index)[axis]];
      const [c, d] = [point(index + 1)[axis], point(index + 2)[axis]];
      return b + 0.5 * t * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * (b - c) + d - a)));
    };
    return [value(0), value(1)];
  };
}

/** Returns the contours of path data as points that are about `step` apart. Sharp corners are kept. */
function contoursOf(d: string, step: number): Point[][] {
  return areaOf(new Path2D(d)).map((contour) => {
    const corners = contour.map(({ X, Y }): Point => [X / PRECISION, Y / PRECISION]);
    if (d.endsWith('Z') && corners[0]) corners.push(corners[0]);
    return corners.flatMap(([x, y], i): Point[] => {
      const [toX, toY] = corners[i + 1] ?? [x, y];
      const pieces = Math.max(1, Math.round(Math.hypot(toX - x, toY - y) / step));
      return Array.from({ length: pieces }, (_, j) => [
        x + ((toX - x) * j) / pieces,
        y + ((toY - y) * j) / pieces,
      ]);
    });
  });
}

/** Moves an outline by up to `amount` to either side, with about one swing for each `wavelength`. */
export function wavering(d: string, amount: number, wavelength: number, seed = 1): string {
  const [across, down] = [wander(seed, 2), wander(seed + 50, 2)];
  // The shift depends on the position, not on the distance travelled, so closed outlines stay closed.
  const moved = ([x, y]: Point): Point => [
    x + amount * across((y + 0.37 * x) / wavelength),
    y + amount * down((x + 0.41 * y) / wavelength),
  ];
  const close = d.endsWith('Z') ? 'Z' : '';
  return contoursOf(d, wavelength / 5)
    .map((points) => polyline(points.map(moved)) + close)
    .join('');
}

export function boundsOfPath(d: string): Rect {
  const [left, top, right, bottom] = new Path2D(d).computeTightBounds();
  return { x: left, y: top, width: right - left, height: bottom - top };
}
