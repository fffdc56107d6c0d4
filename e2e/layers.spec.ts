/*
 * Checks how sheets, questions and toasts stack on a test page, and that Escape, the browser's
 * back and touches reach only the layer they should. Most tests open one or more layers, act on
 * them by keyboard, touch or history, and then look at which dialogs are left. Where answers
 * matter, the page's own log shows which callbacks ran and in what order. Several tests act faster
 * than the animations, since layers that are still opening or closing are the hard case.
 */
import { expect, type Page, test } from '@playwright/test';
import { button, middleOf } from './locators.ts';
import { drag, quickTaps, touch } from './touch.ts';

const sheet = (page: Page, name: string) => page.getByRole('dialog', { name });
const question = (page: Page) => page.getByRole('alertdialog', { name: 'Delete Photo' });
const log = (page: Page) => page.locator('#log > li');

test.beforeEach(({ page }) => page.goto('/pages/screens.html').then(() => {}));

async function openThree(page: Page) {
  // Focus and Enter, rather than a click, make sure that each layer has a known button to give the
  // focus back to. The focus on "Cancel" then shows that the top layer is ready for keys.
  for (const name of ['Open sheet', 'Open second', 'Ask on top']) {
    await button(page, name).focus();
    await page.keyboard.press('Enter');
  }
  await expect(button(page, 'Cancel')).toBeFocused();
}

for (const [way, close] of [
  ['Escape', (page: Page) => page.keyboard.press('Escape')],
  ['the browser’s back', (page: Page) => page.goBack()],
  [
    'a touch beside it',
    async (page: Page) => {
      // Sooner, it would be the second half of a double tap.
      await page.waitForTimeout(400);
      await page.touchscreen.tap(20, 20);
    },
  ],
] as const)
  test(`${way} closes one layer at a time and gives the focus back`, async ({ page }) => {
    await openThree(page);
    await close(page);
    await expect(question(page)).toHaveCount(0);
    await expect(button(page, 'Ask on top')).toBeFocused();
    await close(page);
    await expect(sheet(page, 'Second sheet')).toHaveCount(0);
    await expect(button(page, 'Open second')).toBeFocused();
    await close(page);
    await expect(sheet(page, 'First sheet')).toHaveCount(0);
    await expect(button(page, 'Open sheet')).toBeFocused();
    // Three layers were closed by three steps, so even the browser's back must not have left the
    // page itself.
    await expect(page.getByRole('heading', { name: 'Home' })).toBeVisible();
  });

test('two quick Escapes close two layers', async ({ page }) => {
  await openThree(page);
  // Nothing waits between the presses: the second must reach the next layer while the question may
  // still be closing, and must not reach the first sheet.
  await page.keyboard.press('Escape');
  await page.keyboard.press('Escape');
  await expect(sheet(page, 'Second sheet')).toHaveCount(0);
  await expect(sheet(page, 'First sheet')).toBeVisible();
});

test('a toast lies above three layers and lets touches through', async ({ page }) => {
  await openThree(page);
  const toast = page.getByText('Imported 3 photos').first();
  // During the fade, two screenshots would differ by themselves and prove nothing.
  await expect(toast).toHaveCSS('opacity', '1');
  const box = await toast.boundingBox();
  if (!box) throw new Error('no toast');
  // The toast is on top if hiding it changes what the screenshot shows at its place.
  const look = () => page.screenshot({ clip: box });
  const seen = await look();
  await toast.evaluate((element) => element.style.setProperty('visibility', 'hidden'));
  expect(seen.equals(await look())).toBe(false);
  await toast.evaluate((element) => element.style.removeProperty('visibility'));
  // The tap goes through the toast and lands beside the question, which closes it.
  await page.touchscreen.tap(box.x + box.width / 2, box.y + box.height / 2);
  await expect(question(page)).toHaveCount(0);
});

test('a question is dismissed before its one answer counts', async ({ page }) => {
  await button(page, 'Ask').click();
  // Press every button within one task.
  await question(page).evaluate((dialog) => {
    // The clicks follow each other in one script, so no promise callback or new rendering by the
    // browser comes between them. The dialog itself must ignore all but one.
    for (const answer of dialog.querySelectorAll('footer button, [data-style]'))
      (answer as HTMLElement).click();
  });
  // One answer writes two lines. A second answer that counted would add another.
  await expect(log(page)).toHaveText(['dismissed', 'cancelled']);
  await expect(question(page)).toHaveCount(0);
});

