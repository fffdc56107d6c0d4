/** A finished icon: an outline with all that is needed to draw it. */
export interface IconShape {
  path: string;
  transform?: string;
  viewBox: string;
  /** In the path's own units. Without it the path is filled. */
  strokeWidth?: number;
}

/** An icon as it stands on its grid. */
/* @__NO_SIDE_EFFECTS__ */
export const onGrid = (path: string, strokeWidth?: number, grid = 24): IconShape => ({
  path,
  strokeWidth,
  viewBox: `0 0 ${grid} ${grid}`,
});

/**
 * An icon placed by a transform, so that all look equally large. `x, y` is its middle after it: there
 * lies the middle of the button.
 */
/* @__NO_SIDE_EFFECTS__ */
export const placed = (
  path: string,
  transform: string,
  [x, y]: [x: number, y: number],
  strokeWidth?: number,
  size = 30,
): IconShape => ({
  path,
  transform,
  strokeWidth,
  viewBox: `${x - size / 2} ${y - size / 2} ${size} ${size}`,
});
