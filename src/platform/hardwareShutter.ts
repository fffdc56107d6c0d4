// Space and Enter, and what presenters and camera remotes send.
const KEYS = [' ', 'Enter', 'PageUp', 'PageDown', 'AudioVolumeUp', 'AudioVolumeDown'];

/** Calls the listener at each press of a key that takes photos. Answers the function that ends it. */
export function watchHardwareShutter(listener: () => void): () => void {
  function press(event: KeyboardEvent) {
    if (!KEYS.includes(event.key) || event.defaultPrevented) return;
    const pressesControl = event.key === ' ' || event.key === 'Enter';
    const onControl = (event.target as Element).closest?.('button, a, input, select, textarea');
    if (pressesControl && onControl) return;
    event.preventDefault();
    if (!event.repeat) listener();
  }
  document.addEventListener('keydown', press);
  return () => document.removeEventListener('keydown', press);
}
