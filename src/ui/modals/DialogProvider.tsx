/*
 * Keeps the list of mounted dialogs, renders it after the children, and hands the functions that
 * change it to descendants through a context. A dialog first stops being the open one in
 * `closing`, then fades, and leaves the list in `remove`, which also lets a queued dialog follow.
 */
import { createContext, type ReactNode, use, useMemo, useState } from 'react';
import { translateAppString, translateOptionalZhCN } from '../../localization/translate.ts';
import { type DialogButton, type DialogOptions, DialogOverlay } from './DialogOverlay.tsx';

interface Dialog {
  id: number;
  title: string;
  message?: string;
  buttons?: DialogButton[];
  options?: DialogOptions;
}

export type ShowDialog = (
  title: string,
  message?: string,
  buttons?: DialogButton[],
  options?: DialogOptions,
) => void;

interface DialogActions {
  /**
   * Shows the app's one dialog, or changes the one that is shown. Texts may be keys of the
   * dictionaries or translated already.
   */
  showDialog: ShowDialog;
  /** Shows a dialog once no other is open. Use it for news that arrives without a tap. */
  queueDialog: ShowDialog;
  /** Hides the dialog immediately. */
  hideDialog: () => void;
}

const DialogContext = createContext<(DialogActions & { isDialogVisible: boolean }) | null>(null);

export function useDialog() {
  const context = use(DialogContext);
  if (!context) throw new Error('useDialog must be used within a DialogProvider');
  return context;
}

export function DialogProvider({ children }: { children: ReactNode }) {
  const [actions, dialogs] = useDialogs();
  const isDialogVisible = dialogs.length > 0;
  // The actions keep their identity, so the context value changes only when the list becomes empty
  // or stops being so.
  const context = useMemo(() => ({ ...actions, isDialogVisible }), [actions, isDialogVisible]);
  return (
    <DialogContext value={context}>
      {children}
      {dialogs.map(({ id, ...dialog }) => (
        <DialogOverlay
          key={id}
          {...dialog}
          onClosing={() => actions.closing(id)}
          onHide={() => actions.remove(id)}
        />
      ))}
    </DialogContext>
  );
}

/** At most one dialog is open. The previous one may still be mounted while it fades out. */
function useDialogs() {
  const [dialogs, setDialogs] = useState<Dialog[]>([]);

  const [actions] = useState(() => {
    // Mirrors the state, so that several calls before the next render build on each other.
    let current: Dialog[] = [];
    let open: number | undefined;
    let lastId = 0;
    const queued: Parameters<ShowDialog>[] = [];

    function update(next: Dialog[]) {
      current = next;
      setDialogs(next);
    }

    function closing(id?: number) {
      // A fading dialog 1 must not clear `open` when dialog 2 has already taken over.
      if (open === id) open = undefined;
    }

    function remove(id?: number) {
      const dialog = current.find((other) => other.id === id);
      closing(id);
      update(current.filter((other) => other !== dialog));
      // Runs after the list is updated, so a dialog shown from here is not removed with the old
      // one.
      dialog?.options?.onDismiss?.();
      setTimeout(showQueued);
    }

    function showQueued() {
      // A fading dialog still counts, and nothing is shifted until it has gone.
      const next = current.length === 0 && queued.shift();
      if (next) showDialog(...next);
    }

    const queueDialog: ShowDialog = (...dialog) => {
      queued.push(dialog);
      showQueued();
    };

    const showDialog: ShowDialog = (title, message, buttons, options) => {
      current.find((other) => other.id === open)?.options?.onReplace?.();
      // An open dialog 1 keeps its id, so its overlay stays mounted and only its content changes.
      // Once 1 is fading, `open` is empty and the new dialog gets id 2.
      const id = open ?? ++lastId;
      open = id;
      const dialog: Dialog = {
        id,
        title: translateAppString(title),
        message: translateOptionalZhCN(message),
        buttons: buttons?.map((button) => ({
          ...button,
          text: translateOptionalZhCN(button.text),
        })),
        options,
      };
      update([...current.filter((other) => other.id !== id), dialog]);
    };

    return { showDialog, queueDialog, hideDialog: () => remove(open), closing, remove };
  });
  return [actions, dialogs] as const;
}
