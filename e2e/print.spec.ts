/*
 * Drives the print screen, for one photo and for a queue, and examines what comes out of it.
 * `recordOutputs` is called before the gallery opens and collects what the app prints, saves or
 * downloads, so no real dialog is needed. PDFs are measured by the size at which they paint their
 * pictures, and images by the colours at chosen pixels or by their difference from another
 * rendering. Saved files add up during a test, so later steps pick theirs by position or by name.
 */
import AxeBuilder from '@axe-core/playwright';
import { expect, type Page, test } from '@playwright/test';
import { BlobReader, ZipReader } from '@zip.js/zip.js/lib/zip-core-custom.js';
import { getDocument, OPS, Util } from 'pdfjs-dist/legacy/build/pdf.mjs';
import sharp from 'sharp';
import { openGallery, tile } from './coloredPhotos.ts';
import { button } from './locators.ts';
import { pdfPageSizes, recordOutputs } from './outputs.ts';
import { touch, transform } from './touch.ts';

const screen = (page: Page) => page.locator('[data-name=Print]');
/**
 * These buttons carry their current value after a colon. The anchored pattern keeps 'Size' from
 * also matching 'Paper Size:'.
 */
const tool = (page: Page, name: string) =>
  page.getByRole('button', { name: new RegExp(`^${name}:`) });
/**
 * Without `exact`, the name would match as a part of others, such as 'Save Print Collage'.
 */
const printButton = (page: Page) =>
  screen(page).getByRole('button', { name: 'Print', exact: true });
const collage = (page: Page) => page.getByRole('dialog', { name: 'Print Collage', exact: true });
const toast = (page: Page) => page.locator('[popover=manual]');

/** Selects the first photos of the gallery, and opens the print screen with them as its queue. */
async function openPrintQueue(page: Page, count: number) {
  await button(page, 'Select').click();
  await tile(page, 0).click();
  // Shift extends the selection from the first tile to this one, so two clicks select `count`
  // photos.
  await tile(page, count - 1).click({ modifiers: ['Shift'] });
  await button(page, 'Print').click();
  await button(page, 'Each Photo').click();
  await expect(page.getByRole('navigation', { name: 'Print queue' })).toBeVisible();
  await expect(page.getByRole('dialog')).toBeHidden();
}

async function exportCard(page: Page, format: string) {
  await screen(page).getByRole('button', { name: 'Export', exact: true }).click();
  await page.getByRole('menuitem', { name: `Print-ready ${format}` }).click();
}

/** The size in millimetres at which each page of a PDF paints its picture. */
async function pictureSizes(bytes: Buffer) {
  // pdf.js wants a plain `Uint8Array` and not a Node `Buffer`; the copy also leaves the caller's
  // bytes untouched.
  const pdf = await getDocument({ data: new Uint8Array(bytes), verbosity: 0 }).promise;
  const sizes = [];
  for (let number = 1; number <= pdf.numPages; number++) {
    const { fnArray, argsArray } = await (await pdf.getPage(number)).getOperatorList();
    // The stack of transformation matrices that a PDF viewer would keep, starting with the
    // identity. The last one is in force; saving repeats it, restoring drops it.
    const matrices = [[1, 0, 0, 1, 0, 0]];
    for (const [index, operator] of fnArray.entries()) {
      const matrix = matrices.at(-1) as number[];
      if (operator === OPS.save) matrices.push(matrix);
      if (operator === OPS.restore) matrices.pop();
      // Puts a new matrix in place of the last one instead of changing it, because a saved level
      // may hold the same array.
      if (operator === OPS.transform)
        matrices.splice(-1, 1, Util.transform(matrix, argsArray[index]));
      // A PDF paints an image into a square of side 1, so for an upright picture the entries 0 and
      // 3 are its width and height in points, negative if mirrored. With 72 points to the inch,
      // 153 points are 153 * 25.4 / 72 = 53.98 mm.
      if (operator === OPS.paintImageXObject)
        sizes.push([matrix[0], matrix[3]].map((points = 0) => (Math.abs(points) * 25.4) / 72));
    }
  }
  return { pages: pdf.numPages, sizes };
}

