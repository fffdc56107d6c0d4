/*
 * Selects photos in the gallery and checks what becomes of them: a shared card, separately saved
 * files, or a collage that is stored or printed. The gallery is filled from a string with one
 * letter per photo, such as "rgb" for red, green and blue, so a test can tell from the colours of
 * an exported picture which photo is in it and where. Tests that look at shared or saved files
 * start the recording before they open the gallery, and may switch it between cancelling and
 * accepting. The collage tests read the app's stored photos and files instead.
 */
import { expect, type Page, test } from '@playwright/test';
import sharp from 'sharp';
import { colored, openGallery, tile } from './coloredPhotos.ts';
import { chooseCollection } from './gallery.ts';
import { openWith } from './inPage/open.ts';
import { button } from './locators.ts';
import { recordOutputs } from './outputs.ts';
import { storedFiles, storedPhotos } from './storedData.ts';

/**
 * Places count from 0, and the tiles are clicked one after another, because the order of picking
 * decides the order on the card.
 */
async function select(page: Page, ...places: number[]) {
  await button(page, 'Select').click();
  for (const place of places) await tile(page, place).click();
}

/** Returns the colours at these places of a picture, each such as "100" for red. */
async function colorsAt(file: Buffer, ...places: [x: number, y: number][]) {
  // Stretching every picture to 100 by 100 turns the coordinates into percentages, whatever its
  // size or shape. Without alpha each pixel takes exactly three bytes, which the offset below
  // relies on: [35, 30] starts at (30 * 100 + 35) * 3 = 9105.
  const pixels = await sharp(file).resize(100, 100, { fit: 'fill' }).removeAlpha().raw().toBuffer();
  return places.map(([x, y]) => {
    const at = (y * 100 + x) * 3;
    // Rounding each channel to 0 or 1 absorbs the small colour shifts of JPEG; yellow, for
    // instance, gives "110".
    return [...pixels.subarray(at, at + 3)].map((part) => (part > 127 ? 1 : 0)).join('');
  });
}

/** Starts in the open composer. */
async function saveSeparately(page: Page, ...choices: string[]) {
  // The choices are pressed in the order given, before the target. Without a choice the cards are
  // saved as JPEG, as the file names in the batch test show.
  await button(page, 'Download Separately').click();
  for (const name of [...choices, 'Save to Files'])
    await page.getByRole('button', { name }).click();
}

test('a selection is shared as one card in the order of picking, up to nine photos', async ({
  page,
}) => {
  const outputs = await recordOutputs(page);
  await openGallery(page, 'rgbyrgbyrg');
  await select(page, 2, 0, 3, 1);
  await button(page, 'Share 4 selected photos').click();
  await button(page, 'Share Now').click();
  await button(page, 'System Share').click();
  const [file] = await outputs.shared();
  expect(file?.name).toMatch(/^vesklume-contact-sheet-\d+\.jpg$/);
  const bytes = file?.bytes as Buffer;
  expect(await sharp(bytes).metadata()).toMatchObject({ width: 1080, height: 1350 });
  // The four points lie in the top left, top right, bottom left and bottom right cells. Places 2,
  // 0, 3, 1 of the string are blue, red, yellow and green, so the cells must read in that order.
  const cells = await colorsAt(bytes, [35, 30], [65, 30], [35, 58], [65, 58]);
  expect(cells).toEqual(['001', '100', '110', '010']);

  // Places 0 to 3 are selected already, and the range up to 9 adds the other six. That makes ten,
  // one over the limit, so a message has to appear.
  await tile(page, 9).click({ modifiers: ['Shift'] });
  await button(page, 'Share 10 selected photos').click();
  await expect(page.getByText('Selection Limit')).toBeVisible();
});

test('each button of the docks can be pressed on the enlarged page of a small phone', async ({
  page,
}) => {
  // Limits the search to the dock of the screen on top.
  const dock = page.locator('[data-state=top] footer');
  /** The names of the buttons that are too narrow for a finger, or partly outside the window or covered. */
  const outOfReach = () =>
    dock.getByRole('button').evaluateAll((buttons) =>
      buttons.flatMap((one) => {
        // Both points lie one pixel inside the button's sides, at half its height. Outside the
        // window elementFromPoint returns null, which no button contains, so a button that is cut
        // off fails in the same way as a covered one.
        const { left, right, top, height } = one.getBoundingClientRect();
        const isHit = [left + 1, right - 1].every((x) =>
          one.contains(document.elementFromPoint(x, top + height / 2)),
        );
        return isHit && right - left >= 40 ? [] : [one.ariaLabel ?? one.textContent];
      }),
    );
  await openGallery(page, 'rgb');
  await select(page, 0, 1, 2);
  await page.setViewportSize({ width: 260, height: 520 });
  // The count comes first because a dock without buttons would also give an empty list of
  // unreachable ones.
  await expect(dock.getByRole('button')).toHaveCount(6);
  await expect.poll(outOfReach).toEqual([]);
  for (const [screen, count] of [
    ['preview', 5],
    ['print', 3],
  ] as const) {
    await page.goto(`/#/${screen}/0`);
    await expect(dock.getByRole('button')).toHaveCount(count);
    await expect.poll(outOfReach).toEqual([]);
  }
});

