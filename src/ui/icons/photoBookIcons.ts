// The photo book composer's tools.
import { onGrid } from './iconShape.ts';
import * as paths from './photoBookPaths.ts';

export const photoBookCoverIcon = onGrid(paths.photoBookCoverActionPath, 1.6);
export const photoBookPageIcon = onGrid(paths.photoBookPageActionPath, 1.6);
export const photoBookPhotosIcon = onGrid(paths.photoBookPhotosActionPath, 1.6);
export const photoBookExportIcon = onGrid(paths.photoBookExportActionPath, 1.7);
export const photoBookSettingsIcon = onGrid(paths.photoBookSettingsActionPath, 1.7);
