import type { Point } from '../../platform/geometry.ts';

/**
 * Turns places in the window into places in `frame`, counted in its own pixels from its top left
 * corner, however far it is scaled. `frame` must stand still and upright meanwhile.
 */
export function localPoints(frame: HTMLElement) {
  const box = frame.getBoundingClientRect();
  const scale = box.width / frame.offsetWidth || 1;
  return ({ clientX, clientY }: MouseEvent): Point => ({
    x: (clientX - box.x) / scale,
    y: (clientY - box.y) / scale,
  });
}
