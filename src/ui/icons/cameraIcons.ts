// The camera's tools.
import * as paths from './cameraPaths.ts';
import { type IconShape, onGrid } from './iconShape.ts';

const tool = (path: string, strokeWidth: number, grid?: number): IconShape => ({
  ...onGrid(path, strokeWidth, grid),
  size: 28,
});

export const levelIcon = tool(paths.levelToolPath, 1.9);
export const gridIcon = tool(paths.gridToolPath, 4.2, 56);
export const lockIcon = tool(paths.lockToolPath, 1.9);
export const filterIcon: IconShape = {
  ...tool(paths.filterToolPath1 + paths.filterToolPath2, 3.8, 48),
  filled: { path: paths.filterToolPath1, opacity: 0.33 },
};
export const timerIcon = tool(paths.timerToolPath, 1.9);
export const flipIcon = onGrid(paths.flipPath, 1.9);
export const emptyGalleryIcon = onGrid(paths.emptyGalleryPath, 1.7);

export const flashAutoIcon: IconShape = {
  ...onGrid(paths.flashAutoPath, 1.5),
  filled: { path: paths.flashBoltPath },
};
export const flashOffIcon = onGrid(paths.flashOffPath, 1.8);
export const dualCameraIcon = onGrid(paths.dualCameraIconPath, 1.8);

export const dualPipIcon = onGrid(paths.dualPipPath, 2);
export const dualSplitVerticalIcon = onGrid(paths.dualSplitVerticalPath, 2);
export const dualSplitHorizontalIcon = onGrid(paths.dualSplitHorizontalPath, 2);
export const dualCircleIcon = onGrid(paths.dualCirclePath, 2);
export const dualSquareIcon = onGrid(paths.dualSquarePath, 2);
export const dualRectPortraitIcon = onGrid(paths.dualRectPortraitPath, 2, 28);
export const dualRectLandscapeIcon = onGrid(paths.dualRectLandscapePath, 2, 28);
export const dualDoneIcon = onGrid(paths.dualDonePath, 2, 28);
