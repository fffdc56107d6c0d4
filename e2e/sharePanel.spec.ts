/*
 * Plays through the share panel as a user does: with touch, mouse and keys, in small and large
 * windows. Some tests import a photo into the real app and compare the exported file with what the
 * card showed. The others open a playground page, whose global owner holds the photos, style and
 * stickers that the panel has handed back. Controls are looked up in the topmost open dialog, so
 * the order of presses has to follow the sheets as they open and close, and positions are measured
 * only after transitions have ended.
 */
import { expect, type Locator, type Page, test } from '@playwright/test';
import sharp from 'sharp';
import type { SharePanelProps } from '../src/share/panel/sharePanelProps.ts';
import { tile } from './coloredPhotos.ts';
import { openPicker } from './gallery.ts';
import { recordOutputs } from './outputs.ts';
import { storedPhotos } from './storedData.ts';
import { drag, type Point, touch, transform } from './touch.ts';

declare global {
  /** What the playground page holds. */
  var owner: Pick<SharePanelProps, 'photos' | 'style' | 'stickers'>;
}

/**
 * A dialog that fades out still has its open attribute, so it is left out by its mark. Otherwise a
 * press could go to a sheet that is about to vanish.
 */
const openDialogs = (page: Page) => page.locator('dialog[open]:not([data-closing])');
/** A button of the topmost panel, sheet or dialog. */
const control = (page: Page, name: string) =>
  openDialogs(page).last().getByRole('button', { name, exact: true });
const tab = (page: Page, name: string) =>
  openDialogs(page).last().getByRole('tab', { name, exact: true });
const card = (page: Page) => page.locator('[aria-label="Live preview"]');
const sticker = (page: Page) => page.locator('dialog [data-layer]');

/**
 * Each name is looked up only when its turn comes, in the dialog that is on top then. So 'Done',
 * 'Ratio' closes one sheet and finds the next button in the panel below. A name may belong to a
 * button or a tab, but not to both at once, because a click needs a single match.
 */
async function press(page: Page, ...names: string[]) {
  for (const name of names) await control(page, name).or(tab(page, name)).click();
}

/** Waits until the element has come to rest, and returns its box and middle. */
async function place(element: Locator) {
  // Only transitions count, so a CSS animation that never ends does not hold up the wait.
  await element
    .page()
    .waitForFunction(() => !document.getAnimations().some((one) => one instanceof CSSTransition));
  // The element has to be visible. Without a box this is null, and the next line throws.
  const box = (await element.boundingBox()) as Point & { width: number; height: number };
  return { ...box, middle: { x: box.x + box.width / 2, y: box.y + box.height / 2 } };
}

/**
 * Drags from the middle of the element by the given pixels. The mouse moves in six steps, so that
 * the page sees a movement and not just a jump to the end.
 */
async function dragBy(element: Locator, x: number, y: number, hasTouch: boolean) {
  const page = element.page();
  const { middle } = await place(element);
  const to = { x: middle.x + x, y: middle.y + y };
  if (hasTouch) return touch(page, drag(middle, to));
  await page.mouse.move(middle.x, middle.y);
  await page.mouse.down();
  await page.mouse.move(to.x, to.y, { steps: 6 });
  await page.mouse.up();
}

/** Taps the card's corner, so that no selection frame lies over the picture. */
async function deselectSticker(page: Page) {
  // This counts dialogs that are still fading too, unlike openDialogs. With just the panel left,
  // no sheet can catch the click that is meant for the card.
  await expect(page.locator('dialog[open]')).toHaveCount(1);
  const { x, y } = await place(card(page));
  await page.mouse.click(x + 8, y + 8);
  await expect(control(page, 'Remove')).toBeHidden();
}

async function openPanelWithImport(page: Page) {
  await page.goto('/#/gallery');
  await (await openPicker(page)).setFiles('e2e/photos/cat.jpg');
  await tile(page, 0).click();
  await page.getByRole('button', { name: 'Share', exact: true }).click();
  await expect(card(page)).toBeVisible();
}

/** The largest difference in any colour channel between two pictures, each reduced to 24 x 24 areas. */
async function difference(a: Buffer, b: Buffer) {
  // Filling 24 x 24 ignores the proportions, so a screenshot and a file of different sizes can be
  // compared area by area. Fine differences at edges are averaged away.
  const reduce = (picture: Buffer) =>
    sharp(picture).removeAlpha().resize(24, 24, { fit: 'fill' }).raw().toBuffer();
  const [first, second] = await Promise.all([reduce(a), reduce(b)]);
  // The maximum lets a single wrong area fail the test, where an average would hide it. The result
  // lies between 0 and 255.
  return Math.max(...first.map((value, index) => Math.abs(value - (second[index] as number))));
}

