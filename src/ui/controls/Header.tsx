import type { ReactNode } from 'react';
import css from './Header.module.css';

/**
 * The top of a screen: its title over a quiet second line, centred between the buttons at the
 * sides. `main` is for the screens that a person starts from, such as the gallery.
 */
export function Header({
  title,
  detail,
  main = false,
  start,
  end,
}: {
  title: ReactNode;
  detail?: ReactNode;
  main?: boolean;
  start?: ReactNode;
  end?: ReactNode;
}) {
  return (
    <header className={css.header}>
      <div className={css.side}>{start}</div>
      <div className={css.middle}>
        <h1 className={main ? css.main : css.title}>{title}</h1>
        {detail && <p className={css.detail}>{detail}</p>}
      </div>
      <div className={css.side}>{end}</div>
    </header>
  );
}
