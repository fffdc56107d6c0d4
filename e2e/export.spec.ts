/*
 * Tests how finished cards leave the app: as saved files, downloads, shares and print jobs. Each
 * test opens an export page with recorded outputs, presses its buttons, and compares what was
 * recorded with the toast or dialog that the user sees. The settings given to the recorder play
 * the device, such as one without file pickers, with a full disk or with a user who cancels.
 */
import { expect, type Page, test } from '@playwright/test';
import sharp from 'sharp';
import { button } from './locators.ts';
import { type OutputSettings, pdfPageSizes, type RecordedFile, recordOutputs } from './outputs.ts';

/**
 * The recorder is set up before the page loads, so that it is in place when the app starts.
 */
async function open(page: Page, settings?: OutputSettings, query = '') {
  const outputs = await recordOutputs(page, settings);
  await page.goto(`/pages/exports.html${query}`);
  return outputs;
}

const toast = (page: Page) => page.locator('output');
const dialog = (page: Page) => page.getByRole('alertdialog');
/**
 * A dialog that is still closing is left out. Otherwise its buttons could be found in place of
 * those in the dialog that follows it.
 */
const inDialog = (page: Page, name: string) =>
  page.locator('dialog:not([data-closing])').getByRole('button', { name });
const expectIdle = (page: Page) =>
  expect(page.locator('main')).toHaveAttribute('aria-busy', 'false');

/**
 * Puts a file into one line that is easy to compare. A PDF is shown by its page sizes, and a
 * picture by format and width, as in "jpeg 638 300dpi"; another density is not mentioned.
 */
async function describe({ name, bytes }: RecordedFile) {
  if (name.endsWith('.pdf')) return `${name} ${JSON.stringify(await pdfPageSizes(bytes))}`;
  const { format, width, density, exif } = await sharp(bytes).metadata();
  return `${name} ${format} ${width}${density === 300 ? ' 300dpi' : ''}${exif ? ' exif' : ''}`;
}

test('a card is saved in every format, under names with one ending', async ({ page }) => {
  const outputs = await open(page);
  for (const [action, text] of [
    ['Save PNG to Files', 'Saved to Files'],
    ['Export PDF', 'PDF exported'],
    ['Save JPG to Photos', 'Saved to Files'],
    ['Export JPG', 'JPG exported'],
    ['Export TIFF', 'TIFF exported'],
  ] as const) {
    await button(page, action).click();
    // Waiting for the toast lets one export finish before the next begins.
    await expect(toast(page)).toHaveText(text);
  }
  // The files are expected in order of their names, not of the clicks: the PNG is saved first but
  // listed second.
  expect(await Promise.all((await outputs.saved(5)).map(describe))).toEqual([
    'vesklume-plain-17-5.jpg jpeg 2160',
    'vesklume-plain-17-5.png png 2160',
    'vesklume-print-17-5.jpg jpeg 638 300dpi',
    'vesklume-print-17-5.pdf [{"width":153,"height":244}]',
    'vesklume-print-17-5.tiff tiff 638 300dpi',
  ]);
});

test('the sheets share a card, ask for a new tap when it has expired, and lead to a download', async ({
  page,
}) => {
  const outputs = await open(page, { pickers: false, tapExpired: true });
  await button(page, 'Open the share sheet').click();
  await inDialog(page, 'System Share').click();
  await expect(dialog(page)).toContainText('Ready');
  // Nothing may have been shared before the user taps Continue, since the first tap no longer
  // counts.
  await outputs.shared(0);
  await inDialog(page, 'Continue').click();
  expect(await Promise.all((await outputs.shared()).map(describe))).toEqual([
    'vesklume-plain-17-5.jpg jpeg 1080',
  ]);
  await expect(toast(page)).toHaveText('');

  await button(page, 'Open the share sheet').click();
  await inDialog(page, 'Keep Original Quality').click();
  await button(page, 'PNG').click();
  await inDialog(page, 'Save to Files').click();
  // Without file pickers, saving has to end in a download.
  expect((await outputs.downloaded())[0]?.name).toBe('vesklume-plain-17-5.png');
  await expect(toast(page)).toHaveText('Download started');
});

test('an iPhone saves and prints through its share sheet, and is told what to choose', async ({
  page,
}) => {
  const outputs = await open(page, {}, '?os=ios');
  await button(page, 'Open the share sheet').click();
  await inDialog(page, 'Keep Original Quality').click();
  await inDialog(page, 'Choose Save Image').click();
  // The picture must be the only share so far. Printing then adds the PDF as the second one.
  await outputs.shared(1);
  await button(page, 'Print').click();
  await inDialog(page, 'Print').click();
  expect(await Promise.all((await outputs.shared(2)).map(describe))).toEqual([
    'vesklume-plain-17-5.jpg jpeg 2160',
    'Plain Print.pdf [{"width":153,"height":244}]',
  ]);
  await expect(toast(page)).toHaveText('');
});

test('a tap beside "Confirm Print" cancels, and two quick taps start one export', async ({
  page,
}) => {
  const outputs = await open(page);
  await button(page, 'Print').click();
  await expect(dialog(page)).toContainText('Portrait · safe margin · Fill');
  // This point lies outside the dialog, so the click must cancel the print and leave the page
  // idle.
  await page.mouse.click(380, 10);
  await expectIdle(page);

  // Both clicks happen in one call inside the page, so no waiting comes between them. One share
  // must result, which is checked again after printing, when a late second one would show.
  await button(page, 'Share').evaluate((share: HTMLElement) => [share.click(), share.click()]);
  await outputs.shared(1);
  await button(page, 'Print').click();
  await inDialog(page, 'Print').click();
  const printed = await outputs.printed();
  expect([printed.name, (await pdfPageSizes(printed.bytes)).length]).toEqual(['Plain Print', 1]);
  await expect(toast(page)).toHaveText('Print dialog opened');
  await outputs.shared(1);
});

test('a cancel is silent; a full disk and an unreadable photo give one error and no file', async ({
  page,
}) => {
  const outputs = await open(page, { cancels: true });
  await button(page, 'Save to Files').click();
  // Idle without a dialog shows that the export has ended and that the cancel was not reported as
  // an error.
  await expectIdle(page);
  await expect(dialog(page)).toBeHidden();

  await outputs.change({ cancels: false, diskFull: true });
  await button(page, 'Save to Files').click();
  await expect(dialog(page)).toContainText('"Save to Files" didn\'t work.');
  await outputs.saved(0);

  // The picture is part of the address, so the export fails on its content and not on the network.
  await page.goto('/pages/exports.html?picture=data:image/jpeg;base64,AAAA');
  await outputs.change({ cancels: false });
  await button(page, 'Export TIFF').click();
  await expect(dialog(page)).toContainText('"Export TIFF" didn\'t work.');
  await outputs.saved(0);
  // The error dialog must be the only message; a toast would claim a success.
  await expect(toast(page)).toHaveText('');
});
