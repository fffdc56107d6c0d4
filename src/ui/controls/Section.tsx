import { type ReactNode, useId } from 'react';
import css from './Section.module.css';

/** A translucent card that groups rows under one heading. */
export function Section({
  eyebrow,
  title,
  detail,
  children,
}: {
  eyebrow?: string;
  title: string;
  detail?: string;
  children: ReactNode;
}) {
  const id = useId();
  return (
    <section className={css.section} aria-labelledby={id}>
      <header>
        {eyebrow && <p className={css.eyebrow}>{eyebrow}</p>}
        <h2 id={id} className={css.title}>
          {title}
        </h2>
        {detail && <p className={css.detail}>{detail}</p>}
      </header>
      <div className={css.rows}>{children}</div>
    </section>
  );
}
