import { createHash } from 'node:crypto';
import { expect, type Page } from '@playwright/test';
import { test } from './hostedCopy.ts';
import { stage } from './stage.ts';

/** Opens the app and waits until its worker has everything that the first screen shows. */
async function visit(page: Page, address: string) {
  await page.goto(address);
  await started(page);
  const isKept = () =>
    page.evaluate(async () => {
      const used = performance.getEntriesByType('resource').map(({ name }) => name);
      const kept = used.map((name) => caches.match(name, { ignoreSearch: true }));
      return !!navigator.serviceWorker.controller && (await Promise.all(kept)).every(Boolean);
    });
  await expect.poll(isKept).toBe(true);
}

const started = (page: Page) => expect(page.locator('#root > *').first()).toBeVisible();

test('starts without a network, again and again', async ({ page, host }) => {
  await visit(page, host.address);
  await host.goOffline();
  const failed: string[] = [];
  page.on('requestfailed', (request) => {
    // Leaving a page ends what it still loads. The tab's icon is fetched past the worker.
    const leaving = request.failure()?.errorText === 'net::ERR_ABORTED';
    if (!leaving && !request.url().endsWith('/icons/logo-girl.svg')) failed.push(request.url());
  });
  for (let start = 0; start < 3; start++) {
    await page.goto('about:blank');
    await page.goto(host.address);
    await started(page);
  }
  expect(failed).toEqual([]);
  // The fonts of the first screen are there too.
  const loaded = await page.evaluate(async () => {
    await Promise.all([
      document.fonts.load('700 16px Figtree'),
      document.fonts.load('16px "Space Mono"'),
    ]);
    return [...document.fonts].filter(({ status }) => status === 'loaded').length;
  });
  expect(loaded).toBe(2);
  // So are the fonts of a card, although no card was shown yet.
  const cardFonts = ['figtree.json', 'figtree-latin-wght-normal.woff2', 'space-mono.json'];
  const answers = await page.evaluate(
    (names) => Promise.all(names.map(async (name) => (await fetch(`/assets/fonts/${name}`)).ok)),
    cardFonts,
  );
  expect(answers).toEqual([true, true, true]);
});

test('the tray of film looks shows its samples when it is first opened offline', async ({
  page,
  host,
}) => {
  await stage(page, { still: true });
  await visit(page, host.address);
  await host.goOffline();
  await page.getByRole('button', { name: /^Filter/ }).click();
  // Each look shows the plain sample until its own has been rendered, which needs the file as well.
  const looks = page.getByRole('group', { name: 'Filter' });
  await expect(looks.locator('img[src^="blob:"]')).toHaveCount(21);
});

test('artwork is fetched when first used and then stays', async ({ page, host }) => {
  await visit(page, host.address);
  const path = '/assets/fonts/pacifico-latin-400-normal.woff2';
  expect(host.requested).not.toContain(path);
  const load = () => page.evaluate(async (url) => (await fetch(url)).status, path);
  expect(await load()).toBe(200);
  await host.goOffline();
  expect(await load()).toBe(200);
});

/** Looks for a new build, and returns the state of its worker after the installation. */
const update = (page: Page) =>
  page.evaluate(async () => {
    const registration = await navigator.serviceWorker.ready;
    await registration.update();
    const { installing } = registration;
    if (!installing) return registration.waiting?.state;
    return new Promise((resolve) => {
      installing.onstatechange = () => resolve(installing.state);
    });
  });

test('artwork that was used stays available offline when an update changes it', async ({
  page,
  host,
}) => {
  await visit(page, host.address);
  const load = (url: string) => page.evaluate(async (path) => (await fetch(path)).status, url);
  const worker = host.read('sw.js');
  const [path, name] = worker.match(/\/assets\/(balloon_pair_modern-)[\w-]{8}\.png/) as string[];
  expect(await load(path as string)).toBe(200);

  const newPath = `/assets/${name}00000000.png`;
  host.write(newPath, host.readBytes(path as string));
  host.write('sw.js', worker.replaceAll(path as string, newPath));
  expect(await update(page)).toBe('installed');
  await host.goOffline();
  expect(await load(newPath)).toBe(200);
});

test('the next start shows a new build, but never half of one', async ({ page, host }) => {
  await visit(page, host.address);
  const hash = (text: string) => createHash('sha256').update(text).digest('base64');
  const [oldPage, worker] = [host.read('index.html'), host.read('sw.js')];
  const newPage = oldPage.replace('<title>Vesklume', '<title>New Vesklume');

  // Simulates a half-finished upload: the new worker is there, the new page is not.
  host.write('sw.js', worker.replace(hash(oldPage), hash(newPage)));
  expect(await update(page)).toBe('redundant');
  await page.reload();
  // The name of the screen comes before it, once that is shown.
  await expect(page).toHaveTitle(/^(.* · )?Vesklume$/);

  host.write('index.html', newPage);
  expect(await update(page)).toBe('installed');
  await page.reload();
  await expect(page).toHaveTitle(/^(.* · )?New Vesklume$/);
});

test('an app that stays open looks for a new build when the user comes back', async ({
  page,
  host,
}) => {
  await visit(page, host.address);
  // Requests would also count the check that the browser makes by itself some time after a visit.
  const checks = await page.evaluateHandle(() => {
    const counter = { count: 0 };
    const { update } = ServiceWorkerRegistration.prototype;
    ServiceWorkerRegistration.prototype.update = function () {
      counter.count++;
      return update.call(this);
    };
    return counter;
  });
  const comeBack = () =>
    checks.evaluate((counter) => {
      document.dispatchEvent(new Event('visibilitychange'));
      return counter.count;
    });
  expect(await comeBack()).toBe(0);
  await page.clock.setFixedTime(Date.now() + 2 * 60 * 60 * 1000);
  expect(await comeBack()).toBe(1);
});