/**
 * Expects `count` pages and as many pictures in total, each within `tolerance` millimetres of
 * `size` on both sides. `size` is width, then height.
 */
async function expectTrueSize(
  bytes: Buffer,
  count: number,
  size: readonly number[],
  tolerance = 0.2,
) {
  const { pages, sizes } = await pictureSizes(bytes);
  expect([pages, sizes.length]).toEqual([count, count]);
  for (const measured of sizes)
    for (const [side, length] of measured.entries())
      expect(Math.abs(length - (size[side] ?? 0)), `${measured} mm for ${size}`).toBeLessThan(
        tolerance,
      );
}

/** The colours at the given pixels of a picture, as letters; "w" is white paper. */
async function colorsAt(picture: Buffer, points: number[][]) {
  const { data, info } = await sharp(picture).raw().toBuffer({ resolveWithObject: true });
  const letterAt = ([x = 0, y = 0]: number[]) => {
    // Rows follow each other without gaps, and a pixel may have a fourth channel, which is skipped
    // below.
    const at = (y * info.width + x) * info.channels;
    // Red, green and blue become the bits of an index, red being the highest: (20, 200, 230) gives
    // 011, which is 3, the letter "c".
    return 'kbgcrmyw'[
      data.subarray(at, at + 3).reduce((bits, value) => 2 * bits + (value > 127 ? 1 : 0), 0)
    ];
  };
  return points.map(letterAt).join('');
}

test('each format has its true size in the PDF and in the print dialog', async ({ page }) => {
  const outputs = await recordOutputs(page);
  await openGallery(page, 'r', { 0: { viewfinderMode: 'full' } });
  await tile(page, 0).click();
  await button(page, 'Print').click();
  // Width and height in millimetres. The entries come in the order written here, so `index` also
  // counts the rounds.
  const sizes = { Mini: [54, 86], Square: [72, 86], Wide: [108, 86], Pocket: [50, 76.2] };
  for (const [index, [badge, size]] of Object.entries(sizes).entries()) {
    await tool(page, 'Paper Size').click();
    await button(page, badge).click();
    await button(page, 'Done').click();
    await exportCard(page, 'PDF');
    // Each round adds one file: in the second, `index` is 1, two files are expected and the later
    // one is measured.
    await expectTrueSize((await outputs.saved(index + 1))[index]?.bytes as Buffer, 1, size);
    await expect(toast(page)).toHaveText('PDF exported');
    await printButton(page).click();
    await expectTrueSize((await outputs.printed()).bytes, 1, size);
  }
});

test('each paper has its true size in the print dialog', async ({ page }) => {
  const outputs = await recordOutputs(page);
  await openGallery(page, 'rgb');
  await openPrintQueue(page, 3);
  // Within 0.2 mm of the whole sheet, each card on it is too. The papers hold 6, 2, 1 and 2 Square cards.
  const papers = [
    [1, 2480, 3508],
    [2, 1748, 2480],
    [3, 1200, 1800],
    [2, 1500, 2100],
  ];
  // Each row holds the number of sheets for three cards, then width and height in pixels at 300
  // per inch: 2480 * 25.4 / 300 is 210 mm.
  for (const [sheets = 0, ...pixels] of papers) {
    await printButton(page).click();
    await expectTrueSize(
      (await outputs.printed()).bytes,
      sheets,
      pixels.map((length) => (length * 25.4) / 300),
    );
    await button(page, 'Save Print Collage').click();
    await page.getByRole('button', { name: 'Use selected photos' }).click();
    // Moves on to the next paper, for the next round. The choice has to outlive the closed
    // collage, since the print button uses it.
    await tool(page, 'Size').click();
    await collage(page).getByRole('button', { name: 'Close' }).click();
  }
});

