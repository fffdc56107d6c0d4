import { type ComponentProps, useLayoutEffect, useRef } from 'react';
import { flushSync } from 'react-dom';
import { surfacesChanged } from '../navigation/ignoreSecondTaps.ts';
import { useIsFocused } from '../navigation/Screens.tsx';
import { useLatest } from '../useLatest.ts';
import css from './Modal.module.css';
import { addModal, topModal } from './modalStack.ts';

/** The element that had the focus before each modal opened. */
const openers = new WeakMap<Element, HTMLElement | undefined>();

/** A modal that replaces a closing one takes over its opener, because the focused button is about to go. */
function currentOpener() {
  const focused = document.activeElement as HTMLElement | null;
  const replaced = focused?.closest('dialog[data-closing]');
  return replaced ? openers.get(replaced) : (focused ?? undefined);
}

function closeAndReturnFocus(dialog: HTMLDialogElement) {
  dialog.close();
  const focused = document.activeElement;
  if (focused === document.body || dialog.contains(focused))
    remainingOpener(dialog)?.focus({ preventScroll: true });
}

/** When a modal closes together with the one below it, its opener may have gone with that one. */
function remainingOpener(dialog: Element): HTMLElement | undefined {
  const opener = openers.get(dialog);
  const goneModal = opener?.isConnected === false && opener.closest('dialog');
  return goneModal ? remainingOpener(goneModal) : opener;
}

/**
 * A native modal dialog over the whole window, above everything that was opened before it. Style what
 * is in it by `[data-closing]` and `@starting-style`: when `open` ends, the modal stays until its
 * transitions have run. An element with `data-autofocus` gets the focus in place of the first button.
 */
export function Modal({
  open,
  onClose,
  onClosed,
  ...rest
}: Omit<ComponentProps<'dialog'>, 'open' | 'onClose' | 'className'> & {
  open: boolean;
  /** Escape or "back". The owner then clears `open`, or leaves the modal as it is. */
  onClose: () => void;
  /** The modal has gone, and the focus is back where it was. */
  onClosed: () => void;
}) {
  const ref = useRef<HTMLDialogElement>(null);
  const latest = useLatest({ onClose, onClosed });
  // A modal dialog in a screen that another one covers would block both.
  const shown = useIsFocused();

  useLayoutEffect(() => {
    const dialog = ref.current as HTMLDialogElement;
    if (!shown) return;
    openers.set(dialog, currentOpener());
    dialog.showModal();
    dialog.querySelector<HTMLElement>('[data-autofocus]')?.focus();
    surfacesChanged();
    return () => dialog.close();
  }, [shown]);

  useLayoutEffect(() => {
    if (open && shown) return addModal({ close: () => latest.current.onClose() });
    if (open) return;
    // What lies behind can be seen from now on.
    surfacesChanged();
    let over = false;
    // `animationend` never fires with reduced motion. Endless animations, such as a spinner's, are
    // ignored.
    const exits = (ref.current as HTMLElement)
      .getAnimations({ subtree: true })
      .filter((animation) => animation instanceof CSSTransition)
      .map(({ finished }) => finished);
    Promise.allSettled(exits).then(() => {
      if (over) return;
      if (ref.current) closeAndReturnFocus(ref.current);
      // The owner unmounts the modal at once. Otherwise a quick tap could reopen one that has closed.
      flushSync(latest.current.onClosed);
    });
    return () => {
      over = true;
    };
  }, [open, shown]);

  return (
    <dialog
      ref={ref}
      className={css.modal}
      data-closing={!open || undefined}
      // Fires for Android's back gesture. React bubbles both events to the enclosing dialogs.
      onCancel={(event) => {
        if (event.target !== event.currentTarget) return;
        event.preventDefault();
        topModal()?.close();
      }}
      // Without a touch in between, the browser closes the dialog by itself the second time.
      onClose={({ target, currentTarget }) => {
        if (target !== currentTarget || !ref.current || ref.current.open || !open || !shown) return;
        ref.current.showModal();
        topModal()?.close();
      }}
      {...rest}
    />
  );
}
