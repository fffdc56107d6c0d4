import { useSyncExternalStore } from 'react';

/** Device pixels per CSS pixel. Changes with the browser's zoom and from one monitor to the next. */
export const usePixelRatio = () => useSyncExternalStore(watch, () => devicePixelRatio);

function watch(changed: () => void) {
  addEventListener('resize', changed);
  return () => removeEventListener('resize', changed);
}
