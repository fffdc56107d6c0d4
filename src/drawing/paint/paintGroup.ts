import { clamp } from '../../platform/clamp.ts';
import { parseColor } from '../color.ts';
import type { Group, Shadow } from '../drawing.ts';
import { blurPicture, castShadow, densityFor } from './blur.ts';
import type { Context } from './canvasKit.ts';
import {
  type Bounds,
  groupMatrix,
  grow,
  intersect,
  isEmpty,
  isFiniteMatrix,
  type Matrix,
  mapBounds,
  move,
  multiply,
  scaleOf,
  wholePixels,
} from './geometry.ts';
import { BLUR_REACH, contentInk, groupInk, outlineBounds } from './ink.ts';
import { cutOut, pixelBox } from './shapes.ts';
import type { Studio } from './studio.ts';
import {
  copyLayer,
  dropLayer,
  intoLayer,
  type Layer,
  openLayer,
  putLayer,
  type Surface,
  viewOf,
} from './surface.ts';

// A group is painted in this order: content, clip, blur, shadows, opacity and blend. Each step that
// needs its own pixels gets a layer the size of the painted bounds, limited to the surface.

export function paintGroup(studio: Studio, surface: Surface, group: Group, outer: Matrix): void {
  const { opacity = 1, blend, keep } = group;
  const matrix = multiply(outer, groupMatrix(group));
  if (!(opacity > 0) || !isFiniteMatrix(matrix)) return;
  if (keep && !surface.soft) {
    putLayer(surface, keptLayer(studio, surface, group, matrix), { opacity, blend });
  } else if (opacity < 1 || blend) {
    const layer = wholeLayer(studio, surface, group, matrix);
    putLayer(surface, layer, { opacity, blend });
    dropLayer(layer);
  } else {
    paintWhole(studio, surface, group, matrix);
  }
}

/** Paints the group into a layer. Returns undefined when the group lies outside the surface. */
function wholeLayer(
  studio: Studio,
  surface: Surface,
  group: Group,
  matrix: Matrix,
): Layer | undefined {
  const ink = mapBounds(matrix, groupInk(group, studio.layoutOf));
  const layer = openLayer(studio.kit, intersect(ink, viewOf(surface)), surface);
  if (layer) paintWhole(studio, layer, group, intoLayer(layer, matrix));
  return layer;
}

function keptLayer(studio: Studio, surface: Surface, group: Group, matrix: Matrix) {
  const place = `${matrix} ${surface.width} ${surface.height}`;
  const kept = studio.kept.get(group);
  if (kept?.place === place) return kept.layer;
  studio.kept.delete(group);
  dropLayer(kept?.layer);
  const layer = wholeLayer(studio, surface, group, matrix);
  studio.kept.set(group, { place, layer });
  return layer;
}

/** Paints the group with its shadows, without blending it with what lies below. */
function paintWhole(studio: Studio, surface: Surface, group: Group, matrix: Matrix): void {
  const blur = Math.max(0, group.blur ?? 0);
  const subject: Subject = {
    ink: () => contentInk(group, studio.layoutOf),
    paint: (target, inner) => paintClipped(studio, target, group, inner),
  };
  // The shadow of something blurred is blurred twice.
  for (const shadow of group.shadows ?? [])
    paintShadow(
      studio,
      surface,
      { ...shadow, blur: Math.hypot(shadow.blur, blur) },
      subject,
      matrix,
    );
  if (blur) paintBlurred(studio, surface, blur, subject, matrix);
  else subject.paint(surface, matrix);
}

/** Something to blur: its painted bounds in units, and the function that paints it. */
interface Subject {
  ink(): Bounds;
  paint(surface: Surface, matrix: Matrix): void;
}

