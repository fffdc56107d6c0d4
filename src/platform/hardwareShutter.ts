// Space and Enter, and what presenters and camera remotes send.
const KEYS = [' ', 'Enter', 'PageUp', 'PageDown', 'AudioVolumeUp', 'AudioVolumeDown'];
const BUTTONS = 'button, a';

/**
 * The button that has the focus only because it was clicked. The next press of Space or Enter is meant
 * for the shutter, not for this button.
 */
let clicked: Element | null = null;

function noteClick({ target, detail }: MouseEvent) {
  clicked = detail > 0 ? (target as Element).closest(BUTTONS) : null;
}

function noteFocus({ target }: FocusEvent) {
  if (target !== clicked) clicked = null;
}

/** Calls the listener when a shutter key is pressed. Returns the unsubscribe function. */
export function watchHardwareShutter(listener: () => void): () => void {
  function press(event: KeyboardEvent) {
    if (!KEYS.includes(event.key) || event.defaultPrevented) return;
    const target = event.target as HTMLElement;
    const pressesControl = event.key === ' ' || event.key === 'Enter';
    if (
      pressesControl &&
      target !== clicked &&
      target.matches(`${BUTTONS}, input, select, textarea`)
    )
      return;
    event.preventDefault();
    // Some browsers press a button when the key comes up again.
    if (target === clicked) target.blur();
    if (!event.repeat) listener();
  }
  // These listeners are never removed, because the click itself may be what unsubscribes.
  document.addEventListener('click', noteClick, true);
  document.addEventListener('focusin', noteFocus);
  document.addEventListener('keydown', press);
  return () => document.removeEventListener('keydown', press);
}
