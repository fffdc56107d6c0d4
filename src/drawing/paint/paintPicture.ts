/*
 * Draws the visible part of a picture from a copy chosen for the current scale. The node's box and
 * fit give a place in units, that place is cropped to the box, and the crop is carried back into
 * pixels of the copy as the source rectangle.
 */
import type { Size } from '../../platform/geometry.ts';
import type { Picture } from '../drawing.ts';
import { getPhotoImageRect } from '../film/photoImageRect.ts';
import { boundsOf, intersect, isEmpty, type Matrix, scaleOf } from './geometry.ts';
import type { Studio } from './studio.ts';
import { type Surface, snapOn } from './surface.ts';

/** Returns the width, in units, of the entire picture at the scale at which the node draws it. */
export function fullWidth(node: Picture, size: Size): number {
  // A part 200 of 1000 file pixels wide, drawn 50 units wide, makes the entire picture 50 * 1000 /
  // 200 = 250 units wide.
  const { part, place } = placePart(node, size);
  return (place.width * size.width) / part.width;
}

/**
 * Returns the visible part in file pixels, and its position. With `cover` it extends beyond the
 * box.
 */
function placePart({ x, y, width, height, fit = 'contain', part }: Picture, size: Size) {
  const shown = part ?? { x: 0, y: 0, ...size };
  if (fit === 'stretch') return { part: shown, place: { x, y, width, height } };
  const rect = getPhotoImageRect(width, height, shown.width / shown.height, fit);
  const place = { x: x + rect.left, y: y + rect.top, width: rect.width, height: rect.height };
  return { part: shown, place };
}

export function paintPicture(
  { pictures }: Studio,
  surface: Surface,
  node: Picture,
  matrix: Matrix,
): void {
  const { context } = surface;
  const size = pictures.sizeOf(node.source);
  const { part, place } = placePart(node, size);
  const visible = intersect(boundsOf(node), boundsOf(place));
  if (isEmpty(visible)) return;
  const width = visible.right - visible.left;
  const height = visible.bottom - visible.top;

  const copy = pictures.copyFor(node.source, fullWidth(node, size) * scaleOf(matrix));
  const across = part.width / place.width;
  const down = part.height / place.height;
  const toCopy = copy.width / size.width;
  // Units become file pixels, then pixels of the copy. If the part begins at 0, a crop starting 10
  // units into the place, at 4 file pixels per unit and with a half-size copy, starts at 10 * 4 *
  // 0.5 = 20.
  const source = [
    (part.x + (visible.left - place.x) * across) * toCopy,
    (part.y + (visible.top - place.y) * down) * toCopy,
    width * across * toCopy,
    height * down * toCopy,
  ] as const;

  const box = snapOn(surface, matrix, { x: visible.left, y: visible.top, width, height });
  if (box) {
    // The box is in surface pixels, so the matrix must be off.
    context.setTransform(1, 0, 0, 1, 0, 0);
    const { left, top, right, bottom } = box;
    context.drawImage(copy.image, ...source, left, top, right - left, bottom - top);
  } else {
    context.setTransform(...matrix);
    context.drawImage(copy.image, ...source, visible.left, visible.top, width, height);
  }
}
