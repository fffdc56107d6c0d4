import type { RefObject } from 'react';
import { flushSync } from 'react-dom';

/**
 * Makes a change that removes the focused button. If it was made with a key, `next` gets the focus. After
 * a click nothing does, because the next press of Space is meant for the shutter.
 */
export function focusAfter(
  change: () => void,
  next: RefObject<HTMLElement | null>,
  { detail }: Pick<UIEvent, 'detail'>,
) {
  flushSync(change);
  // Key events have no click count, and neither has the click that a key causes.
  if (detail === 0) next.current?.focus();
}
