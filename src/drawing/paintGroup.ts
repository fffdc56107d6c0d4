import { blurPicture, castShadow, densityFor } from './blur.ts';
import { parseColor } from './color.ts';
import type { Group, Shadow } from './drawing.ts';
import {
  type Bounds,
  groupMatrix,
  grow,
  intersect,
  isFiniteMatrix,
  type Matrix,
  mapBounds,
  move,
  multiply,
  scaleOf,
} from './geometry.ts';
import { BLUR_REACH, contentInk, groupInk, outlineBounds } from './ink.ts';
import { cutOut } from './shapes.ts';
import type { Studio } from './studio.ts';
import {
  dropLayer,
  intoLayer,
  type Layer,
  openLayer,
  putLayer,
  type Surface,
  snapOn,
  viewOf,
} from './surface.ts';

// A group becomes a picture from the inside out: content, clip, blur, shadows, opacity and blend. Each
// step that needs pixels of its own gets a layer as large as the ink, and no larger than the surface.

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

/** The finished group, or nothing when it lies outside. */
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
  dropLayer(kept?.layer);
  const layer = wholeLayer(studio, surface, group, matrix);
  studio.kept.set(group, { place, layer });
  return layer;
}

/** The group with its shadows, before it is blended with what lies below. */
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

/** Something to blur: where its ink is, in units, and how it is painted. */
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

/** In pixels. What is blurred more than the surface is large has vanished anyway. */
const sigmaOn = ({ width, height }: Surface, blur: number, matrix: Matrix): number =>
  Math.min(width + height, Math.max(0, blur * scaleOf(matrix) || 0));

function changePixels({ context, width, height }: Layer, change: (pixels: ImageData) => void) {
  const pixels = context.getImageData(0, 0, width, height);
  change(pixels);
  context.putImageData(pixels, 0, 0);
}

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
  const box = clip.kind === 'rect' && !clip.radius ? snapOn(surface, matrix, clip) : undefined;
  if (box) {
    const { context } = surface;
    context.save();
    context.setTransform(1, 0, 0, 1, 0, 0);
    context.beginPath();
    context.rect(box.left, box.top, box.right - box.left, box.bottom - box.top);
    context.clip();
    studio.paint(surface, children, matrix);
    context.restore();
    return;
  }
  // A canvas clips other outlines with jagged edges in some engines: cut them out of a layer instead.
  const area = intersect(mapBounds(matrix, outlineBounds(clip)), viewOf(surface));
  const layer = openLayer(studio.kit, area, surface);
  if (!layer) return;
  const inner = intoLayer(layer, matrix);
  studio.paint(layer, children, inner);
  cutOut(studio.kit, layer, clip, inner);
  putLayer(surface, layer);
  dropLayer(layer);
}
