import type { Point } from '../../platform/geometry.ts';
import { localPoints } from './localPoints.ts';

export interface Drag {
  /** What the places count in; it stands still. The handle itself when left out. */
  frame?: () => HTMLElement;
  /** Answers false when the touch is not for this drag. */
  start: (at: Point, event: PointerEvent) => boolean | undefined;
  /** All places since the last call, the newest last: a browser gathers them between two frames. */
  move: (points: Point[], event: PointerEvent) => void;
  /** `cancelled`: the system took the finger away for a gesture of its own. */
  end: (cancelled: boolean) => void;
}

/**
 * Follows one finger, pen or mouse button from `handle` on, from the first pixel: for knobs, and for
 * what is written by hand. The handle needs `touch-action: none`. Answers the function that ends it.
 */
export function drag(handle: HTMLElement, on: Drag) {
  const stop = new AbortController();
  const { signal } = stop;
  let pointer: number | undefined;
  let local = localPoints(handle);
  let cancelled = false;

  handle.addEventListener(
    'pointerdown',
    (event) => {
      if (event.button !== 0 || pointer !== undefined) return;
      local = localPoints(on.frame?.() ?? handle);
      if (on.start(local(event), event) === false) return;
      pointer = event.pointerId;
      cancelled = false;
      handle.setPointerCapture(pointer);
    },
    { signal },
  );

  handle.addEventListener(
    'pointermove',
    (event) => {
      if (event.pointerId !== pointer) return;
      const gathered = event.getCoalescedEvents?.() ?? [];
      on.move((gathered.length ? gathered : [event]).map(local), event);
    },
    { signal },
  );

  handle.addEventListener(
    'pointercancel',
    (event) => {
      if (event.pointerId === pointer) cancelled = true;
    },
    { signal },
  );

  // Comes after "up" as well as after "cancel".
  handle.addEventListener(
    'lostpointercapture',
    (event) => {
      if (event.pointerId !== pointer) return;
      pointer = undefined;
      on.end(cancelled);
    },
    { signal },
  );

  return () => stop.abort();
}
