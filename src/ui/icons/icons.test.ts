import { Path2D } from '@napi-rs/canvas';
import { expect, test } from 'vitest';
import * as cameraIcons from './cameraIcons.ts';
import * as editorIcons from './editorIcons.ts';
import type { IconShape } from './iconShape.ts';
import * as commonIcons from './icons.ts';
import * as layerIcons from './layerIcons.ts';
import * as commonPaths from './paths.ts';
import * as photoBookIcons from './photoBookIcons.ts';
import * as photoBookPaths from './photoBookPaths.ts';
import * as workspaceIcons from './workspaceIcons.ts';
import * as workspacePaths from './workspacePaths.ts';

const paths = { ...commonPaths, ...workspacePaths, ...photoBookPaths };
const icons = {
  ...commonIcons,
  ...workspaceIcons,
  ...editorIcons,
  ...layerIcons,
  ...photoBookIcons,
  ...cameraIcons,
};

test.each([
  ['backPath', paths.backPath, [8, 4.5, 15.5, 19.5]],
  ['closePath', paths.closePath, [6, 6, 18, 18]],
  ['infoPath', paths.infoPath, [64, 64, 960, 960]],
  ['sharePath', paths.sharePath, [96, 48, 416, 464]],
  ['morePath', paths.morePath, [10.5, 4, 13.5, 20]],
  ['exportPath', paths.exportPath, [2, 2, 22, 22]],
  ['printerPath', paths.printerPath, [3.6, 4.6, 20.4, 20]],
  ['editPath', paths.editPath, [3, 3, 21, 21]],
  ['downloadPath', paths.downloadPath, [5, 4, 19, 20]],
  ['trashPath', paths.trashPath, [4, 3, 20, 21]],
  ['checkPath', paths.checkPath, [5, 7, 19, 16.7]],
  ['collagePath', paths.collagePath, [3, 3, 21, 21]],
  ['photoBookPath', paths.photoBookPath, [4, 2, 20, 22]],
  ['photoBookCoverActionPath', paths.photoBookCoverActionPath, [6, 3.5, 18, 20.5]],
  ['photoBookPageActionPath', paths.photoBookPageActionPath, [5, 3.5, 19, 20.5]],
  ['photoBookPhotosActionPath', paths.photoBookPhotosActionPath, [5, 4, 19, 18]],
  ['photoBookExportActionPath', paths.photoBookExportActionPath, [5, 3, 19, 19.5]],
  ['photoBookSettingsActionPath', paths.photoBookSettingsActionPath, [4, 3, 20, 21]],
  ['HISTORY_LEFT_PATH', paths.HISTORY_LEFT_PATH, [2, 2, 13.5, 13]],
])('%s covers its extent', (_, path, extent) => {
  const bounds = new Path2D(path).computeTightBounds();
  for (const [i, edge] of extent.entries()) expect(bounds[i]).toBeCloseTo(edge, 1);
});

/** The icon's path as it lies in its view box. */
function placedPath({ path, transform = '' }: IconShape) {
  let placed = new Path2D(path);
  const steps = [...transform.matchAll(/(\w+)\(([^)]*)\)/g)];
  // The last step acts first.
  for (const [, step, numbers = ''] of steps.toReversed()) {
    const [x = 0, y = step === 'scale' ? x : 0] = numbers.split(' ').map(Number);
    placed = placed.transform(
      step === 'scale'
        ? { a: x, b: 0, c: 0, d: y, e: 0, f: 0 }
        : { a: 1, b: 0, c: 0, d: 1, e: x, f: y },
    );
  }
  return placed;
}

test.each(Object.entries(icons))('%s stands in the middle of its button', (_, icon) => {
  const [left = 0, top = 0, width = 0, height = 0] = icon.viewBox.split(' ').map(Number);
  const [x0, y0, x1, y1] = placedPath(icon).computeTightBounds();
  const off = Math.max(
    Math.abs((x0 + x1) / 2 - left - width / 2) / width,
    Math.abs((y0 + y1) / 2 - top - height / 2) / height,
  );
  expect(off).toBeLessThan(0.045); // one pixel
});
