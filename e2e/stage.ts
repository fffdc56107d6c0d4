import { readFileSync } from 'node:fs';
import type { Page } from '@playwright/test';
import { type StagedCameras, stageCameras } from '../src/platform/camera/stagedCameras.ts';

export const photograph = (name: string) =>
  `data:image/jpeg;base64,${readFileSync(`e2e/photos/${name}.jpg`, 'base64')}`;

/** Replaces the browser's cameras with the two of a phone. Call it before the page opens. */
export const stage = (page: Page, cameras: StagedCameras = {}) =>
  page.addInitScript(stageCameras, {
    back: photograph('coffee'),
    front: photograph('cat'),
    ...cameras,
  });

/** Changes the cameras while the app runs. With `isTold`, the browser also sends its events for the change. */
export const restage = (page: Page, cameras: StagedCameras, isTold: boolean) =>
  page.evaluate(
    ([change, told]) => {
      Object.assign(globalThis.stagedCameras, change);
      if (told) globalThis.stagedCameras.changed();
    },
    [cameras, isTold] as const,
  );