test('a dialog opened while the former one fades out stays', async ({ page }) => {
  await button(page, 'Choose').click();
  await button(page, 'Share').click();
  // "Ask" lies under the fading dialog. A Playwright click would wait until it is uncovered, which
  // is too late for this test; `click()` on the element does not.
  await page.evaluate(() => {
    for (const item of document.querySelectorAll('button'))
      if (item.textContent === 'Ask') item.click();
  });
  // The end of the first dialog's fade must remove that dialog only, not the one opened meanwhile.
  await expect(page.getByRole('alertdialog', { name: 'Choose' })).toHaveCount(0);
  await expect(question(page)).toBeVisible();
  await button(page, 'Delete').click();
  await expect(log(page)).toHaveText(['dismissed', 'deleted']);
});

test('an answer may lead to the next question', async ({ page }) => {
  await button(page, 'Choose').click();
  await button(page, 'Next question').click();
  await expect(question(page)).toBeVisible();
});

test('what must be answered is closed by its button only', async ({ page }) => {
  const insist = page.getByRole('alertdialog', { name: 'Stay' });
  await button(page, 'Insist').click();
  // Chromium may close a dialog on a repeated Escape even if the page refused the first, so one
  // press would not be enough.
  for (let i = 0; i < 3; i++) await page.keyboard.press('Escape');
  await page.touchscreen.tap(20, 20);
  // Goes back twice, because the first time may use up the history entry that protects the dialog.
  // The pause gives a late closing time to show, since `toBeVisible` passes at once.
  for (let i = 0; i < 2; i++) {
    await page.goBack();
    await page.waitForTimeout(300);
    await expect(insist).toBeVisible();
  }
  await button(page, 'OK').click();
  await expect(insist).toHaveCount(0);
});

for (const [taps, moments, busyFor] of [
  ['two quick taps', [0, 0.1], 0],
  ['three quick taps', [0, 0.1, 0.2], 0],
  ['three taps on a slow phone', [0, 0.4, 0.8], 700],
] as const)
  test(`${taps} open a sheet once`, async ({ page }) => {
    await page.evaluate((time) => {
      // Not every phone counts taps.
      Object.defineProperty(UIEvent.prototype, 'detail', { value: 1 });
      // Keeps the page busy after each click. With 700 ms, the first tap blocks until about 0.7 s,
      // so the tap at 0.4 s waits in the queue and is handled late.
      document.addEventListener('click', () => {
        const end = performance.now() + time;
        while (performance.now() < end);
      });
    }, busyFor);
    const first = sheet(page, 'First sheet');
    // On the busy page this check would have to wait and would delay the next tap, so it is left
    // out there.
    const between = busyFor ? undefined : () => expect(first).toBeVisible();
    await quickTaps(page, await middleOf(button(page, 'Open sheet')), moments, between);
    await expect(first).toBeVisible();
    // A late tap could still close the sheet or open a second. Two sheets of this name would fail
    // the check too, because the locator must match exactly one.
    await page.waitForTimeout(400);
    await expect(first).toBeVisible();
  });

test('a sheet follows the finger, springs back or goes', async ({ page }) => {
  await button(page, 'Open sheet').click();
  const title = page.getByRole('heading', { name: 'First sheet' });
  // Lets the sheet finish opening, so that the measured place is where it rests.
  await page.waitForTimeout(300);
  const box = await title.boundingBox();
  if (!box) throw new Error('no title');
  const at = { x: 195, y: box.y };
  // Holds the finger still at the end. The sheet is then released without speed, and 40 pixels
  // alone must not close it.
  const rested = Array(12).fill([{ x: 195, y: box.y + 40 }]);
  await touch(page, [...drag(at, { x: 195, y: box.y + 40 }), ...rested]);
  await expect.poll(async () => (await title.boundingBox())?.y).toBe(box.y);
  await touch(page, drag(at, { x: 195, y: box.y + 120 }));
  await expect(sheet(page, 'First sheet')).toHaveCount(0);
});

test('a sheet stays above the keyboard', async ({ page }) => {
  await button(page, 'Open sheet').click();
  await page.waitForTimeout(300);
  await page.evaluate(() => {
    // Imitates a keyboard 300 pixels high: the window keeps its size and only the visual viewport
    // shrinks.
    Object.defineProperty(visualViewport, 'height', { value: innerHeight - 300 });
    visualViewport?.dispatchEvent(new Event('resize'));
  });
  const field = await page.getByLabel('Name').boundingBox();
  // The field must end above 844 - 300 = 544 pixels. If it has no box, the value is null and the
  // check fails as well.
  expect(field && field.y + field.height).toBeLessThan(844 - 300);
});

test('with reduced motion everything opens and closes all the same', async ({ page }) => {
  // Code that waits for an animation to end could wait forever when there is none, and leave a
  // layer open.
  await page.emulateMedia({ reducedMotion: 'reduce' });
  await openThree(page);
  for (let i = 0; i < 3; i++) await page.keyboard.press('Escape');
  await expect(page.locator('dialog')).toHaveCount(0);
  await button(page, 'Open list').click();
  await page.goBack();
  await expect(page.locator('[data-name]')).toHaveCount(1);
});
