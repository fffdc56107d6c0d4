import type { Group, Rect } from './drawing.ts';

/** Lengths as in CSS: `blur` is the radius, not the sigma. */
export interface BoxShadow {
  dx: number;
  dy: number;
  blur: number;
  spread: number;
  color: string;
}

/** Returns a CSS-style shadow of a rounded box. Place it before the box in painting order. */
export function boxShadow(box: Rect, radius: number, shadow: BoxShadow): Group {
  const { dx, dy, blur, spread, color } = shadow;
  return {
    kind: 'group',
    blur: blur / 2,
    children: [
      {
        kind: 'rect',
        x: box.x + dx - spread,
        y: box.y + dy - spread,
        width: box.width + 2 * spread,
        height: box.height + 2 * spread,
        radius: radius > 0 ? Math.max(0, radius + spread) : 0,
        fill: color,
      },
    ],
  };
}
