// What can be done with a text, sticker or drawing on a card.
import { onGrid } from './iconShape.ts';
import * as paths from './layerPaths.ts';

export const rotateIcon = onGrid(paths.rotatePath, 1.8);
export const scaleIcon = onGrid(paths.scalePath, 1.8);
export const lockIcon = onGrid(paths.lockPath, 2);
