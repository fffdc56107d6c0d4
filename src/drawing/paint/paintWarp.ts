/*
 * Paints the children onto a flat sheet at a density suited to the projected size, then fills a
 * layer from the sheet's pixels through a mapping that leads from the layer back to the sheet.
 */
import type { Warp } from '../drawing.ts';
import { dropCanvas } from './canvasPool.ts';
import { grow, intersect, type Matrix, mapBounds, scaleOf } from './geometry.ts';
import type { Studio } from './studio.ts';
import {
  affordable,
  dropLayer,
  openLayer,
  openSurface,
  putLayer,
  type Surface,
  viewOf,
} from './surface.ts';
import { unwarp, warpBounds, warpPixels, warpScale } from './warp.ts';

/** Paints the sheet flat, then projects its pixels. */
export function paintWarp(studio: Studio, surface: Surface, warp: Warp, matrix: Matrix): void {
  const { width, height, children } = warp;
  const density = affordable(warp, scaleOf(matrix) * warpScale(warp));
  const columns = Math.ceil(width * density);
  const rows = Math.ceil(height * density);
  const area = intersect(grow(mapBounds(matrix, warpBounds(warp)), 1), viewOf(surface));
  const layer = columns > 0 && rows > 0 && openLayer(studio.kit, area, surface);
  if (!layer) return;

  // Rounding up changes the density slightly: 33.3 units at 2 pixels per unit take 67 columns, so
  // the children are scaled by 67 / 33.3 to fill the sheet exactly.
  const across = columns / width;
  const down = rows / height;
  const sheet = { ...surface, ...openSurface(studio.kit, columns, rows) };
  studio.paint(sheet, children, [across, 0, 0, down, 0, 0]);

  const { left, top } = layer.area;
  const [a, b, c, d, e, f] = matrix;
  // The target starts at the layer's corner, so that corner is subtracted from the matrix's
  // offset.
  const back = unwarp(warp, [a, b, c, d, e - left, f - top], [across, down]);
  const target = layer.context.createImageData(layer.width, layer.height);
  warpPixels(sheet.context.getImageData(0, 0, columns, rows), target, back);
  layer.context.putImageData(target, 0, 0);
  putLayer(surface, layer);
  dropLayer(layer);
  dropCanvas(sheet.canvas);
}
