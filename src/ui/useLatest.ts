import { useRef } from 'react';

/**
 * Returns a ref that always holds the value of the latest render. Long-lived listeners read it, so
 * that they see current props without being subscribed again.
 */
export function useLatest<T>(value: T) {
  const ref = useRef(value);
  ref.current = value;
  return ref;
}
