import type { Rect } from '../../drawing/drawing.ts';
import type { Size } from '../../platform/geometry.ts';
import type { PhotoOverlay } from '../../state/photoOverlay.ts';
import type { LayerSurface } from '../layerContent.ts';
import { layerPose } from '../overlayNodes.ts';

/** Between what a layer shows and the frame around it, in CSS pixels. */
const GAP = 8;
/** The smallest frame, so that even a dot is easy to touch. */
const SMALLEST = 44;

/**
 * Returns the size of a layer's frame in CSS pixels, for `scale` pixels per unit of its content.
 * The frame is centred on the point about which the layer rotates.
 */
export function frameSize(ink: Rect, scale: number): Size {
  const around = (start: number, length: number) =>
    Math.max(SMALLEST, 2 * Math.max(-start, start + length) * scale + 2 * GAP);
  return { width: around(ink.x, ink.width), height: around(ink.y, ink.height) };
}

/** The surface that the layers lie on, with its on-screen scale in CSS pixels per unit. */
export interface ShownSurface extends LayerSurface {
  unit: number;
}

/** CSS pixels per unit of a layer's content. */
export const contentScale = (overlay: PhotoOverlay, surface: ShownSurface) =>
  Math.abs(layerPose(overlay, surface).scale[0]) * surface.unit;

/** The frame's place and size as CSS properties, so that following a finger changes only transforms. */
export function frameStyle(overlay: PhotoOverlay, ink: Rect, surface: ShownSurface) {
  const { x, y, rotation } = layerPose(overlay, surface);
  const { width, height } = frameSize(ink, contentScale(overlay, surface));
  return {
    translate: `${x * surface.unit}px ${y * surface.unit}px`,
    '--turn': `${rotation}deg`,
    '--across': String(width),
    '--down': String(height),
  };
}
