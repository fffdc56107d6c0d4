import type { ComponentProps } from 'react';
import css from './TextField.module.css';

/** One line of text. */
export const TextField = ({
  label,
  onChange,
  ...rest
}: Omit<ComponentProps<'input'>, 'className' | 'onChange'> & {
  label: string;
  onChange: (text: string) => void;
}) => (
  <input
    type="text"
    className={css.field}
    aria-label={label}
    {...rest}
    onChange={(event) => onChange(event.target.value)}
  />
);
