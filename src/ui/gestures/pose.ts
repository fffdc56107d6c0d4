import type { Point } from '../../platform/geometry.ts';

/** The position, scale and rotation (radians, clockwise) of an object. */
export interface Pose extends Point {
  scale: number;
  angle: number;
}

/** Moves a pose by what one or two fingers did, about the point between them. */
export function follow(pose: Pose, from: readonly Point[], to: readonly Point[]): Pose {
  const [a, b] = from;
  const [c, d] = to;
  if (!a || !c) return pose;
  if (!b || !d) return { ...pose, x: pose.x + c.x - a.x, y: pose.y + c.y - a.y };
  const before = { x: (a.x + b.x) / 2, y: (a.y + b.y) / 2 };
  const after = { x: (c.x + d.x) / 2, y: (c.y + d.y) / 2 };
  const scale = Math.hypot(d.x - c.x, d.y - c.y) / Math.max(1, Math.hypot(b.x - a.x, b.y - a.y));
  const angle = Math.atan2(d.y - c.y, d.x - c.x) - Math.atan2(b.y - a.y, b.x - a.x);
  return turn(pose, before, after, scale, angle);
}

/** Scales and rotates a pose about the point `before`, and moves that point to `after`. */
export function turn(pose: Pose, before: Point, after: Point, scale: number, angle: number): Pose {
  const arm = { x: pose.x - before.x, y: pose.y - before.y };
  const cos = Math.cos(angle) * scale;
  const sin = Math.sin(angle) * scale;
  return {
    x: after.x + arm.x * cos - arm.y * sin,
    y: after.y + arm.x * sin + arm.y * cos,
    scale: pose.scale * scale,
    angle: pose.angle + angle,
  };
}
