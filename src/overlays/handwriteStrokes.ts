import type { HandwriteOverlay, OverlayStrokePoint } from '../state/photoOverlay.ts';

/** A layer's strokes, also when it keeps them in the older form. */
export function handwriteStrokes({ strokes, points }: HandwriteOverlay): OverlayStrokePoint[][] {
  if (strokes?.length) return strokes;
  return points?.length ? [points] : [];
}
