import { Icon } from '../icons/Icon.tsx';
import { checkIcon } from '../icons/icons.ts';
import css from './SelectionMark.module.css';

/** Lies in the top right corner of a photo while several can be chosen. The photo says the state. */
export function SelectionMark({ selected }: { selected: boolean }) {
  return (
    <span className={css.mark} data-selected={selected || undefined}>
      {selected && <Icon icon={{ ...checkIcon, strokeWidth: 3 }} size={15} />}
    </span>
  );
}