/** The card with its stickers, without any toast that lies over it. */
const lookAtCard = (page: Page) => card(page).screenshot({ style: '[popover] { display: none }' });

/**
 * The sheet may lie beside the card or below it. One of the two is enough: the card ends left of
 * the sheet, or above it.
 */
async function expectCardInSight(page: Page) {
  const sheet = await place(openDialogs(page).last().locator('> div > div'));
  const { x, y, width, height } = await place(card(page));
  expect(x + width <= sheet.x || y + height <= sheet.y, 'the sheet covers the card').toBe(true);
  // The card must not make room by sliding out of the window at the left or the top.
  expect(Math.min(x, y)).toBeGreaterThanOrEqual(0);
}

for (const [width, height, hasTouch] of [
  [360, 640, true],
  [390, 844, true],
  [844, 390, true],
  [1194, 834, false],
  [1920, 1080, false],
] as const)
  test.describe(`${width} x ${height}`, () => {
    test.use({ viewport: { width, height }, hasTouch, isMobile: hasTouch });

    test('a styled, cropped and decorated card is saved as it is shown', async ({ page }) => {
      // Triples the time limit, as this test walks through nearly every tool of the panel.
      test.slow();
      page.setDefaultTimeout(30_000);
      // Of the widths above, 1194 and 1920 are wide, and 844 is not.
      const isWide = width > 1000;
      // Wide windows have a button for each detail. Other windows have them in one sheet.
      const openDetail = (wide: string, ...compact: string[]) =>
        isWide ? press(page, wide) : press(page, 'Details', ...compact);
      const outputs = await recordOutputs(page, { sheet: false, pickers: false });
      await openPanelWithImport(page);

      await press(page, 'Style', 'Night Confetti', 'Classic Square');
      await expectCardInSight(page);
      await press(page, 'Done', 'Ratio', '1:1', 'Done');
      await openDetail('Background');
      await press(page, 'Matcha', 'Done');
      await openDetail('Frame Texture');
      await press(page, 'Fine Linen', 'Done');
      await openDetail('Watermark Settings', 'Customize Watermark');
      await page.getByRole('textbox', { name: 'Custom App Name' }).fill('Mia');
      await expectCardInSight(page);
      await press(page, 'Done');

      await openDetail('Crop & Ratio', 'Crop & Ratio');
      await press(page, '3:4');
      const window = page.getByRole('application');
      const { middle } = await place(window);
      // Pinch and wheel have to arrive at the same zoom of about 1.5, which the stored cropScale
      // is compared with below.
      if (hasTouch)
        await touch(
          page,
          transform(middle, { move: { x: 0, y: 0 }, scale: 1.5, angle: 0, radius: 30 }),
        );
      else {
        // The wheel acts where the mouse is, so the mouse has to be over the crop window first.
        await window.hover();
        await page.mouse.wheel(0, -203);
      }
      await dragBy(window, 40, 0, hasTouch);
      // The offset is stored as a share of the window's width: 40 px in a window of 320 px would
      // be 0.125. It is measured before 'Done', which closes the window.
      const shift = 40 / (await place(window)).width;
      await press(page, 'Done');

      const plain = await card(page).evaluate((canvas: HTMLCanvasElement) => canvas.toDataURL());
      await openDetail('Film Lab', 'Film Lab');
      await press(page, 'Blue Hour', 'Done');
      // The film is applied some time after the press. Waiting for the canvas to differ from its
      // earlier picture makes sure that the new film has been drawn.
      await expect
        .poll(() =>
          card(page).evaluate(
            (canvas: HTMLCanvasElement, before) => canvas.toDataURL() !== before,
            plain,
          ),
        )
        .toBe(true);

      await press(page, 'Sticker', 'Basics', 'Heart');
      if (isWide) await press(page, 'Done');
      const before = await place(sticker(page));
      await dragBy(sticker(page), -50, 40, hasTouch);
      // A precision of -1 allows less than 5 px of error, so the sticker may have moved by 45 to
      // 55 px.
      await expect.poll(async () => (await place(sticker(page))).x - before.x).toBeCloseTo(-50, -1);
      await deselectSticker(page);

      await press(page, 'Download');
      const file = (await outputs.downloaded())[0]?.bytes as Buffer;
      const size = await sharp(file).metadata();
      // The card was set to 1:1. The 3:4 chosen later crops the photo inside it and must not
      // change the shape of the file.
      expect(size.width).toBe(size.height);
      // A screenshot is needed here, because the stickers are elements above the canvas and
      // toDataURL would miss them. It is taken again until it fits, with 20 of 255 levels allowed.
      await expect.poll(async () => difference(await lookAtCard(page), file)).toBeLessThan(20);

      await expect
        .poll(async () => (await storedPhotos(page))[0])
        .toMatchObject({
          viewfinderMode: 'mini',
          cropScale: expect.closeTo(1.5, 1),
          cropOffsetX: expect.closeTo(shift, 1),
          preset: { displayName: 'Blue Hour' },
        });
      // Crop and film are saved with the photo, but the sticker belongs to this one share. It must
      // not show up in the stored photo, nor when the panel opens again.
      expect((await storedPhotos(page))[0]?.overlays ?? []).toEqual([]);

      await press(page, 'Close');
      await expect(card(page)).toHaveCount(0);
      await page.getByRole('button', { name: 'Share', exact: true }).click();
      await expect(card(page)).toBeVisible();
      await expect(sticker(page)).toHaveCount(0);
    });
  });

