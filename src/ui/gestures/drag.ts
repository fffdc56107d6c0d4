import type { Point } from '../../platform/geometry.ts';
import { localPoints } from './localPoints.ts';

export interface Drag {
  /** The stationary element that positions are relative to. Defaults to the handle. */
  frame?: () => HTMLElement;
  /** Return false to ignore this touch. */
  start: (at: Point, event: PointerEvent) => boolean | undefined;
  /**
   * Receives all positions since the last call, newest last. Browsers coalesce them between frames.
   */
  move: (points: Point[], event: PointerEvent) => void;
  /** `cancelled` is true when the system took over the touch for its own gesture. */
  end: (cancelled: boolean) => void;
}

/**
 * Tracks one finger, pen or mouse drag that starts on `handle`, with no movement threshold: for
 * handles and handwriting. The handle needs `touch-action: none`. Returns a function that detaches
 * it.
 */
export function drag(handle: HTMLElement, on: Drag) {
  const stop = new AbortController();
  const { signal } = stop;
  let pointer: number | undefined;
  // Measured when a drag starts. Measuring here would force a layout for every handle that mounts.
  let local: ReturnType<typeof localPoints>;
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

  // This event fires after both "pointerup" and "pointercancel".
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
