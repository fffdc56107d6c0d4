/*
 * Takes the photo book through a real browser, from choosing photos in the gallery to the finished
 * file. Results are checked in three places: on the screen, in the draft that the app stores as
 * JSON in the browser's file system, and in the files caught by `recordOutputs`, which is called
 * before the gallery opens. The app saves in its own time, so drafts are polled and not read once.
 * Photos are known by their position when the gallery was filled, '0' for the first.
 */
import AxeBuilder from '@axe-core/playwright';
import { expect, type Page, test } from '@playwright/test';
import sharp from 'sharp';
import type { PhotoBookDraft } from '../src/state/book/bookDraft.ts';
import { openGallery, tile } from './coloredPhotos.ts';
import { chooseCollection } from './gallery.ts';
import { settledMiddleOf } from './locators.ts';
import { pdfPageSizes, type RecordedFile, recordOutputs } from './outputs.ts';
import { storedFiles, storedPhotos } from './storedData.ts';
import { doubleTap, drag, touch } from './touch.ts';

const DRAFT = 'polaroid-photo-book-draft.json';
const BOOKS = 'Vesklume/PhotoBooks';

/**
 * The exact name keeps the sheets out, which are dialogs inside this one.
 */
const composer = (page: Page) => page.getByRole('dialog', { name: 'Photo Book', exact: true });
/** The last button of this name is the one in the topmost dialog. */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last();
/**
 * Clicks one after the other. Each click waits for its button, so a name may belong to a sheet
 * that the click before it opens.
 */
const press = async (page: Page, ...names: string[]) => {
  for (const name of names) await button(page, name).click();
};

/**
 * Waits until the sheet has really gone. Until then `button` could still find a button in it, as
 * it takes the last match.
 */
async function closeSheet(page: Page) {
  await press(page, 'Done');
  await expect(composer(page).getByRole('dialog')).toHaveCount(0);
}

/** Waits until this page is the current one, is painted and rests in the middle of the window. */
async function shown(page: Page, name: string) {
  const picture = composer(page).getByRole('img', { name, exact: true });
  // A picture without a box counts as lying at 0, half a window from the middle, so the poll goes
  // on. A box at 50 that is 260 wide has its middle at 180, which is right for a window of 360.
  const offCentre = async () => {
    const box = await picture.boundingBox();
    return Math.abs((box ? box.x + box.width / 2 : 0) - (page.viewportSize()?.width ?? 0) / 2);
  };
  await expect.poll(offCentre).toBeLessThan(1);
  return picture;
}

const storedDraft = (page: Page) =>
  page.evaluate(async (name): Promise<PhotoBookDraft | undefined> => {
    // A missing file or incomplete JSON gives undefined instead of an error, so that a poll can
    // try again.
    try {
      const documents = await (await navigator.storage.getDirectory()).getDirectoryHandle(
        'documents',
      );
      return JSON.parse(await (await (await documents.getFileHandle(name)).getFile()).text());
    } catch {
      return undefined;
    }
  }, DRAFT);

/**
 * Fields that are not listed are ignored, but a listed array must agree in length as well.
 */
const draftBecomes = (page: Page, fields: Record<string, unknown>) =>
  expect.poll(() => storedDraft(page)).toMatchObject(fields);

/** Replaces a file in the app's documents, or in one of their folders. */
const overwrite = (page: Page, path: string, text: string) =>
  page.evaluate(
    async ([names, content]) => {
      // All parts of the path but the last are folders and must exist already; only the file
      // itself is created.
      let folder = await navigator.storage.getDirectory();
      for (const name of names.slice(0, -1)) folder = await folder.getDirectoryHandle(name);
      const file = await folder.getFileHandle(names.at(-1) as string, { create: true });
      const stream = await file.createWritable();
      await stream.write(content);
      // The new content replaces the old only when the stream is closed.
      await stream.close();
    },
    [`documents/${path}`.split('/'), text] as const,
  );

/**
 * The click with Shift extends the selection from the first tile: a count of 6 takes tiles 0 to 5.
 */
async function chooseForBook(page: Page, count: number) {
  await press(page, 'Select');
  await tile(page, 0).click();
  await tile(page, count - 1).click({ modifiers: ['Shift'] });
  await press(page, 'Create photo book');
}

