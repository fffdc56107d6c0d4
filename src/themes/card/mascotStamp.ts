import type { DrawingNode, Group, Rect } from '../../drawing/drawing.ts';
import { type MascotVariant, mascotPicture } from '../../film/mascotPicture.ts';
import { clamp } from '../../platform/clamp.ts';

/** The stamp is drawn in a square of this size. */
const SIZE = 80;
/** The figure's diagonal is 58, so that it stays inside the inner ring. */
const FIGURE = { x: 22.75, y: 16.68, width: 34.5, height: 46.64 };
/** A circle of radius 35 with four gaps, as a worn rubber stamp leaves it. */
const BROKEN_RING =
  'M40 5A35 35 0 0 1 74.9 37M75 42A35 35 0 0 1 43 74.9M37 74.9A35 35 0 0 1 5.1 43M5 37A35 35 0 0 1 35 5.4';

/** The radius of that ring's outer edge, with a little air. */
const CLEAR_RADIUS = 41;

/** Returns the stamp's box, moved past the right end of `text` if its ring would cross or nearly touch the text. */
export function stampBeside(box: Rect, text: Rect): Rect {
  const radius = (CLEAR_RADIUS * box.width) / SIZE;
  const x = box.x + box.width / 2;
  const y = box.y + box.height / 2;
  const right = text.x + text.width;
  const distance = Math.hypot(
    x - clamp(x, text.x, right),
    y - clamp(y, text.y, text.y + text.height),
  );
  return distance < radius ? { ...box, x: right + radius - box.width / 2 } : box;
}

/** The mascot inside two faint rings, in one ink. */
export function mascotStamp(mascot: MascotVariant, ink: string, box: Rect): Group {
  const faint = (opacity: number, node?: DrawingNode): Group => ({
    kind: 'group',
    opacity,
    children: node ? [node] : [],
  });
  const middle = SIZE / 2;
  const rings: Group = {
    kind: 'group',
    rotation: -12,
    pivot: [middle, middle],
    children: [
      faint(0.45, {
        kind: 'path',
        d: BROKEN_RING,
        stroke: { paint: ink, width: 1.6, cap: 'round' },
      }),
      faint(0.22, {
        kind: 'circle',
        x: middle,
        y: middle,
        radius: 31.5,
        stroke: { paint: ink, width: 0.7 },
      }),
    ],
  };
  return {
    kind: 'group',
    x: box.x,
    y: box.y,
    scale: [box.width / SIZE, box.height / SIZE],
    children: [rings, faint(0.45, mascotPicture(ink, mascot, FIGURE))],
  };
}