for (const [width, height] of [
  [360, 640],
  [390, 844],
  [844, 390],
  [1194, 834],
  [1920, 1080],
] as const)
  test(`at ${width} x ${height} a card and a queue are printed, and the margin survives a reload`, async ({
    page,
  }) => {
    // Set before the gallery opens, so the app is laid out for this size from the start.
    await page.setViewportSize({ width, height });
    const outputs = await recordOutputs(page);
    await openGallery(page, 'rg');
    await tile(page, 0).click();
    await button(page, 'Print').click();
    await tool(page, 'Margin').click();
    await expect(screen(page)).toContainText('SQ · Fill · borderless · Plain');
    await printButton(page).click();
    await expectTrueSize((await outputs.printed()).bytes, 1, [72, 86]);

    await page.reload();
    await expect(screen(page)).toContainText('SQ · Fill · borderless · Plain');
    // The first press leaves the print screen, the second one the preview, because a queue is
    // chosen in the gallery.
    await button(page, 'Back').click();
    await expect(screen(page)).toHaveCount(0);
    await button(page, 'Back').click();
    await openPrintQueue(page, 2);
    // This press shows that the earlier choice was kept: it turns "borderless" back into a margin.
    // Had the choice been lost, the same press would have led to "borderless".
    await tool(page, 'Margin').click();
    await expect(screen(page)).toContainText('SQ · Fit · safe margin · Plain');
    await printButton(page).click();
    // A single card is printed on a page of its own size, but the two of a queue share one A4
    // sheet.
    await expectTrueSize((await outputs.printed()).bytes, 1, [210, 297]);
    await expect(toast(page)).toHaveText('Print dialog opened');
  });

test('proof, card file and sheet show the same card; format and crop stay as chosen for the whole queue', async ({
  page,
}) => {
  const outputs = await recordOutputs(page);
  await openGallery(page, 'rg', { 0: { viewfinderMode: 'mini' }, 1: { caption: 'Hello' } });
  await openPrintQueue(page, 2);
  // A queue starts with "Fit", so one press leads to the "Fill" expected below.
  await tool(page, 'Crop').click();
  await tool(page, 'Paper Style').click();
  await button(page, 'Ivory').click();
  await button(page, 'Done').click();
  await expect(page.getByRole('dialog')).toBeHidden();
  await page.keyboard.press('ArrowRight');
  // The second photo has no `viewfinderMode` of its own here, yet it must show the format, crop
  // and paper style chosen at the first.
  await expect(screen(page)).toContainText('MINI · Fill · safe margin · Ivory');
  await tool(page, 'Paper Size').click();
  // Wide is not offered here, unlike for the `full` photo in the test of the sizes.
  await expect(page.getByRole('group', { name: 'Paper Size' }).getByRole('button')).toHaveText([
    'Mini',
    'Square',
    'Pocket',
  ]);
  await button(page, 'Done').click();
  await expect(page.getByRole('dialog')).toBeHidden();
  expect(
    (await new AxeBuilder({ page }).include('[data-name=Print]').analyze()).violations,
  ).toEqual([]);

  const canvas = page.getByRole('img', { name: 'Print proof' });
  // The canvas is read after the proof has been painted; before that, its pixels could be
  // unfinished.
  await expect(canvas).toHaveAttribute('aria-busy', 'false');
  const proof = await canvas.evaluate(
    (shown: HTMLCanvasElement) => shown.toDataURL().split(',')[1],
  );
  await exportCard(page, 'TIFF');
  const [tiff] = await outputs.saved(1);
  await button(page, 'Save Print Collage').click();
  // Fills the sheet with copies of one card, so the last place on it can be compared with the
  // proof and the TIFF.
  await page.getByRole('button', { name: 'Repeat current photo' }).click();
  await button(page, 'Export JPG').click();
  await expect(collage(page)).toBeHidden();
  const sheet = (await outputs.saved(2)).find(({ name }) => /^Vesklume_A4_\d+\.jpg$/.test(name));
  expect(await sharp(sheet?.bytes).metadata()).toMatchObject({
    width: 2480,
    height: 3508,
    density: 300,
  });

  // The three pictures differ in size, so each is brought to 40 x 64 pixels without alpha. The
  // bytes at the same position then belong to the same spot of the card.
  const small = (picture: ReturnType<typeof sharp>) =>
    picture.resize(40, 64, { fit: 'fill' }).removeAlpha().raw().toBuffer();
  const card = await small(sharp(tiff?.bytes));
  // The card in the bottom right corner of the sheet. At 300 pixels per inch, 54 x 86 mm are 638 x
  // 1016 pixels; an error in spacing adds up towards this corner, so it would show here best.
  const lastOnSheet = sharp(sheet?.bytes).extract({
    left: 1701,
    top: 2377,
    width: 638,
    height: 1016,
  });
  for (const other of [
    await small(sharp(Buffer.from(proof ?? '', 'base64'))),
    await small(lastOnSheet),
  ]) {
    // The mean difference over 40 * 64 * 3 = 7680 values between 0 and 255. Resampling and JPG
    // compression change them a little, while a shifted or differently cropped card would change
    // them far more.
    const difference = card.reduce((sum, value, at) => sum + Math.abs(value - (other[at] ?? 0)), 0);
    expect(difference / card.length).toBeLessThan(1.5);
  }
});