/** The largest difference between two pictures, 0 to 255, when both are reduced to coarse blocks. */
async function difference(a: Buffer, b: Buffer) {
  // Screenshot and export differ in size, so both are stretched to 16 × 22 blocks. Without alpha
  // each gives 16 × 22 × 3 = 1056 bytes, and equal positions can be compared.
  const coarse = (picture: Buffer) =>
    sharp(picture).resize(16, 22, { fit: 'fill' }).removeAlpha().raw().toBuffer();
  const [first, second] = await Promise.all([coarse(a), coarse(b)]);
  // The maximum is taken because an average would hide a sticker that is missing from a few
  // blocks.
  return Math.max(...first.map((value, at) => Math.abs(value - (second[at] ?? 0))));
}

test('a finger makes a book, finds it from another tab after a reload, and shares it as it looks', async ({
  page,
}) => {
  test.slow();
  const outputs = await recordOutputs(page);
  // Photos 6 and 7 are works, so that a different tab has two photos to choose after the reload.
  await openGallery(page, 'rgbycmkr', { 6: { assetRole: 'work' }, 7: { assetRole: 'work' } });
  await chooseForBook(page, 6);
  await shown(page, 'Cover');
  await expect(composer(page)).toContainText('Journal book · 6 photos · 4 pages · A4');
  expect((await new AxeBuilder({ page }).include('dialog').analyze()).violations).toEqual([]);
  await touch(page, drag({ x: 340, y: 420 }, { x: 50, y: 420 }));
  await shown(page, 'Page 1');

  await press(page, 'Settings');
  await page.getByRole('textbox', { name: 'Cover title' }).fill('Our Winter');
  await closeSheet(page);
  await press(page, 'Cover');
  await page.getByRole('group', { name: 'Quiet Botanical' }).getByText('Preview').click();
  await press(page, 'Select this cover');
  await expect(page.getByRole('dialog', { name: 'Cover preview' })).toHaveCount(0);
  await closeSheet(page);
  await press(page, 'Page settings', '3 photos', 'Two below', 'Letter');
  await closeSheet(page);

  await press(page, 'Manage photos');
  const first = await settledMiddleOf(button(page, 'Photo 1 of 6'));
  // Forty steps on the same spot make the touch a long hold, which picks the photo up; the drag
  // then carries it two places on, from 012345 to 120345.
  const hold = Array(40).fill([first]);
  await touch(page, [...hold, ...drag(first, { x: first.x + 136, y: first.y })]);
  await expect(button(page, 'Restore order')).toBeVisible();
  await closeSheet(page);

  await press(page, 'Sticker', 'Girl Love');
  await expect(composer(page).getByRole('dialog')).toHaveCount(0);
  await touch(page, drag(await settledMiddleOf(button(page, 'Girl Love')), { x: 90, y: 290 }));
  await press(page, 'Write', 'Bold');
  await touch(page, drag({ x: 60, y: 590 }, { x: 330, y: 590 }));
  await press(page, 'Done');
  await expect(composer(page).getByRole('group', { name: 'Pages' })).toBeFocused();
  // A precision of 1 accepts an x within 0.05 of 0.18, as a finger's drag does not land on an
  // exact value.
  const layers = [
    { type: 'sticker', x: expect.closeTo(0.18, 1) },
    { type: 'handwrite', strokeWidth: 0.018 },
  ];
  // Six photos fill three pages as 3 + 2 + 1. The same expectation is used again after the reload
  // and after an undone duplicate.
  const book = {
    title: 'Our Winter',
    coverLayout: 'ART_BOTANICAL_QUIET',
    paperKey: 'LETTER',
    pageLayouts: ['TRIO_BOTTOM', 'DUO_STACK', 'SINGLE'],
    photoIds: [...'120345'],
    pageDecorations: { 'page-1': layers },
  };
  // The reload must wait for this, or it could come before the last change is stored.
  await draftBecomes(page, book);

  await page.reload();
  await page.getByRole('heading', { name: 'Gallery' }).getByRole('button').click();
  await page.getByRole('menuitemradio', { name: /Works/ }).click();
  // These two photos only lead to the question; Continue Draft must bring back the six of the
  // stored book.
  await chooseForBook(page, 2);
  await press(page, 'Continue Draft');
  await shown(page, 'Cover');
  await touch(page, drag({ x: 340, y: 420 }, { x: 50, y: 420 }));
  const picture = await shown(page, 'Page 1');
  await doubleTap(page, await settledMiddleOf(button(page, 'Girl Love')));
  await press(page, 'Duplicate', 'Undo');
  await draftBecomes(page, book);
  expect((await new AxeBuilder({ page }).include('dialog').analyze()).violations).toEqual([]);

  // Taken before the export sheet opens and covers the page.
  const onScreen = await picture.screenshot();
  await press(page, 'Export Photo Book');
  await page.getByRole('button', { name: /^PNG/ }).click();
  await page.getByRole('button', { name: /^Current page/ }).click();
  await press(page, 'Share or Save to Files');
  const [image] = await outputs.shared(1);
  const bytes = image?.bytes as Buffer;
  // Letter measures 8.5 × 11 inches, which at 300 dots per inch is 2550 × 3300.
  expect(await sharp(bytes).metadata()).toMatchObject({ width: 2550, height: 3300, density: 300 });
  expect(await difference(onScreen, bytes)).toBeLessThan(24);

  await press(page, 'Export Photo Book', 'Share or Save to Files');
  const [, pdf] = await outputs.shared(2);
  // Cover, three pages and back cover make five, each 8.5 × 72 = 612 by 11 × 72 = 792 points.
  expect(await pdfPageSizes(pdf?.bytes as Buffer)).toEqual(
    Array(5).fill({ width: 612, height: 792 }),
  );
  await expect(page.getByText('Photo book saved').first()).toBeAttached();
  // Only the PDF is kept in this folder; the PNG shared before it is not.
  expect(await storedFiles(page, BOOKS)).toEqual([pdf?.name]);
});

