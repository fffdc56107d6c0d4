/*
 * Takes the app's data through backup, deletion and restore, including runs that are cancelled,
 * cut off or out of space. A typical test fills the gallery, works through the settings screen,
 * and then compares the messages with what is really stored, read by `storedPictures`,
 * `storedPhotos` and `storedFiles`. `recordOutputs` catches the files that leave the app, so that
 * a test can feed an exported backup to `pickBackup` again. It has to be called before the app
 * makes such a file.
 */
import { expect, type Page, test } from '@playwright/test';
import { APPEARANCE_FILE, RESTORE_JOURNAL } from '../src/state/storage/paths.ts';
import { openGallery, shows, tile } from './coloredPhotos.ts';
import { openPicker } from './gallery.ts';
import { openWith } from './inPage/open.ts';
import { button } from './locators.ts';
import { pdfPageSizes, type RecordedFile, recordOutputs } from './outputs.ts';
import { storedFiles, storedPhotos } from './storedData.ts';

/**
 * A name given as a string matches any part of a button's label, regardless of case, so the
 * further text in a row does no harm.
 */
const row = (page: Page, title: string) => page.getByRole('button', { name: title });
const dialog = (page: Page) => page.getByRole('alertdialog');
/**
 * Being in the document is enough, since a message may not count as visible. `first` allows the
 * same text to occur more than once.
 */
const toast = (page: Page, text: string) => expect(page.getByText(text).first()).toBeAttached();

/**
 * Going from one hash to another would stay in the same document. The blank page in between makes
 * the app start anew, with only what it has stored.
 */
async function open(page: Page, route: string) {
  await page.goto('about:blank');
  await page.goto(`/#/${route}`);
}

async function pickBackup(page: Page, { name, bytes }: RecordedFile) {
  // The wait has to begin before the click, or the event could pass unnoticed.
  const choosing = page.waitForEvent('filechooser');
  await row(page, 'Restore Vesklume Backup').click();
  await (await choosing).setFiles({ name, mimeType: 'application/octet-stream', buffer: bytes });
}

/** Every file that the app has stored anywhere, except its JSON records and downloaded artwork. */
const storedPictures = (page: Page) =>
  page.evaluate(async () => {
    const paths: string[] = [];
    async function walk(folder: FileSystemDirectoryHandle, path: string) {
      for await (const [name, entry] of folder.entries())
        if (entry instanceof FileSystemDirectoryHandle) await walk(entry, `${path}/${name}`);
        else paths.push(`${path}/${name}`);
    }
    // The empty start gives paths such as `/documents/a.jpg`. The filter below needs that leading
    // slash to recognise `/unfinished` at the root only.
    await walk(await navigator.storage.getDirectory(), '');
    return paths.filter((path) => !/\.json|^\/unfinished|theme-assets/.test(path));
  });

test('backup, "Delete Everything" and restore bring everything back, here and in another profile', async ({
  page,
  browser,
}) => {
  test.slow();
  const outputs = await recordOutputs(page, { pickers: false });
  // Four photos, of which the one at index 3 is a draft. Hence the dialogs below speak of 3 photos
  // and 1 draft, and the gallery shows `rgb` after the restore.
  await openGallery(page, 'rgby', { 3: { assetRole: 'draft' } });
  await open(page, 'settings');
  await row(page, 'Boy').click();
  await page.getByRole('textbox').fill('Ann & Ben');
  await row(page, 'Export Vesklume Backup').click();
  const [backup] = (await outputs.downloaded()) as [RecordedFile];
  expect(backup.name).toMatch(/^Vesklume-Backup-[\dT-]+Z\.vesklumebackup$/);

  await open(page, 'gallery');
  await tile(page, 0).press('Delete');
  await expect(dialog(page)).toContainText('finished downloading');
  // This leaves the question about the first photo unanswered, so nothing is deleted yet and the
  // next dialog still counts 3 photos.
  await open(page, 'settings');
  await row(page, 'Delete Local App Data').click();
  await expect(dialog(page)).toContainText('3 photos and 1 draft');
  await expect(dialog(page)).toContainText('finished downloading');
  await button(page, 'Delete Everything').click();
  await toast(page, 'Local app data deleted');
  await expect(page.locator('html')).toHaveAttribute('data-theme', 'girl');
  expect(await storedPictures(page)).toEqual([]);
  expect(await storedPhotos(page)).toEqual([]);

  // A page made by the browser, not by the context, has a storage of its own. The backup thus has
  // to work where the app has never held any data.
  const otherProfile = await browser.newPage();
  await otherProfile.goto('/#/settings');
  for (const target of [page, otherProfile]) {
    await pickBackup(target, backup);
    await expect(dialog(target)).toContainText('This backup contains 3 photos and 1 draft');
    await button(target, 'Restore Backup').click();
    await toast(target, 'Backup restored · 3 photos · 1 draft');
    // The restored state has to come from storage, not from what the page still holds in memory.
    await target.reload();
    await expect(target.locator('html')).toHaveAttribute('data-theme', 'boy');
    await expect(target.getByRole('textbox')).toHaveValue('Ann & Ben');
    await open(target, 'gallery');
    await shows(target, 'rgb');
  }
  await otherProfile.close();
});