function paintBlurred(
  { kit }: Studio,
  surface: Surface,
  blur: number,
  { ink, paint }: Subject,
  matrix: Matrix,
): void {
  const sigma = sigmaOn(surface, blur, matrix);
  const reach = sigma * BLUR_REACH;
  const area = intersect(grow(mapBounds(matrix, ink()), reach), grow(viewOf(surface), reach));
  const layer = openLayer(kit, area, { ...surface, soft: true }, densityFor(sigma));
  if (!layer) return;
  paint(layer, intoLayer(layer, matrix));
  changePixels(layer, (pixels) => blurPicture(pixels, sigma * layer.density));
  putLayer(surface, layer);
  dropLayer(layer);
}

export function paintShadow(
  { kit }: Studio,
  surface: Surface,
  { dx = 0, dy = 0, blur, color }: Shadow,
  { ink, paint }: Subject,
  matrix: Matrix,
): void {
  // A shadow's own shadow would not be seen.
  if (surface.silhouette) return;
  const sigma = sigmaOn(surface, blur, matrix);
  const reach = sigma * BLUR_REACH;
  const [a, b, c, d] = matrix;
  const offset = { dx: a * dx + c * dy, dy: b * dx + d * dy };
  const view = move(viewOf(surface), -offset.dx, -offset.dy);
  const area = intersect(grow(mapBounds(matrix, ink()), reach), grow(view, reach));
  const layer = openLayer(kit, area, { soft: true, silhouette: true }, densityFor(sigma));
  if (!layer) return;
  paint(layer, intoLayer(layer, matrix));
  changePixels(layer, (pixels) => castShadow(pixels, sigma * layer.density, parseColor(color)));
  putLayer(surface, layer, offset);
  dropLayer(layer);
}

/**
 * Returns the sigma in pixels, limited because a blur larger than the surface leaves nothing
 * visible.
 */
const sigmaOn = ({ width, height }: Surface, blur: number, matrix: Matrix): number =>
  clamp(blur * scaleOf(matrix) || 0, 0, width + height);

function changePixels({ context, width, height }: Layer, change: (pixels: ImageData) => void) {
  const pixels = context.getImageData(0, 0, width, height);
  change(pixels);
  context.putImageData(pixels, 0, 0);
}

/**
 * Engines clip with jagged edges, but for boxes on whole pixels. So everything may paint in such a box,
 * and where the outline runs otherwise, what was there before returns outside of it.
 *
 *      +--.---------.--+
 *      | /           \ |     A rounded box has four rims, all other outlines have one:
 *      +'             '+     the whole area.
 *      |               |
 */
function paintClipped(
  studio: Studio,
  surface: Surface,
  { children, clip }: Group,
  matrix: Matrix,
): void {
  if (!clip) {
    studio.paint(surface, children, matrix);
    return;
  }
  const box = pixelBox(surface, clip, matrix);
  const reach = wholePixels(box ?? mapBounds(matrix, outlineBounds(clip)));
  const area = intersect(reach, viewOf(surface));
  if (isEmpty(area)) return;
  const rims = box ? cornersOf(box) : [area];
  const before = rims.map((rim) => copyLayer(studio.kit, surface, intersect(rim, area)));

  const { context } = surface;
  context.save();
  clipTo(context, area);
  studio.paint(surface, children, matrix);
  context.restore();

  for (const layer of before) {
    if (!layer) continue;
    cutOut(studio.kit, layer, clip, intoLayer(layer, matrix), 'outside');
    context.save();
    clipTo(context, layer.area);
    cutOut(studio.kit, surface, clip, matrix);
    putLayer(surface, layer, { blend: 'lighter' });
    context.restore();
    dropLayer(layer);
  }
}

function cornersOf({ left, top, right, bottom, radius }: Bounds & { radius: number }): Bounds[] {
  const side = Math.ceil(radius);
  if (side === 0) return [];
  if (2 * side > Math.min(right - left, bottom - top)) return [{ left, top, right, bottom }];
  return [left, right - side].flatMap((x) =>
    [top, bottom - side].map((y) => ({ left: x, top: y, right: x + side, bottom: y + side })),
  );
}

function clipTo(context: Context, { left, top, right, bottom }: Bounds): void {
  context.setTransform(1, 0, 0, 1, 0, 0);
  context.beginPath();
  context.rect(left, top, right - left, bottom - top);
  context.clip();
}
