/** A finished icon: an outline with all that is needed to draw it. */
export interface IconShape {
  path: string;
  transform?: string;
  viewBox: string;
  /** Its usual width and height on the screen, in px. */
  size: number;
  /** In the path's own units. Without it the path is filled. */
  strokeWidth?: number;
  /** Beside the strokes, a part that is filled. */
  filled?: { path: string; opacity?: number };
}

/** Creates an icon that is drawn at its original position in the grid. */
/* @__NO_SIDE_EFFECTS__ */
export const onGrid = (path: string, strokeWidth?: number, grid = 24): IconShape => ({
  path,
  strokeWidth,
  viewBox: `0 0 ${grid} ${grid}`,
  size: 26,
});

/**
 * Creates an icon that is transformed within a 30 px square, so that all icons look equally large.
 * `x, y` is its centre after the transform, which is aligned with the button's centre.
 */
/* @__NO_SIDE_EFFECTS__ */
export const placed = (
  path: string,
  transform: string,
  [x, y]: [x: number, y: number],
  strokeWidth?: number,
): IconShape => ({
  path,
  transform,
  strokeWidth,
  viewBox: `${x - 15} ${y - 15} 30 30`,
  size: 30,
});