test('"back" does not stop a restore that was just confirmed, and says so when it cancels a running one', async ({
  page,
}) => {
  const outputs = await recordOutputs(page, { pickers: false });
  await openGallery(page, 'rg');
  await open(page, 'settings');
  await row(page, 'Export Vesklume Backup').click();
  const [backup] = (await outputs.downloaded()) as [RecordedFile];

  /** Confirms the restore, and presses Escape as soon as this selector finds something. */
  async function restoreAndGoBack(selector: string) {
    await pickBackup(page, backup);
    // The watching runs inside the page, because a round trip from the test would be too slow to
    // hit the short moment in which the selector matches.
    await button(page, 'Restore Backup').evaluate((confirm: HTMLElement, sign) => {
      new MutationObserver((_, observer) => {
        if (!document.querySelector(sign)) return;
        // Further changes would otherwise press Escape again.
        observer.disconnect();
        const key = { key: 'Escape', bubbles: true, cancelable: true };
        document.body.dispatchEvent(new KeyboardEvent('keydown', key));
      }).observe(document.body, { attributes: true, childList: true, subtree: true });
      // The click comes last, when the observer is already in place.
      confirm.click();
    }, selector);
  }
  // The confirmation is just closing here. Escape arrives after the decision and must not undo it.
  await restoreAndGoBack('[role=alertdialog][data-closing]');
  await toast(page, 'Backup restored');
  // The confirmation has a role and is excluded, so this matches the open dialog of the running
  // restore, where Escape does cancel.
  await restoreAndGoBack('dialog[open]:not([role], [data-closing])');
  await toast(page, 'Restore cancelled');
});

test('photos that are still being imported do not come back after "Delete Everything"', async ({
  page,
}) => {
  test.slow();
  await openGallery(page, 'r');
  await (await openPicker(page)).setFiles(Array(50).fill('e2e/photos/cat.jpg'));
  await expect(page.getByText(/^Importing \d+ of 50/)).toBeVisible();
  // Changing only the hash keeps the document, and with it the import, alive. `open` would end
  // both.
  await page.evaluate(() => location.assign('#/settings'));
  await row(page, 'Delete Local App Data').click();
  await button(page, 'Delete Everything').click();
  // It waits for the import.
  await expect(page.getByText('Local app data deleted').first()).toBeAttached({ timeout: 60_000 });
  expect(await storedPictures(page)).toEqual([]);
  expect(await storedPhotos(page)).toEqual([]);
});

test('"Delete Everything" is finished by the next start when the page closes meanwhile', async ({
  page,
}) => {
  await openWith(page, 'photos');
  await page.evaluate(async () => {
    const pixel = document.createElement('canvas').toDataURL();
    // The fragment makes 40 different addresses out of one small picture.
    await photos.store(Array.from({ length: 40 }, (_, n) => ({ picture: `${pixel}#${n}` })));
  });
  await page.goto('/#/settings');
  // A theme other than the default is needed to see below that the deletion has reached the
  // preferences as well.
  await row(page, 'Boy').click();
  await row(page, 'Delete Local App Data').click();
  await expect(dialog(page)).toContainText('40 photos');
  await page.evaluate(() => {
    // Reloads as soon as the app says that it is deleting, which interrupts the work soon after
    // its start.
    const reload = () => document.body.textContent.includes('Deleting...') && location.reload();
    new MutationObserver(reload).observe(document.body, { childList: true, subtree: true });
  });
  const reloaded = page.waitForEvent('load');
  await button(page, 'Delete Everything').click();
  await reloaded;
  await expect(page.getByText('Current theme: Girl')).toBeVisible();
  // The new start may still be deleting, so the files are polled.
  await expect.poll(() => storedPictures(page)).toEqual([]);
  expect(await storedPhotos(page)).toEqual([]);
});

test('an import that the page cuts off leaves no picture without a photo', async ({ page }) => {
  test.slow();
  await openGallery(page, 'r');
  await (await openPicker(page)).setFiles(Array(50).fill('e2e/photos/cat.jpg'));
  // Matches 3 to 9 and 13 to 19: some pictures are stored by then, and most of the 50 are still to
  // come.
  await expect(page.getByText(/^Importing 1?[3-9] of 50/)).toBeVisible();
  await page.reload();
  const unnamed = async () => {
    const known = (await storedPhotos(page)).map(({ path }) => path);
    const names = await storedFiles(page, 'Kestrovan/Imports');
    // The slash compares whole file names, so that `1.jpg` is not taken for the end of `11.jpg`.
    return names.filter((name) => !known.some((path) => path.endsWith(`/${name}`)));
  };
  // The interruption must have left such files behind, or the next line would prove nothing. It is
  // read at once, before the app has tidied up.
  expect(await unnamed()).not.toEqual([]);
  await expect.poll(unnamed).toEqual([]);
});

