import { readFileSync } from 'node:fs';
import type { Page } from '@playwright/test';
import { type StagedCameras, stageCameras } from '../src/platform/camera/stagedCameras.ts';

export const photograph = (name: string) =>
  `data:image/jpeg;base64,${readFileSync(`e2e/photos/${name}.jpg`, 'base64')}`;

/** Puts a phone's two cameras in place of the browser's. Call it before the page opens. */
export const stage = (page: Page, cameras: StagedCameras = {}) =>
  page.addInitScript(stageCameras, {
    back: photograph('coffee'),
    front: photograph('cat'),
    ...cameras,
  });

/** Changes something about them while the app runs, which the browser tells it only at times. */
export const restage = (page: Page, cameras: StagedCameras, isTold: boolean) =>
  page.evaluate(
    ([change, told]) => {
      Object.assign(globalThis.stagedCameras, change);
      if (told) globalThis.stagedCameras.changed();
    },
    [cameras, isTold] as const,
  );
