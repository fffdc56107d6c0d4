import type { ComponentProps } from 'react';
import { Icon } from '../icons/Icon.tsx';
import type { IconShape } from '../icons/iconShape.ts';
import css from './Button.module.css';
import { PressButton } from './PressButton.tsx';
import { Spinner } from './Spinner.tsx';

/** The filled button for a screen's one main action; `quiet` for the white one beside it. */
export function Button({
  quiet = false,
  small = false,
  icon,
  children,
  ...rest
}: Omit<ComponentProps<typeof PressButton>, 'className'> & {
  quiet?: boolean;
  /** A smaller label, for two buttons that share a narrow row. */
  small?: boolean;
  icon?: IconShape;
}) {
  return (
    <PressButton
      className={quiet ? css.quiet : css.filled}
      data-small={small || undefined}
      {...rest}
    >
      {/* The words stay where they are, so that the button keeps its size. */}
      <span className={css.label}>
        {icon && <Icon icon={icon} size={20} />}
        {children}
      </span>
      {rest.busy && <Spinner />}
    </PressButton>
  );
}
