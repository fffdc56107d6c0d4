// The editor's tools.

import * as paths from './editorPaths.ts';
import { onGrid } from './iconShape.ts';

export const textIcon = onGrid(paths.textActionPath, 4, 48);
export const stickerIcon = onGrid(paths.stickerActionPath);
export const writeIcon = onGrid(paths.writeActionPath);
export const customIcon = onGrid(paths.customActionPath);
export const watermarkIcon = onGrid(paths.watermarkActionPath, 3.5, 48);
export const layersIcon = onGrid(paths.layersActionPath, 3, 48);
