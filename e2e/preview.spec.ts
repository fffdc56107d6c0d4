/*
 * Drives the photo preview in a browser, from paging and details to deleting, saving and sharing.
 * The gallery is filled from a string with one letter per photo, and each letter is a colour, so
 * the middle of a screenshot tells which photo is shown. `expectCard` is the gate between most
 * steps: it waits for the colour, for the painted state and for the pager to stand still, so that
 * the next gesture does not start in the middle of a glide. A photo's id is its place in the
 * string, which is also what the address names.
 */
import { expect, type Page, test } from '@playwright/test';
import sharp from 'sharp';
import { openGallery, shows, tile } from './coloredPhotos.ts';
import { button, settledMiddleOf } from './locators.ts';
import { recordOutputs } from './outputs.ts';
import { historySettles, pressBackWithNextClick, slowDownHistory } from './slowHistory.ts';
import { storedFiles, storedPhotos } from './storedData.ts';
import { doubleTap, drag, touch } from './touch.ts';

const card = (page: Page) => page.locator('[data-name=Preview] main').getByRole('img');
const thumbnails = (page: Page) =>
  page.getByRole('navigation', { name: 'Photos' }).getByRole('button');
const details = (page: Page) => page.getByRole('dialog', { name: 'Shot Details' });
const cardImages = (page: Page) => storedFiles(page, 'Kestrovan/CardRenders');

/**
 * One digit each for red, green and blue, 1 meaning more than half: yellow has red and green, so
 * it is 110.
 */
const RGB = { r: '100', g: '010', b: '001', y: '110', c: '011' };

/**
 * Shrinks the picture to 9 x 9 pixels of three bytes. The middle pixel is number 4 * 9 + 4 = 40,
 * so its bytes are 120 to 122. A value like (250, 240, 10) becomes '110', which forgives the small
 * colour shifts of scaling and compression.
 */
async function middleColor(picture: Buffer | undefined) {
  const pixels = await sharp(picture).resize(9, 9, { fit: 'fill' }).removeAlpha().raw().toBuffer();
  return [...pixels.subarray(120, 123)].map((part) => (part > 127 ? 1 : 0)).join('');
}

/** Waits until the pager rests on the painted card of a photo of this colour. */
async function expectCard(page: Page, letter: keyof typeof RGB) {
  // Colour, status and position go into one string, so a poll passes when all three fit in the
  // same round, as in '100 shown at 0'.
  const look = async () => {
    const state = await card(page).evaluate((picture) => {
      // The ancestor two levels below `main` is the picture's page in the pager. Its left edge is
      // at 0 when the pager is at rest on it; without such an ancestor the result is 1, which does
      // not match.
      const left = picture.closest('main > * > *')?.getBoundingClientRect().left ?? -1;
      return `${picture.parentElement?.dataset.status} at ${Math.abs(Math.round(left))}`;
    });
    return `${await middleColor(await page.screenshot())} ${state}`;
  };
  await expect.poll(look).toBe(`${RGB[letter]} shown at 0`);
}

/**
 * The first press opens a question and the second one confirms it. Nothing here waits for the
 * deletion itself, so callers go on with an expectation about what is shown or stored afterwards.
 */
async function deleteShown(page: Page) {
  await button(page, 'Delete Photo').click();
  await button(page, 'Delete').click();
}

