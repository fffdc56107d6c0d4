import { useCallback } from 'react';
import type { DialogButton } from './DialogOverlay.tsx';
import { useDialog } from './DialogProvider.tsx';

type Choice<Value> = Pick<DialogButton, 'text' | 'style'> & { value: Value };

/**
 * Returns a function that asks a question with "Cancel" and the given buttons. It resolves to the value
 * of the pressed button, and to undefined however else the dialog goes away.
 */
export function useChoice() {
  const { showDialog } = useDialog();
  return useCallback(
    <const Value>(title: string, message: string, choices: readonly Choice<Value>[]) =>
      new Promise<Value | undefined>((resolve) =>
        showDialog(
          title,
          message,
          [
            { text: 'Cancel', style: 'cancel' },
            ...choices.map(({ value, ...button }) => ({
              ...button,
              onPress: () => resolve(value),
            })),
          ],
          {
            onReplace: () => resolve(undefined),
            // A button's `onPress` runs one timer after `onDismiss`, and must come first.
            onDismiss: () => setTimeout(() => setTimeout(resolve, 0, undefined)),
          },
        ),
      ),
    [showDialog],
  );
}

/** The same with one button beside "Cancel". The function resolves to whether that one was pressed. */
export function useConfirm() {
  const choose = useChoice();
  return useCallback(
    async (title: string, message: string, confirmText: string) =>
      !!(await choose(title, message, [{ text: confirmText, value: true }])),
    [choose],
  );
}
