/*
 * Checks that an `<img>` shows a picture from the app's storage without a service worker, under
 * one, after a plain reload and after one that ignores the cache. The widths 20, 30 and 40 tell a
 * stale picture from the current one, since `show` reports just the natural width. `addModule`
 * follows each load, because a load throws away the page's script state.
 */
import { expect, type Page } from '@playwright/test';
import { test } from './hostedCopy.ts';
import { addModule } from './inPage/open.ts';

const path = '/documents/Kestrovan/Captures/a b.png';

/** Stores a picture of this width. */
const draw = (page: Page, width: number) =>
  page.evaluate(
    async ([target, size]) => {
      const canvas = new OffscreenCanvas(size, 10);
      canvas.getContext('2d')?.fillRect(0, 0, size, 10);
      await platform.files.write(target, await canvas.convertToBlob());
    },
    [path, width] as const,
  );

/** The width of the picture as an `<img>` shows it, 0 when it fails. */
const show = (page: Page, shown = path) =>
  page.evaluate(
    (stored) =>
      new Promise<number>((resolve) => {
        const image = new Image();
        image.onload = () => resolve(image.naturalWidth);
        image.onerror = () => resolve(0);
        image.src = platform.files.displayUrl(stored);
        document.body.append(image);
      }),
    shown,
  );

const hasWorker = (page: Page) => page.evaluate(() => !!navigator.serviceWorker.controller);

test('pictures show on the first visit, after a rewrite, a reload and a hard reload', async ({
  page,
  host,
}) => {
  // The first visit, when the worker cannot be installed.
  const worker = host.read('sw.js');
  // A worker script that throws when it is first run fails to install, so nothing controls the
  // page.
  host.write('sw.js', 'throw new Error()');
  await page.goto(host.address);
  await addModule(page, 'platform');
  await draw(page, 20);
  expect(await show(page)).toBe(20);
  expect(await show(page, '/documents/none.png')).toBe(0);
  expect(await hasWorker(page)).toBe(false);

  host.write('sw.js', worker);
  await page.reload();
  await expect.poll(() => hasWorker(page)).toBe(true);
  await addModule(page, 'platform');
  expect(await show(page)).toBe(20);
  await draw(page, 30);
  expect(await show(page)).toBe(30);
  // This width is first shown after the reload, where 30 would mean an outdated copy.
  await draw(page, 40);

  await page.reload();
  await addModule(page, 'platform');
  expect(await show(page)).toBe(40);

  const cdp = await page.context().newCDPSession(page);
  // The wait for `load` has to start along with the command, or the event could be missed.
  await Promise.all([page.waitForEvent('load'), cdp.send('Page.reload', { ignoreCache: true })]);
  await addModule(page, 'platform');
  expect(await show(page)).toBe(40);
  await expect.poll(() => hasWorker(page)).toBe(true);
  expect(await show(page)).toBe(40);
});
