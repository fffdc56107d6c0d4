/*
 * Checks that photos and settings survive trouble with the browser's storage: a full disk, missing
 * or refused functions, a page that closes too early, and a start that fails halfway. The trouble
 * is made by a quota or by init scripts that replace built-in functions before the app runs. Most
 * tests then reload, because only a new start shows what was really stored and not just held in
 * memory.
 */
import { expect, test } from '@playwright/test';
import { importPicture } from './gallery.ts';
import { openWith } from './inPage/open.ts';
import { button } from './locators.ts';

test('a full disk keeps the old photos, and the user hears of it', async ({ page, context }) => {
  await page.goto('/');
  await button(page, 'Open Gallery').click();
  await importPicture(page);
  await page.getByText('Originals · 1 photo').waitFor();
  const cdp = await context.newCDPSession(page);
  const origin = new URL(page.url()).origin;
  // Sets the quota to one byte during the second import, so the first photo is already stored and
  // only the new one finds no room.
  await importPicture(page, () =>
    cdp.send('Storage.overrideQuotaForOrigin', { origin, quotaSize: 1 }),
  );
  const notice = page.getByRole('alertdialog');
  await expect(notice).toContainText('no room left for 1 photo');
  await page.reload();
  await expect(page.getByText('Originals · 1 photo')).toBeVisible();

  // Without a size, the command lifts the limit again.
  await cdp.send('Storage.overrideQuotaForOrigin', { origin });
  await page.reload();
  await page.getByText('Originals · 1 photo').waitFor();
  await expect(notice).toBeHidden();
  await importPicture(page);
  await expect(page.getByText('Originals · 2 photos')).toBeVisible();
});

test('a browser that writes files only in a worker keeps photos too', async ({ page }) => {
  await page.addInitScript(() => {
    // What remains for writing is the synchronous access handle, which browsers offer only in
    // workers. The init script runs in the page, not in its workers.
    Reflect.deleteProperty(FileSystemFileHandle.prototype, 'createWritable');
  });
  await page.goto('/');
  await button(page, 'Open Gallery').click();
  await importPicture(page);
  await page.getByText('Originals · 1 photo').waitFor();
  await page.reload();
  await expect(page.getByText('Originals · 1 photo')).toBeVisible();
});

test('a change made while the page closes is there at the next start', async ({ page }) => {
  await openWith(page, 'library');
  await page.evaluate(async () => {
    await library.start();
    const { operations, save } = library.photoLibrary;
    const preset = { id: 'VESK_LIGHT' } as never;
    operations.addPhoto({
      id: '1',
      path: '/documents/Kestrovan/Captures/1.jpg',
      createdAt: 1,
      caption: 'old',
      preset,
    });
    // The old caption has to be on the disk first, so that the new one below can only come from
    // the late change.
    await save();
  });
  // Starts to wait before the reload is triggered, so the event cannot be missed.
  const closed = page.waitForEvent('load');
  // The change and the reload follow each other without a pause, so there is no time for an
  // ordinary asynchronous save.
  await page.evaluate(() => {
    library.photoLibrary.operations.updatePhoto('1', { caption: 'new' });
    location.reload();
  });
  await closed;

  await openWith(page, 'library');
  const [caption, left] = await page.evaluate(async () => {
    await library.start();
    const { get, save } = library.photoLibrary;
    // After a complete save nothing may be left in localStorage, or a later start could find
    // outdated data there.
    await save();
    return [get().sessionPhotos[0]?.caption, localStorage.length];
  });
  expect(caption).toBe('new');
  expect(left).toBe(0);
});

test('a start that cannot load the photos leaves the settings as they were', async ({ page }) => {
  await page.addInitScript(() => {
    const { sort } = Array.prototype;
    // The first list that a start sorts is that of the drafts.
    Array.prototype.sort = function (compare) {
      // The mark is in sessionStorage, so it outlives the reload. It is removed before the error
      // is thrown, which makes exactly one sort fail.
      if (!sessionStorage.getItem('fails')) return sort.call(this, compare);
      sessionStorage.removeItem('fails');
      throw new Error('A fault in the app');
    };
  });
  await page.goto('/#/settings');
  await page.getByRole('button', { name: 'Language' }).click();
  await button(page, '日本語').click();
  await page.getByRole('heading', { name: '設定' }).waitFor();

  await page.evaluate(() => sessionStorage.setItem('fails', 'yes'));
  await page.reload();
  await expect(page.getByRole('alertdialog')).toContainText('写真を読み込めません');
  await button(page, 'OK').click();
  await page.getByRole('button', { name: 'この端末のデータを削除' }).click();
  await expect(page.getByRole('alertdialog')).toContainText('すべて完全に削除');
  // The deletion was only asked for, not confirmed. The heading is still Japanese after this
  // start, so the failed one did not overwrite the chosen language.
  await page.reload();
  await expect(page.getByRole('heading', { name: '設定' })).toBeVisible();
});

/**
 * These functions are sent to the page as text, so they can use nothing from outside their own
 * bodies.
 */
const obstacles = {
  'knows no private files': () =>
    void Reflect.deleteProperty(StorageManager.prototype, 'getDirectory'),
  'may not store anything': () => {
    const refuse = () => {
      throw new DOMException('Access is denied for this document.', 'SecurityError');
    };
    // The real method returns a promise, so the refusal has to be a rejection here. Reading
    // localStorage, in contrast, throws at once.
    StorageManager.prototype.getDirectory = async () => refuse();
    Object.defineProperty(globalThis, 'localStorage', { get: refuse });
  },
};
for (const [name, obstacle] of Object.entries(obstacles))
  test(`a browser that ${name} shows a notice, not an empty page`, async ({ page }) => {
    await page.addInitScript(obstacle);
    await page.goto('/');
    await expect(page.getByRole('alert')).toContainText('cannot start here');
    await expect(page.locator('#splash')).toHaveCount(0);
  });
