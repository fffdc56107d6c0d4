// The share panel's tools.
import { onGrid } from './iconShape.ts';
import * as paths from './sharePanelPaths.ts';

export const seriesThemeIcon = onGrid(paths.seriesThemePath, 1.8);
export const styleIcon = onGrid(paths.stylePath, 1.8);
export const sparkIcon = onGrid(paths.sparkPath, 1.8);
export const backgroundIcon = onGrid(paths.backgroundPath, 1.8);
export const frameTextureIcon = onGrid(paths.frameTexturePath, 1.8);
export const cropToolIcon = onGrid(paths.cropToolPath, 1.8);
export const filmLabIcon = onGrid(paths.filmLabPath, 1.8);
export const shuffleIcon = onGrid(paths.shufflePath, 1.8);
export const resetStyleIcon = onGrid(paths.resetStylePath, 1.8);
export const sortIcon = onGrid(paths.sortPath, 1.8);
export const enlargeIcon = onGrid(paths.enlargePath, 1.8);
export const reduceIcon = onGrid(paths.reducePath, 1.8);

/** An upright rectangle whose width divided by its height is `ratio`, which is at most 1. */
export function ratioIcon(ratio: number) {
  const side = 17 * ratio - 4;
  const corner = (x: number, y: number) => `a2,2 0 0 1 ${x},${y}`;
  return onGrid(
    `M${12 - side / 2},3.5h${side}${corner(2, 2)}v13${corner(-2, 2)}h${-side}${corner(-2, -2)}v-13${corner(2, -2)}z`,
    1.8,
  );
}
