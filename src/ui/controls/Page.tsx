import type { ComponentProps, ReactNode } from 'react';
import css from './Page.module.css';

/**
 * The ground that a screen stands on, from edge to edge. `page` is the theme's colour, `paper` the
 * calm mask around the viewfinder (a table in wide windows).
 */
export function Page({
  ground = 'page',
  children,
}: {
  ground?: 'page' | 'paper';
  children: ReactNode;
}) {
  return <div className={css[ground]}>{children}</div>;
}

/** The scrolling part of a page. */
export function PageScroll(props: Omit<ComponentProps<'main'>, 'className'>) {
  return <main className={css.scroll} {...props} />;
}