test('the last of many quick changes is exported, also when the panel closes at once', async ({
  page,
}) => {
  const outputs = await recordOutputs(page, { sheet: false, pickers: false });
  await openPanelWithImport(page);
  await press(page, 'Style');
  // The clicks run inside the page to keep them 50 ms apart, since clicks from the test would
  // first wait for each button to be ready. The last of them is tap 19, and 19 % 12 is 7, so the
  // eighth button has to win. The check below expects that to be 'Night Confetti'.
  await page.getByRole('group', { name: 'Vesklume Picks' }).evaluate(async (row) => {
    for (let tap = 0; tap < 20; tap++) {
      row.querySelectorAll('button')[tap % 12]?.click();
      await new Promise((resolve) => setTimeout(resolve, 50));
    }
  });
  // Turning the window while the sheet is open must lose neither the choice nor the view of the
  // card.
  await page.setViewportSize({ width: 844, height: 390 });
  await expect(control(page, 'Night Confetti')).toHaveAttribute('aria-pressed', 'true');
  await expectCardInSight(page);

  await press(page, 'Done', 'Sticker', 'Basics', 'Heart');
  await deselectSticker(page);
  // The picture is taken before the panel closes, because there is no card to look at afterwards.
  const shown = await lookAtCard(page);
  await press(page, 'Download');
  // Escape comes right after the press, so the export has to finish although its panel is going
  // away.
  await page.keyboard.press('Escape');
  const file = (await outputs.downloaded())[0]?.bytes as Buffer;
  expect(await difference(shown, file)).toBeLessThan(20);
});

test('a cancelled share leaves the panel as it was, and a share that succeeds closes it', async ({
  page,
}) => {
  const outputs = await recordOutputs(page, { cancels: true });
  await openPanelWithImport(page);
  await press(page, 'Sticker', 'Basics', 'Heart');
  const bin = page.getByTestId('share-sticker-delete-button');
  await expect(bin).toBeVisible();
  await press(page, 'Share Now');
  await expect(control(page, 'System Share')).toBeVisible();
  await expect(bin, 'the selection is hidden below a sheet').toBeHidden();
  await press(page, 'System Share');
  // The button is found only once the sheet above it has closed, and being enabled shows that the
  // panel is ready for another try. The sticker is still selected, so its bin comes back without a
  // new tap.
  await expect(control(page, 'Share Now')).toBeEnabled();
  await expect(sticker(page)).toBeVisible();
  await expect(bin).toBeVisible();

  await outputs.change({ cancels: false });
  await press(page, 'Share Now', 'System Share');
  await outputs.shared();
  await expect(card(page)).toHaveCount(0);
});

