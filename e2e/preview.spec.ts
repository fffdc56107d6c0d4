import { readFile } from 'node:fs/promises';
import { expect, type Locator, type Page, test } from '@playwright/test';
import sharp from 'sharp';
import type { Point } from '../src/platform/geometry.ts';
import { button, importPicture } from './gallery.ts';
import { drag, touch, transform } from './touch.ts';

const onScreen = (page: Page, name: 'Preview' | 'Edit') => page.locator(`[data-name=${name}]`);
/** The current card; in the Preview its neighbours wait beside it. */
const card = (page: Page, name: 'Preview' | 'Edit') =>
  onScreen(page, name).locator(':not([inert]) > div > div > canvas').first();
const layer = (page: Page, name: string) => page.locator(`[data-layer][aria-label="${name}"]`);

/** Imports a picture and opens it as a card. */
async function openCard(page: Page) {
  await page.goto('/#/gallery');
  await importPicture(page);
  await page.getByRole('button', { name: /^Photo from/ }).click();
  await card(page, 'Preview').waitFor();
}

async function middle(element: Locator): Promise<Point> {
  const box = await element.boundingBox();
  if (!box) throw new Error('Not on the page');
  return { x: box.x + box.width / 2, y: box.y + box.height / 2 };
}

async function expectAt(element: Locator, { x, y }: Point) {
  const at = await middle(element);
  expect(Math.hypot(at.x - x, at.y - y)).toBeLessThan(3);
}

async function download(page: Page, format: 'PNG' | 'JPG'): Promise<Buffer> {
  const started = page.waitForEvent('download');
  await button(page, 'Download').click();
  await button(page, format).click();
  return readFile(await (await started).path());
}

const look = (view: Locator) => view.screenshot({ animations: 'disabled' });

/** The largest difference, 0 to 255, between places of a card as a person sees it and as it is in its file. */
async function difference(shown: Buffer, file: Buffer): Promise<number> {
  // So small that the smoothing of edges hardly counts. A layer 3 points beside its place still makes 100.
  const small = async (picture: Buffer) => {
    const whole = await sharp(picture)
      .removeAlpha()
      .resize(60, 69, { fit: 'fill' })
      .png()
      .toBuffer();
    // Without the round corners.
    return sharp(whole).extract({ left: 2, top: 2, width: 56, height: 65 }).raw().toBuffer();
  };
  const [one, other] = await Promise.all([small(shown), small(file)]);
  return one.reduce((most, value, at) => Math.max(most, Math.abs(value - (other[at] ?? 0))), 0);
}

/** A sticker, a text and a signature, put down by a hand that moves as `by` says. */
async function decorate(page: Page, by: Hand) {
  await button(page, 'Edit').click();
  await button(page, 'Sticker').click();
  await button(page, 'Girl Love').click();
  const sticker = layer(page, 'Girl Love');
  const from = await middle(sticker);
  const goal = { x: from.x - 60, y: from.y + 90 };
  await by.place(sticker, goal);
  await expectAt(sticker, goal);

  await button(page, 'Text').click();
  await page.keyboard.insertText('早上好');
  await button(page, 'Done').click();
  const text = layer(page, '早上好');
  const above = { x: from.x + 40, y: from.y - 30 };
  await by.move(await middle(text), above);
  await expectAt(text, above);

  await button(page, 'Write').click();
  await by.move({ x: from.x - 50, y: from.y + 150 }, { x: from.x + 60, y: from.y + 170 });
  await expect(layer(page, 'Handwriting')).toHaveCount(1);
  await page.keyboard.press('Escape');
  await button(page, 'Clear Selection').dispatchEvent('click');
}

interface Hand {
  move(from: Point, to: Point): Promise<void>;
  /** Also turned and larger. */
  place(layer: Locator, to: Point): Promise<void>;
}

function withFingers(page: Page): Hand {
  return {
    move: (from, to) => touch(page, drag(from, to)),
    async place(layer, to) {
      const at = await middle(layer);
      const move = { x: to.x - at.x, y: to.y - at.y };
      await touch(page, transform(at, { move, scale: 1.6, angle: 0.5, radius: 20 }));
    },
  };
}

function withMouse(page: Page): Hand {
  const move = async (from: Point, to: Point) => {
    await page.mouse.move(from.x, from.y);
    await page.mouse.down();
    await page.mouse.move(to.x, to.y, { steps: 12 });
    await page.mouse.up();
  };
  return {
    move,
    async place(layer, to) {
      await move(await middle(layer), to);
      await page.mouse.wheel(0, -300);
      await page.keyboard.press('Shift+ArrowRight');
    },
  };
}