test('the composer keeps its stickers until the selection has been delivered', async ({ page }) => {
  const outputs = await recordOutputs(page, { cancels: true });
  await openGallery(page, 'rgb');
  await select(page, 0, 1, 2);
  const share = button(page, 'Share 3 selected photos');
  await share.click();
  await button(page, 'Sticker').click();
  await button(page, 'Heart').click();
  const composer = page.getByRole('dialog', { name: 'Share Preview' });
  const sticker = composer.locator('[data-layer]');

  // Three ways to end without a delivery follow: the system's share sheet cancels, saving the file
  // cancels, and "Cancel" is pressed in the app's own choice. None of them may cost the sticker.
  await button(page, 'Share Now').click();
  await button(page, 'System Share').click();
  await button(page, 'Download').click();
  await button(page, 'Save to Files').click();
  await button(page, 'Download').click();
  await button(page, 'Cancel').click();
  await expect(sticker).toBeVisible();

  await outputs.change({ cancels: false });
  await button(page, 'Share Now').click();
  await button(page, 'System Share').click();
  await outputs.shared();
  await expect(composer).toBeHidden();
  await expect(share).toBeFocused();
});

test('each photo is saved as its own card or original, and a failure is counted', async ({
  page,
}) => {
  const outputs = await recordOutputs(page, { cancels: true });
  // The middle photo holds text instead of a picture, so it is the one that fails.
  await openGallery(page, 'rgb', { 1: { picture: 'data:text/plain,damaged' } });
  await select(page, 0, 1, 2);
  await button(page, 'Save').click();
  await saveSeparately(page);
  // Every save is cancelled so far, so no file may exist, and the composer must still be open for
  // the next attempt.
  await outputs.saved(0);

  await outputs.change({ cancels: false });
  await saveSeparately(page, 'PNG');
  await expect(page.getByText('Saved 2 of 3 photos').first()).toBeAttached();
  await expect(button(page, 'Save')).toBeFocused();
  const cards = await outputs.saved(2);
  // The names carry the ids of the photos, not a running number, so the failed one leaves a gap
  // between 0 and 2.
  expect(cards.map(({ name }) => name)).toEqual(['vesklume-card-0.png', 'vesklume-card-2.png']);
  const middles = await Promise.all(cards.map(({ bytes }) => colorsAt(bytes, [50, 45])));
  expect(middles.flat()).toEqual(['100', '001']);

  // The stored files are PNGs whose names end in ".jpg".
  await button(page, 'Save').click();
  await saveSeparately(page, 'Original Photo');
  // The two cards from before count as well, so four files mean two originals.
  const original = (await outputs.saved(4)).find(({ name }) => name === 'vesklume-original-0.png');
  // Equal bytes show that the original was passed on as it was, not encoded again.
  expect(original?.bytes).toEqual(await colored('r').png().toBuffer());
});

test('a batch goes on in a hidden tab, and keeps a file of the same name', async ({ page }) => {
  const outputs = await recordOutputs(page);
  await openGallery(page, 'rgb');
  await select(page, 0, 1, 2);
  await page.evaluate(async () => {
    // Takes the name of the second card before the batch starts, so the app must find another name
    // for its own file.
    const folder = await recordedOutputs.disk();
    const handle = await folder.getFileHandle('vesklume-card-1.jpg', { create: true });
    await new Blob(['mine']).stream().pipeTo(await handle.createWritable());

    // From the first saved card on, the page behaves like a hidden tab, which gets no frames.
    const { createWritable } = FileSystemFileHandle.prototype;
    // Replaces the method for all file handles of this page, yet acts only on the first card, so
    // the batch starts in a visible tab and has to finish in a hidden one. A frame requested after
    // that never comes, so code that waits for one would hang.
    FileSystemFileHandle.prototype.createWritable = function (options) {
      if (this.name === 'vesklume-card-0.jpg') {
        window.requestAnimationFrame = () => 0;
        Object.defineProperty(document, 'visibilityState', { value: 'hidden' });
        document.dispatchEvent(new Event('visibilitychange'));
      }
      return createWritable.call(this, options);
    };
  });
  await button(page, 'Save').click();
  await saveSeparately(page);

  // Four files are the one placed beforehand and the three cards.
  const saved = new Map((await outputs.saved(4)).map(({ name, bytes }) => [name, bytes]));
  // Makes sure that the switch took place; otherwise the test would pass without having tried a
  // hidden tab.
  expect(await page.evaluate(() => document.visibilityState)).toBe('hidden');
  expect(String(saved.get('vesklume-card-1.jpg'))).toBe('mine');
  expect(await colorsAt(saved.get('vesklume-card-1 (2).jpg') as Buffer, [50, 45])).toEqual(['010']);
  expect(await colorsAt(saved.get('vesklume-card-2.jpg') as Buffer, [50, 45])).toEqual(['001']);
  await expect(button(page, 'Save')).toBeEnabled();
});

