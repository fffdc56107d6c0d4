// One-colour drawings, made from the same parts as the coloured ones. A light part clears what lies
// behind it and keeps its line; a dark part is filled and keeps a gap to what it covers.
import { smoothCurves } from './curves.ts';
import {
  type Area,
  grow,
  type Painted,
  type Point,
  paintedAreas,
  union,
  without,
} from './geometry.ts';
import { palette } from './palette.ts';
import type { Parts, PathPart } from './parts.ts';
import type { Size } from './sticker.ts';

const GAP = 13;

export function inOneColour(parts: Parts, darkFills: readonly string[]): Area {
  const isDark = (colour = '') => darkFills.includes(colour);
  let ink: Area = [];
  for (const painted of paintedAreas(parts)) {
    if (painted.part.oneColour !== 'left out') ink = paint(ink, painted, isDark);
  }
  return grow(grow(ink, -2.5), 2.5); // drops hairlines and slivers
}

function paint(ink: Area, { part, fill, line }: Painted, isDark: (colour?: string) => boolean) {
  if (part.oneColour === 'light' && !isDark(part.stroke)) return without(ink, fill ?? line ?? []);
  if (fill && line && isDark(part.fill)) {
    const whole = union(fill, line);
    return union(without(ink, grow(whole, GAP)), whole);
  }
  if (fill && !line) return isInk(part) ? union(ink, fill) : ink; // a patch of colour says nothing here
  const cleared = fill ? without(ink, fill) : ink;
  return part.stroke === palette.ink && line ? union(cleared, line) : cleared;
}

const isInk = (part: PathPart) => part.fill === palette.ink;

/** Units of the path data in one unit of the view box. */
const FINENESS = 20;

/**
 * The text form that the app recolours: black stands once, on the drawing group, and so does the
 * stroke; width and height stand on the root alone. Paths are whole numbers, relative, with y upwards.
 */
export function oneColourSvg(area: Area, { width, height }: Size): string {
  const place = ([x, y]: Point): Point => [
    Math.round(x * FINENESS),
    Math.round((height - y) * FINENESS),
  ];
  let start: Point | undefined; // "z" brings the pen back to where its contour began
  const contours = smoothCurves(area, { tolerance: 0.35, smallest: 420 }).map((curves) => {
    const first = place(curves[0]?.[0] ?? [0, 0]);
    const move = start ? `m${relative(first, start)}` : `M${first.join(' ')}`;
    start = first;
    let pen = first;
    const steps = curves.map(([, ...points]) => {
      const placed = points.map(place);
      const step = `c${placed.map((point) => relative(point, pen)).join(' ')}`;
      pen = placed.at(-1) as Point;
      return step;
    });
    return `${move}${steps.join('')}z`;
  });
  return `<?xml version='1.0' encoding='utf-8'?>
<svg xmlns="http://www.w3.org/2000/svg" width="${width}pt" height="${height}pt" viewBox="0 0 ${width} ${height}" preserveAspectRatio="xMidYMid meet">
<g transform="translate(0,${height}) scale(0.050000,-0.050000)" fill="#000000" stroke="none">
<g>
<path d="${contours.join('\n')}"/>
</g>
</g>
</svg>
`;
}

const relative = ([x, y]: Point, [fromX, fromY]: Point) => `${x - fromX} ${y - fromY}`;
