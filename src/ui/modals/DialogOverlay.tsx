import { type ReactNode, useId, useRef, useState } from 'react';
import { t } from '../../localization/translate.ts';
import css from './DialogOverlay.module.css';
import { Modal } from './Modal.tsx';
import { addModal } from './modalStack.ts';

export interface DialogButton {
  text?: string;
  /** Sets colour and weight. The cancel button has the focus, and comes last when buttons are stacked. */
  style?: 'default' | 'cancel' | 'destructive';
  /** Runs after the dialog has gone, so it may show the next one. */
  onPress?: () => void;
}

export interface DialogOptions {
  /** With false, only a button closes the dialog. */
  cancelable?: boolean;
  /** Runs whenever the dialog is hidden, before the button's `onPress`. */
  onDismiss?: () => void;
  /**
   * Runs instead of `onDismiss` when another dialog takes this one's place before a button was
   * pressed.
   */
  onReplace?: () => void;
}

const isCancel = (button: DialogButton) => button.style === 'cancel';

/** A centred message is hard to read beyond about three lines. */
const isLong = (message: string) => message.length > 140 || message.includes('\n');

/** The dialog fades before its answer runs. Until then, "back" must not leave the screen that it is about. */
function holdingBack(onPress: () => void) {
  const release = addModal({ close() {} });
  return () => {
    release();
    onPress();
  };
}

/**
 * A question or a notice over the dimmed screen. Its owner mounts it, and unmounts it in `onHide`.
 */
export function DialogOverlay({
  title,
  message,
  buttons,
  options,
  onClosing,
  onHide,
  children,
}: {
  title: string;
  message?: string;
  /** Two stand side by side, cancel first; more are stacked. Without any there is "OK". */
  buttons?: DialogButton[];
  options?: DialogOptions;
  /** Called when the dialog stops accepting input and begins to fade. */
  onClosing?: () => void;
  onHide: () => void;
  /** Content below the message, for a text with links or lists. */
  children?: ReactNode;
}) {
  const [open, setOpen] = useState(true);
  const answer = useRef<{ onPress?: () => void }>(null);
  const id = useId();

  function close(onPress?: () => void) {
    if (answer.current) return;
    answer.current = { onPress: onPress && holdingBack(onPress) };
    onClosing?.();
    setOpen(false);
  }
  const cancel = () => {
    if (options?.cancelable !== false) close();
  };

  const given = buttons?.length ? buttons : [{ text: '' }];
  const stacked = given.length > 2;
  const shown = stacked ? [...given.filter((b) => !isCancel(b)), ...given.filter(isCancel)] : given;
  return (
    <Modal
      open={open}
      role="alertdialog"
      aria-labelledby={id}
      aria-describedby={message ? `${id}-message` : undefined}
      onClose={cancel}
      onClosed={() => {
        // Scheduled first, so that a follow-up dialog of this button comes before a queued one.
        if (answer.current?.onPress) setTimeout(answer.current.onPress);
        onHide();
      }}
    >
      <div className={css.card}>
        <div className={css.words}>
          <h2 id={id} className={css.title}>
            {title}
          </h2>
          {message && (
            <p
              id={`${id}-message`}
              className={css.message}
              data-long={isLong(message) || undefined}
            >
              {message}
            </p>
          )}
          {children}
        </div>
        <div className={css.buttons} data-stacked={stacked || undefined}>
          {shown.map(({ text, style, onPress }, index) => (
            <button
              // biome-ignore lint/suspicious/noArrayIndexKey: the buttons of a dialog keep their order.
              key={index}
              type="button"
              data-style={style ?? 'default'}
              data-autofocus={style === 'cancel' || undefined}
              onClick={() => close(onPress)}
            >
              <span>{text || t('OK')}</span>
            </button>
          ))}
        </div>
      </div>
      {/* Last, because the first button of a dialog gets the focus. */}
      <button
        type="button"
        className={css.backdrop}
        aria-hidden="true"
        tabIndex={-1}
        onClick={cancel}
      />
    </Modal>
  );
}
