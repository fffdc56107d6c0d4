import type { Group, Rect } from '../drawing.ts';
import type { Canvas, CanvasKit, Context } from './canvasKit.ts';
import { dropCanvas } from './canvasPool.ts';
import { type Bounds, isEmpty, type Matrix, multiply, snap, wholePixels } from './geometry.ts';

/** Something to paint on. */
export interface Surface {
  context: Context;
  width: number;
  height: number;
  /** It will be blurred, so nothing has to lie on whole pixels. They may be coarse here. */
  soft?: boolean;
  /** Only the coverage counts, for a shadow: photos are plain boxes. */
  silhouette?: boolean;
}

/** A part of a surface on a canvas of its own, sometimes with fewer pixels than the surface has there. */
export interface Layer extends Surface {
  canvas: Canvas;
  /** The part, in whole pixels of the surface. */
  area: Bounds;
  /** Pixels per pixel of the surface. */
  density: number;
  /** From the surface to the layer. */
  matrix: Matrix;
}

/** `snap`, where it makes edges sharper. */
export const snapOn = (surface: Surface, matrix: Matrix, rect: Rect): Bounds | undefined =>
  surface.soft ? undefined : snap(matrix, rect);

export const viewOf = ({ width, height }: Surface): Bounds => ({
  left: 0,
  top: 0,
  right: width,
  bottom: height,
});

export function surfaceOf(context: Context, width: number, height: number): Surface {
  context.imageSmoothingEnabled = true;
  // Better qualities differ between engines. Pictures come in halved copies instead.
  context.imageSmoothingQuality = 'low';
  return { context, width, height };
}

/** A new surface of its own. The canvases of the kits never refuse a context. */
export function openSurface(
  kit: CanvasKit,
  width: number,
  height: number,
): Surface & { canvas: Canvas } {
  const canvas = kit.canvas(width, height);
  return { canvas, ...surfaceOf(canvas.getContext('2d') as Context, width, height) };
}

/** More pixels than some phones allow a canvas. */
const MOST_PIXELS = 16_777_216;

/** Pixels per unit for a canvas of this size in units: as many as wanted, unless it would become too large. */
export function affordable({ width, height }: Pick<Rect, 'width' | 'height'>, density: number) {
  return Math.min(density, Math.sqrt(MOST_PIXELS / (width * height)));
}

/** A layer for a part of a surface; nothing when no pixel of the surface is in it. */
export function openLayer(
  kit: CanvasKit,
  bounds: Bounds,
  { soft, silhouette }: Pick<Surface, 'soft' | 'silhouette'>,
  density = 1,
): Layer | undefined {
  const area = wholePixels(bounds);
  if (isEmpty(area)) return undefined;
  const columns = area.right - area.left;
  const rows = area.bottom - area.top;
  const width = Math.ceil(columns * density);
  const height = Math.ceil(rows * density);
  const across = width / columns;
  const down = height / rows;
  return {
    ...openSurface(kit, width, height),
    soft,
    silhouette,
    area,
    density: across,
    matrix: [across, 0, 0, down, -area.left * across, -area.top * down],
  };
}

/** A layer with what the surface shows there. */
export function copyLayer(kit: CanvasKit, surface: Surface, area: Bounds): Layer | undefined {
  const layer = openLayer(kit, area, surface);
  if (!layer) return undefined;
  // Drawing the surface's canvas would make some engines copy all of it.
  const { left, top } = layer.area;
  const pixels = surface.context.getImageData(left, top, layer.width, layer.height);
  layer.context.putImageData(pixels, 0, 0);
  return layer;
}

export const intoLayer = (layer: Layer, matrix: Matrix): Matrix => multiply(layer.matrix, matrix);

export function dropLayer(layer: Layer | undefined): void {
  if (layer) dropCanvas(layer.canvas);
}

/** Lays a layer over the surface that it was opened for. */
export function putLayer(
  { context }: Surface,
  layer: Layer | undefined,
  look: { opacity?: number; blend?: Group['blend']; dx?: number; dy?: number } = {},
): void {
  if (!layer) return;
  const { canvas, area } = layer;
  const { opacity = 1, blend = 'source-over', dx = 0, dy = 0 } = look;
  context.setTransform(1, 0, 0, 1, 0, 0);
  context.globalAlpha = Math.min(1, opacity);
  context.globalCompositeOperation = blend;
  context.drawImage(
    canvas,
    area.left + dx,
    area.top + dy,
    area.right - area.left,
    area.bottom - area.top,
  );
  context.globalAlpha = 1;
  context.globalCompositeOperation = 'source-over';
}
