/*
 * Checks how stickers are fetched, kept and chosen, mostly on a page made for them. The host
 * fixture serves a copy of the app whose files can be changed and whose server can go offline, and
 * it records the requested paths. A test can thus break a download, look at what the user sees,
 * then repair it and try again. The last two tests use no host: one is about touch and keys in the
 * picker, the other blocks a sticker by a route and follows it in the gallery.
 */
import { expect, type Page } from '@playwright/test';
import { openGallery, seen, shows, tile } from './coloredPhotos.ts';
import { test } from './hostedCopy.ts';
import { addModule } from './inPage/open.ts';
import { button } from './locators.ts';
import { touch } from './touch.ts';

const downloads = '/downloads/stickers-v1/';
const zongzi = `${downloads}festival_zongzi.png`;
const festival = [
  'Hand-drawn Mooncake',
  'Tangyuan',
  'Dumplings',
  'Hand-drawn Lantern',
  'Zongzi',
  'Hand-drawn Red Envelope',
  'Spring Couplets',
];

async function openHolidays(page: Page) {
  await page.locator('#root button').click();
  await page.getByRole('tab', { name: 'Holidays' }).click();
}

/**
 * A picture that is missing or cannot be decoded has a natural width of 0, so the width of 1000
 * shows that it really arrived. The check is repeated until it holds or times out.
 */
async function expectPictures(page: Page) {
  for (const name of festival)
    await expect(button(page, name).locator('img')).toHaveJSProperty('naturalWidth', 1000);
}

/**
 * Counts the sticker files that are stored on the device. It needs platform in the page, so
 * addModule has to run first.
 */
const kept = (page: Page) =>
  page.evaluate(async () => (await platform.files.list('/documents/theme-assets-v1')).length);

test('festival stickers come from the app’s own server, once', async ({ page, host }) => {
  await page.goto(`${host.address}pages/stickers.html`);
  await openHolidays(page);
  await expectPictures(page);
  await host.goOffline();
  await button(page, 'Done').click();
  // The dialog has to be gone before it is opened anew; otherwise the second look could still find
  // the old pictures.
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await openHolidays(page);
  await expectPictures(page);
  // Counts the requests of both openings together: seven stickers, seven requests. A second fetch
  // of any of them would make it eight.
  expect(host.requested.filter((path) => path.startsWith(downloads))).toHaveLength(festival.length);
  await button(page, 'Zongzi').click();
  await expect(button(page, 'Zongzi')).toHaveAttribute('aria-pressed', 'true');
});

test('festival stickers that do not come, or not whole, can be asked for again', async ({
  page,
  host,
}) => {
  await page.goto(`${host.address}pages/stickers.html`);
  await host.goOffline();
  await openHolidays(page);
  for (const name of festival) await expect(button(page, `${name}, Retry`)).toBeVisible();

  const picture = host.readBytes(zongzi);
  // A copy, so that the intact bytes are still there for the repair below.
  const damaged = Buffer.from(picture);
  // Inverts the byte in the middle and keeps the length, so the size alone does not give the
  // damage away. For 15 the operator gives -16, which the buffer stores as 240.
  damaged[damaged.length >> 1] = ~(damaged[damaged.length >> 1] ?? 0);
  host.write(zongzi, damaged);
  await host.goOnline();
  for (const name of festival) await button(page, `${name}, Retry`).click();
  await expect(button(page, 'Zongzi, Retry')).toBeVisible();
  await addModule(page, 'platform');
  // The damaged file must not be kept: of seven stickers, six are on the device.
  await expect.poll(() => kept(page)).toBe(festival.length - 1);

  host.write(zongzi, picture);
  await button(page, 'Zongzi, Retry').click();
  await expectPictures(page);
});

test('a card and its file wait for a sticker that is not on the device, or say that it is missing', async ({
  page,
  host,
}) => {
  const address = `${host.address}pages/stickers.html?sticker=festival_zongzi`;
  const file = page.getByAltText('In a file');
  const picture = host.readBytes(zongzi);
  // Drops the first byte, so the picture arrives but cannot be drawn. The page then puts the text
  // of the error where the address of the picture would be.
  host.write(zongzi, picture.subarray(1));
  await page.goto(address);
  await expect(file).toHaveAttribute('src', /^DrawingError: image: .*\.png$/);
  host.write(zongzi, picture);
  await page.goto(address);
  await expect(file).toHaveJSProperty('naturalWidth', 300);
  // In the middle of both lies the green leaf.
  const middle = (name: string) =>
    page.getByRole('img', { name }).evaluate((shown: HTMLImageElement | HTMLCanvasElement) => {
      const context = new OffscreenCanvas(1, 1).getContext('2d');
      // An image has a natural width, a canvas only a width. The pixel is taken half the width
      // across and a third of the width down.
      const side = 'naturalWidth' in shown ? shown.naturalWidth : shown.width;
      context?.drawImage(shown, side / 2, side / 3, 1, 1, 0, 0, 1, 1);
      return [...(context?.getImageData(0, 0, 1, 1).data ?? [])];
    });
  // The pixel has to be opaque. Without this check, two empty pictures would also count as equal.
  expect((await middle('In a file'))[3]).toBe(255);
  expect(await middle('On the page')).toEqual(await middle('In a file'));
});

test('a long press and the arrow keys name a sticker, a tap and Enter choose it', async ({
  page,
}) => {
  await page.goto('/pages/stickers.html');
  await page.locator('#root button').click();
  const name = page.getByRole('dialog').locator('h2 + p');
  const heart = button(page, 'Heart');
  await heart.scrollIntoViewIfNeeded();
  const { x, y } = (await heart.boundingBox()) as { x: number; y: number };
  // Holds the finger down for 600 ms, 20 pixels inside the button. That shows the name but must
  // not choose the sticker.
  await touch(page, [[{ x: x + 20, y: y + 20 }]], 600);
  await expect(name).toHaveText('Heart');
  await expect(heart).toHaveAttribute('aria-pressed', 'false');
  await heart.tap();
  await expect(heart).toHaveAttribute('aria-pressed', 'true');

  await heart.press('ArrowRight');
  await page.keyboard.press('ArrowDown');
  await expect(name).toHaveText('Arrow');
  await page.keyboard.press('Enter');
  await expect(button(page, 'Arrow')).toHaveAttribute('aria-pressed', 'true');
});

test('a photo whose sticker cannot be fetched shows without it, and with it once the network is back', async ({
  page,
  context,
}) => {
  await context.route('**/festival_zongzi.png', (route) => route.abort());
  const sticker = {
    id: 's',
    type: 'sticker',
    stickerId: 'festival_zongzi',
    source: 'builtin',
  } as const;
  // At this scale the sticker covers enough of the photo to change what the gallery is read as,
  // from 'bb' to something else.
  const overlays = [{ ...sticker, x: 0.5, y: 0.5, scale: 7, rotation: 0, opacity: 1, zIndex: 0 }];
  await openGallery(page, 'bb', { 0: { overlays } });
  await shows(page, 'bb');
  await tile(page, 0).click();
  const card = page.locator('[data-name=Preview] [data-status=shown]').first();
  await expect(card).toBeVisible();
  await page.goBack();
  await context.unroute('**/festival_zongzi.png');
  // The route only blocked one file and the browser was never offline, so it would not send this
  // event by itself.
  await page.evaluate(() => dispatchEvent(new Event('online')));
  await expect.poll(async () => (await seen(page)).word).not.toBe('bb');
});
