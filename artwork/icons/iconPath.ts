import { Path2D, StrokeCap, StrokeJoin } from '@napi-rs/canvas';
import { curvesToPath, smoothCurves } from '../kit/curves.ts';
import { areaOf, union } from '../kit/geometry.ts';
import type { Extent, IconDrawing } from './drawings.ts';

/** Outlines are made this wide, where the fitted curves are exact. */
const LARGE = 1000;

/** The finished path of an icon, covering its extent exactly. */
export function iconPath({ d, line, extent }: IconDrawing): string {
  const strokes = new Path2D(d);
  if (!line) {
    const covered = strokes.computeTightBounds();
    if (covered.some((edge, i) => Math.abs(edge - (extent[i] as number)) > 0.06))
      throw new Error(`The strokes cover ${covered}, not ${extent}: ${d}`);
    return d;
  }
  const [left, top, right, bottom] = extent;
  const half = line / 2;
  stretch(strokes, [left + half, top + half, right - half, bottom - half], 0.12);
  const outline = outlineOf(strokes, line);
  stretch(outline, extent, 0.02);
  return outline
    .toSVGString()
    .replace(/-?\d+\.\d+(e-?\d+)?/g, (text) => String(Number(Number(text).toFixed(2))));
}

/** Stretches the path to the extent; `most` is how far width and height may part from each other. */
function stretch(path: Path2D, [left, top, right, bottom]: Extent, most: number) {
  const [x0, y0, x1, y1] = path.computeTightBounds();
  const a = (right - left) / (x1 - x0);
  const b = (bottom - top) / (y1 - y0);
  if (Math.abs(a / b - 1) > most)
    throw new Error(`Drawn ${x1 - x0} x ${y1 - y0}, for ${right - left} x ${bottom - top}`);
  return path.transform({ a, b: 0, c: 0, d: b, e: left - x0 * a, f: top - y0 * b });
}

function outlineOf(strokes: Path2D, width: number): Path2D {
  const scale = LARGE / Math.max(...strokes.computeTightBounds());
  const sized = (path: Path2D, by: number) =>
    path.transform({ a: by, b: 0, c: 0, d: by, e: 0, f: 0 });
  const outline = sized(strokes, scale).stroke({
    width: width * scale,
    cap: StrokeCap.Round,
    join: StrokeJoin.Round,
  });
  const curves = smoothCurves(union(areaOf(outline)), { tolerance: 0.8, smallest: 20 });
  return sized(new Path2D(curvesToPath(curves)), 1 / scale);
}
