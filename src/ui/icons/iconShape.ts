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

/** An icon as it stands on its grid. */
/* @__NO_SIDE_EFFECTS__ */
export const onGrid = (path: string, strokeWidth?: number, grid = 24): IconShape => ({
  path,
  strokeWidth,
  viewBox: `0 0 ${grid} ${grid}`,
  size: 26,
});

/**
 * An icon placed by a transform in a square of 30 px, so that all look equally large. `x, y` is its
 * middle after it: there lies the middle of the button.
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