test('series themes and styles ask before they replace each other', async ({ page }) => {
  await page.goto('/pages/share.html');
  const style = () => page.evaluate(() => owner.style);
  // 'Brand Glass' sets a style first, so that choosing a theme has something to replace. 'Use
  // Theme' is the answer to that question.
  await press(page, 'Style', 'Night Confetti', 'Brand Glass', 'Done', 'Theme', 'Use Theme');
  await page
    .getByRole('group', { name: 'Moonlight Archive' })
    .getByRole('button', { name: 'Choose' })
    .click();
  const series = { shareCardLayoutKey: 'SERIES_MOON_ARCHIVE', shareThemeKey: 'VESK_LIGHT' };
  await expect.poll(style).toMatchObject({ ...series, shareCanvasRatioKey: 'SQUARE_1_1' });

  // A ratio can change within a series. It must alter only that key and leave the layout and theme
  // of the series.
  await press(page, 'Ratio', '3:4', 'Done', 'Details');
  // Seeing 'Film Lab' first proves that the sheet is open. Without it, the check for a hidden
  // button would also pass before anything has opened.
  await expect(control(page, 'Film Lab')).toBeVisible();
  await expect(control(page, 'Reset Style')).toBeHidden();
  await press(page, 'Done', 'Style', 'Cancel');
  // 'Cancel' keeps the series, together with the ratio that was chosen in it.
  expect(await style()).toMatchObject({ ...series, shareCanvasRatioKey: 'PORTRAIT_3_4' });

  await press(page, 'Style', 'Use Styles');
  // The theme of the series, VESK_LIGHT, carries over to the styles and shows as the pressed
  // button.
  await expect(control(page, 'Vesk Light')).toHaveAttribute('aria-pressed', 'true');
  await press(page, 'Borderless');
  await page.getByRole('switch', { name: 'Full Photo' }).click();
  expect(await style()).toMatchObject({
    shareCardLayoutKey: 'PHOTO_STRIP_FULL',
    shareCanvasRatioKey: 'ORIGINAL',
  });
  // The full photo had set the ratio to ORIGINAL. Another layout brings back 3:4, the ratio chosen
  // during the series.
  await press(page, 'Instant Film');
  expect(await style()).toMatchObject({ shareCanvasRatioKey: 'PORTRAIT_3_4' });
});

test("a sticker's handle that lies over the bin turns the sticker, and does not remove it", async ({
  page,
}) => {
  await openPanelWithImport(page);
  await press(page, 'Sticker', 'Girl Love');
  // Waits for the sticker sheet to go, so that 'Remove' is looked up in the panel itself.
  await expect(openDialogs(page)).toHaveCount(1);
  const rotate = page.locator('[data-kind="rotate"]:has(svg)');
  const [handle, bin] = [await place(rotate), await place(control(page, 'Remove'))];
  // The handle moves along with its sticker. Dragging the sticker by the distance between the two
  // corners therefore puts the handle right on the bin.
  const { x, y } = { x: bin.x - handle.x, y: bin.y - handle.y };
  await dragBy(sticker(page), x, y, true);
  await expect.poll(async () => (await place(rotate)).y - handle.y).toBeCloseTo(y, -1);
  // This tap hits both the bin and the handle above it, and the handle has to take it.
  await touch(page, [[(await place(control(page, 'Remove'))).middle]]);
  await expect(sticker(page)).toHaveCount(1);
});

test('sorting moves the cell under a sticker, and keeps the sticker', async ({ page }) => {
  await page.goto('/pages/share.html?photos=4');
  await press(page, 'Sticker', 'Basics', 'Heart');
  const first = await place(card(page));
  // A fifth of the width to the left takes the heart from its starting place to the cell at
  // position 1.
  await dragBy(sticker(page), -first.width / 5, 0, true);
  const { middle } = await place(sticker(page));
  const stickers = await page.evaluate(() => owner.stickers);

  await press(page, 'Layout Style', 'Sort');
  // The finger starts where the sticker lies but has to grab the cell below it. Moving photo 1 to
  // second place turns 1234 into 2134.
  await touch(page, drag(middle, (await place(control(page, 'Position 2 of 4'))).middle));
  await expect
    .poll(() => page.evaluate(() => owner.photos.map(({ id }) => id).join('')))
    .toBe('2134');
  expect(await page.evaluate(() => owner.stickers)).toEqual(stickers);

  // Escape leaves only the sorting here. The panel and its card stay open.
  await page.keyboard.press('Escape');
  await expect(control(page, 'Position 2 of 4')).toBeHidden();
  await expect(card(page)).toBeVisible();
});

test('the button that ends the sorting covers no photo, and leaves the focus in the panel', async ({
  page,
}) => {
  await page.setViewportSize({ width: 360, height: 640 });
  await page.goto('/pages/share.html?photos=3');
  await press(page, 'Layout Style', 'Sort');
  const done = await place(control(page, 'Done'));
  // The lower edge of the button may touch the upper edge of the card, but not cross it.
  expect(done.y + done.height).toBeLessThanOrEqual((await place(card(page))).y);
  // The sort controls vanish with the focus on one of them, so the panel has to place it anew, on
  // the element that reads 'Preview'.
  const leaves = async () => {
    await expect(control(page, 'Position 1 of 3')).toBeHidden();
    await expect(page.locator('dialog :focus')).toHaveText('Preview');
  };
  await press(page, 'Done');
  await leaves();
  await press(page, 'Layout Style', 'Sort');
  await expect(page.locator('dialog[data-closing]')).toHaveCount(0);
  // The second round leaves by key with the focus on a cell, so both ways out are covered.
  await control(page, 'Position 1 of 3').focus();
  await page.keyboard.press('Escape');
  await leaves();
});

