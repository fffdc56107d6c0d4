// Area operations leave thousands of tiny edges; this gives few smooth curves back.
import fitCurve from 'fit-curve';
import { type Area, between, distance, type Point, PRECISION } from './geometry.ts';
import { short } from './svg.ts';

/** Start, two control points, end. */
export type Curve = [Point, Point, Point, Point];

interface Smoothing {
  /** How far a curve may leave the points, squared. */
  tolerance: number;
  /** Contours smaller than this many square units are slivers. */
  smallest?: number;
  /** Without holes only the outer contours remain. */
  holes?: boolean;
}

/** One list of curves per contour. */
export function smoothCurves(area: Area, { tolerance, smallest = 40, holes = true }: Smoothing) {
  const contours = area.map((polygon) =>
    polygon.map(({ X, Y }): Point => [X / PRECISION, Y / PRECISION]),
  );
  const outside = Math.sign(
    contours.map(signedSize).reduce((a, b) => (Math.abs(b) > Math.abs(a) ? b : a), 0),
  );
  return contours.flatMap((contour): Curve[][] => {
    const points = evenlySpaced(contour);
    const size = signedSize(points);
    if (points.length < 3 || Math.abs(size) < smallest) return [];
    if (!holes && size * outside < 0) return [];
    return [piecesBetween(points, cornersOf(points)).flatMap((piece) => fitted(piece, tolerance))];
  });
}

const fitted = (points: Point[], tolerance: number) =>
  fitCurve<Point>(points, tolerance) as Curve[];

/** An area as the data of a path. */
export const outlineOf = (area: Area, smoothing: Smoothing) =>
  curvesToPath(smoothCurves(area, smoothing));

export function curvesToPath(contours: Curve[][]): string {
  const text = (point: Point) => point.map(short).join();
  return contours
    .map((curves) => {
      const start = curves[0]?.[0] ?? [0, 0];
      const steps = curves.map(([, a, b, end]) => `C${text(a)} ${text(b)} ${text(end)}`);
      return `M${text(start)}${steps.join('')}Z`;
    })
    .join('');
}

/** Positive for one winding, negative for the other. */
function signedSize(points: Point[]) {
  let sum = 0;
  points.forEach(([x, y], i) => {
    const [nextX, nextY] = points[(i + 1) % points.length] as Point;
    sum += x * nextY - nextX * y;
  });
  return sum / 2;
}

/** Drops doubled points and adds some on long straight edges, where the fitted curves would bulge. */
function evenlySpaced(contour: Point[]): Point[] {
  const points = contour.filter((point, i) => {
    const previous = contour[i - 1];
    return !previous || distance(point, previous) > 0.3;
  });
  const first = points[0];
  const last = points.at(-1);
  if (points.length > 2 && first && last && distance(first, last) < 0.3) points.pop();
  return points.flatMap((point, i) => {
    const next = points[(i + 1) % points.length] as Point;
    const steps = Math.ceil(distance(point, next) / 5);
    return Array.from({ length: steps }, (_, step) => between(point, next, step / steps));
  });
}

/** Where the outline turns by more than 0.6 radians within three units to both sides. */
function cornersOf(points: Point[]): number[] {
  const count = points.length;
  const pointAway = (from: number, step: 1 | -1): Point => {
    let index = from;
    for (let length = 0; length < 3; ) {
      const next = (index + step + count) % count;
      length += distance(points[next] as Point, points[index] as Point);
      index = next;
      if (index === from) break;
    }
    return points[index] as Point;
  };
  const turns = points.map(([x, y], i) => {
    const [beforeX, beforeY] = pointAway(i, -1);
    const [afterX, afterY] = pointAway(i, 1);
    const turn = Math.atan2(afterY - y, afterX - x) - Math.atan2(y - beforeY, x - beforeX);
    return Math.abs(Math.atan2(Math.sin(turn), Math.cos(turn)));
  });
  const corners = turns.flatMap((turn, i) => {
    const next = turns[(i + 1) % count] as number;
    const previous = turns[(i + count - 1) % count] as number;
    return turn > 0.6 && turn >= next && turn > previous ? [i] : [];
  });
  return corners.length ? corners : [0];
}

function piecesBetween(points: Point[], corners: number[]): Point[][] {
  return corners.map((start, i) => {
    const end = corners[(i + 1) % corners.length];
    const piece = [points[start] as Point];
    let index = start;
    do {
      index = (index + 1) % points.length;
      piece.push(points[index] as Point);
    } while (index !== end);
    return piece;
  });
}
