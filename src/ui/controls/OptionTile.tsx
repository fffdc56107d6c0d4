import type { ComponentProps, CSSProperties, ReactNode } from 'react';
import css from './OptionTile.module.css';
import { PressButton } from './PressButton.tsx';

/** A labelled group of `OptionTile`s of equal width: in one row, or in rows of `columns`. */
export function OptionGroup({
  label,
  columns,
  children,
}: {
  label: string;
  columns?: number;
  children: ReactNode;
}) {
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset is for forms.
    <div
      className={columns ? css.grid : css.row}
      style={{ '--columns': columns } as CSSProperties}
      role="group"
      aria-label={label}
    >
      {children}
    </div>
  );
}

/** One of a few choices: a picture of the result above its name, or beside it with `inline`. */
export function OptionTile({
  selected,
  picture,
  inline = false,
  detail,
  children,
  ...rest
}: Omit<ComponentProps<typeof PressButton>, 'className'> & {
  /** Leave it out for a tile that is an action, not a choice. */
  selected?: boolean;
  picture?: ReactNode;
  inline?: boolean;
  /** A quiet second line under the name. */
  detail?: string;
}) {
  return (
    <PressButton
      className={css.tile}
      data-stacked={(picture && !inline) || undefined}
      aria-pressed={selected}
      {...rest}
    >
      {picture && (
        <span className={css.picture} aria-hidden="true">
          {picture}
        </span>
      )}
      <span className={css.words}>
        <span className={css.name}>{children}</span>
        {detail && <span className={css.detail}>{detail}</span>}
      </span>
    </PressButton>
  );
}

/** The small heading above a group of choices in a sheet. */
export const GroupLabel = ({ children }: { children: ReactNode }) => (
  <h3 className={css.label}>{children}</h3>
);
