/*
 * Checks how pictures reach the app from outside: by a share from the system, a drop, a paste, or
 * opening a file with the installed app. A share is posted to the service worker, so those tests
 * first wait until it controls the page. Each path ends at a dialog that asks what to do with the
 * pictures, and the tests reload or leave the page at awkward moments to prove that nothing is
 * lost or done twice. The results are read from the screen and from the stored files.
 */
import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import { chromium, expect, type Page, test } from '@playwright/test';
import { openGallery, tile } from './coloredPhotos.ts';
import { test as testWithHost } from './hostedCopy.ts';
import { button } from './locators.ts';
import { photograph } from './stage.ts';
import { storedFiles, storedPhotos } from './storedData.ts';

const CAT = resolve('e2e/photos/cat.jpg');
const cat = { name: 'cat.jpg', mimeType: 'image/jpeg', buffer: readFileSync(CAT) };
/**
 * Keeps the name and type of a JPEG, so only the content tells that it is no picture.
 */
const noPicture = { ...cat, buffer: Buffer.from('<script>alert(1)</script>') };

const dialog = (page: Page) => page.getByRole('alertdialog');

async function install(page: Page, address: string) {
  await page.goto(address);
  // Without a worker in control, the post to `share` would go to the server, which cannot answer
  // it once the host is offline.
  await page.waitForFunction(() => navigator.serviceWorker.controller);
}

/** Posts files to the share target from a page that is not the app, as the system does. */
async function postShare(page: Page, address: string, files: (typeof cat)[]) {
  await page.goto('about:blank');
  // `address` must end with a slash, because `share` is appended to it as it stands. Sending the
  // form navigates this page to the app.
  await page.setContent(`<form method="post" action="${address}share" enctype="multipart/form-data">
    <input type="file" name="pictures" multiple><button>Send</button></form>`);
  await page.locator('input').setInputFiles(files);
  await button(page, 'Send').click();
}

/** Any sheet must have closed: the browser drops nothing when the element under the pointer goes away meanwhile. */
async function drop(page: Page, files: string[]) {
  // The splash is such an element too, so it must be gone before the drag begins.
  await expect(page.locator('#splash')).toHaveCount(0);
  const session = await page.context().newCDPSession(page);
  const data = { items: [], files, dragOperationsMask: 1 };
  // The order matters: a browser delivers a drop only where the page has accepted the drag before
  // it.
  for (const type of ['dragEnter', 'dragOver', 'drop'] as const)
    await session.send('Input.dispatchDragEvent', { type, x: 100, y: 300, data });
}

const storedShares = (page: Page) => storedFiles(page, 'Kestrovan/ExternalShares');

testWithHost(
  'a share needs the answer of the user, waits for it across a reload, and works offline',
  async ({ page, host }) => {
    await install(page, host.address);
    await host.goOffline();

    await postShare(page, host.address, [cat]);
    await expect(dialog(page)).toContainText('1 photo is ready in Vesklume.');
    await button(page, 'Cancel').click();
    // Polls, because the files may be deleted only after the dialog has closed.
    await expect.poll(() => storedShares(page)).toEqual([]);

    // Posts 50 files: a picture, a broken one and 48 more pictures. Only the first 9 count, and
    // one of them is broken, so 8 photos are ready.
    await postShare(page, host.address, [cat, noPicture, ...Array(48).fill(cat)]);
    await expect(dialog(page)).toContainText('8 photos are ready');
    // Nobody has answered yet, so after the reload the question must come from what was stored,
    // including the count of broken files.
    await page.reload();
    await expect(dialog(page)).toContainText('1 file could not be opened as a photo.');
    await button(page, 'Import to Gallery').click();
    await expect(page.getByText('Only the first 9 photos were imported').first()).toBeAttached();
    await expect(page.getByText('8 selected')).toBeVisible();
    await page.reload();
    await expect(page.getByText('8 selected')).toBeVisible();
    // One file remains for each imported photo; the broken file and the surplus leave nothing
    // behind.
    expect(await storedShares(page)).toHaveLength(8);
    // `caches.open` creates a missing cache, so the list is also empty if `inbox` was deleted.
    expect(await page.evaluate(async () => (await caches.open('inbox')).keys())).toEqual([]);
  },
);

test('a share that reaches a second tab waits until that tab has the library', async ({
  page,
  context,
  baseURL,
}) => {
  await install(page, '/');
  // The first tab must be running and hold the library, or the second would have no reason to
  // offer "Use Here".
  await button(page, 'Open Gallery').waitFor();
  const second = await context.newPage();
  await postShare(second, `${baseURL}/`, [cat]);
  await button(second, 'Use Here').click();
  await button(second, 'Make Quick Card').click();
  await expect(button(second, 'Share Now')).toBeVisible();
});

