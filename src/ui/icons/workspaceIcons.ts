// Icons of the actions on photos.
import { onGrid, placed } from './iconShape.ts';
import * as paths from './workspacePaths.ts';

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

export const infoIcon = placed(paths.infoPath, INFO_ICON_TRANSFORM, [8.96, 8.96]);
export const shareIcon = placed(paths.sharePath, SHARE_ICON_TRANSFORM, [14.85, 14.6], 32);
export const moreIcon = placed(paths.morePath, MORE_ICON_TRANSFORM, [15.9, 15.4]);
export const exportIcon = placed(paths.exportPath, EXPORT_ICON_TRANSFORM, [14.5, 14.3]);
export const printerIcon = placed(paths.printerPath, PRINTER_ICON_TRANSFORM, [15.6, 16]);
export const editIcon = placed(paths.editPath, EDIT_ICON_TRANSFORM, [14.4, 14.5]);
export const downloadIcon = placed(paths.downloadPath, DOWNLOAD_ICON_TRANSFORM, [15.2, 15.2], 1.9);
export const trashIcon = placed(paths.trashPath, PREVIEW_TRASH_ICON_TRANSFORM, [16, 14.8]);
export const collageIcon = onGrid(paths.collagePath, 1.8);
export const photoBookIcon = placed(
  paths.photoBookPath,
  PHOTO_BOOK_ICON_TRANSFORM,
  [14.7, 14.8],
  1.75,
);
export const undoIcon = placed(paths.HISTORY_LEFT_PATH, HISTORY_ICON_TRANSFORM, [12.7, 12.25]);
export const redoIcon = placed(
  paths.HISTORY_LEFT_PATH,
  `${HISTORY_ICON_TRANSFORM} translate(15 0) scale(-1 1)`,
  [12.05, 12.25],
);
