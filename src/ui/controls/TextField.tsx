import { type ComponentProps, useId } from 'react';
import css from './TextField.module.css';

/** One line of text. `error` is one sentence that says what to do. */
export function TextField({
  label,
  error,
  onChange,
  ...rest
}: Omit<ComponentProps<'input'>, 'className' | 'onChange'> & {
  label: string;
  error?: string;
  onChange: (text: string) => void;
}) {
  const id = useId();
  return (
    <div>
      <input
        type="text"
        className={css.field}
        aria-label={label}
        aria-invalid={error ? true : undefined}
        aria-describedby={error && id}
        {...rest}
        onChange={(event) => onChange(event.target.value)}
      />
      {error && (
        <p id={id} className={css.error} role="alert">
          {error}
        </p>
      )}
    </div>
  );
}
