import type { Group, Rect } from '../drawing.ts';
import { MAX_CANVAS_PIXELS } from '../pixelSize.ts';
import type { Canvas, CanvasKit, Context } from './canvasKit.ts';
import { dropCanvas } from './canvasPool.ts';
import { type Bounds, isEmpty, type Matrix, multiply, snap, wholePixels } from './geometry.ts';

/** Something to paint on. */
export interface Surface {
  context: Context;
  width: number;
  height: number;
  /** The surface will be blurred, so nothing is snapped to its pixels, which may be coarse. */
  soft?: boolean;
  /** Only the coverage counts, for a shadow: photos are plain boxes. */
  silhouette?: boolean;
}

/** A part of a surface on a canvas of its own, sometimes with fewer pixels than the surface has there. */
export interface Layer extends Surface {
  canvas: Canvas;
  /** The part, in whole pixels of the surface. */
  area: Bounds;
  /** The layer's resolution relative to the surface. */
  density: number;
  /** From the surface to the layer. */
  matrix: Matrix;
}

/** Like `snap`, but only on surfaces where snapping makes edges sharper. */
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
  // Higher qualities differ between browsers, so pictures are downscaled by halving instead.
  context.imageSmoothingQuality = 'low';
  return { context, width, height };
}

/** Creates a surface with its own canvas. The kits' canvases always provide a context. */
export function openSurface(
  kit: CanvasKit,
  width: number,
  height: number,
): Surface & { canvas: Canvas } {
  const canvas = kit.canvas(width, height);
  return { canvas, ...surfaceOf(canvas.getContext('2d') as Context, width, height) };
}

/** Returns the requested pixels per unit, reduced if a canvas of this size would be too large. */
export function affordable({ width, height }: Pick<Rect, 'width' | 'height'>, density: number) {
  return Math.min(density, Math.sqrt(MAX_CANVAS_PIXELS / (width * height)));
}

/** Creates a layer for a part of a surface. Returns undefined when that part has no pixels. */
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

/** Creates a layer with a copy of that part of the surface. */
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

/** Draws a layer onto the surface that it was created for. */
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
