import { type RefObject, useEffect, useRef } from 'react';

/**
 * Keeps the keyboard focus in the editor when the focused control is removed, hidden or disabled, as
 * "Delete" and "Done" are once they are pressed. The focus goes to the selected layer, else to the
 * tool button that was used last, else to the first button that can take it.
 */
export function useFocusRecovery(root: RefObject<HTMLElement | null>, isBusy: boolean) {
  // Remembered by name, because each layout has tool buttons of its own.
  const lastTool = useRef('text');
  const lastButton = useRef<HTMLElement>(undefined);

  // Runs after every render. Waiting for the frame lets sheets and popovers return the focus first.
  useEffect(() => {
    if (isBusy) return;
    const frame = requestAnimationFrame(() => {
      if (!root.current || !lastButton.current || !isFocusLost()) return;
      const candidates = [
        // It may only have been disabled for a save or an export.
        lastButton.current,
        root.current.querySelector<HTMLElement>('[data-layer][aria-pressed="true"]'),
        root.current.querySelector<HTMLElement>(`[data-tool="${lastTool.current}"]`),
        ...root.current.querySelectorAll<HTMLElement>('button:not([tabindex="-1"])'),
      ];
      for (const candidate of candidates)
        if (isFocusLost()) candidate?.focus({ preventScroll: true });
    });
    return () => cancelAnimationFrame(frame);
  });

  /** The `onFocus` handler for `root`. */
  return ({ target }: { target: HTMLElement }) => {
    // A text field must not get the focus back, or the soft keyboard would reopen.
    if (target instanceof HTMLButtonElement) lastButton.current = target;
    lastTool.current = target.dataset.tool ?? lastTool.current;
  };
}

/** Browsers blur a disabled or inert element only at the end of the frame. */
const isFocusLost = () => document.activeElement?.matches('body, :disabled, [inert] *') ?? true;