/** Every pixel of the card on the screen. */
const pixels = (page: Page) =>
  card(page, 'Preview').evaluate((view) => (view as HTMLCanvasElement).toDataURL());

/** The file of the card, after a look whether it is what was seen while editing and afterwards. */
async function checkedFile(page: Page): Promise<Buffer> {
  const edited = await look(card(page, 'Edit'));
  await page.goBack();
  await expect(onScreen(page, 'Edit')).toHaveCount(0);
  const shown = await look(card(page, 'Preview'));
  const file = await download(page, 'PNG');
  expect((await sharp(file).metadata()).width).toBe(2160);
  expect(await difference(edited, file)).toBeLessThan(50);
  expect(await difference(shown, file)).toBeLessThan(50);
  return file;
}

test('what two fingers lay on a card stays there: after a reload, in another window, in its file', async ({
  page,
}) => {
  await openCard(page);
  await decorate(page, withFingers(page));
  const file = await checkedFile(page);
  const before = await pixels(page);
  await page.reload();
  await expect.poll(() => pixels(page)).toBe(before);
  await page.setViewportSize({ width: 1194, height: 834 });
  expect(file.equals(await download(page, 'PNG'))).toBe(true);
});

test('film, paper and a second photo show at once and are there after a reload', async ({
  page,
}) => {
  await openCard(page);
  await page.goBack();
  await importPicture(page);
  await page
    .getByRole('button', { name: /^Photo from/ })
    .nth(1)
    .click();
  const strip = page.getByRole('navigation', { name: 'Photos' });
  const isGrey = () =>
    strip.locator('[aria-current] img').evaluate((picture) => {
      const context = new OffscreenCanvas(1, 1).getContext('2d');
      context?.drawImage(picture as HTMLImageElement, 0, 0, 1, 1);
      const [red = 0, green = 0] = context?.getImageData(0, 0, 1, 1).data ?? [];
      return red > 0 && Math.abs(red - green) < 3;
    });
  const seen = new Set([await pixels(page)]);
  await button(page, 'Film & Paper').click();
  for (const [part, choice] of [
    ['Film', 'B&W Classic'],
    ['Paper', 'Linen'],
    ['Paper', 'Watermark'],
    ['Two Photos', 'Inset'],
  ] as const) {
    await button(page, part).click();
    await button(page, choice).click();
    await expect.poll(async () => seen.has(await pixels(page))).toBe(false);
    seen.add(await pixels(page));
  }
  await button(page, 'Done').click();
  await expect.poll(isGrey).toBe(true);
  const before = await pixels(page);
  await page.reload();
  await expect.poll(() => pixels(page)).toBe(before);
  await expect.poll(isGrey).toBe(true);
});

test('one leafs through the photos by finger, key and thumbnail, and a deleted one makes way', async ({
  page,
}) => {
  await page.goto('/#/gallery');
  for (let count = 1; count <= 3; count++) {
    await importPicture(page);
    await expect(page.getByRole('button', { name: /^Photo from/ })).toHaveCount(count);
  }
  await page
    .getByRole('button', { name: /^Photo from/ })
    .first()
    .click();
  const thumbnails = page.getByRole('navigation', { name: 'Photos' }).getByRole('button');
  const expectPhoto = async (index: number) => {
    await expect(thumbnails.nth(index)).toHaveAttribute('aria-current', 'true');
    // The card itself has arrived as well.
    await expect.poll(async () => (await middle(card(page, 'Preview'))).x).toBeCloseTo(195, 0);
  };
  await expectPhoto(0);
  await touch(page, drag({ x: 330, y: 400 }, { x: 60, y: 400 }));
  await expectPhoto(1);
  await page.keyboard.press('ArrowRight');
  await expectPhoto(2);
  await thumbnails.first().click();
  await expectPhoto(0);
  await page.keyboard.press('ArrowRight');
  await expectPhoto(1);

  const newest = (await thumbnails.first().locator('img').getAttribute('src')) ?? '';
  await button(page, 'Delete Photo').click();
  await button(page, 'Delete').click();
  await expect(thumbnails).toHaveCount(2);
  await expect(thumbnails.first().locator('img')).toHaveAttribute('src', newest);
  await expectPhoto(0);
});

test.describe('on a desktop', () => {
  test.use({ viewport: { width: 1194, height: 834 }, isMobile: false, hasTouch: false });

  test('what the mouse lays on a card is in its file as it was seen', async ({ page }) => {
    await openCard(page);
    await decorate(page, withMouse(page));
    await checkedFile(page);
  });
});
