// Icons that any screen may need. Those of a single screen are in the neighbouring files.
import { onGrid, placed } from './iconShape.ts';
import * as paths from './paths.ts';

const BACK_ICON_TRANSFORM = 'translate(0.9 0.6) scale(1.2)';
const CLOSE_ICON_TRANSFORM = 'translate(0.8 1) scale(1.2)';
const CHECK_ICON_TRANSFORM = 'translate(1 1) scale(1.1)';

export const backIcon = placed(paths.backPath, BACK_ICON_TRANSFORM, [15, 15], 2 / 1.2);
export const closeIcon = placed(paths.closePath, CLOSE_ICON_TRANSFORM, [15.2, 15.4], 1.9);
export const checkIcon = placed(paths.checkPath, CHECK_ICON_TRANSFORM, [14.2, 14], 2.1);
export const nextIcon = onGrid(paths.nextPath, 2);
export const externalIcon = onGrid(paths.externalPath, 2);
export const plusIcon = onGrid(paths.plusPath, 1.8);
export const cameraIcon = onGrid(paths.cameraPath, 1.8);
export const gearIcon = onGrid(paths.gearPath, 1.8);