/**
 * The number after a collection's name is its count once the collage is in it: the first work, or
 * a third draft beside the two that exist. Printing stores the collage as a draft too.
 */
const COLLAGE_CASES = [
  { from: 'Originals', action: 'Save to Works', into: 'Works 1' },
  { from: 'Originals', action: 'Save Draft', into: 'Drafts 3' },
  { from: 'Originals', action: 'Print', into: 'Drafts 3' },
  { from: 'Drafts', action: 'Save to Works', into: 'Works 1' },
  { from: 'Drafts', action: 'Save Draft', into: 'Drafts 3' },
];

for (const { from, action, into } of COLLAGE_CASES)
  test(`a collage of ${from} survives reloads before and after "${action}"`, async ({ page }) => {
    const draft = { assetRole: 'draft', viewfinderMode: 'mini' } as const;
    const capturedAt = Date.UTC(2020, 1, 2);
    // The first two photos are originals and the last two drafts. Just one of each pair is given
    // this time of capture, and the collage is expected to take it over.
    await openGallery(page, 'rgrg', {
      0: { capturedAt },
      1: { customAspectRatio: 2 },
      2: { ...draft, capturedAt },
      3: draft,
    });
    // From here on the places refer to the chosen collection, so 0 and 1 pick the two drafts.
    if (from === 'Drafts') await chooseCollection(page, 'Drafts 2');
    await select(page, 0, 1);
    await button(page, 'Edit').click();
    await button(page, 'Continue Editing').click();
    await expect(button(page, 'More')).toBeVisible();

    await page.reload();
    await button(page, 'More').click();
    await page.getByRole('menuitem', { name: action }).click();
    // The photos put in by the test have ids of one character, so a longer id marks a collage.
    // Looking through both kinds of photos also shows that it was not stored twice.
    const collages = async () =>
      [...(await storedPhotos(page)), ...(await storedPhotos(page, 'draft'))].filter(
        ({ id }) => id.length > 1,
      );
    await expect.poll(collages).toMatchObject([{ source: 'imported', capturedAt }]);

    // This leftover shows when the clean-up after the next start has run.
    await openWith(page, 'platform');
    await page.evaluate(() =>
      platform.files.write('/documents/Kestrovan/Imports/collage_1.png', ''),
    );
    await page.goto('/#/gallery');
    // Once the leftover is gone the clean-up is over, so the collage's file, read next, has
    // survived it.
    await expect.poll(() => storedFiles(page, 'Kestrovan/Imports')).not.toContain('collage_1.png');
    const [saved] = await collages();
    const picture = await page.evaluate(
      async (path) => [...new Uint8Array(await (await fetch(path)).arrayBuffer())],
      saved?.path ?? '',
    );
    expect((await sharp(Buffer.from(picture)).metadata()).width).toBe(2160);
    await chooseCollection(page, into);
    await expect(tile(page, 0)).toBeVisible();
  });

test.describe('on a desktop', () => {
  test.use({ viewport: { width: 1194, height: 834 }, isMobile: false, hasTouch: false });

  test('a collage goes to the print screen, and is gone after a reload', async ({ page }) => {
    await openGallery(page, 'rgb');
    await select(page, 0, 1, 2);
    await button(page, 'Print').click();
    await button(page, 'Each Photo').click();
    // Going back must return the focus to the button, since the Enter below opens the choice again
    // from there.
    await page.goBack();
    await expect(button(page, 'Print')).toBeFocused();
    await page.keyboard.press('Enter');
    await button(page, 'One Layout').click();
    await expect(page).toHaveURL(/#\/print\/\d{13}/);
    expect(await storedFiles(page, 'Kestrovan/Imports')).toEqual([
      expect.stringMatching(/^collage_[\d.]+\.png$/),
    ]);
    await page.reload();
    // The collage was never saved, so after a reload there is nothing to print: the gallery shows
    // the same three photos, and the collage's file goes away shortly after the start.
    await expect(page).toHaveURL(/#\/gallery$/);
    await expect(page.getByRole('button', { name: /^Photo from/ })).toHaveCount(3);
    await expect.poll(() => storedFiles(page, 'Kestrovan/Imports')).toEqual([]);
  });
});
