/*
 * Drives the app through Playwright and checks what outlasts a reload, a closed page, a failed
 * script, a damaged file and a second tab. Playwright gives each test a browser context with its
 * own empty storage, so the tests share nothing and each one adds the photo it needs. Pages of one
 * context do share storage, and the tests with a second page depend on that. Two tests write a
 * broken photo list through `platform` first, because the app has to meet it while starting.
 */
import { expect, test } from '@playwright/test';
import { importPicture } from './gallery.ts';
import { openWith } from './inPage/open.ts';
import { button } from './locators.ts';
import { drag, touch } from './touch.ts';

test('everything is as it was after a reload: the screens, a photo just added, the theme', async ({
  page,
}) => {
  await page.goto('/');
  await button(page, 'Settings').click();
  await page.getByRole('button', { name: 'Boy' }).click();
  // The reload follows the click directly, so the choice has to be stored without any further
  // action by the user.
  await page.reload();
  await expect(page.locator('html')).toHaveAttribute('data-theme', 'boy');
  await expect(page.locator('link[rel=icon]')).toHaveAttribute('href', '/icons/logo-boy.svg');
  await button(page, 'Back').click();
  await button(page, 'Open Gallery').click();
  await importPicture(page);
  // The count shows that the photo has reached the list. Without this wait, the reload could cut
  // the import off.
  await page.getByText('Originals · 1 photo').waitFor();
  await page.reload();
  await expect(page.getByText('Originals · 1 photo')).toBeVisible();
  await button(page, 'Camera').click();
  await expect(button(page, 'Settings')).toBeVisible();
});

test('a new start opens the camera', async ({ page, context }) => {
  await page.goto('/');
  await button(page, 'Open Gallery').click();
  await page.getByText('No Photos Yet').waitFor();
  await page.close();
  // The new page has the same stored files but a session of its own. A reload would have kept the
  // gallery open.
  const next = await context.newPage();
  await next.goto('/');
  await expect(button(next, 'Settings')).toBeVisible();
  // The splash has to be gone from the document; hiding it is not enough.
  await expect(next.locator('#splash')).toHaveCount(0);
});

test('the code of the screens that may come next is loaded before they open', async ({ page }) => {
  // Looks for a finished request whose address contains the screen's name up to the dash, whatever
  // follows it in the file name.
  const loaded = (screen: string) =>
    page.evaluate(
      (start) => performance.getEntriesByType('resource').some(({ name }) => name.includes(start)),
      `/assets/${screen}-`,
    );
  await page.goto('/');
  await expect.poll(() => loaded('settings')).toBe(true);
  await button(page, 'Open Gallery').click();
  await expect.poll(() => loaded('editor')).toBe(true);
  // An open but empty gallery has brought the editor's code and not yet that of printing, which
  // comes once a photo is open.
  expect(await loaded('print')).toBe(false);
  await importPicture(page);
  await page.getByRole('listitem').getByRole('button').first().click();
  await expect.poll(() => loaded('print')).toBe(true);
});

test('swipes past the end of a list, a sheet or the photos neither reload the app nor go back', async ({
  page,
}) => {
  await page.goto('/');
  // Every load of a document gets a new time origin. A reload keeps the address and shows only
  // here, while a step back within the app shows only in the address, so `swipe` compares both.
  const start = await page.evaluate(() => performance.timeOrigin);
  const swipe = async (where: string, to: { x: number; y: number }) => {
    const address = page.url();
    await touch(page, drag({ x: 60, y: 450 }, to, 15));
    // The browser acts within this time, if it does.
    await page.waitForTimeout(500);
    expect(page.url(), where).toBe(address);
    expect(await page.evaluate(() => performance.timeOrigin), where).toBe(start);
  };
  // From the start at (60, 450) this is 350 pixels straight down, the pull that reloads a page;
  // `right` is 280 pixels sideways, the swipe that goes back.
  const down = { x: 60, y: 800 };
  const right = { x: 340, y: 450 };

  // Taps open every screen, because the browser's swipe skips those on which nobody has pressed anything.
  await button(page, 'Settings').tap();
  await expect(page.getByRole('heading', { name: 'Settings' })).toBeVisible();
  await swipe('settings', down);
  await page.getByRole('button', { name: /^Language/ }).tap();
  await expect(page.getByRole('dialog', { name: 'Language' })).toBeVisible();
  await swipe('sheet', down);
  await button(page, 'Done').tap();
  await button(page, 'Back').tap();
  await expect(button(page, 'Open Gallery')).toBeVisible();
  await swipe('camera', down);
  await button(page, 'Open Gallery').tap();
  await importPicture(page);
  await page.getByText('Originals · 1 photo').waitFor();
  await swipe('gallery', down);
  await swipe('gallery', right);
  await page.getByRole('listitem').getByRole('button').first().tap();
  await expect(button(page, 'Delete Photo')).toBeVisible();
  // The gallery holds a single photo, so a swipe to the right asks for one before the first.
  await swipe('first photo', right);
});

