import css from './Switch.module.css';

/** The `<label>` around it supplies its name. */
export const Switch = ({
  checked,
  onChange,
}: {
  checked: boolean;
  onChange: (checked: boolean) => void;
}) => (
  <input
    type="checkbox"
    role="switch"
    aria-checked={checked}
    className={css.switch}
    checked={checked}
    onChange={(event) => onChange(event.target.checked)}
  />
);
