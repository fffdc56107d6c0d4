import type { ReactNode } from 'react';
import css from './FormatBadge.module.css';

/** The three letters of a file format, before a label that names it too. */
export const FormatBadge = ({ children }: { children: ReactNode }) => (
  <span className={css.badge} aria-hidden="true">
    {children}
  </span>
);
