import type { Rect } from '../drawing/drawing.ts';
import type { Point } from '../platform/geometry.ts';

/** The smallest upright box around some points. There must be at least one. */
export function boundsOfPoints(points: readonly Point[]): Rect {
  let [left, top, right, bottom] = [Infinity, Infinity, -Infinity, -Infinity];
  for (const { x, y } of points) {
    left = Math.min(left, x);
    top = Math.min(top, y);
    right = Math.max(right, x);
    bottom = Math.max(bottom, y);
  }
  return { x: left, y: top, width: right - left, height: bottom - top };
}

/** Returns strokes as SVG path data. Drawn with round caps, a stroke of one point is a dot. */
export const strokePath = (strokes: readonly (readonly Point[])[]) =>
  strokes
    .filter((stroke) => stroke.length > 0)
    .map((stroke) => {
      const points = stroke.map(({ x, y }) => `${x.toFixed(2)} ${y.toFixed(2)}`);
      // Canvases skip lines without length, so a dot gets a very short one.
      return `M${points.join('L')}${stroke.length === 1 ? 'h0.01' : ''}`;
    })
    .join('');
