import { useLayoutEffect, useRef } from 'react';
import { areKeysInUse } from './focusRing.ts';

/**
 * Focuses the element that `findNext` returns when the focused element inside a container has been removed,
 * because the browser then gives the focus to nothing. It is scrolled into view only for people who use the keys.
 * Pass the returned handlers to the container.
 */
export function useKeptFocus(findNext: () => HTMLElement | null | undefined) {
  // React reports no blur for an element that it removes, so this stays true then.
  const hasFocus = useRef(false);
  useLayoutEffect(() => {
    if (hasFocus.current && document.activeElement === document.body)
      findNext()?.focus({ preventScroll: !areKeysInUse() });
  });
  return {
    onFocus() {
      hasFocus.current = true;
    },
    onBlur() {
      hasFocus.current = false;
    },
  };
}