test('a print offers the collage controls only, and stores the shape of the inset', async ({
  page,
}) => {
  await page.goto('/pages/share.html?photos=2&action=print');
  // A list must match in number and order, so any further tool in the bar fails this check.
  await expect(page.getByRole('toolbar').getByRole('button')).toHaveText([
    'Layout Style',
    'Shuffle',
  ]);
  await press(page, 'Layout Style', 'PiP');
  await expect(control(page, 'Top-Right')).toHaveAttribute('aria-pressed', 'true');
  // The orientation is offered only once the inset is a rectangle.
  await expect(control(page, 'Landscape')).toBeHidden();
  await press(page, 'Rectangle', 'Landscape');
  expect(await page.evaluate(() => owner.photos[0])).toMatchObject({
    pipShape: 'rectangle',
    pipOrientation: 'landscape',
  });
});

test('keys crop the photo and move a sticker, and the focus comes back from every sheet', async ({
  page,
}) => {
  await page.goto('/pages/share.html');
  async function keys(...names: string[]) {
    for (const name of names) await page.keyboard.press(name);
  }
  // Presses Tab until the named control has the focus, then Enter to activate it. The limit of 1
  // ms makes each failed look give up at once, so the search goes on to the next control without
  // delay.
  async function tabTo(name: string) {
    await expect(async () => {
      await keys('Tab');
      await expect(control(page, name)).toBeFocused({ timeout: 1 });
    }).toPass({ intervals: [0] });
    await keys('Enter');
  }

  await tabTo('Details');
  await tabTo('Crop & Ratio');
  await expect(page.getByRole('application')).toBeFocused();
  // Two steps in and one out leave one step of zoom, 1.1. Enter confirms the crop, and the focus
  // returns to the button that led here.
  await keys('+', '+', '-', 'ArrowLeft', 'Enter');
  await expect(control(page, 'Details')).toBeFocused();
  const cropped = { cropScale: expect.closeTo(1.1), cropOffsetX: expect.closeTo(-0.03) };
  expect(await page.evaluate(() => owner.photos[0])).toMatchObject(cropped);

  await keys('Enter');
  await tabTo('Crop & Ratio');
  // Escape drops the extra zoom step, so the photo must still have the values confirmed before.
  await keys('+', 'Escape');
  await expect(control(page, 'Details')).toBeFocused();
  expect(await page.evaluate(() => owner.photos[0])).toMatchObject(cropped);

  await press(page, 'Sticker', 'Basics');
  await control(page, 'Heart').press('Enter');
  await expect(control(page, 'Sticker')).toBeFocused();
  // The sheet is closed by now, so 'Heart' is the sticker on the card. Enter selects it for the
  // arrow keys.
  await tabTo('Heart');
  await keys('ArrowRight', 'ArrowRight');
  // Three digits allow an error of less than 0.0005, so x has to lie between 0.5095 and 0.5105
  // after both presses.
  expect(await page.evaluate(() => owner.stickers[0]?.x)).toBeCloseTo(0.51, 3);
  // Escape works in stages: the first ends the selection but leaves the focus on the sticker, so
  // Delete still removes it. The last one closes the panel.
  await keys('Escape');
  await expect(control(page, 'Remove')).toBeHidden();
  await keys('Delete');
  await expect(sticker(page)).toHaveCount(0);
  await keys('Escape');
  await expect(card(page)).toHaveCount(0);
});

test('a sheet opens again when its tool is pressed in the moment that it has closed', async ({
  page,
}) => {
  await page.goto('/pages/share.html');
  const tool = await control(page, 'Ratio').elementHandle();
  await press(page, 'Ratio');
  // Runs inside the page to hit a very short moment. A closing dialog loses its open attribute at
  // once, while its close event follows a little later. The observer is called in between, and the
  // tool is pressed right there.
  await page.getByRole('dialog', { name: 'Ratio' }).evaluate(async (sheet, opener) => {
    sheet.querySelector('button')?.click();
    await new Promise((closed) =>
      new MutationObserver(closed).observe(sheet, { attributeFilter: ['open'] }),
    );
    (opener as HTMLElement).click();
    // The late event belongs to the first closing. It has to pass before the check, because it
    // must not shut the sheet that has just opened again.
    await new Promise((resolve) => sheet.addEventListener('close', resolve));
  }, tool);
  await press(page, '9:16');
  expect(await page.evaluate(() => owner.style.shareCanvasRatioKey)).toBe('STORY_9_16');
});
