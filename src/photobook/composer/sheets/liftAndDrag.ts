import type { Point } from '../../../platform/geometry.ts';
import { autoScrollSpeed } from './filmStripGeometry.ts';

export interface LiftAndDrag {
  /** An item was let go, this far along the strip's content from its place. It is 0 after a cancel. */
  drop: (index: number, distance: number) => void;
}

/** A finger rests this long before it lifts an item; one that moves earlier scrolls the strip. */
const HOLD_MS = 180;
/** Smaller movements count as resting. */
const SLOP = 6;

interface Press {
  item: HTMLElement;
  pointerId: number;
  start: Point;
  now: Point;
  /** The strip's scroll position when the item was lifted; unset until then. */
  liftedAt?: number;
}

/**
 * Lets the `[data-index]` items of a sideways scrolling strip be picked up: by a finger after a short
 * hold, by the mouse at once. The lifted item has `data-lifted` and follows through its `translate`,
 * which `drop` must clear. Returns the function that removes the listeners.
 */
export function liftAndDrag(strip: HTMLElement, on: LiftAndDrag) {
  const listening = new AbortController();
  const { signal } = listening;
  let press: Press | undefined;
  let holdTimer: ReturnType<typeof setTimeout> | undefined;
  let frame = 0;

  const travelOf = ({ start, now, liftedAt = 0 }: Press) =>
    now.x - start.x + strip.scrollLeft - liftedAt;

  function lift(lifted: Press) {
    const { left, width } = strip.getBoundingClientRect();
    // Measured first: an item that is carried past the end would make the strip longer.
    const furthest = strip.scrollWidth - strip.clientWidth;
    lifted.liftedAt = strip.scrollLeft;
    lifted.item.dataset.lifted = '';
    strip.setPointerCapture(lifted.pointerId);
    let before = performance.now();
    const follow = () => {
      const time = performance.now();
      const hasMoved = Math.abs(lifted.now.x - lifted.start.x) > SLOP;
      const step = hasMoved ? autoScrollSpeed(lifted.now.x - left, width) * (time - before) : 0;
      before = time;
      if (step !== 0) strip.scrollLeft = Math.min(furthest, strip.scrollLeft + step);
      lifted.item.style.translate = `${travelOf(lifted)}px ${lifted.now.y - lifted.start.y}px`;
      frame = requestAnimationFrame(follow);
    };
    follow();
  }

  function forget() {
    clearTimeout(holdTimer);
    cancelAnimationFrame(frame);
    press = undefined;
  }

  function onDown({
    target,
    button,
    pointerId,
    pointerType,
    clientX: x,
    clientY: y,
  }: PointerEvent) {
    const item = (target as Element).closest<HTMLElement>('[data-index]');
    if (!item || button !== 0 || press?.liftedAt !== undefined) return;
    forget();
    const pressed = { item, pointerId, start: { x, y }, now: { x, y } };
    press = pressed;
    if (pointerType !== 'mouse') holdTimer = setTimeout(() => lift(pressed), HOLD_MS);
  }

  function onMove({ pointerId, pointerType, buttons, clientX: x, clientY: y }: PointerEvent) {
    if (press?.pointerId !== pointerId) return;
    press.now = { x, y };
    if (press.liftedAt !== undefined) return;
    if (Math.hypot(x - press.start.x, y - press.start.y) <= SLOP) return;
    if (pointerType === 'mouse' && buttons !== 0) lift(press);
    else forget();
  }

  function onEnd({ type, pointerId }: PointerEvent) {
    if (press?.pointerId !== pointerId) return;
    const ended = press;
    forget();
    if (ended.liftedAt === undefined) return;
    delete ended.item.dataset.lifted;
    on.drop(Number(ended.item.dataset.index), type === 'pointerup' ? travelOf(ended) : 0);
  }

  /** Keeps the strip from scrolling under a lifted item, and a held finger from opening a menu. */
  function preventWhileLifted(event: Event) {
    if (press?.liftedAt !== undefined && event.cancelable) event.preventDefault();
  }

  strip.addEventListener('pointerdown', onDown, { signal });
  strip.addEventListener('pointermove', onMove, { signal });
  strip.addEventListener('pointerup', onEnd, { signal });
  strip.addEventListener('pointercancel', onEnd, { signal });
  strip.addEventListener('touchmove', preventWhileLifted, { signal, passive: false });
  strip.addEventListener('contextmenu', preventWhileLifted, { signal });
  return () => {
    forget();
    listening.abort();
  };
}
