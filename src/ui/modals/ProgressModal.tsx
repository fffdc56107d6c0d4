import { type ReactNode, useEffect, useId, useRef } from 'react';
import { t } from '../../localization/translate.ts';
import { Spinner } from '../controls/Spinner.tsx';
import { announce } from './announce.ts';
import { Modal } from './Modal.tsx';
import css from './ProgressModal.module.css';
import { useMountedUntilClosed } from './useMountedUntilClosed.ts';

interface ProgressModalProps {
  visible: boolean;
  title: string;
  /** How far the work is, such as "Page 3 of 12". Screen readers hear it every few seconds. */
  detail?: string;
  /** The share of the work that is done, from 0 to 1. It shows as a percentage and a bar. */
  fraction?: number;
  /** A picture that looks over the top of the card, such as the mascot. */
  picture?: ReactNode;
  /** Hides the screen behind the card instead of dimming it. */
  opaque?: boolean;
  /** Called for "Cancel", Escape and "back". Leave it out where the work cannot stop. */
  onCancel?: () => void;
  /** The work has ended, and there is nothing left to cancel: the button reads "Done". */
  isDone?: boolean;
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
  isDone,
}: ProgressModalProps) {
  const titleId = useId();
  useSpokenProgress(visible ? detail : undefined);
  const [isMounted, unmount] = useMountedUntilClosed(visible);
  if (!isMounted) return null;
  return (
    <Modal open={visible} aria-labelledby={titleId} onClose={() => onCancel?.()} onClosed={unmount}>
      <div className={css.backdrop} data-opaque={opaque || undefined}>
        {picture && <div className={css.picture}>{picture}</div>}
        <div className={css.card}>
          <div className={css.spinner}>
            {fraction === undefined ? (
              <Spinner size={36} />
            ) : (
              <>
                <svg className={css.ring} viewBox="0 0 56 56" aria-hidden="true">
                  <circle cx="28" cy="28" r="26.75" />
                  <circle
                    cx="28"
                    cy="28"
                    r="26.75"
                    pathLength="1"
                    strokeDasharray={`${fraction} 1`}
                  />
                </svg>
                <span className={css.percent}>{Math.round(fraction * 100)}%</span>
              </>
            )}
          </div>
          <h2 id={titleId} className={css.title}>
            {title}
          </h2>
          <p className={css.detail}>{detail}</p>
          {fraction !== undefined && (
            <div className={css.bar}>
              <div style={{ scale: `${fraction} 1` }} />
            </div>
          )}
          {onCancel && (
            <button type="button" className={css.cancel} onClick={onCancel}>
              {isDone ? t('Done') : t('Cancel')}
            </button>
          )}
        </div>
      </div>
    </Modal>
  );
}

/** The least time between two announcements, so that each can be heard to its end. */
const SPEECH_MS = 4000;

function useSpokenProgress(text: string | undefined) {
  const spokenAt = useRef(Number.NEGATIVE_INFINITY);
  useEffect(() => {
    if (!text) return;
    const wait = Math.max(0, spokenAt.current + SPEECH_MS - performance.now());
    const timer = setTimeout(() => {
      spokenAt.current = performance.now();
      announce(text);
    }, wait);
    return () => clearTimeout(timer);
  }, [text]);
}
