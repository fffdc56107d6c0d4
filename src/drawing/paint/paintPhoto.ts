/*
 * Draws a film photo from a bitmap developed at about the pixel size it will cover, as far as that
 * is affordable. Photos outside the surface return before developing, and in a silhouette a black
 * box takes the place of the picture.
 */
import type { FilmPhoto } from '../drawing.ts';
import {
  boundsOf,
  intersect,
  isEmpty,
  type Matrix,
  mapBounds,
  multiply,
  scaleOf,
  toRect,
} from './geometry.ts';
import type { Studio } from './studio.ts';
import { affordable, type Surface, snapOn, viewOf } from './surface.ts';

export function paintPhoto(
  { photos }: Studio,
  surface: Surface,
  photo: FilmPhoto,
  matrix: Matrix,
): void {
  const { context } = surface;
  if (isEmpty(intersect(mapBounds(matrix, boundsOf(photo)), viewOf(surface)))) return;
  if (surface.silhouette) {
    const seen = toRect(intersect(boundsOf(photos.placeOf(photo)), boundsOf(photo)));
    context.setTransform(...matrix);
    context.fillStyle = '#000';
    context.fillRect(seen.x, seen.y, seen.width, seen.height);
    return;
  }

  // Axis-aligned photos are processed at their exact pixel size. Rotated ones are rotated
  // afterwards.
  const snapped = snapOn(surface, matrix, photo);
  const box = snapped ? toRect(snapped) : photo;
  const density = affordable(box, snapped ? 1 : scaleOf(matrix));
  const columns = Math.max(1, Math.round(box.width * density));
  const rows = Math.max(1, Math.round(box.height * density));
  const finished = photos.develop(photo, columns, rows);

  // Mirroring flips x about the box: with x 10 and width 50, local 0 lands on 60 and local 50 on
  // 10.
  const place: Matrix = photo.mirrored
    ? [-1, 0, 0, 1, box.x + box.width, box.y]
    : [1, 0, 0, 1, box.x, box.y];
  // A snapped box is in surface pixels already, so applying the matrix again would scale it twice.
  context.setTransform(...(snapped ? place : multiply(matrix, place)));
  context.drawImage(finished, 0, 0, box.width, box.height);
}
