/*
 * Checks theme series, whose artwork has to be downloaded before a card can use it: browsing and
 * choosing one, sharing the result, and what happens when the download fails or hangs. The tests
 * steer the network by intercepting the artwork's addresses, to alter an answer, refuse it or
 * never give one, and lift that again to let a retry succeed. The helpers follow the path through
 * the app: open the picker from the share composer, choose a tile in its sheet, change the ratio,
 * share.
 */
import { expect, type Page, type Route, test } from '@playwright/test';
import sharp from 'sharp';
import { openGallery, tile } from './coloredPhotos.ts';
import { button } from './locators.ts';
import { recordOutputs } from './outputs.ts';
import { drag, touch } from './touch.ts';

// Requests that pass through a service worker can't be intercepted.
test.use({ serviceWorkers: 'block' });

/**
 * Covers the artwork alone, so the app itself still loads while these requests are held up.
 */
const ARTWORK = '**/downloads/native-themes-v1/*';
const FAILURE = 'Theme could not be loaded. Check your connection and retry.';

const sheet = (page: Page) => page.getByRole('dialog', { name: 'Theme Series' });
const seriesTile = (page: Page, name: string) => sheet(page).getByRole('group', { name });
const liveCard = (page: Page) => page.getByRole('img', { name: 'Live preview' });

async function openPicker(page: Page) {
  await button(page, 'Share').click();
  await button(page, 'Theme').click();
  await button(page, 'Use Theme').click();
}

async function chooseRatio(page: Page, ratio: string) {
  await button(page, 'Ratio').click();
  // Other dialogs can be open underneath, so the one opened last is the one with the ratios.
  await page.getByRole('dialog').last().getByText(ratio, { exact: true }).click();
  await button(page, 'Done').click();
}

async function share(page: Page) {
  await button(page, 'Share Now').click();
  await page.getByRole('button', { name: 'System Share' }).click();
}

test('a person browses the series by category and full screen, chooses one and shares it', async ({
  page,
}) => {
  const outputs = await recordOutputs(page);
  await openGallery(page, 'g');
  await tile(page, 0).click();
  await openPicker(page);
  await expect(sheet(page).getByRole('group')).toHaveCount(13);
  await page.getByRole('tab', { name: 'Travel' }).click();
  await expect(sheet(page).getByRole('group')).toHaveCount(4);
  // The click left the focus on the "Travel" tab, so the arrow key moves on to the category after
  // it.
  await page.keyboard.press('ArrowRight');
  await expect(sheet(page).getByRole('heading', { level: 3 })).toHaveText([
    'Moon & Blossom',
    'Official Collection',
  ]);

  const preview = page.getByRole('dialog', { name: 'Theme preview' });
  const open = seriesTile(page, 'Joyful Stride').getByRole('button', { name: 'Preview' });
  await open.click();
  await expect(preview).toContainText('3 / 3');
  await page.keyboard.press('Escape');
  await expect(open).toBeFocused();
  await open.click();
  // A drag to the right goes back one picture, from the third to the second, and the arrow key
  // below goes on to the first. Full visibility is required, so a picture stuck halfway would
  // fail.
  await touch(page, drag({ x: 60, y: 400 }, { x: 330, y: 400 }));
  await expect(preview.getByRole('img', { name: 'Osmanthus Memories' })).toBeInViewport({
    ratio: 1,
  });
  await page.keyboard.press('ArrowLeft');
  await expect(preview.getByRole('img', { name: 'Moonlight Archive' })).toBeInViewport({
    ratio: 1,
  });
  await preview.getByRole('button', { name: 'Choose' }).click();
  await expect(sheet(page)).toBeHidden();
  await expect(liveCard(page)).toBeVisible();

  await share(page);
  const file = sharp((await outputs.shared())[0]?.bytes);
  expect(await file.metadata()).toMatchObject({ width: 1080, height: 1350 });
  const colorAt = async (left: number, top: number) => [
    ...(await file.clone().extract({ left, top, width: 1, height: 1 }).raw().toBuffer()),
  ];
  // The photo is plain green, and this point lies on it, so only the green channel may be high.
  expect((await colorAt(540, 620)).map((part) => part > 127)).toEqual([false, true, false]);
  // The artwork varies where the series' plain background would not.
  const edge = await file.clone().extract({ left: 0, top: 0, width: 1080, height: 100 }).toBuffer();
  // Sharp takes its statistics from the input and ignores pending steps such as the crop, so the
  // strip is written to a buffer first. A plain strip would have a deviation near zero.
  expect((await sharp(edge).stats()).channels[0]?.stdev).toBeGreaterThan(3);
});

