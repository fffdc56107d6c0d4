import { drag } from '../gestures/drag.ts';

/** A drag this long, or this fast at its end, dismisses the sheet. */
const FAR = 60; // px
const FAST = 0.5; // px per ms

/**
 * Lets a finger or the mouse pull `panel` down by `handle`. If released too early, it springs back.
 */
export function dragAway(handle: HTMLElement, panel: HTMLElement, onAway: () => void) {
  let from = 0;
  let y = 0;
  let speed = 0;
  let time = 0;
  return drag(handle, {
    frame: () => document.documentElement,
    start(at, event) {
      if ((event.target as Element).closest('button')) return false;
      from = at.y;
      y = speed = 0;
      time = event.timeStamp;
      panel.toggleAttribute('data-dragging', true);
      return true;
    },
    move(points, { timeStamp }) {
      const next = Math.max(0, (points.at(-1)?.y ?? from) - from);
      if (timeStamp > time) speed = (next - y) / (timeStamp - time);
      y = next;
      time = timeStamp;
      panel.style.transform = `translateY(${y}px)`;
    },
    end(cancelled) {
      const height = panel.offsetHeight;
      panel.toggleAttribute('data-dragging', false);
      panel.style.transform = '';
      // A finger that rested before it was lifted has lost its speed.
      const flung = speed >= FAST && performance.now() - time < 100;
      if (cancelled || (y < FAR && !flung)) return;
      panel.style.setProperty('--exit', `${height}px`);
      onAway();
    },
  });
}
