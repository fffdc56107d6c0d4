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
  /**
   * `cancelled` is true when the system took over the touch for its own gesture, when a pen took over
   * from a finger, and when the drag was detached. After that, the handle may not be on the page.
   */
  end: (cancelled: boolean) => void;
}

/**
 * Tracks one finger, pen or mouse drag that starts on `handle`, with no movement threshold: for
 * handles and handwriting. A pen takes over from a finger, which is often the palm of the hand that
 * writes. The handle needs `touch-action: none`. Returns a function that detaches it.
 */
export function drag(handle: HTMLElement, on: Drag) {
  const stop = new AbortController();
  const { signal } = stop;
  /** The event that started the drag which is running. */
  let held: PointerEvent | undefined;
  // Measured when a drag starts. Measuring here would force a layout for every handle that mounts.
  let local: ReturnType<typeof localPoints>;

  function finish(cancelled: boolean) {
    if (!held) return;
    held = undefined;
    on.end(cancelled);
  }

  handle.addEventListener(
    'pointerdown',
    (event) => {
      const isPenAfterFinger = event.pointerType === 'pen' && held?.pointerType === 'touch';
      if (event.button !== 0 || (held && !isPenAfterFinger)) return;
      finish(true);
      local = localPoints(on.frame?.() ?? handle);
      if (on.start(local(event), event) === false) return;
      held = event;
      handle.setPointerCapture(event.pointerId);
    },
    { signal },
  );

  handle.addEventListener(
    'pointermove',
    (event) => {
      if (event.pointerId !== held?.pointerId) return;
      const gathered = event.getCoalescedEvents?.() ?? [];
      on.move((gathered.length ? gathered : [event]).map(local), event);
    },
    { signal },
  );

  handle.addEventListener(
    'pointercancel',
    (event) => {
      if (event.pointerId === held?.pointerId) finish(true);
    },
    { signal },
  );

  // This event fires after both "pointerup" and "pointercancel".
  handle.addEventListener(
    'lostpointercapture',
    (event) => {
      if (event.pointerId === held?.pointerId) finish(false);
    },
    { signal },
  );

  return () => {
    stop.abort();
    // React detaches in the middle of an update, and `end` may call `flushSync` only after it.
    queueMicrotask(() => finish(true));
  };
}
