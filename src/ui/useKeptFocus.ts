import { useLayoutEffect, useRef } from 'react';

/**
 * Calls `refocus` when the focused element inside a container has been removed, because the browser
 * then gives the focus to nothing. Pass the returned handlers to the container.
 */
export function useKeptFocus(refocus: () => void) {
  // React reports no blur for an element that it removes, so this stays true then.
  const hasFocus = useRef(false);
  useLayoutEffect(() => {
    if (hasFocus.current && document.activeElement === document.body) refocus();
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
