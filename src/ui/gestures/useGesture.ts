import { type RefObject, useEffect, useRef } from 'react';

/**
 * Attaches `gestures`, `drag`, `swipe` or `longPress` to an element for as long as it is mounted. The handlers
 * of the latest render are called: `useGesture(ref, drag, { start, move, end })`.
 */
export function useGesture<Handlers extends object>(
  ref: RefObject<HTMLElement | null>,
  attach: (element: HTMLElement, on: Handlers) => () => void,
  handlers: Handlers,
) {
  const on = useRef({ ...handlers });
  Object.assign(on.current, handlers);
  useEffect(() => attach(ref.current as HTMLElement, on.current), [ref, attach]);
}
