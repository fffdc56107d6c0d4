import type { HandwriteOverlay } from '../state/photoOverlay.ts';
import { boundsOfPoints } from './handwriteStrokes.ts';

const TOLERANCE = 0.00001;

/**
 * Shrinks a drawing's box to its ink, round ends included, and leaves every stroke where it is on
 * the card. Returns the same object when there is nothing to shrink.
 */
export function compactHandwriteOverlay(
  overlay: HandwriteOverlay,
  containerWidth = 1,
  containerHeight = 1,
): HandwriteOverlay {
  const { strokes } = overlay;
  const boxWidth = overlay.width * containerWidth;
  const boxHeight = overlay.height * containerHeight;

  const finite = strokes.flat().filter(({ x, y }) => Number.isFinite(x) && Number.isFinite(y));
  if (finite.length === 0 || !(boxWidth > 0) || !(boxHeight > 0)) return overlay;
  const bounds = boundsOfPoints(finite);

  const ink = Math.max(overlay.strokeWidth, 0.001) * Math.min(containerWidth, containerHeight);
  const left = bounds.x - ink / 2 / boxWidth;
  const right = bounds.x + bounds.width + ink / 2 / boxWidth;
  const top = bounds.y - ink / 2 / boxHeight;
  const bottom = bounds.y + bounds.height + ink / 2 / boxHeight;
  if ([left, top, right - 1, bottom - 1].every((gap) => Math.abs(gap) < TOLERANCE)) return overlay;

  const spanX = Math.max(0.0001, right - left);
  const spanY = Math.max(0.0001, bottom - top);
  // How far the middle of the box moves: along the layer's own axes, then on the card.
  const across = ((left + right) / 2 - 0.5) * boxWidth * overlay.scale * (overlay.flipX ? -1 : 1);
  const down = ((top + bottom) / 2 - 0.5) * boxHeight * overlay.scale * (overlay.flipY ? -1 : 1);
  const angle = (overlay.rotation * Math.PI) / 180;
  return {
    ...overlay,
    x: overlay.x + (across * Math.cos(angle) - down * Math.sin(angle)) / containerWidth,
    y: overlay.y + (across * Math.sin(angle) + down * Math.cos(angle)) / containerHeight,
    width: overlay.width * spanX,
    height: overlay.height * spanY,
    strokes: strokes.map((stroke) =>
      stroke.map(({ x, y }) => ({ x: (x - left) / spanX, y: (y - top) / spanY })),
    ),
  };
}
