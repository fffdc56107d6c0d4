import type { Point } from '../../platform/geometry.ts';

/** Distances are in pixels from where the pointer went down; right and down are positive. */
export interface Swipe {
  /** Only for a mouse: a finger scrolls sideways natively. */
  horizontalMove?: (distance: number) => void;
  horizontalEnd?: (distance: number) => void;
  verticalEnd?: (distance: number) => void;
}

/** The direction of a drag is decided once it is this many pixels long. */
const SLOP = 14;
/** A drag is vertical when it is this much steeper than the diagonal. */
const STEEPNESS = 1.25;

/**
 * Tells horizontal from vertical drags on `area`. For touch, the area's `touch-action` must not
 * allow vertical panning. Taps and clicks are left alone. Returns the function that detaches it.
 */
export function swipe(area: HTMLElement, on: Swipe) {
  const stop = new AbortController();
  const { signal } = stop;
  let start: (Point & { pointerId: number }) | undefined;
  let direction: 'horizontal' | 'vertical' | undefined;

  function begin({ clientX, clientY, pointerId, button, isPrimary }: PointerEvent) {
    if (button !== 0 || !isPrimary) return;
    start = { x: clientX, y: clientY, pointerId };
    direction = undefined;
  }

  function move({ clientX, clientY, pointerId, pointerType }: PointerEvent) {
    if (pointerId !== start?.pointerId) return;
    const [dx, dy] = [clientX - start.x, clientY - start.y];
    if (!direction && Math.hypot(dx, dy) > SLOP) {
      if (Math.abs(dy) > STEEPNESS * Math.abs(dx)) direction = 'vertical';
      else if (pointerType === 'mouse') direction = 'horizontal';
    }
    if (direction === 'horizontal') on.horizontalMove?.(dx);
  }

  function end({ clientX, clientY, pointerId, type }: PointerEvent) {
    if (pointerId !== start?.pointerId) return;
    const isCancelled = type === 'pointercancel';
    if (direction === 'horizontal') on.horizontalEnd?.(isCancelled ? 0 : clientX - start.x);
    else if (direction === 'vertical' && !isCancelled) on.verticalEnd?.(clientY - start.y);
    start = undefined;
  }

  area.addEventListener('pointerdown', begin, { signal });
  // Listening on the window tracks the pointer without capturing it, which would take clicks from
  // buttons.
  addEventListener('pointermove', move, { signal });
  addEventListener('pointerup', end, { signal });
  addEventListener('pointercancel', end, { signal });
  return () => stop.abort();
}