test('a queue continues on a second sheet, as a PDF, as JPG pages and in a zip', async ({
  page,
}) => {
  const outputs = await recordOutputs(page);
  await openGallery(page, 'rgbycmr');
  await openPrintQueue(page, 7);
  async function openCollage() {
    // Needed again before the later exports, because a finished export closes the collage.
    await button(page, 'Save Print Collage').click();
    await page.getByRole('button', { name: '7 photos · 2 print pages' }).click();
  }
  await openCollage();
  await button(page, 'Page 1 of 2').click();
  // One press leads to a layout that fits all seven photos on one page. The next one returns to
  // six per page, which the colours below rely on.
  await tool(page, 'Layout').click();
  await expect(collage(page).getByRole('img', { name: 'Page 1 of 1' })).toBeVisible();
  await tool(page, 'Layout').click();

  // A cancelled picker must give the button back, and must leave no file that would disturb the
  // count below.
  await outputs.change({ cancels: true });
  await button(page, 'Export JPG').click();
  await expect(button(page, 'Export JPG')).toBeEnabled();
  await outputs.change({ cancels: false });
  // Both clicks run in the same script call, without a pause for the test to see a disabled
  // button. They must still give two pages and not four.
  await button(page, 'Export JPG').evaluate((jpg: HTMLElement) => [jpg.click(), jpg.click()]);
  await expect(toast(page)).toHaveText('2 print pages exported');
  const pages = await outputs.saved(2);
  // The 13 digits differ from run to run, so they are cut out before the names are compared.
  expect(pages.map(({ name }) => name.replace(/_\d{13}/, ''))).toEqual([
    'Vesklume_A4_Page_01.jpg',
    'Vesklume_A4_Page_02.jpg',
  ]);
  // One point inside each of the six cards, row by row: two columns at x 685 and 1795, three rows
  // at y 540, 1670 and 2800.
  const windows = [540, 1670, 2800].flatMap((y) => [
    [685, y],
    [1795, y],
  ]);
  // The seventh photo, red again, stands alone on the second page, and its other five places stay
  // white paper.
  expect(await Promise.all(pages.map(({ bytes }) => colorsAt(bytes, windows)))).toEqual([
    'rgbycm',
    'rwwwww',
  ]);

  await openCollage();
  await button(page, 'Export PDF').click();
  const pdf = (await outputs.saved(3)).find(({ name }) => name.endsWith('.pdf'));
  expect(await pdfPageSizes(pdf?.bytes as Buffer)).toEqual(
    Array(2).fill({ width: 595, height: 842 }),
  );

  // Without a picker for folders, the pages arrive as one zip through a download. The two exports
  // above needed the picker, so it is taken away this late.
  await page.evaluate(() =>
    Object.defineProperty(window, 'showDirectoryPicker', { value: undefined }),
  );
  await openCollage();
  await button(page, 'Export JPG').click();
  const [zip] = await outputs.downloaded();
  // The zip's list of entries already holds the sizes, so nothing has to be unpacked to compare
  // them with the pages saved before.
  const entries = await new ZipReader(
    new BlobReader(new Blob([new Uint8Array(zip?.bytes ?? [])])),
  ).getEntries();
  expect(entries.map(({ uncompressedSize }) => uncompressedSize)).toEqual(
    pages.map(({ bytes }) => bytes.length),
  );
});