test('a cancel is silent, and an unreadable photo names its page and keeps the last book', async ({
  page,
}) => {
  test.slow();
  const outputs = await recordOutputs(page);
  await openGallery(page, 'rgbyc');
  await chooseForBook(page, 5);
  await press(page, 'Export Photo Book', 'Share or Save to Files');
  const [pdf] = await outputs.shared(1);

  await press(page, 'Export Photo Book', 'Share or Save to Files');
  await page.getByRole('dialog', { name: 'Building photo book...' }).waitFor();
  await page.keyboard.press('Escape');
  // The one dialog left is the composer, so cancelling brought up no message.
  await expect(page.getByRole('dialog')).toHaveCount(1);

  // The fifth photo keeps its entry, but its file no longer decodes. It lies on Page 2, which the
  // message calls page 3 because the cover is counted.
  await overwrite(page, 'Kestrovan/Captures/4.jpg', 'no picture');
  await press(page, 'Export Photo Book', 'Share or Save to Files');
  await expect(page.getByRole('alertdialog')).toContainText(
    'Could not export page 3. Please retry.',
  );
  await press(page, 'OK');
  await outputs.shared(1);
  // The first book must survive both the cancelled and the failed export.
  expect(await storedFiles(page, BOOKS)).toEqual([pdf?.name]);
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
  // End goes to the back cover, so one page up is Page 2, the one with the broken photo.
  await page.keyboard.press('End');
  await page.keyboard.press('PageUp');
  await shown(page, 'Page 2');
});

test('a draft with a photo cover opens the quick editor, and exports with one photo twice', async ({
  page,
}) => {
  test.slow();
  const outputs = await recordOutputs(page, { sheet: false, pickers: false });
  await openGallery(page, 'rgb');
  // One photo twice, one id that has no photo, and one more photo: a single entry is reported
  // missing and the repeated one stays.
  const photoIds = ['2', '2', 'deleted', '0'];
  await overwrite(
    page,
    DRAFT,
    JSON.stringify({ schemaVersion: 8, photoIds, coverLayout: 'STACK' }),
  );
  await chooseForBook(page, 2);
  await press(page, 'Continue Draft');
  await expect(page.getByText('1 missing photo was removed').first()).toBeAttached();

  const before = await (await shown(page, 'Cover')).getAttribute('src');
  await press(page, 'Edit Photo');
  const editor = page.getByRole('dialog', { name: 'Editing' });
  // The composer below has a Sticker button too, so this one is sought within the editor.
  await editor.getByRole('button', { name: 'Sticker', exact: true }).click();
  await press(page, 'Girl Love');
  await press(page, 'More');
  await page.getByRole('menuitem', { name: 'Save to Works' }).click();
  await expect(editor).toHaveCount(0);
  await expect(await shown(page, 'Cover')).not.toHaveAttribute('src', before ?? '');
  // There are still three photos and only one carries a sticker, so the photo itself was changed
  // and no copy was added.
  await expect
    .poll(async () => (await storedPhotos(page)).map(({ overlays }) => overlays?.length ?? 0))
    .toEqual([0, 0, 1]);

  await press(page, 'Export Photo Book', 'Share or Save to Files');
  const [pdf] = await outputs.downloaded(1);
  // The three remaining entries fit on one page, between cover and back cover.
  expect(await pdfPageSizes(pdf?.bytes as Buffer)).toHaveLength(3);
});

