import css from './Icon.module.css';
import type { IconShape } from './iconShape.ts';
import { backIcon } from './icons.ts';
import { WorkspaceIcon } from './WorkspaceIcon.tsx';

/** Takes the colour of the words around it. Whoever holds it gives it a name. */
export function Icon({ icon, size = 26 }: { icon: IconShape; size?: number }) {
  const { viewBox, strokeWidth, ...shape } = icon;
  return (
    <svg className={css.icon} width={size} height={size} viewBox={viewBox} aria-hidden="true">
      <WorkspaceIcon
        {...shape}
        color="currentColor"
        style={strokeWidth ? 'stroke' : 'fill'}
        strokeWidth={strokeWidth}
      />
    </svg>
  );
}

/** Stands after a label that opens a choice. */
export const DropdownChevron = () => (
  <Icon
    icon={{ path: 'M3.5 5.5L7 9L10.5 5.5', viewBox: '0 0 14 14', strokeWidth: 1.5 }}
    size={14}
  />
);

export const WorkspaceBackIcon = () => <Icon icon={backIcon} size={30} />;