test('Escape ends a selection first, then leaves the screen', async ({ page }) => {
  // Opened by its address, the gallery has no earlier screen of the app behind it, and Escape must
  // still lead to the camera.
  await page.goto('/#/gallery');
  await importPicture(page);
  await button(page, 'Select').click();
  await expect(page.getByText('0 selected')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(page.getByText('Originals · 1 photo')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(page.locator('[data-state=top]')).toHaveAccessibleDescription('Camera');
  await expect(page).toHaveTitle('Camera · Vesklume');
});

test.describe('without the worker', () => {
  // Requests that a service worker answers do not reach `page.route`, so the abort below would
  // have no effect with one.
  test.use({ serviceWorkers: 'block' });

  test('a screen that fails offers the way back, and a restart', async ({ page }) => {
    await page.goto('/');
    await page.route('**/assets/gallery-*.js', (route) => route.abort());
    await button(page, 'Open Gallery').click();
    const notice = page.getByRole('alert');
    await expect(notice).toContainText('This screen could not be shown');
    await button(page, 'Back').click();
    await button(page, 'Open Gallery').click();
    // The file can be fetched again from here on. Until now both attempts to open the gallery had
    // to fail.
    await page.unroute('**/assets/gallery-*.js');
    await button(page, 'Restart Vesklume').click();
    await expect(button(page, 'Settings')).toBeVisible();
    await button(page, 'Open Gallery').click();
    await expect(page.getByText('No Photos Yet')).toBeVisible();
  });
});

test('a damaged photo list is set aside, the user is told, and new photos stay', async ({
  page,
}) => {
  await openWith(page, 'platform');
  const index = '/documents/polaroid-session-photos.json';
  // This JSON breaks off in the middle of an object, so it cannot be parsed.
  await page.evaluate((path) => platform.files.write(path, '[{"id":'), index);
  await page.goto('/');
  const dialog = page.getByRole('alertdialog');
  await expect(dialog).toContainText('Photo List Damaged');
  await button(page, 'OK').click();
  await button(page, 'Open Gallery').click();
  await importPicture(page);
  await page.getByText('Originals · 1 photo').waitFor();
  await page.reload();
  await expect(page.getByText('Originals · 1 photo')).toBeVisible();
  await expect(dialog).toHaveCount(0);
  await openWith(page, 'platform');
  const kept = await page.evaluate(async () => {
    const entries = await platform.files.list('/documents');
    const aside = entries.find(({ name }) => name.includes('unreadable'));
    return platform.files.readText(aside?.path ?? '');
  });
  // The unreadable text itself is kept under another name, and the new list has not overwritten
  // it.
  expect(kept).toBe('[{"id":');
});

test('the focus ring of a dialog that opens before the first tap waits for a key', async ({
  page,
}) => {
  await openWith(page, 'platform');
  // A lone bracket is damaged JSON too, and makes the app open its dialog at the start, before any
  // input.
  await page.evaluate(() => platform.files.write('/documents/polaroid-session-photos.json', '['));
  await page.goto('/');
  await expect(button(page, 'OK')).toBeFocused();
  await expect(button(page, 'OK')).toHaveCSS('outline-style', 'none');
  // An arrow key does not press a button, so the dialog stays open and only the ring changes.
  await page.keyboard.press('ArrowDown');
  await expect(button(page, 'OK')).toHaveCSS('outline-style', 'solid');
});

test('one tab has the photos; another one asks, takes over and shows them', async ({
  page,
  context,
}) => {
  await page.goto('/');
  await button(page, 'Open Gallery').click();
  await importPicture(page);
  await page.getByText('Originals · 1 photo').waitFor();
  const second = await context.newPage();
  await second.goto('/');
  await expect(second.getByRole('alert')).toContainText('open in another tab');
  await button(second, 'Use Here').click();
  await button(second, 'Open Gallery').click();
  await expect(second.getByText('Originals · 1 photo')).toBeVisible();
  // The roles are swapped now: the first tab was never closed, and has to give the photos up by
  // itself.
  await expect(page.getByRole('alert')).toContainText('open in another tab');
});
