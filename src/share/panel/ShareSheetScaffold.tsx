import type { ReactNode } from 'react';
import { Modal } from '../../ui/modals/Modal.tsx';
import { useMountedUntilClosed } from '../../ui/modals/useMountedUntilClosed.ts';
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
  const [isMounted, unmount] = useMountedUntilClosed(visible);
  if (!isMounted) return null;
  return (
    <Modal
      open={visible}
      aria-label={title}
      onClose={onClose}
      onClosed={() => {
        unmount();
        onClosed();
      }}
    >
      <div className={css.sheet} tabIndex={-1} data-autofocus>
        {children}
      </div>
    </Modal>
  );
}
