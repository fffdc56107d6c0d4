import css from './Icon.module.css';
import { WorkspaceIcon } from './WorkspaceIcon.tsx';

/** A finished icon: an outline with all that is needed to draw it. */
export interface IconShape {
  path: string;
  transform?: string;
  /** Side of the square that the transformed path lies in. */
  canvas: number;
  /** In the path's own units. Without it the path is filled. */
  strokeWidth?: number;
}

/** Takes the colour of the words around it. Whoever holds it gives it a name. */
export function Icon({ icon, size = 26 }: { icon: IconShape; size?: number }) {
  const { path, transform, canvas, strokeWidth } = icon;
  return (
    <svg
      className={css.icon}
      width={size}
      height={size}
      viewBox={`0 0 ${canvas} ${canvas}`}
      aria-hidden="true"
    >
      <WorkspaceIcon
        path={path}
        transform={transform}
        color="currentColor"
        style={strokeWidth ? 'stroke' : 'fill'}
        strokeWidth={strokeWidth}
      />
    </svg>
  );
}
