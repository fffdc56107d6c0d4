import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { translateAppString } from '../../localization/translate.ts';
import { announce } from './announce.ts';
import { onModal } from './modalStack.ts';
import css from './Toast.module.css';

/**
 * A short message below the top controls. It lies above every modal and lets touches through. The
 * owner decides when it is hidden.
 */
export function Toast({ message, visible }: { message: string; visible: boolean }) {
  const ref = useRef<HTMLDivElement>(null);
  // Keeps the last message while the toast fades out.
  const [shown, setShown] = useState(message);
  if (message && message !== shown) setShown(message);
  const text = translateAppString(shown);

  useLayoutEffect(() => {
    const toast = ref.current as HTMLElement;
    // The element that was shown last is on top.
    const raise = () => {
      if (toast.matches(':popover-open')) toast.hidePopover();
      toast.showPopover();
    };
    raise();
    // Forces a layout, so that a toast that is mounted with its message also fades in.
    toast.getBoundingClientRect();
    return onModal(raise);
  }, []);

  useLayoutEffect(() => {
    ref.current?.toggleAttribute('data-visible', visible);
  }, [visible]);

  useEffect(() => {
    if (visible && text) announce(text);
  }, [visible, text]);

  return (
    <div ref={ref} popover="manual" className={css.toast} aria-hidden="true">
      {text}
    </div>
  );
}