test('a draft that is finished stays in its photo book, also in one that is open below', async ({
  page,
}) => {
  const draft = { assetRole: 'draft' } as const;
  await openGallery(page, 'rg', { 0: draft, 1: draft });
  await chooseCollection(page, 'Drafts 2');
  await chooseForBook(page, 2);
  await draftBecomes(page, { photoIds: [...'01'] });

  // Only the hash changes, so the document is not loaded anew and the book stays open in the
  // history below the editor.
  await page.evaluate(() => location.assign('#/edit/0'));
  await press(page, 'More');
  await page.getByRole('menuitem', { name: 'Save to Works' }).click();
  await expect.poll(async () => (await storedPhotos(page)).length).toBe(1);
  // The finished photo has an id of its own, which is read from storage once the photo has arrived
  // there. It must take the place of '0' in the draft, also as cover.
  const photoIds = [(await storedPhotos(page))[0]?.id, '1'];
  await draftBecomes(page, { photoIds, coverPhotoId: photoIds[0] });

  await page.goBack();
  await expect(composer(page)).toContainText('2 photos');
  // A change makes the open composer write its draft. Had it kept the old ids, it would now put
  // '0' back.
  await press(page, 'Cover', 'Landscape');
  await draftBecomes(page, { orientation: 'LANDSCAPE', photoIds, coverPhotoId: photoIds[0] });
});

test('a series cover that cannot be downloaded says so, and appears after a retry', async ({
  page,
  context,
}) => {
  // Set before the app opens, so that no artwork gets through earlier.
  await context.route('**/downloads/native-themes-v1/*', (route) => route.abort());
  await openGallery(page, 'rg');
  await chooseForBook(page, 2);
  await press(page, 'Cover');
  await page.getByRole('group', { name: 'Moonlight Archive' }).getByText('Choose').click();
  await closeSheet(page);
  const retry = button(page, 'Theme unavailable. Tap to retry.');
  await expect(retry).toBeVisible();

  await context.unrouteAll();
  await retry.click();
  const cover = await shown(page, 'Cover');
  const redOfNightSky = async () => (await sharp(await cover.screenshot()).stats()).dominant.r;
  // The night sky is dark, so little red shows that the artwork has come. It is polled because the
  // picture may be drawn a moment after the page is shown.
  await expect.poll(redOfNightSky).toBeLessThan(80);
});

test('the page that is changed stays in sight above its sheet in a small window', async ({
  page,
}) => {
  await page.setViewportSize({ width: 360, height: 640 });
  await openGallery(page, 'rgby');
  await chooseForBook(page, 4);
  await press(page, 'Page settings', '1 photo');
  await expect(composer(page)).toContainText('4 photos · 4 pages');
  // The lower edge of the page has to lie above the heading of the sheet.
  const box = await (await shown(page, 'Page 1')).boundingBox();
  const title = await page.getByRole('heading', { name: 'Page settings' }).boundingBox();
  expect((box?.y ?? 0) + (box?.height ?? 0)).toBeLessThan(title?.y ?? 0);
});

test('a decorated book is the same after a backup is restored in another profile', async ({
  page,
  browser,
}) => {
  test.slow();
  const outputs = await recordOutputs(page, { pickers: false });
  await openGallery(page, 'rgb');
  await chooseForBook(page, 3);
  await press(page, 'Page settings', 'Two below', '6 × 8');
  await closeSheet(page);
  await press(page, 'Sticker', 'Girl Love', 'Flip vertically', 'Back');
  await draftBecomes(page, { pageDecorations: { 'page-1': [{ flipY: true }] } });
  // The time of the last change is taken out, so that the restored draft is compared by its
  // content alone.
  const { updatedAt, ...book } = (await storedDraft(page)) as PhotoBookDraft;
  // Going from one hash to another would not load the document again; the blank page in between
  // forces a fresh start.
  await page.goto('about:blank');
  await page.goto('/#/settings');
  await page.getByRole('button', { name: 'Export Vesklume Backup' }).click();
  const [{ name, bytes }] = (await outputs.downloaded()) as [RecordedFile];

  // A page made by the browser itself gets its own context and so begins with empty storage. The
  // test has to close it.
  const other = await browser.newPage();
  await other.goto('/#/settings');
  // Waiting starts before the click, as the event could otherwise pass unnoticed.
  const choosing = other.waitForEvent('filechooser');
  await other.getByRole('button', { name: 'Restore Vesklume Backup' }).click();
  await (await choosing).setFiles({ name, mimeType: 'application/octet-stream', buffer: bytes });
  await press(other, 'Restore Backup');
  await expect(other.getByText('Backup restored').first()).toBeAttached();
  await other.goto('about:blank');
  await other.goto('/#/gallery');
  // Any selection will do here; it is only the way to the offer to continue the restored draft.
  await chooseForBook(other, 2);
  await press(other, 'Continue Draft', 'Layer Stack');
  await shown(other, 'Page 1');
  await expect(button(other, 'Girl Love')).toBeVisible();
  await draftBecomes(other, book);
  await other.close();
});

