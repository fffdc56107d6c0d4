import { useEffect, useEffectEvent } from 'react';
import { topModal } from '../modals/modalStack.ts';
import { useIsFocused } from './Screens.tsx';

/**
 * Binds plain keys (by `event.key`) while the screen is on top. Keys with a modifier, keys typed
 * into a field and keys pressed while a sheet or dialog is open are ignored.
 */
export function useKeys(handlers: Readonly<Record<string, () => void>>) {
  const isFocused = useIsFocused();
  const onKeyDown = useEffectEvent((event: KeyboardEvent) => {
    const { key, defaultPrevented, altKey, ctrlKey, metaKey, shiftKey, target } = event;
    if (!Object.hasOwn(handlers, key) || defaultPrevented || topModal()) return;
    if (altKey || ctrlKey || metaKey || shiftKey) return;
    if (target instanceof Element && target.closest('input, textarea')) return;
    event.preventDefault();
    handlers[key]?.();
  });
  useEffect(() => {
    if (!isFocused) return;
    document.addEventListener('keydown', onKeyDown);
    return () => document.removeEventListener('keydown', onKeyDown);
  }, [isFocused]);
}
