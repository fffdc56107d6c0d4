import css from './Spinner.module.css';

/** A spinner that replaces a busy button's icon or label. */
export function Spinner({ size = 20 }: { size?: number }) {
  return <span className={css.spinner} style={{ width: size, height: size }} aria-hidden="true" />;
}
