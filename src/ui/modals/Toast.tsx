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
  // While it fades out, it keeps its last words.
  const [shown, setShown] = useState(message);
  if (message && message !== shown) setShown(message);
  const text = translateAppString(shown);

  useLayoutEffect(() => {
    const toast = ref.current as HTMLElement;
    // What is shown last lies on top.
    const raise = () => {
      if (toast.matches(':popover-open')) toast.hidePopover();
      toast.showPopover();
    };
    raise();
    return onModal(raise);
  }, []);

  useLayoutEffect(() => {
    const toast = ref.current as HTMLElement;
    // A toast that is mounted together with its words fades in as well.
    toast.getBoundingClientRect();
    toast.toggleAttribute('data-visible', visible);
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
