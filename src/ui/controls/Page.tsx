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

/** The scrolling part of a page. Under a `Dock` its end fades out, and can be scrolled clear of it. */
export function PageScroll({
  underDock = false,
  ...rest
}: Omit<ComponentProps<'main'>, 'className'> & { underDock?: boolean }) {
  return <main className={css.scroll} data-under-dock={underDock || undefined} {...rest} />;
}
