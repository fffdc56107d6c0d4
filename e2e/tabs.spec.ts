/*
 * Checks that one tab at a time has the photo library, and that it changes hands without losing
 * anything. The tabs are pages of one browser context, so they share storage and locks and compete
 * like real tabs. A tab without the library shows an alert with a button to take over; the helpers
 * tell the two states apart by that alert and by the content of the root element. Several tests
 * slow down or block a browser function to hit a certain moment of the takeover.
 */
import { expect, type Page, test } from '@playwright/test';
import { button } from './locators.ts';
import { stage } from './stage.ts';
import { storedPhotos } from './storedData.ts';

const start = (page: Page) => page.goto('/');
const useHere = (page: Page) => page.getByRole('button', { name: 'Use Here' });
const isOpen = (page: Page) => expect(page.locator('#root')).not.toBeEmpty();

async function isElsewhere(page: Page) {
  await expect(page.getByRole('alert')).toContainText('open in another tab');
}

/**
 * Both checks are needed: the app has to be drawn, and the alert has to be gone.
 */
async function isHere(page: Page) {
  await isOpen(page);
  await expect(page.getByRole('alert')).toBeHidden();
}

test('one tab has the photos; another one asks, takes over and gives back', async ({ context }) => {
  const [first, second] = [await context.newPage(), await context.newPage()];
  await start(first);
  await isHere(first);
  await start(second);
  await isElsewhere(second);
  // The mere arrival of a second tab must not take anything from the first.
  await isHere(first);

  await useHere(second).tap();
  await isElsewhere(first);
  await isHere(second);
  // The tab keeps the library after a reload.
  await second.reload();
  await isHere(second);
  await isElsewhere(first);

  await useHere(first).tap();
  await isHere(first);
  await isElsewhere(second);
  // When the owner closes, this tab gets the library without a tap.
  await first.close();
  await isHere(second);
});

test('a tab that loses the photos while it reads them shows neither the app nor the camera', async ({
  context,
}) => {
  const [first, second] = [await context.newPage(), await context.newPage()];
  await stage(first);
  await first.addInitScript(() => {
    const { getDirectoryHandle } = FileSystemDirectoryHandle.prototype;
    // Not after the reload.
    if (sessionStorage.getItem('continued')) return;
    // One promise for all calls: each access to a folder waits until the test sends the event,
    // which holds the tab in the middle of reading.
    const isContinued = new Promise((resolve) => addEventListener('continue', resolve));
    FileSystemDirectoryHandle.prototype.getDirectoryHandle = async function (...values) {
      await isContinued;
      sessionStorage.setItem('continued', '');
      return getDirectoryHandle.apply(this, values);
    };
  });
  await start(first);
  // The second tab may start only when the first one holds its lock. Otherwise the second could
  // get the library first, and nothing would be taken away.
  await first.waitForFunction(async () => (await navigator.locks.query()).held?.length);
  await start(second);
  await useHere(second).tap();
  await isHere(second);

  await first.evaluate(() => dispatchEvent(new Event('continue')));
  // Nothing is expected to happen, so there is nothing to wait for. The second gives the released
  // tab time to show the app or start a camera by mistake.
  await first.waitForTimeout(1000);
  await isElsewhere(first);
  expect(await first.evaluate(() => stagedCameras.running())).toEqual([]);
  await useHere(first).tap();
  await isHere(first);
});

test('takes over from a frozen tab, which notices when it wakes up', async ({ context }) => {
  const [first, second] = [await context.newPage(), await context.newPage()];
  await start(first);
  await isHere(first);
  // An open alert blocks the tab's scripts, as in a tab that the system has frozen.
  const frozen = first.waitForEvent('dialog');
  // Not awaited here, because the call returns only after the alert is accepted. Waiting at this
  // point would block the test for good.
  const awake = first.evaluate(() => alert());
  const dialog = await frozen;

  await start(second);
  await useHere(second).tap();
  // The first tab cannot answer any request now, so the second has to get the library without its
  // consent.
  await isHere(second);
  await dialog.accept();
  await awake;
  await isElsewhere(first);
  await isHere(second);
});

test('a shot that is still being stored is not lost when another tab takes over', async ({
  context,
}) => {
  const [first, second] = [await context.newPage(), await context.newPage()];
  await stage(first);
  // Longer than another tab waits for a frozen one.
  await first.addInitScript(() => {
    const { convertToBlob } = OffscreenCanvas.prototype;
    OffscreenCanvas.prototype.convertToBlob = async function (options) {
      // Encoding the photo now takes at least three seconds, so the takeover begins while the shot
      // is still on its way to the disk.
      await new Promise((resolve) => setTimeout(resolve, 3000));
      return convertToBlob.call(this, options);
    };
  });
  await start(first);
  await expect(button(first, 'Take photo')).toBeEnabled();
  await start(second);
  await isElsewhere(second);

  await button(first, 'Take photo').click();
  await useHere(second).tap();
  await isHere(second);
  await isElsewhere(first);
  // Reads the index once, without retries: as soon as the second tab has the library, the photo
  // must already be in it.
  expect(await storedPhotos(second)).toHaveLength(1);
});

test('a slow device does not take itself for a second tab', async ({ page }) => {
  await page.addInitScript(() => {
    const { request } = LockManager.prototype;
    LockManager.prototype.request = async function (...values: unknown[]) {
      // Each request for a lock starts a second late. The app must not take this delay for a lock
      // that another tab holds.
      await new Promise((resolve) => setTimeout(resolve, 1000));
      return Reflect.apply(request, this, values);
    };
  });
  await start(page);
  await isOpen(page);
  // Counts at once instead of waiting for the alert to go away, so an alert that is there when the
  // app opens fails the test.
  expect(await page.getByRole('alert').count()).toBe(0);
});
