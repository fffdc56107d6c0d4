import type { ComponentProps, ReactNode } from 'react';
import { Icon } from '../icons/Icon.tsx';
import type { IconShape } from '../icons/iconShape.ts';
import css from './ToolBar.module.css';

/** A white bar of tools that show their names. */
export function ToolBar({ label, children }: { label: string; children: ReactNode }) {
  return (
    <div className={css.bar} role="toolbar" aria-label={label}>
      {children}
    </div>
  );
}

/** An upright bar of `Tool`s at the side of a wide or low window. It scrolls when it is too tall. */
export function ToolRail({ label, children }: { label: string; children: ReactNode }) {
  return (
    <div className={css.rail} role="toolbar" aria-orientation="vertical" aria-label={label}>
      {children}
    </div>
  );
}

/** One tool of a `ToolBar` or `ToolRail`. Without children it is an icon, and needs an `aria-label`. */
export function Tool({
  icon,
  selected,
  count = 0,
  dot = false,
  children,
  ...rest
}: Omit<ComponentProps<'button'>, 'className'> & {
  icon: IconShape;
  selected?: boolean;
  /** Shown on the icon when it is above 0. */
  count?: number;
  /** A green dot on the icon says that the tool's setting is on. */
  dot?: boolean;
}) {
  return (
    <button type="button" className={css.tool} aria-pressed={selected} {...rest}>
      <Icon icon={icon} size={24} />
      {count > 0 && (
        <span className={css.count} aria-hidden="true">
          {count}
        </span>
      )}
      {dot && <span className={css.dot} />}
      {children && <span className={css.name}>{children}</span>}
    </button>
  );
}
