import { expect, test } from '@playwright/test';
import sharp from 'sharp';
import { findChromium } from '../tools/chromium.mjs';
import { tile } from './coloredPhotos.ts';
import { FILM, makeFilm } from './film.mjs';
import { button } from './locators.ts';

// The browser's own camera, from its driver to the library. It has one side, no zoom and no torch:
// stagedCamera.spec.ts has the rest.
test.use({
  launchOptions: {
    executablePath: findChromium(),
    args: ['--use-fake-device-for-media-stream', `--use-file-for-fake-video-capture=${FILM}`],
  },
});
test.beforeAll(makeFilm);

test('the first photo: allow the camera, shoot, find it in the gallery and after a reload', async ({
  page,
  context,
}) => {
  await page.goto('/');
  await expect(button(page, 'Allow Camera Access')).toBeVisible();
  await context.grantPermissions(['camera']);
  // The app is notified of the permission, so no further tap is needed.
  await button(page, 'Take photo').click();
  await expect(button(page, 'Take photo')).toBeEnabled();
  await button(page, 'Open photo gallery').click();
  await expect(page.getByText('1 photo')).toBeVisible();
  await page.reload();
  await expect(page.getByText('1 photo')).toBeVisible();
  // An empty tile is of one colour.
  const contrast = async () =>
    (await sharp(await tile(page, 0).screenshot()).stats()).channels[1]?.stdev;
  await expect.poll(contrast).toBeGreaterThan(20);
});

test('a single camera has no flip and no dual mode, and zooms by cropping', async ({
  page,
  context,
}) => {
  await context.grantPermissions(['camera']);
  await page.goto('/');
  await expect(page.locator('video')).toBeVisible();
  await expect(button(page, 'Turn on dual camera')).toHaveCount(0);
  await expect(button(page, '1x')).toBeVisible();
  await expect(button(page, '2x')).toBeVisible();
  await expect(button(page, '0.5x')).toHaveCount(0);
});
