import { type ReactNode, useState } from 'react';
import { Modal } from '../../ui/modals/Modal.tsx';
import css from './ShareSheetScaffold.module.css';

/** A sheet that slides up over the whole window. Its content is mounted only while it can be seen. */
export function ShareSheetScaffold({
  visible,
  title,
  onClose,
  onClosed,
  children,
}: {
  visible: boolean;
  title: string;
  onClose: () => void;
  onClosed: () => void;
  children: ReactNode;
}) {
  const [mounted, setMounted] = useState(visible);
  if (visible && !mounted) setMounted(true);
  if (!mounted) return null;
  return (
    <Modal
      open={visible}
      aria-label={title}
      onClose={onClose}
      onClosed={() => {
        setMounted(false);
        onClosed();
      }}
    >
      <div className={css.sheet} tabIndex={-1} data-autofocus>
        {children}
      </div>
    </Modal>
  );
}
