import type { Point } from '../../platform/geometry.ts';

/**
 * Returns a function that converts window coordinates to those of `frame`, in its unscaled pixels
 * from its top left corner. `frame` must not move or be rotated while it is in use.
 */
export function localPoints(frame: HTMLElement) {
  const box = frame.getBoundingClientRect();
  const scale = box.width / frame.offsetWidth || 1;
  return ({ clientX, clientY }: MouseEvent): Point => ({
    x: (clientX - box.x) / scale,
    y: (clientY - box.y) / scale,
  });
}
