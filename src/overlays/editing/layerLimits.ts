import { clamp } from '../../platform/clamp.ts';
import type { PhotoOverlay } from '../../state/photoOverlay.ts';

export const MIN_OVERLAY_GESTURE_SCALE = 0.45;
export const MAX_OVERLAY_GESTURE_SCALE = 5;
export const MAX_STICKER_GESTURE_SCALE = 10;

/** Rounds halves away from zero. */
function round(value: number, digits: number): number {
  const factor = 10 ** digits;
  return (Math.sign(value) * Math.round(Math.abs(value) * factor)) / factor;
}

export function clampOverlayGestureScale(scale: number, type: PhotoOverlay['type']): number {
  const most = type === 'sticker' ? MAX_STICKER_GESTURE_SCALE : MAX_OVERLAY_GESTURE_SCALE;
  return clamp(round(scale, 2), MIN_OVERLAY_GESTURE_SCALE, most);
}

/** A layer's middle never leaves the card. */
export const clampNormalized = (value: number) => clamp(value, 0.01, 0.99);

/** Degrees from one direction to another, the shorter way round. */
export const getShortestOverlayRotationDelta = (from: number, to: number) =>
  ((to - from + 540) % 360) - 180;

/** -180 to 180 degrees. */
export const normalizeOverlayRotation = (degrees: number) =>
  round(((((degrees + 180) % 360) + 360) % 360) - 180, 1);
