import type { ComponentProps, ReactNode } from 'react';
import css from './Capsule.module.css';
import { PressButton } from './PressButton.tsx';
import { Spinner } from './Spinner.tsx';

/**
 * One short word on a white pill, such as "Select". `selected` marks the button that ends a mode.
 */
export function TextCapsule({
  selected = false,
  children,
  ...rest
}: Omit<ComponentProps<typeof PressButton>, 'className'> & { selected?: boolean }) {
  return (
    <PressButton className={css.text} data-selected={selected || undefined} {...rest}>
      {rest.busy ? <Spinner /> : children}
    </PressButton>
  );
}

/** Joins several `IconButton`s on one white pill. */
export function ActionCapsule({ label, children }: { label?: string; children: ReactNode }) {
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset is for forms.
    <div className={css.actions} role="group" aria-label={label}>
      {children}
    </div>
  );
}