test('without its artwork a series is neither applied nor exported, until Retry or the network brings it', async ({
  page,
}) => {
  const outputs = await recordOutputs(page);
  await openGallery(page, 'g');
  await tile(page, 0).click();
  async function oneWrongByte(route: Route) {
    const body = await (await route.fetch()).body();
    // Flips a single bit and keeps the length, so the size of the answer does not give the damage
    // away.
    body.writeUInt8(body.readUInt8(100) ^ 1, 100);
    await route.fulfill({ body });
  }
  await page.route(ARTWORK, oneWrongByte);
  await openPicker(page);
  const moon = seriesTile(page, 'Moonlight Archive');
  await expect(moon).toContainText('Preview unavailable. Tap to retry.');
  await moon.getByRole('button', { name: 'Choose' }).click();
  await expect(sheet(page).getByRole('alert')).toHaveText(FAILURE);
  // Requests may still be inside the handler, and their errors should not fail the test.
  await page.unrouteAll({ behavior: 'ignoreErrors' });
  await button(page, 'Retry').click();
  // Retry finishes the choice that failed: the sheet closes without a second press of "Choose".
  await expect(sheet(page)).toBeHidden();

  // Another shape needs its own download; the one that was used stays on the device.
  await page.route(ARTWORK, (route) => route.abort());
  await chooseRatio(page, '9:16');
  await expect(page.getByRole('alert')).toHaveText(FAILURE);
  // The card must not be exported without its artwork: sharing reports a failure, and the
  // recording stays empty.
  await share(page);
  await expect(page.getByText('"Share" didn\'t work.')).toBeVisible();
  await button(page, 'OK').click();
  await outputs.shared(0);

  // The artwork is still blocked after the reload, so choosing the series again can succeed only
  // with what the device has kept.
  await page.reload();
  await openPicker(page);
  await moon.getByRole('button', { name: 'Choose' }).click();
  await expect(sheet(page)).toBeHidden();
  await expect(liveCard(page)).toBeVisible();

  // Two buttons offer the retry, and each is tried with a ratio not yet downloaded. The anchored
  // patterns keep "Retry" from matching "Retry theme".
  for (const [ratio, retry] of [
    ['9:16', /^Retry theme$/],
    ['3:4', /^Retry$/],
  ] as const) {
    await page.route(ARTWORK, (route) => route.abort());
    await chooseRatio(page, ratio);
    await expect(page.getByRole('alert')).toHaveText(FAILURE);
    await page.unrouteAll();
    await page.getByRole('button', { name: retry }).click();
    await expect(liveCard(page)).toBeVisible();
    await expect(button(page, 'Retry theme')).toBeHidden();
    // The pressed button disappears, so the focus has to move on, here to the element that holds
    // the preview.
    await expect(page.locator(':focus').getByRole('img', { name: 'Live preview' })).toBeVisible();
  }

  await page.route(ARTWORK, (route) => route.abort());
  await chooseRatio(page, '1:1');
  await expect(page.getByRole('alert')).toHaveText(FAILURE);
  await page.unrouteAll();
  // Nobody presses a button this time: the event alone has to start the download again.
  await page.evaluate(() => dispatchEvent(new Event('online')));
  await expect(liveCard(page)).toBeVisible();
});

test('a download that hangs is called slow, and then given up', async ({ page }) => {
  await page.goto('/pages/share.html');
  await button(page, 'Theme').click();
  await button(page, 'Use Theme').click();
  await seriesTile(page, 'Moonlight Archive').getByRole('button', { name: 'Choose' }).click();
  await expect(sheet(page)).toBeHidden();

  // A handler that does nothing leaves the request open for good, so only the app's own timers can
  // end the wait.
  await page.route(ARTWORK, () => {});
  // The clock is replaced before the ratio changes, so that the timers of the new download run on
  // it. The first theme was loaded earlier, in real time.
  await page.clock.install();
  await chooseRatio(page, '9:16');
  await expect(page.getByText('Preparing theme…')).toBeVisible();
  await page.clock.fastForward(8000);
  await expect(page.getByText('Theme loading is taking longer. Please wait…')).toBeVisible();
  // Together with the 8 seconds before, this makes 45 seconds, by which time the app must have
  // given up.
  await page.clock.fastForward(37_000);
  await expect(page.getByRole('alert')).toHaveText(FAILURE);
});
