import type { Rect } from '../../drawing/drawing.ts';
import type { Size } from '../../platform/geometry.ts';
import type { PhotoOverlay } from '../../state/photoOverlay.ts';
import type { LayerGround } from '../layerContent.ts';
import { layerPose } from '../overlayNodes.ts';

/** Between what a layer shows and the frame around it, in CSS pixels. */
const GAP = 8;
/** So that a finger finds a dot, too. */
const SMALLEST = 44;

/**
 * The frame around a layer in CSS pixels, for `scale` pixels per unit of its content. Its middle is the
 * layer's own, about which it turns.
 */
export function frameSize(ink: Rect, scale: number): Size {
  const around = (start: number, length: number) =>
    Math.max(SMALLEST, 2 * Math.max(-start, start + length) * scale + 2 * GAP);
  return { width: around(ink.x, ink.width), height: around(ink.y, ink.height) };
}

/** What a layer lies on, and how many CSS pixels a unit of it has on the page. */
export interface ShownGround extends LayerGround {
  unit: number;
}

/** CSS pixels per unit of a layer's content. */
export const contentScale = (overlay: PhotoOverlay, ground: ShownGround) =>
  Math.abs(layerPose(overlay, ground).scale[0]) * ground.unit;

/** The frame's place and size as CSS properties, so that following a finger changes only transforms. */
export function frameStyle(overlay: PhotoOverlay, ink: Rect, ground: ShownGround) {
  const { x, y, rotation } = layerPose(overlay, ground);
  const { width, height } = frameSize(ink, contentScale(overlay, ground));
  return {
    translate: `${x * ground.unit}px ${y * ground.unit}px`,
    '--turn': `${rotation}deg`,
    '--across': String(width),
    '--down': String(height),
  };
}
