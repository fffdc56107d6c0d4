import { type ReactNode, useEffect, useRef } from 'react';
import { addModal } from '../ui/modals/modalStack.ts';
import { SheetDoneButton } from '../ui/modals/SheetDoneButton.tsx';
import css from './WorkspacePanel.module.css';
import type { WorkspaceShape } from './workspaceLayout.ts';

interface WorkspacePanelProps {
  shape: WorkspaceShape;
  label: string;
  /** Stands beside "Done". */
  header: ReactNode;
  /** Asked for by Escape and "back", too. */
  onClose: () => void;
  children: ReactNode;
}

/** A place for choices that leaves the card in view: at the foot of a tall window, else at its side. */
export function WorkspacePanel({ shape, label, header, onClose, children }: WorkspacePanelProps) {
  const close = useRef(onClose);
  close.current = onClose;
  useEffect(() => addModal({ close: () => close.current() }), []);
  return (
    <section className={css.panel} data-shape={shape} aria-label={label} tabIndex={-1}>
      <header className={css.header}>
        {header}
        {/* Elsewhere the button that opened the panel stands beside it. */}
        {shape === 'tall' && <SheetDoneButton onPress={onClose} />}
      </header>
      {children}
    </section>
  );
}
