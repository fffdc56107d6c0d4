import type { ComponentProps, ReactNode } from 'react';
import css from './ContextBar.module.css';

/** A white pill of text buttons near a card or page, for the tool that is in use. */
export const ContextBar = ({ label, children }: { label: string; children: ReactNode }) => (
  <div className={css.bar} role="toolbar" aria-label={label}>
    {children}
  </div>
);

/** A button of a `ContextBar`. It is tinted while `aria-pressed` or `aria-expanded` is true. */
export const ContextButton = ({
  isDone,
  ...rest
}: Omit<ComponentProps<'button'>, 'className'> & {
  /** Marks the button that ends the tool. */
  isDone?: boolean;
}) => <button type="button" className={css.button} data-done={isDone} {...rest} />;
