import type { ReactNode } from 'react';
import css from './Dock.module.css';

/** Floats at the foot of a screen: the main action, a capsule of others, and the one that deletes. */
export function Dock({ children }: { children: ReactNode }) {
  return <footer className={css.dock}>{children}</footer>;
}
