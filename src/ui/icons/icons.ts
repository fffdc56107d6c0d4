// The finished icons. The build holds only those that are imported somewhere.
import type { IconShape } from './Icon.tsx';
import * as paths from './paths.ts';

/** An icon as it stands on its grid. */
const onGrid = (path: string, strokeWidth?: number, grid = 24): IconShape => ({
  path,
  strokeWidth,
  viewBox: `0 0 ${grid} ${grid}`,
});

/**
 * The icons of the workspaces are placed by a transform, so that they look equally large. `x, y` is
 * their middle after it: there lies the middle of the button.
 */
const placed = (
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

const BACK_ICON_TRANSFORM = 'translate(0.9 0.6) scale(1.2)';
const CLOSE_ICON_TRANSFORM = 'translate(0.8 1) scale(1.2)';
const CHECK_ICON_TRANSFORM = 'translate(1 1) scale(1.1)';
const INFO_ICON_TRANSFORM = 'scale(0.0175)';
const SHARE_ICON_TRANSFORM = 'scale(0.055) translate(14 10)';
const MORE_ICON_TRANSFORM = 'translate(1.5 1) scale(1.2)';
const EXPORT_ICON_TRANSFORM = 'translate(1.3 1.1) scale(1.1)';
const PRINTER_ICON_TRANSFORM = 'scale(1.3)';
const EDIT_ICON_TRANSFORM = 'scale(1.1) translate(1.1 1.2)';
const DOWNLOAD_ICON_TRANSFORM = 'translate(0.2 0.2) scale(1.25)';
const PREVIEW_TRASH_ICON_TRANSFORM = 'scale(1.2) translate(1.35 0.35)';
const PHOTO_BOOK_ICON_TRANSFORM = 'translate(1.3 1.4) scale(1.12)';
const HISTORY_ICON_TRANSFORM = 'scale(1.25) translate(2.4 2.3)';

export const backIcon = placed(paths.backPath, BACK_ICON_TRANSFORM, [15, 15], 2 / 1.2);
export const closeIcon = placed(paths.closePath, CLOSE_ICON_TRANSFORM, [15.2, 15.4], 1.9);
export const checkIcon = placed(paths.checkPath, CHECK_ICON_TRANSFORM, [14.2, 14], 2.1);
export const infoIcon = placed(paths.infoPath, INFO_ICON_TRANSFORM, [8.96, 8.96], undefined, 24);
export const shareIcon = placed(paths.sharePath, SHARE_ICON_TRANSFORM, [14.85, 14.6], 32);
export const moreIcon = placed(paths.morePath, MORE_ICON_TRANSFORM, [15.9, 15.4]);
export const exportIcon = placed(paths.exportPath, EXPORT_ICON_TRANSFORM, [14.5, 14.3]);
export const printerIcon = placed(paths.printerPath, PRINTER_ICON_TRANSFORM, [15.6, 16]);
export const editIcon = placed(paths.editPath, EDIT_ICON_TRANSFORM, [14.4, 14.5]);
export const downloadIcon = placed(paths.downloadPath, DOWNLOAD_ICON_TRANSFORM, [15.2, 15.2], 1.9);
export const trashIcon = placed(paths.trashPath, PREVIEW_TRASH_ICON_TRANSFORM, [16, 14.8]);
export const photoBookIcon = placed(
  paths.photoBookPath,
  PHOTO_BOOK_ICON_TRANSFORM,
  [14.7, 14.8],
  1.75,
);
export const undoIcon = placed(
  paths.HISTORY_LEFT_PATH,
  HISTORY_ICON_TRANSFORM,
  [12.7, 12.25],
  undefined,
  24,
);
export const redoIcon = placed(
  paths.HISTORY_LEFT_PATH,
  `${HISTORY_ICON_TRANSFORM} translate(15 0) scale(-1 1)`,
  [12.05, 12.25],
  undefined,
  24,
);

export const nextIcon = onGrid(paths.nextPath, 2);
export const plusIcon = onGrid(paths.plusPath, 1.8);
export const cameraIcon = onGrid(paths.cameraPath, 1.8);
export const gearIcon = onGrid(paths.gearPath, 1.8);
export const collageIcon = onGrid(paths.collagePath, 1.8);
export const photoBookCoverIcon = onGrid(paths.photoBookCoverActionPath, 1.6);
export const photoBookPageIcon = onGrid(paths.photoBookPageActionPath, 1.6);
export const photoBookPhotosIcon = onGrid(paths.photoBookPhotosActionPath, 1.6);
export const photoBookExportIcon = onGrid(paths.photoBookExportActionPath, 1.7);
export const photoBookSettingsIcon = onGrid(paths.photoBookSettingsActionPath, 1.7);

// The tools of the editor
export const textIcon = onGrid(paths.textActionPath, 4, 48);
export const stickerIcon = onGrid(paths.stickerActionPath);
export const writeIcon = onGrid(paths.writeActionPath);
export const customIcon = onGrid(paths.customActionPath);
export const watermarkIcon = onGrid(paths.watermarkActionPath, 3.5, 48);
export const layersIcon = onGrid(paths.layersActionPath, 3, 48);
