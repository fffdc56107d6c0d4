import { type ReactNode, useId } from 'react';
import { t } from '../../localization/translate.ts';
import { Spinner } from '../controls/Spinner.tsx';
import { Modal } from './Modal.tsx';
import css from './ProgressModal.module.css';
import { useMountedUntilClosed } from './useMountedUntilClosed.ts';

interface ProgressModalProps {
  visible: boolean;
  title: string;
  /** How far the work is, such as "Page 3 of 12". Screen readers hear each change. */
  detail?: string;
  /** The share of the work that is done, from 0 to 1. It shows as a percentage and a bar. */
  fraction?: number;
  /** A picture that looks over the top of the card, such as the mascot. */
  picture?: ReactNode;
  /** Hides the screen behind the card instead of dimming it. */
  opaque?: boolean;
  /** Called for "Cancel", Escape and "back". Leave it out where the work cannot stop. */
  onCancel?: () => void;
}

/** Blocks the screen during work that can take over a second, and says how far the work is. */
export function ProgressModal({
  visible,
  title,
  detail,
  fraction,
  picture,
  opaque,
  onCancel,
}: ProgressModalProps) {
  const titleId = useId();
  const [isMounted, unmount] = useMountedUntilClosed(visible);
  if (!isMounted) return null;
  return (
    <Modal open={visible} aria-labelledby={titleId} onClose={() => onCancel?.()} onClosed={unmount}>
      <div className={css.backdrop} data-opaque={opaque || undefined}>
        {picture && <div className={css.picture}>{picture}</div>}
        <div className={css.card}>
          <div className={css.spinner}>
            <Spinner size={fraction === undefined ? 36 : 56} />
            {fraction !== undefined && (
              <span className={css.percent}>{Math.round(fraction * 100)}%</span>
            )}
          </div>
          <h2 id={titleId} className={css.title}>
            {title}
          </h2>
          <p className={css.detail} role="status">
            {detail}
          </p>
          {fraction !== undefined && (
            <div className={css.bar}>
              <div style={{ scale: `${fraction} 1` }} />
            </div>
          )}
          {onCancel && (
            <button type="button" className={css.cancel} onClick={onCancel}>
              {t('Cancel')}
            </button>
          )}
        </div>
      </div>
    </Modal>
  );
}
