import { memo } from 'react';
import css from './Icon.module.css';
import type { IconShape } from './iconShape.ts';
import { WorkspaceIcon } from './WorkspaceIcon.tsx';

interface IconProps {
  icon: IconShape;
  size?: number;
}

/**
 * An icon in the current text colour. The control that contains it supplies the accessible name.
 * Screens have dozens of icons that rarely change, so it renders only when its props do.
 */
export const Icon = memo(function Icon({ icon, size = icon.size }: IconProps) {
  const { path, transform, viewBox, strokeWidth, filled } = icon;
  return (
    <svg className={css.icon} width={size} height={size} viewBox={viewBox} aria-hidden="true">
      {filled && <path d={filled.path} fill="currentColor" opacity={filled.opacity} />}
      <WorkspaceIcon
        path={path}
        transform={transform}
        color="currentColor"
        style={strokeWidth ? 'stroke' : 'fill'}
        strokeWidth={strokeWidth}
      />
    </svg>
  );
});

/** Follows a label that opens a menu. */
export const DropdownChevron = () => (
  <svg className={css.icon} width={14} height={14} aria-hidden="true">
    <WorkspaceIcon
      path="M3.5 5.5L7 9L10.5 5.5"
      color="var(--ink-3)"
      style="stroke"
      strokeWidth={1.5}
    />
  </svg>
);
