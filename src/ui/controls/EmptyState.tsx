import type { ReactNode } from 'react';
import css from './EmptyState.module.css';

/** Fills a page that has no content yet with an explanation and the actions that can come next. */
export function EmptyState({
  picture,
  eyebrow,
  title,
  message,
  children,
}: {
  /** About 210 px wide; it is tilted here. */
  picture?: ReactNode;
  eyebrow?: string;
  title: string;
  message?: string;
  /** Buttons, the filled one first. */
  children?: ReactNode;
}) {
  return (
    <div className={css.empty}>
      {picture && <div className={css.picture}>{picture}</div>}
      <div className={css.words}>
        {eyebrow && <p className={css.eyebrow}>{eyebrow}</p>}
        <h2 className={css.title}>{title}</h2>
        {message && <p className={css.message}>{message}</p>}
        {children && <div className={css.actions}>{children}</div>}
      </div>
    </div>
  );
}
