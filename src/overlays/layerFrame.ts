import type { Rect } from '../drawing/drawing.ts';
import type { Size } from './layerHandles.ts';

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
