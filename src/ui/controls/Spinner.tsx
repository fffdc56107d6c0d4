import css from './Spinner.module.css';

/** Turns in place of a busy button's icon or label. */
export function Spinner({ size = 20 }: { size?: number }) {
  return <span className={css.spinner} style={{ width: size, height: size }} aria-hidden="true" />;
}
