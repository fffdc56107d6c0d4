// Exports of oddly shaped pictures, in a browser without WebGL whose tab is hidden during the export.
import { expect, type Page, test } from '@playwright/test';
import sharp from 'sharp';
import { findChromium } from '../tools/chromium.mjs';
import { addressOf, colored, openGallery, tile } from './coloredPhotos.ts';
import { button } from './locators.ts';
import { recordOutputs } from './outputs.ts';

test.use({
  launchOptions: {
    executablePath: findChromium(),
    args: ['--disable-gpu', '--disable-software-rasterizer'],
  },
});

/** Opens the preview of a red picture of this size, with a film look. */
async function openPicture(page: Page, width: number, height: number) {
  const picture = addressOf(await colored('r', width, height).png().toBuffer());
  const ratio = width / height;
  await openGallery(page, 'r', {
    0: {
      picture,
      film: 'vesk-35',
      source: 'imported',
      viewfinderMode: 'full',
      sourceAspectRatio: ratio,
      customAspectRatio: ratio,
    },
  });
  await tile(page, 0).click();
}

/** A test browser never hides its tabs, so this stops the animation frames as a hidden tab does. */
function clickAndHideTab(target: HTMLElement) {
  target.click();
  window.requestAnimationFrame = () => 0;
  Object.defineProperties(document, {
    hidden: { value: true },
    visibilityState: { value: 'hidden' },
  });
  document.dispatchEvent(new Event('visibilitychange'));
}

for (const [width, height] of [
  [1, 1],
  [4000, 200],
  [200, 4000],
] as const)
  test(`the card of a ${width} x ${height} picture is saved complete`, async ({ page }) => {
    const outputs = await recordOutputs(page);
    await openPicture(page, width, height);
    expect(await page.evaluate(() => !!new OffscreenCanvas(1, 1).getContext('webgl2'))).toBe(false);
    await button(page, 'Share').click();
    await page
      .getByRole('dialog')
      .getByRole('button', { name: 'Download' })
      .evaluate(clickAndHideTab);

    const [file] = await outputs.saved(1);
    const { data, info } = await sharp(file?.bytes).raw().toBuffer({ resolveWithObject: true });
    expect([info.width, info.height]).toEqual([2160, 2700]);
    // On the middle column only the photo is this red; the mascot is lighter.
    const redRows = Array.from(
      { length: info.height },
      (_, y) => (y * info.width + info.width / 2) * info.channels,
    ).filter((at) => (data[at] ?? 0) > 150 && (data[at + 1] ?? 0) < 70);
    expect(redRows.length).toBeGreaterThan(60);
  });

test('a card that is too tall for a canvas at the usual width can be saved as a work', async ({
  page,
}) => {
  await openPicture(page, 200, 4000);
  await button(page, 'Edit').click();
  await button(page, 'More').click();
  await page.getByRole('menuitem', { name: 'Save to Works' }).click();
  await expect(page.getByText('Saved to Works').first()).toBeAttached({ timeout: 40_000 });
});
