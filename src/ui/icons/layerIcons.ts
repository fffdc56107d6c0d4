// Icons of the actions on a text, sticker or drawing.
import { onGrid } from './iconShape.ts';
import * as paths from './layerPaths.ts';

export const rotateIcon = onGrid(paths.rotatePath, 1.8);
export const scaleIcon = onGrid(paths.scalePath, 1.8);
export const lockIcon = onGrid(paths.lockPath, 2);
export const flipHorizontalIcon = onGrid(paths.flipHorizontalPath, 1.6);
export const flipVerticalIcon = onGrid(paths.flipVerticalPath, 1.6);
export const moveForwardIcon = onGrid(paths.moveForwardPath, 1.6);
export const moveBackwardIcon = onGrid(paths.moveBackwardPath, 1.6);
export const unlockIcon = onGrid(paths.unlockPath, 2);
export const duplicateIcon = onGrid(paths.duplicatePath, 1.8);
export const arrowUpIcon = onGrid(paths.arrowUpPath, 1.8);
export const arrowDownIcon = onGrid(paths.arrowDownPath, 1.8);
