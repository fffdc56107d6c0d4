import { Icon } from '../icons/Icon.tsx';
import { checkIcon } from '../icons/icons.ts';
import css from './SelectionMark.module.css';

/**
 * A check mark in a photo's top right corner during multi-selection. The tile announces the state.
 */
export function SelectionMark({ selected }: { selected: boolean }) {
  return (
    <span className={css.mark} data-selected={selected || undefined}>
      {selected && <Icon icon={{ ...checkIcon, strokeWidth: 3 }} size={15} />}
    </span>
  );
}
