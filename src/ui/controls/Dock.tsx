import type { ReactNode } from 'react';
import css from './Dock.module.css';

/** A floating bar at the bottom of a screen, for the main action, secondary actions and delete. */
export function Dock({ children }: { children: ReactNode }) {
  return <footer className={css.dock}>{children}</footer>;
}
