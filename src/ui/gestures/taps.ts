import type { Point } from '../../platform/geometry.ts';

/** The longest duration of a tap, and the longest gap in a double tap. */
const MS = 300;
const REACH = 12; // px
const LONG_MS = 500;

interface Moment extends Point {
  time: number;
}

const close = (a: Moment | undefined, b: Moment) =>
  a !== undefined && b.time - a.time <= MS && Math.hypot(a.x - b.x, a.y - b.y) <= REACH;

/** Distinguishes taps from other touches. */
export function createTaps() {
  let pressed: Moment | undefined;
  let tapped: Moment | undefined;
  return {
    down(at: Moment) {
      pressed = at;
    },
    /** Two fingers, or a cancelled touch, are no tap. */
    spoil() {
      pressed = undefined;
    },
    up(at: Moment): 'tap' | 'double tap' | undefined {
      if (!close(pressed, at)) return;
      const second = close(tapped, at);
      tapped = second ? undefined : at;
      return second ? 'double tap' : 'tap';
    },
  };
}

/**
 * Detects a long press or a right click, and suppresses the click that follows. Returns a function
 * that detaches it.
 */
export function longPress(
  element: HTMLElement,
  on: { longPress: (event: MouseEvent) => void; after?: number },
) {
  const stop = new AbortController();
  const { signal } = stop;
  let timer: ReturnType<typeof setTimeout> | undefined;
  let from: PointerEvent | undefined;
  let done = false;

  const rest = () => clearTimeout(timer);
  function fire(event: MouseEvent) {
    rest();
    if (!done) on.longPress(event);
    done = true;
  }

  element.addEventListener(
    'pointerdown',
    (event) => {
      rest();
      done = false;
      from = event;
      if (event.button === 0) timer = setTimeout(fire, on.after ?? LONG_MS, event);
    },
    { signal },
  );
  element.addEventListener(
    'pointermove',
    (event) => {
      if (from && Math.hypot(event.clientX - from.clientX, event.clientY - from.clientY) > REACH)
        rest();
    },
    { signal },
  );
  for (const type of ['pointerup', 'pointercancel', 'pointerleave'] as const)
    element.addEventListener(type, rest, { signal });
  // Android also sends this event for a long press, slightly before or after our timer.
  element.addEventListener(
    'contextmenu',
    (event) => {
      event.preventDefault();
      fire(event);
    },
    { signal },
  );
  element.addEventListener(
    'click',
    (event) => {
      if (!done) return;
      done = false;
      event.preventDefault();
      event.stopPropagation();
    },
    { signal, capture: true },
  );

  return () => {
    rest();
    stop.abort();
  };
}
