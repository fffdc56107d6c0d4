/*
 * Paints the fills and strokes of shapes, and cuts a surface to an outline. Fills and cuts go
 * through `traceOutline`, which snaps axis-aligned boxes to pixels, while strokes trace the exact
 * outline. An outline ends up either as a returned `Path2D` or as the context's current path, and
 * an undefined path stands for the latter. The context's transform, path and styles are shared
 * state, so each step sets what it needs before it draws.
 */
import { clamp } from '../../platform/clamp.ts';
import { cssColor } from '../color.ts';
import type { Outline, Paint, Shape, Stroke, XY } from '../drawing.ts';
import type { CanvasKit, Context } from './canvasKit.ts';
import { type Bounds, type Matrix, scaleOf } from './geometry.ts';
import { type Surface, snapOn } from './surface.ts';

/** Converts a paint to a `fillStyle`. `map` transforms the paint's units to the context's. */
export function paintStyle(
  context: Context,
  paint: Paint,
  map: Matrix = [1, 0, 0, 1, 0, 0],
): string | CanvasGradient {
  if (typeof paint === 'string') return cssColor(paint);
  const [a, b, c, d, e, f] = map;
  const place = ([x, y]: XY) => [a * x + c * y + e, b * x + d * y + f] as const;
  // A radial gradient runs between two circles with the same centre, the inner one with radius 0.
  const [from, to] =
    paint.kind === 'linear'
      ? [place(paint.from), place(paint.to)]
      : [place(paint.center), place(paint.center)];
  const radius = paint.kind === 'radial' ? Math.max(0, paint.radius * scaleOf(map)) : 0;
  // A canvas throws on non-finite numbers.
  if (![...from, ...to, radius].every(Number.isFinite)) return 'transparent';
  const gradient =
    paint.kind === 'linear'
      ? context.createLinearGradient(...from, ...to)
      : context.createRadialGradient(...from, 0, ...to, radius);
  // `addColorStop` throws outside 0 to 1. `at || 0` also turns NaN into 0, which clamping alone
  // might let through.
  for (const [at, color] of paint.stops)
    gradient.addColorStop(clamp(at || 0, 0, 1), cssColor(color));
  return gradient;
}

/**
 * The stroke comes after the fill and so lies on top of it.
 */
export function paintShape(kit: CanvasKit, surface: Surface, shape: Shape, matrix: Matrix): void {
  const { context } = surface;
  const { fill, stroke } = shape;
  if (fill) {
    // `map` is set only for a snapped box, which is traced in pixels under the identity transform,
    // so the gradient has to be converted too. Otherwise the context's own transform does that,
    // and applying the matrix here would count it twice.
    const { path, map } = traceOutline(kit, surface, shape, matrix);
    context.fillStyle = paintStyle(context, fill, map);
    fillPath(context, shape, path);
  }
  // A canvas ignores a `lineWidth` of 0 and would keep the previous width, so such strokes are
  // skipped.
  if (stroke && stroke.width > 0) strokeShape(kit, context, shape, stroke, matrix);
}

/** Leaves only what lies inside the outline, or outside, with smooth edges. */
export function cutOut(
  kit: CanvasKit,
  surface: Surface,
  outline: Outline,
  matrix: Matrix,
  keep: 'inside' | 'outside' = 'inside',
): void {
  const { context } = surface;
  const { path } = traceOutline(kit, surface, outline, matrix);
  // These modes use only the alpha of what is drawn, so any opaque colour would do. The mode is
  // put back at the end, or later painting would erase instead of draw.
  context.globalCompositeOperation = keep === 'inside' ? 'destination-in' : 'destination-out';
  context.fillStyle = '#000';
  fillPath(context, outline, path);
  context.globalCompositeOperation = 'source-over';
}

function fillPath(context: Context, outline: Outline, path: Path2D | undefined): void {
  const rule = outline.kind === 'path' && outline.evenOdd ? 'evenodd' : 'nonzero';
  if (path) context.fill(path, rule);
  else context.fill(rule);
}

/** Strokes follow the exact outline. Snapping it to pixels would change their width. */
function strokeShape(
  kit: CanvasKit,
  context: Context,
  shape: Shape,
  stroke: Stroke,
  matrix: Matrix,
): void {
  // Has to come before tracing, because the context transforms its current path while it is being
  // built. A `Path2D` is transformed only when it is stroked.
  context.setTransform(...matrix);
  const path = tracePath(kit, context, shape);
  context.strokeStyle = paintStyle(context, stroke.paint);
  context.lineWidth = stroke.width;
  context.lineCap = stroke.cap ?? 'butt';
  context.lineJoin = stroke.join ?? 'miter';
  // An empty list makes the line solid again after an earlier dashed stroke.
  context.setLineDash([...(stroke.dash ?? [])]);
  if (path) context.stroke(path);
  else context.stroke();
}

/**
 * Sets the outline as the context's path, or returns it. Axis-aligned boxes are snapped to pixels;
 * `map` then transforms to the pixels in which the context draws.
 */
function traceOutline(
  kit: CanvasKit,
  surface: Surface,
  outline: Outline,
  matrix: Matrix,
): { path?: Path2D; map?: Matrix } {
  const { context } = surface;
  const box = pixelBox(surface, outline, matrix);
  if (!box) {
    context.setTransform(...matrix);
    return { path: tracePath(kit, context, outline) };
  }
  const { left, top, right, bottom, radius } = box;
  context.setTransform(1, 0, 0, 1, 0, 0);
  traceBox(context, left, top, right - left, bottom - top, radius);
  return { map: matrix };
}

/** Snaps an outline to pixels if it is an axis-aligned box. */
export function pixelBox(
  surface: Surface,
  outline: Outline,
  matrix: Matrix,
): (Bounds & { radius: number }) | undefined {
  // Horizontal and vertical scale may differ by about 1 percent: 2 and 2.01 pass, 2 and 2.1 don't.
  // A box mirrored along one axis gives a negative ratio and isn't snapped. One radius then suits
  // both directions.
  const isEven = Math.abs(matrix[0] / matrix[3] - 1) < 0.01;
  const box = outline.kind === 'rect' && isEven && snapOn(surface, matrix, outline);
  if (!box) return undefined;
  return { ...box, radius: Math.max(0, (outline.radius ?? 0) * scaleOf(matrix)) };
}

/**
 * Returns a `Path2D` for path data and leaves the context's own path untouched. For boxes and
 * circles it replaces that path and returns undefined.
 */
function tracePath(kit: CanvasKit, context: Context, outline: Outline): Path2D | undefined {
  if (outline.kind === 'path') return kit.path(outline.d);
  if (outline.kind === 'rect') {
    const { x, y, width, height, radius = 0 } = outline;
    traceBox(context, x, y, width, height, radius);
  } else {
    context.beginPath();
    context.arc(outline.x, outline.y, Math.max(0, outline.radius), 0, 2 * Math.PI);
  }
  return undefined;
}

function traceBox(
  context: Context,
  x: number,
  y: number,
  width: number,
  height: number,
  radius: number,
): void {
  context.beginPath();
  // Written so that NaN fails as well. The path is then empty, and nothing of an earlier outline
  // is left in it.
  if (!(width > 0 && height > 0)) return;
  // Limits the radius to half the shorter side: 8 becomes 5 on a box of 20 x 10.
  if (radius > 0) context.roundRect(x, y, width, height, Math.min(radius, width / 2, height / 2));
  else context.rect(x, y, width, height);
}
