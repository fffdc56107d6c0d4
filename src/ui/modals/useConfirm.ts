import { useCallback } from 'react';
import { useDialog } from './DialogProvider.tsx';

/**
 * Returns a function that asks a question with "Cancel" and one more button. It resolves to true for that
 * button, and to false however else the dialog goes away.
 */
export function useConfirm() {
  const { showDialog } = useDialog();
  return useCallback(
    (title: string, message: string, confirmText: string) =>
      new Promise<boolean>((resolve) =>
        showDialog(
          title,
          message,
          [
            { text: 'Cancel', style: 'cancel' },
            { text: confirmText, onPress: () => resolve(true) },
          ],
          {
            onReplace: () => resolve(false),
            // A button's `onPress` runs one timer after `onDismiss`, and must come first.
            onDismiss: () => setTimeout(() => setTimeout(resolve, 0, false)),
          },
        ),
      ),
    [showDialog],
  );
}
