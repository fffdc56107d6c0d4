import { type RefObject, useEffect, useEffectEvent } from 'react';
import { topModal } from '../modals/modalStack.ts';
import { useIsFocused } from './Screens.tsx';

/**
 * Binds plain keys (by `event.key`) while the screen is on top. Keys with a modifier, keys typed
 * into a field and keys pressed while a sheet or dialog is open are ignored, unless that is the one
 * which holds the element `within`.
 */
export function useKeys(
  handlers: Readonly<Record<string, () => void>>,
  within?: RefObject<Element | null>,
) {
  const isFocused = useIsFocused();
  const onKeyDown = useEffectEvent((event: KeyboardEvent) => {
    const { key, defaultPrevented, altKey, ctrlKey, metaKey, shiftKey, target } = event;
    if (!Object.hasOwn(handlers, key) || defaultPrevented) return;
    if (topModal() && !isInActiveDialog(within?.current)) return;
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

/** The focus is in the topmost dialog, or on the body after the focused button has gone. */
function isInActiveDialog(element: Element | null | undefined): boolean {
  const active =
    document.activeElement?.closest('dialog') ??
    [...document.querySelectorAll('dialog[open]')].at(-1);
  return !!active && active === element?.closest('dialog');
}