test('a finger pages through the originals, reads the details and deletes', async ({ page }) => {
  // The yellow photo is stored as a work, which this pager leaves out: four letters give three
  // thumbnails, and green is photo 2 of 3.
  await openGallery(page, 'rygb', { 1: { assetRole: 'work' } });
  await tile(page, 0).click();
  await expectCard(page, 'r');
  await expect(thumbnails(page)).toHaveCount(3);
  await touch(page, drag({ x: 330, y: 400 }, { x: 60, y: 400 }));
  await expectCard(page, 'g');
  await expect(page.getByRole('status')).toHaveText('Photo 2 of 3');

  await touch(page, drag({ x: 200, y: 400 }, { x: 200, y: 340 }));
  await expect(details(page)).toContainText('2 of 3');
  await touch(page, drag({ x: 200, y: 300 }, { x: 200, y: 360 }));
  await expect(details(page)).toBeHidden();

  await thumbnails(page).last().click();
  await expectCard(page, 'b');
  // The reload has to bring back the photo paged to last, not the red one that was opened from the
  // gallery.
  await page.reload();
  await expectCard(page, 'b');
  await deleteShown(page);
  // Blue was the last in the row, so the photo before it takes its place.
  await expectCard(page, 'g');
  await deleteShown(page);
  await expectCard(page, 'r');
  await expect(thumbnails(page)).toHaveCount(0);
  await deleteShown(page);
  await expect(page).toHaveURL(/#\/gallery$/);
  // The yellow work is still in the gallery, but the images rendered for the three deleted photos
  // must be gone.
  await expect.poll(() => cardImages(page)).toEqual([]);
});

/**
 * Opens photo 13 and flicks to the next one. The page gets a `glide` event before the pager hears of a scroll in the
 * middle of the glide, however fast the machine is.
 */
async function flickToNext(page: Page, onGlide: () => void) {
  // Thirty photos in a cycle of five colours: 13 is yellow, 14 cyan and 15 red, so neighbours can
  // be told apart by colour.
  await openGallery(page, 'rgbyc'.repeat(6));
  await page.goto('/#/preview/13');
  await expectCard(page, 'y');
  await page.evaluate(() => {
    // Scroll events of an element do not bubble, so `watch` listens in the capture phase on the
    // window, which also puts it ahead of listeners further down. `dispatchEvent` runs the `glide`
    // listeners before it returns. Removing itself first keeps the event to a single one.
    const watch = () => {
      if (!location.hash.endsWith('/14')) return;
      removeEventListener('scroll', watch, true);
      dispatchEvent(new Event('glide'));
    };
    // Scrolling under the finger does not count; the watch begins when the finger is lifted.
    addEventListener('touchend', () => addEventListener('scroll', watch, true), { once: true });
  });
  // `onGlide` runs inside the page and can use nothing from the test's own scope. Its listener has
  // to be in place before the touch begins.
  await page.evaluate(onGlide);
  await touch(page, drag({ x: 330, y: 400 }, { x: 60, y: 400 }));
  // A glide that was not stopped has ended by then.
  await page.waitForTimeout(1000);
}

test('a phone that is turned just after a flick keeps the photo, and pages on', async ({
  page,
}) => {
  // The screen gets its new width in the middle of the glide, a moment that a resize sent from the
  // test could not hit reliably. The viewport follows afterwards.
  await flickToNext(page, () => {
    const screen = document.querySelector<HTMLElement>('[data-name=Preview]');
    addEventListener('glide', () => screen?.style.setProperty('width', '844px'));
  });
  await page.setViewportSize({ width: 844, height: 390 });
  await expectCard(page, 'c');
  await touch(page, drag({ x: 700, y: 180 }, { x: 200, y: 180 }));
  await expectCard(page, 'r');
  await deleteShown(page);
  // Several photos are red, so the id has to show that it was number 15 that went.
  await expect.poll(async () => (await storedPhotos(page)).map(({ id }) => id)).not.toContain('15');
});

test('a thumbnail that is pressed just after a flick shows its photo', async ({ page }) => {
  // At the time of the event the address names 14, so the thumbnail after the current one is that
  // of photo 15.
  await flickToNext(page, () =>
    addEventListener('glide', () =>
      document.querySelector<HTMLElement>('nav [aria-current] + button')?.click(),
    ),
  );
  await expect(page).toHaveURL(/#\/preview\/15$/);
  await expectCard(page, 'r');
});

test('a double tap on a photo opens it, and presses nothing on the screen that appears', async ({
  page,
}) => {
  await openGallery(page, 'rgbyc'.repeat(3));
  const { x, y } = await settledMiddleOf(tile(page, 6));
  // In this place the preview shows the thumbnail of another photo.
  await doubleTap(page, { x, y: y - 40 }, () => expect(thumbnails(page).first()).toBeVisible());
  // The address is right as soon as the preview appears. Without this pause, the check would pass
  // before a stray press on the thumbnail could change it.
  await page.waitForTimeout(400);
  await expect(page).toHaveURL(/#\/preview\/6$/);
});

test('"back" while the answer to "Delete Photo" fades leaves the gallery in its place', async ({
  page,
}) => {
  await openGallery(page, 'rgb');
  await slowDownHistory(page);
  await tile(page, 0).click();
  await button(page, 'Delete Photo').click();
  // Has to come after the question is open and before the click that answers it, since "back" goes
  // along with the next click.
  await pressBackWithNextClick(page);
  await button(page, 'Delete').click();
  await historySettles(page);
  await expect(page).toHaveURL(/#\/preview\/1$/);
  // One step must be enough: the entry of the gallery still lies directly below that of the photo
  // which replaced the deleted one.
  await page.goBack();
  await expect(page).toHaveURL(/#\/gallery$/);
  await expect(tile(page, 1)).toBeVisible();
});

test('the card grows out of its tile, and shrinks back into the tile of the photo shown last', async ({
  page,
}) => {
  await openGallery(page, 'rg');
  // The first time, the preview's code may arrive after its screen has faded in.
  await tile(page, 0).click();
  await expectCard(page, 'r');
  await page.goBack();
  // Wraps `animate` to record where each flight of a card starts and ends. The patch lives as long
  // as the document, which is enough because the steps below change just the hash.
  await page.evaluate(() => {
    const { animate } = Element.prototype;
    Element.prototype.animate = function (...how) {
      const flight = animate.apply(this, how);
      if (!this.matches('[data-status]')) return flight;
      const middle = (element: Element | null) => {
        const { x, y, width, height } = element?.getBoundingClientRect() ?? new DOMRect();
        return [x + width / 2, y + height / 2] as const;
      };
      const tiles = [...document.querySelectorAll('[aria-posinset] > button')].map(middle);
      const duration = Number(flight.effect?.getTiming().duration);
      // The flight is moved to its first and its last moment by hand. At the full duration an
      // animation that does not fill forwards has no effect any more, hence one millisecond less.
      const stops = [0, duration - 1].map((time) => {
        flight.currentTime = time;
        const [x, y] = middle(this.firstElementChild);
        // Gives the index of the tile whose middle lies within 2 pixels of the picture's middle,
        // or -1 if there is none.
        return tiles.findIndex((tile) => Math.hypot(tile[0] - x, tile[1] - y) < 2);
      });
      flight.currentTime = 0;
      document.body.dataset.flights = `${document.body.dataset.flights ?? ''}${stops} `;
      return flight;
    };
  });

  await tile(page, 0).click();
  await expectCard(page, 'r');
  await thumbnails(page).last().click();
  await expectCard(page, 'g');
  await page.goBack();
  // -1 is the card's own place.
  await expect(page.locator('body')).toHaveAttribute('data-flights', '0,-1 -1,1 ');
});

test('card images are stored for the shown photo and its neighbours, and a work shows its own', async ({
  page,
}) => {
  // The yellow work was saved with the blue picture as its card image.
  const saved = { cardRenderedPath: '/documents/Kestrovan/Captures/2.jpg', savedCardRevision: 0 };
  await openGallery(page, 'rgbcy', { 4: { assetRole: 'work', ...saved } });
  await tile(page, 0).click();
  const withImage = async () =>
    (await storedPhotos(page)).filter((one) => one.cardRenderedPath).map(({ id }) => id);
  // 0 is shown, 1 is its neighbour and 4 brought its own path. That path lies in another folder,
  // so `cardImages` counts two files, not three.
  await expect.poll(withImage, { timeout: 20_000 }).toEqual(['0', '1', '4']);
  expect(await cardImages(page)).toHaveLength(2);
  await page.reload();
  await expectCard(page, 'r');

  await page.goto('/#/preview/4');
  await expectCard(page, 'b');
});

test('a photo whose file is gone says so and can be deleted', async ({ page }) => {
  await openGallery(page, 'rg', { 0: { path: '/documents/Kestrovan/Captures/gone.jpg' } });
  // On an iPhone the start-up check keeps such a record.
  await page.goto('/?os=ios#/preview/0');
  // This message is what the test waits for, as `expectCard` needs a painted card.
  await expect(page.getByText('This photo’s file is missing')).toBeVisible();
  await deleteShown(page);
  await expectCard(page, 'g');
});

test('the shown card is saved, and shared in the chosen style', async ({ page }) => {
  const outputs = await recordOutputs(page, { pickers: false });
  await openGallery(page, 'rg');
  await tile(page, 0).click();
  await thumbnails(page).last().click();
  await button(page, 'Download').click();
  const [saved] = await outputs.downloaded();
  expect(await sharp(saved?.bytes).metadata()).toMatchObject({ format: 'png', width: 2160 });
  expect(await middleColor(saved?.bytes)).toBe(RGB.g);

  await button(page, 'Share').click();
  await button(page, 'Ratio').click();
  await button(page, '1:1').click();
  // Closes the choice of ratios but not the share panel below it, whose button is pressed next.
  await page.keyboard.press('Escape');
  await button(page, 'Share Now').click();
  await button(page, 'System Share').click();
  const [shared] = await outputs.shared();
  expect(await sharp(shared?.bytes).metadata()).toMatchObject({ width: 1080, height: 1080 });
  await expect(button(page, 'Share Now')).toBeHidden();
  await expectCard(page, 'g');
});

test('a quick card opens the share panel and leaves with it, but not for an unknown photo', async ({
  page,
}) => {
  await openGallery(page, 'rg');
  // Expects the gallery on the screen. It opens photo 0, replaces the parameters of the top entry
  // in the stored history state, and reloads so that the app starts from them. Changing `state`
  // alone would not be enough: the browser keeps the change only through `replaceState`.
  async function openQuickCard(photoId: string) {
    await tile(page, 0).click();
    await expectCard(page, 'r');
    await page.evaluate(
      (params) => {
        const { state } = history;
        state.stack.at(-1).params = params;
        history.replaceState(state, '');
      },
      { photoId, autoShare: true },
    );
    await page.reload();
  }
  await openQuickCard('1');
  await expect(button(page, 'Share Now')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(page).toHaveURL(/#\/gallery$/);

  await openQuickCard('unknown');
  // Waiting for the card first matters: right after the reload there is no dialog yet, and the
  // count of 0 would pass too early.
  await expectCard(page, 'r');
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test.describe('on a desktop', () => {
  test.use({ viewport: { width: 1194, height: 834 }, isMobile: false, hasTouch: false });

  test('mouse, wheel and keys turn pages, and the gallery keeps its place', async ({ page }) => {
    await openGallery(page, 'rgbyc'.repeat(12));
    const list = page.locator('[data-name=Gallery] main');
    await list.evaluate((grid) => grid.scrollTo(0, 1200));
    await tile(page, 30).press('Enter');
    // Read after the key press, because focusing the tile may scroll the list. The check against
    // 500 rules out a list that never moved, for which the comparison at the end would prove
    // nothing.
    const place = await list.evaluate(({ scrollTop }) => scrollTop);
    expect(place).toBeGreaterThan(500);
    await expectCard(page, 'r');

    const dragBy = async (x: number, y: number) => {
      await page.mouse.move(550, 400);
      await page.mouse.down();
      await page.mouse.move(550 + x, 400 + y, { steps: 6 });
      await page.mouse.up();
    };
    await dragBy(-120, 0);
    await expectCard(page, 'g');
    // 30 pixels are too few to turn the page, unlike the 120 before.
    await dragBy(30, 0);
    await expectCard(page, 'g');
    await page.mouse.wheel(0, 100);
    await expectCard(page, 'b');
    // The second press does not wait for the first glide to end, and both must count: from 32 to
    // 34.
    await page.keyboard.press('ArrowRight');
    await page.keyboard.press('ArrowRight');
    await expectCard(page, 'c');

    // The two upward drags lie on either side of the threshold: after 37 pixels the arrow key
    // still turns the page, to photo 33, and 38 pixels open the details, which count from 1 and so
    // say 34.
    await dragBy(0, -37);
    await page.keyboard.press('ArrowLeft');
    await expectCard(page, 'y');
    await dragBy(0, -38);
    await expect(details(page)).toContainText('34 of 60');
    await page.keyboard.press('ArrowDown');
    await expect(details(page)).toBeHidden();
    await page.keyboard.press('ArrowUp');
    await expect(details(page)).toBeVisible();
    await page.keyboard.press('Escape');
    await expect(details(page)).toBeHidden();

    await page.keyboard.press('Escape');
    await expect(page).toHaveURL(/#\/gallery$/);
    expect(await list.evaluate(({ scrollTop }) => scrollTop)).toBe(place);
  });
});

test.describe('a network that drops during the first visit', () => {
  // It would fetch the workers past the route.
  test.use({ serviceWorkers: 'block' });

  test('photos show without a reload once it is back', async ({ page }) => {
    let isBack = false;
    // A set counts different addresses, so repeated attempts at the same worker do not add up to
    // 2.
    const failed = new Set<string>();
    await page.route(/(row|canvas)\.worker/, (route) => {
      if (isBack) return route.continue();
      failed.add(route.request().url());
      return route.abort();
    });
    await openGallery(page, 'rgb');
    // The gallery loads the preview's code ahead, so the workers of both are missing.
    await expect.poll(() => failed.size).toBe(2);
    isBack = true;
    // There is no reload in between, so the page itself has to ask for the workers again.
    await shows(page, 'rgb');
    await tile(page, 1).click();
    await expectCard(page, 'g');
  });
});
