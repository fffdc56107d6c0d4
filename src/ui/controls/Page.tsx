import type { ComponentProps } from 'react';
import css from './Page.module.css';

/**
 * The full-window background of a screen. `page` is the theme's colour, and `paper` is the neutral
 * background around the viewfinder.
 */
export function Page({
  background = 'page',
  ...rest
}: Omit<ComponentProps<'div'>, 'className'> & { background?: 'page' | 'paper' }) {
  return <div className={css[background]} {...rest} />;
}

/** The scrolling part of a page. */
export function PageScroll(props: Omit<ComponentProps<'main'>, 'className'>) {
  return <main className={css.scroll} {...props} />;
}
