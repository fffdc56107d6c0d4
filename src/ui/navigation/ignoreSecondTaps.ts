// People also double-tap what opens with one tap. The second tap must not press a control of the screen,
// modal or dock that has appeared under the finger.

/** A second tap comes this soon after the new surface can be seen, in ms, and this close, in CSS pixels. */
const SECOND_TAP_MS = 350;
const SECOND_TAP_REACH = 30;

/** The screen, modal or dock to which an event belongs. */
const surfaceOf = ({ target }: Event) =>
  target instanceof Element && target.closest('[data-name], dialog, [data-opens-by-tap]');

interface Press {
  event: PointerEvent;
  surface: ReturnType<typeof surfaceOf>;
}

/** The last two presses that were not ignored. A double tap on a layer opens a sheet at its second one. */
let presses: Press[] = [];

/** When the latest change could first be seen. On a slow phone, that is long after the tap. */
let seenAt = 0;

/** Call it when a screen, modal or dock appears or begins to go, before the browser paints. */
export function surfacesChanged() {
  seenAt = Number.POSITIVE_INFINITY;
  // The task runs after the frame has been painted.
  requestAnimationFrame(() =>
    setTimeout(() => {
      seenAt = performance.now();
    }),
  );
}

/** Props of a dock that appears on a screen by a tap. */
export const tappedDock = {
  ref(dock: HTMLElement | null) {
    surfacesChanged();
    return () => {
      // A dock that goes with its whole screen uncovers nothing: the next screen shows already.
      if (!dock?.closest('[data-name][inert]')) surfacesChanged();
    };
  },
  'data-opens-by-tap': true,
};

/** Whether an event belongs to the second tap after this press. */
function isSecondTap(event: MouseEvent, { event: first, surface }: Press) {
  if (surface === surfaceOf(event)) return false;
  // Not every phone counts taps, so for a finger the time and the place must tell.
  if (first.pointerType !== 'touch') return event.detail > 1;
  const distance = Math.hypot(event.clientX - first.clientX, event.clientY - first.clientY);
  const elapsed = event.timeStamp - Math.max(first.timeStamp, seenAt);
  return elapsed < SECOND_TAP_MS && distance < SECOND_TAP_REACH;
}

if (typeof document !== 'undefined') {
  document.addEventListener(
    'pointerdown',
    (event) => {
      const last = presses.slice(-1);
      // A busy page gets the presses of several taps before the first of their clicks.
      if (last.some((press) => isSecondTap(event, press))) return;
      presses = [...last, { event, surface: surfaceOf(event) }];
    },
    { capture: true },
  );
  document.addEventListener(
    'click',
    (event) => {
      // A click without a pointer comes from the keyboard or a screen reader.
      if (event.detail === 0 || !presses.some((press) => isSecondTap(event, press))) return;
      event.preventDefault();
      event.stopImmediatePropagation();
    },
    { capture: true },
  );
}