test('a quick card of several photos opens the composer, but not again after a reload', async ({
  page,
  baseURL,
}) => {
  await install(page, '/');
  await postShare(page, `${baseURL}/`, [cat, cat, cat]);
  await button(page, 'Make Quick Card').click();
  await expect(button(page, 'Share Now')).toBeVisible();

  // The selection must survive this reload, but the order to open the composer must not, or it
  // would cover the gallery again.
  await page.reload();
  await expect(page.getByText('3 selected')).toBeVisible();
  await button(page, 'Share 3 selected photos').click();
  await expect(button(page, 'Share Now')).toBeVisible();

  // Back closes the composer and "Done" ends the selection. The last reload shows that neither
  // returns.
  await page.goBack();
  await button(page, 'Done').click();
  await page.reload();
  await expect(page.getByText('Originals · 3 photos')).toBeVisible();
});

test('dropped and pasted pictures are added at once, and other files are reported', async ({
  page,
}) => {
  await page.goto('/#/gallery');
  await page.getByText('No Photos Yet').waitFor();
  await drop(page, [resolve('package.json')]);
  await expect(dialog(page)).toContainText('1 file could not be opened as a photo.');
  // This one arrives while a dialog is open, and must wait for it.
  await drop(page, [CAT, CAT]);
  // Playwright calls an element visible even when a dialog covers it, so this shows that the
  // photos are added before anyone answers.
  await expect(page.getByText('Originals · 2 photos')).toBeVisible();
  await button(page, 'OK').click();
  // The array must match all buttons in order, so it also proves that there is no "Cancel" here,
  // unlike with a share.
  await expect(dialog(page).getByRole('button')).toHaveText([
    'Import to Gallery',
    'Make Quick Card',
  ]);
  await button(page, 'Import to Gallery').click();
  await expect(page.getByText('2 selected')).toBeVisible();

  await page.evaluate(async (url) => {
    // A made-up event needs no access to the real clipboard. The file gets no type, so the app
    // cannot rely on one.
    const clipboardData = new DataTransfer();
    clipboardData.items.add(new File([await (await fetch(url)).blob()], 'image.png'));
    document.body.dispatchEvent(new ClipboardEvent('paste', { clipboardData, bubbles: true }));
  }, photograph('coffee'));
  await expect(dialog(page)).toContainText('1 photo is ready');
  // Going to the same address with a hash would not load the page again; the blank page between
  // forces a real start. The question was never answered, yet the photo must be there.
  await page.goto('about:blank');
  await page.goto('/#/gallery');
  await expect(page.getByText('Originals · 3 photos')).toBeVisible();
});

test('an unsaved edit outlives a drop and a share, and the user is asked about it', async ({
  page,
  baseURL,
}) => {
  test.slow();
  // Posting a share leaves the page, and the browser asks about the unsaved edit. Accepting lets
  // the page go.
  page.on('dialog', (beforeUnload) => beforeUnload.accept());
  await openGallery(page, 'r');
  await page.waitForFunction(() => navigator.serviceWorker.controller);
  await tile(page, 0).click();
  await button(page, 'Edit').click();
  await button(page, 'Sticker').click();
  await page.locator('[data-sticker]').first().click();
  // The sticker sheet must be gone before `drop` begins.
  await expect(page.getByRole('dialog')).toHaveCount(0);
  const layers = page.locator('[data-layer]');
  await expect(layers).toHaveCount(1);
  const question = page.getByRole('alertdialog', { name: 'Save changes?' });

  await drop(page, [CAT]);
  await button(page, 'Make Quick Card').click();
  await question.getByRole('button', { name: 'Cancel' }).click();
  await expect(layers).toHaveCount(1);

  // The edit now has to come back after a full page load, not just stay on the screen.
  await postShare(page, `${baseURL}/`, [cat]);
  await expect(layers).toHaveCount(1);
  await button(page, 'Import to Gallery').click();
  await question.getByRole('button', { name: 'Save', exact: true }).click();
  await button(page, 'Finish to Gallery').click();
  await expect(page.getByText('1 selected')).toBeVisible({ timeout: 40_000 });
  const photos = await storedPhotos(page);
  // Four photos: the finished edit with its sticker comes first, then the three without any, which
  // are the opened one, the dropped one and the shared one.
  expect(photos.map(({ overlays }) => overlays?.length ?? 0)).toEqual([1, 0, 0, 0]);
});

test('pictures opened with the installed app become photos', async ({ baseURL, launchOptions }) => {
  test.slow();
  // An app cannot be installed in the private contexts that tests normally get, so this one needs
  // a profile on disk.
  const profile = mkdtempSync(join(tmpdir(), 'vesklume-profile-'));
  const context = await chromium.launchPersistentContext(profile, launchOptions);
  try {
    const tab = await context.newPage();
    const session = await context.newCDPSession(tab);
    const manifestId = `${baseURL}/`;
    await session.send('PWA.install', { manifestId, installUrlOrBundleUrl: manifestId });
    await session.send('PWA.changeAppUserSettings', { manifestId, displayMode: 'standalone' });
    // Starts listening before the launch, or the app's window could open unnoticed.
    const opening = context.waitForEvent('page');
    await session.send('PWA.launchFilesInApp', { manifestId, files: [CAT] });
    await expect(dialog(await opening)).toContainText('1 photo is ready');
  } finally {
    // The browser must be closed first, because it still uses the files of its profile.
    await context.close();
    rmSync(profile, { recursive: true, force: true });
  }
});
