import { useEffect, useState } from 'react';

/** The longest pause between the two taps of a double tap. */
const DOUBLE_TAP_MS = 300;

/**
 * Returns `value`, but holds it still from a call of `onTouch` until shortly after the pointer is lifted.
 * Touching a layer can open or close a panel, and the card must not make way under the finger.
 */
export function useHeldDuringTouch<Value>(value: Value) {
  const [held, setHeld] = useState<{ value: Value }>();

  useEffect(() => {
    if (!held) return;
    let timer: ReturnType<typeof setTimeout>;
    const release = () => {
      clearTimeout(timer);
      timer = setTimeout(() => setHeld(undefined), DOUBLE_TAP_MS);
    };
    const stop = new AbortController();
    addEventListener('pointerup', release, { signal: stop.signal });
    addEventListener('pointercancel', release, { signal: stop.signal });
    return () => {
      stop.abort();
      clearTimeout(timer);
    };
  }, [held]);

  // A new object restarts the effect, which cancels the release of the touch before.
  const onTouch = () => setHeld((before) => ({ value: before ? before.value : value }));
  return [held ? held.value : value, onTouch] as const;
}