test('an export that ends late leaves open what was opened since', async ({ page }) => {
  const outputs = await recordOutputs(page);
  await openGallery(page, 'r');
  await page.goto('/#/print/0');
  await button(page, 'Save Print Collage').click();
  // The save picker stays open until the test answers it.
  await page.evaluate(() => {
    const pick = Reflect.get(window, 'showSaveFilePicker');
    // Listens from now on, so the answer cannot be missed even if it is sent before the app calls
    // the picker.
    const answered = new Promise((resolve) => addEventListener('answer', resolve));
    const value = (options: object) => answered.then(() => pick(options));
    Object.defineProperty(window, 'showSaveFilePicker', { value });
  });
  await button(page, 'Export PDF').click();
  // Closes the collage while its export still waits for the picker. When that export ends, it must
  // not close the sheet opened in the meantime.
  await button(page, 'Close').click();
  await expect(collage(page)).toHaveCount(0);
  await button(page, 'Watermark Settings').click();
  await page.evaluate(() => dispatchEvent(new Event('answer')));
  await outputs.saved();
  await expect(toast(page)).toHaveText('PDF exported');
  // By then, a sheet that had been closed would be gone.
  await expect(toast(page)).not.toHaveAttribute('data-visible');
  await expect(page.getByRole('dialog', { name: 'Watermark Settings' })).toBeVisible();
});

test('one unreadable photo among nine is named, and nothing is printed or saved', async ({
  page,
}) => {
  const outputs = await recordOutputs(page);
  // Index 4 is photo 5 in the messages, which count from 1.
  await openGallery(page, 'rgbrgbrgb', { 4: { picture: 'data:image/jpeg;base64,AAAA' } });
  await openPrintQueue(page, 9);
  await printButton(page).click();
  // The heading and the text are separate elements, so they meet without a space in the text
  // content.
  await expect(page.getByRole('alertdialog')).toContainText(
    'Failed to printPhoto 5 could not be read.',
  );
  await button(page, 'OK').click();
  expect(await page.evaluate(() => recordedOutputs.printed)).toEqual([]);

  await button(page, 'Save Print Collage').click();
  await page.getByRole('button', { name: 'Use selected photos' }).click();
  // The collage names the photo as soon as it is shown, before an export is tried.
  await expect(collage(page).getByRole('alert')).toHaveText('Photo 5 could not be read.');
  await button(page, 'Export PDF').click();
  await expect(page.getByRole('alertdialog')).toContainText('Failed to export print');
  await outputs.saved(0);
});

test('the sheet zooms and moves by fingers, wheel, mouse and keys, and opens unzoomed again', async ({
  page,
}) => {
  await openGallery(page, 'r');
  await page.goto('/#/print/0');
  await button(page, 'Save Print Collage').click();
  const sheet = collage(page).getByRole('img');
  // A missing sheet counts as a box of zeros, so a poll goes on instead of failing on null.
  const box = async () => (await sheet.boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 };
  const atRest = await box();
  const expectZoom = (zoom: number) =>
    expect.poll(async () => (await box()).width / atRest.width).toBeCloseTo(zoom, 1);

  // The fingers also turn. A sheet that turned with them would have a wider box, so a ratio of 2
  // shows that the angle is ignored.
  await touch(page, transform({ x: 195, y: 420 }, { move: { x: 0, y: 0 }, scale: 2, angle: 0.5 }));
  await expectZoom(2);
  await page.mouse.move(195, 420);
  await page.mouse.wheel(0, -2000);
  await expectZoom(4);
  // One press divides the zoom by 1.25: 4 becomes 3.2.
  await page.keyboard.press('-');
  await expectZoom(3.2);

  const before = await box();
  await page.mouse.down();
  await page.mouse.move(215, 450);
  await page.mouse.up();
  await page.keyboard.press('ArrowRight');
  const after = await box();
  // The mouse still stood at (195, 420), so the drag moves the sheet by 20 and 30 pixels. The
  // arrow key adds 40 to the right, which makes 60 and 30; rounding removes fractions of a pixel.
  expect([after.x - before.x, after.y - before.y].map(Math.round)).toEqual([60, 30]);

  await page.keyboard.press('Escape');
  await expect(collage(page)).toBeHidden();
  await button(page, 'Save Print Collage').click();
  // Neither the zoom nor the shift may be left over from the last time.
  expect(await box()).toEqual(atRest);
});
