/*
 * Builds a question with two buttons and passes it to the caller's `showDialog`. It changes no
 * style itself: the clearing that the messages announce is left to `onConfirm`. Since `showDialog`
 * is an argument, this is no hook and can run in an event handler.
 */
import { t } from '../../localization/translate.ts';
import type { useDialog } from '../../ui/modals/DialogProvider.tsx';

/** Asks before a move between series themes and styles, which cannot be combined on one card. */
export function confirmAppearanceSwitch(
  kind: 'theme' | 'style',
  onConfirm: () => void,
  showDialog: ReturnType<typeof useDialog>['showDialog'],
) {
  const { title, message, confirm } =
    kind === 'theme'
      ? {
          title: t('Switch to theme?'),
          message: t(
            'Themes and styles cannot be combined. Using a theme clears the current background, frame and layout settings.',
          ),
          confirm: t('Use Theme'),
        }
      : {
          title: t('Switch to styles?'),
          message: t(
            'Themes and styles cannot be combined. Using styles clears the current theme and starts with the default style.',
          ),
          confirm: t('Use Styles'),
        };
  // Cancel has no `onPress`, so `onConfirm` runs only from the second button.
  showDialog(title, message, [
    { text: t('Cancel'), style: 'cancel' },
    { text: confirm, onPress: onConfirm },
  ]);
}