test.describe('on a desktop', () => {
  test.use({ viewport: { width: 1194, height: 834 }, hasTouch: false, isMobile: false });

  test('mouse and keys leaf through a book, change it and print it', async ({ page }) => {
    test.slow();
    const outputs = await recordOutputs(page, { sheet: false });
    await openGallery(page, 'rgbyc');
    await chooseForBook(page, 5);
    await shown(page, 'Cover');
    // The wheel acts where the pointer is, so it is first placed over the page.
    await page.mouse.move(700, 400);
    await page.mouse.wheel(0, 120);
    await shown(page, 'Page 1');
    await page.mouse.down();
    await page.mouse.move(500, 400, { steps: 5 });
    await page.mouse.up();
    await shown(page, 'Page 2');
    await page.keyboard.press('ArrowRight');
    await shown(page, 'Back cover');

    await press(page, 'Page settings');
    await expect(page.getByText('Page 1 · A4')).toBeVisible();
    await closeSheet(page);
    // Page settings, opened from the back cover, turned the book to page 1, and it stays there
    // after the sheet is closed.
    await shown(page, 'Page 1');
    await press(page, 'Cover', 'Landscape');
    await closeSheet(page);

    await press(page, 'Photos');
    const last = await settledMiddleOf(button(page, 'Photo 5 of 5'));
    await page.mouse.move(last.x, last.y);
    await page.mouse.down();
    // The last photo moves two places to the left, from 01234 to 01423.
    await page.mouse.move(last.x - 140, last.y, { steps: 5 });
    await page.mouse.up();
    await draftBecomes(page, { photoIds: [...'01423'] });
    await button(page, 'Photo 1 of 5').focus();
    // Each press moves photo 0 one place to the right: 01423, 10423, 14023. The second press works
    // only if the focus travels with the photo.
    await page.keyboard.press('Shift+ArrowRight');
    await page.keyboard.press('Shift+ArrowRight');
    await draftBecomes(page, { photoIds: [...'14023'] });
    await press(page, 'Restore order');
    await expect(button(page, 'Photo 1 of 5')).toBeFocused();
    await press(page, 'Photo 5 of 5');
    await shown(page, 'Page 2');
    await press(page, 'Photos', 'Set as cover');
    await expect(button(page, 'Photo 5 of 5')).toBeFocused();
    await closeSheet(page);
    await draftBecomes(page, { photoIds: [...'01234'], coverPhotoId: '4' });

    await press(page, 'Sticker', 'Girl Love', 'Boy Love');
    await closeSheet(page);
    await button(page, 'Boy Love').focus();
    await page.keyboard.press('ArrowLeft');
    await press(page, 'Layer Stack');
    const layerStack = page.getByRole('dialog', { name: 'Layer Stack' });
    // The sticker on the page bears the same name, so the entry is sought within the list of
    // layers.
    await layerStack.getByRole('button', { name: 'Girl Love' }).click();
    await press(page, 'Delete');
    await page.getByRole('alertdialog').getByRole('button', { name: 'Delete' }).click();
    // Only the sticker that was moved remains. Its x shows the one press of the left arrow: 0.495
    // is just left of the middle at 0.5.
    const remaining = { stickerId: 'vesklume_boy_love', x: 0.495 };
    await draftBecomes(page, { pageDecorations: { 'page-2': [remaining] } });
    await page.keyboard.press('Escape');

    await press(page, 'Export Photo Book', 'Print Book');
    const sizes = await pdfPageSizes((await outputs.printed()).bytes);
    // A4 on its side is 297 × 210 mm, or 841.89 × 595.28 points; a precision of 0 allows half a
    // point. The four sheets are cover, two pages and back cover.
    expect(sizes).toEqual(
      Array(4).fill({ width: expect.closeTo(841.89, 0), height: expect.closeTo(595.28, 0) }),
    );
    await page.keyboard.press('Escape');
    await expect(composer(page)).toHaveCount(0);
  });
});