test('the start after a killed restore brings the earlier theme back', async ({ page }) => {
  // The state from before the restore, as the journal keeps it. The appearance file already has
  // the restored theme, so only the journal can bring "girl" back.
  const preferences = {
    appearance: { theme: 'girl' },
    print: {},
    watermark: {},
    handwriteStamps: [],
  };
  await openWith(page, 'platform');
  await page.evaluate(
    (all) =>
      Promise.all(
        Object.entries(all).map(([path, value]) =>
          platform.files.write(path, JSON.stringify(value)),
        ),
      ),
    {
      [APPEARANCE_FILE]: { theme: 'boy' },
      [RESTORE_JOURNAL]: { id: 1, preferences, latestBook: null },
    },
  );
  await page.goto('/#/settings');
  await expect(page.getByText('Current theme: Girl')).toBeVisible();
});

test('a share sheet that never answers leaves a finished backup, and the next one works', async ({
  page,
}) => {
  const outputs = await recordOutputs(page, { isSilent: true });
  await openGallery(page, 'r');
  await page.goto('about:blank');
  await page.goto('/?os=ios#/settings');
  const card = page.getByRole('dialog', { name: 'Backup ready' });
  // A touch would show that the sheet has closed. A key has to end the wait by itself.
  for (const backup of [1, 2]) {
    await row(page, 'Export Vesklume Backup').click();
    await outputs.shared(backup);
    await card.getByRole('button', { name: 'Done' }).press('Enter');
    await expect(card).toBeHidden();
    await toast(page, 'Backup ready');
  }
});

test('each failure has its own message', async ({ page, context }) => {
  const outputs = await recordOutputs(page, { diskFull: true });
  // A photo without its picture stays in the library only as a draft, or on iOS.
  await openGallery(page, 'rg', {
    1: { assetRole: 'draft', path: '/documents/Kestrovan/Captures/gone.jpg' },
  });
  await open(page, 'settings');
  async function expectMessage(text: string) {
    // Pressing OK clears the dialog away, so the next check cannot find the old message.
    await expect(dialog(page)).toContainText(text);
    await button(page, 'OK').click();
  }

  await row(page, 'Export Vesklume Backup').click();
  await expectMessage('Backup Save Failed');
  await outputs.change({ diskFull: false });
  await row(page, 'Export Vesklume Backup').click();
  await expectMessage('1 photo is not in the backup');
  const [backup] = (await outputs.saved()) as [RecordedFile];

  // The first 500 bytes are genuine and the rest is missing, like a copy that broke off.
  await pickBackup(page, { ...backup, bytes: backup.bytes.subarray(0, 500) });
  await expectMessage('could not open this backup');
  await pickBackup(page, backup);
  const session = await context.newCDPSession(page);
  // The limit is set only after the backup has been opened, so that the writing fails and not the
  // reading.
  await session.send('Storage.overrideQuotaForOrigin', {
    origin: new URL(page.url()).origin,
    quotaSize: 1,
  });
  await button(page, 'Restore Backup').click();
  await expectMessage('not enough room');
});

test("the settings continue a book's draft, and share, print and delete its PDF", async ({
  page,
}) => {
  test.slow();
  const outputs = await recordOutputs(page);
  await openGallery(page, 'rg');
  await button(page, 'Select').click();
  for (const place of [0, 1]) await tile(page, place).click();
  for (const name of ['Create photo book', 'Export Photo Book', 'Share or Save to Files'])
    await button(page, name).last().click();
  const [exported] = (await outputs.shared()) as [RecordedFile];

  await open(page, 'settings');
  await button(page, 'Share').click();
  // The same number of bytes as in the export shows that the kept PDF is shared.
  await expect
    .poll(() => page.evaluate(() => recordedOutputs.shared[0]?.size))
    .toBe(exported.bytes.length);
  await button(page, 'Print').click();
  expect(await pdfPageSizes((await outputs.printed()).bytes)).toHaveLength(
    (await pdfPageSizes(exported.bytes)).length,
  );
  await button(page, 'Delete').click();
  await dialog(page).getByRole('button', { name: 'Delete' }).click();
  await toast(page, 'Photo book deleted');
  expect(await storedFiles(page, 'Vesklume/PhotoBooks')).toEqual([]);
  // Deleting the PDF must leave the draft, from which the book can be opened again.
  await button(page, 'Continue Draft').click();
  await expect(page.getByRole('dialog', { name: 'Photo Book', exact: true })).toBeVisible();
});
