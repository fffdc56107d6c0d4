import type { ComponentProps } from 'react';
import { Icon } from '../icons/Icon.tsx';
import type { IconShape } from '../icons/iconShape.ts';
import css from './IconButton.module.css';
import { PressButton } from './PressButton.tsx';
import { Spinner } from './Spinner.tsx';

/**
 * A round white button without words. In headers 44 px, in bottom bars 50, in wide windows 56.
 * Inside an `ActionCapsule` it lies flat.
 */
export function IconButton({
  icon,
  label,
  size = 'header',
  tone = 'ink',
  selected,
  ...rest
}: Omit<ComponentProps<typeof PressButton>, 'children' | 'className'> & {
  icon: IconShape;
  /** The accessible name, which is also the tooltip. */
  label: string;
  size?: 'header' | 'bar' | 'wide' | 'main';
  /** `danger` deletes, `close` throws edits away, `filled` is a screen's one main action. */
  tone?: 'ink' | 'danger' | 'close' | 'filled';
  /** For a tool that can be on. */
  selected?: boolean;
}) {
  return (
    <PressButton
      className={css.button}
      data-size={size}
      data-tone={tone}
      aria-label={label}
      aria-pressed={selected}
      title={label}
      {...rest}
    >
      {rest.busy ? <Spinner /> : <Icon icon={icon} />}
    </PressButton>
  );
}
