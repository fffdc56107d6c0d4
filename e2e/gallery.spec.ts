/*
 * Drives the gallery through its buttons, keys, pointer and touch, and reads the result from the
 * tiles, the address and the header. Photos are plain colors written as letters, so a word such as
 * 'rgb' states both which photos are shown and in which order. Extra properties are given by a
 * photo's place in that word, and the same number appears as its id in preview and edit addresses.
 * Tests with several variants are generated from tables, and the first group runs once for each
 * window.
 */
import { expect, type Page, test } from '@playwright/test';
import sharp from 'sharp';
import { addressOf, colored, LETTERS, openGallery, seen, shows, tile } from './coloredPhotos.ts';
import { chooseCollection, importPicture, openPicker } from './gallery.ts';
import { openWith } from './inPage/open.ts';
import { button } from './locators.ts';
import { stage } from './stage.ts';
import { drag, touch } from './touch.ts';

/**
 * Looks inside the dialog only, because the name 'Delete' also matches the button 'Delete 2
 * selected photos' behind it.
 */
const answer = (page: Page, name: string) =>
  page.getByRole('alertdialog').getByRole('button', { name }).click();

/**
 * The empty entry keeps the project's own device settings; the other one replaces the size and
 * turns touch off.
 */
const WINDOWS = {
  phone: {},
  desktop: { viewport: { width: 1194, height: 834 }, hasTouch: false, isMobile: false },
};

for (const [name, window] of Object.entries(WINDOWS))
  test.describe(name, () => {
    // Inside `describe` the settings apply to this group alone, so the two windows do not affect
    // each other or the tests below.
    test.use(window);

    test('collections and films narrow down what is shown and selected', async ({ page }) => {
      await openGallery(page, 'rgbyc', {
        1: { film: 'vesk-35' },
        3: { assetRole: 'work' },
        4: { assetRole: 'draft' },
      });
      await shows(page, 'rgb');
      await button(page, 'Select').click();
      for (const place of [0, 1]) await tile(page, place).click();
      // 'r' and 'g' are selected, but the film leaves only 'g' in view. The selection must shrink
      // with the list: the deletion takes 'g' alone, and 'r' is back once the filter is cleared.
      await button(page, 'Vesk 35').click();
      await shows(page, 'g');
      await expect(page.getByText('1 selected')).toBeVisible();

      await button(page, 'Delete 1 selected photo').click();
      await answer(page, 'Delete');
      await expect(page.getByText('No Matches')).toBeVisible();
      await button(page, 'Clear Filters').click();
      await shows(page, 'rb');

      await chooseCollection(page, 'Works 1');
      await shows(page, 'y');
      await expect(button(page, 'Import')).toBeHidden();
      await tile(page, 0).click();
      // 'y' is the first tile of this collection but has id 3, so a mix-up of place and id would
      // show here.
      await expect(page).toHaveURL(/#\/preview\/3$/);
      await page.goBack();
      await shows(page, 'y');
      await chooseCollection(page, 'Drafts 1');
      await expect(tile(page, 0)).toHaveText('Unfinished');
      await tile(page, 0).click();
      await expect(page.getByRole('heading', { name: 'Editing' })).toBeVisible();
    });

    test('selected photos go after a confirmation, and for good', async ({ page }) => {
      await openGallery(page, 'rgbyc');
      await button(page, 'Select').click();
      await expect(button(page, 'Delete 0 selected photos')).toBeDisabled();
      // The second click on place 2 takes it out again, so places 3 and 0 remain selected. Without
      // 'y' and 'r' the list reads 'gbc', also after a reload.
      for (const place of [3, 0, 2, 2]) await tile(page, place).click();
      await button(page, 'Delete 2 selected photos').click();
      await answer(page, 'Cancel');
      await button(page, 'Delete 2 selected photos').click();
      await expect(page.getByRole('alertdialog')).toContainText('2 photos will be permanently');
      await answer(page, 'Delete');
      await shows(page, 'gbc');
      await page.reload();
      await shows(page, 'gbc');

      await button(page, 'Select').click();
      // Place 1 in 'gbc' is 'b', which had place 2 in the first word and therefore opens as
      // edit/2.
      await tile(page, 1).click();
      await button(page, 'Edit').click();
      await expect(page).toHaveURL(/#\/edit\/2$/);
    });

    test('far down a long list each tile shows its own photo', async ({ page }) => {
      let word = LETTERS.join('').repeat(100);
      await openGallery(page, word);
      /** Returns the index of the first tile in view. */
      async function showsItsOwn(from: number) {
        let place = 0;
        // Tiles may still be changing after a scroll, so the whole check is repeated until it
        // holds. The minimum length matters: an empty view would equal an empty slice and pass.
        // `place` is set last, so it comes from an attempt in which everything matched.
        await expect(async () => {
          const { first, word: shown } = await seen(page);
          expect(first).toBeGreaterThanOrEqual(from);
          expect(shown.length).toBeGreaterThan(3);
          expect(shown).toBe(word.slice(first, first + shown.length));
          place = first;
        }).toPass({ timeout: 30_000 });
        return place;
      }
      await showsItsOwn(0);
      // The wheel acts on whatever is under the pointer, so the pointer has to be over the list
      // first.
      await page.mouse.move(200, 400);
      for (let turn = 0; turn < 20; turn++) await page.mouse.wheel(0, 900);
      const place = await showsItsOwn(150);

      await tile(page, place + 2).press('Delete');
      await answer(page, 'Delete');
      // The expected word loses the same letter as the list. `showsItsOwn` reads this variable, so
      // the later checks expect every following photo one place earlier.
      word = word.slice(0, place + 2) + word.slice(place + 3);
      await showsItsOwn(150);
      await page.keyboard.press('End');
      await expect(tile(page, word.length - 1)).toBeFocused();
      await showsItsOwn(680);
    });
  });

test('a finger scrolls the list and opens nothing', async ({ page }) => {
  await openGallery(page, LETTERS.join('').repeat(5));
  await shows(page, 'rgbycm');
  // The finger moves up by 500 pixels, starting and ending on the photos, where a mistaken tap
  // would open one.
  await touch(page, drag({ x: 100, y: 700 }, { x: 100, y: 200 }));
  await expect.poll(async () => (await seen(page)).first).toBeGreaterThan(2);
  await expect(page).toHaveURL(/#\/gallery$/);
});

test('the keys select, delete and open', async ({ page }) => {
  await openGallery(page, 'rgbyc');
  await button(page, 'Plain').focus();
  // Space selects the first photo and Escape drops it again. ArrowRight and Space then select
  // place 1, ArrowDown goes one row down to place 3, and Shift+Space selects the range from 1 to
  // 3. Deleting 'gby' leaves 'rc'.
  for (const key of ['Tab', 'Space', 'Escape', 'ArrowRight', 'Space', 'ArrowDown', 'Shift+Space'])
    await page.keyboard.press(key);
  await expect(page.getByText('3 selected')).toBeVisible();
  await page.keyboard.press('Delete');
  await answer(page, 'Delete');
  await shows(page, 'rc');
  // The focus lands on the photo that moved into the gap, 'c'. Its id is still 4, as the address
  // shows after Enter.
  await expect(tile(page, 1)).toBeFocused();
  await page.keyboard.press('Enter');
  await expect(page).toHaveURL(/#\/preview\/4$/);
});

test('the photos take the focus when the selection goes with its buttons', async ({ page }) => {
  await openGallery(page, 'rgb');
  await button(page, 'Plain').focus();
  await page.keyboard.press('Tab');
  // The focused button vanishes with the selection, once by clearing it and once by deleting the
  // photo. The second round also depends on the first: its Space reaches a tile only if the focus
  // came back to the list.
  for (const end of ['Escape', 'Enter']) {
    await page.keyboard.press('Space');
    await button(page, 'Delete 1 selected photo').focus();
    await page.keyboard.press(end);
    if (end === 'Enter') await answer(page, 'Delete');
    await expect(tile(page, 0)).toBeFocused();
  }
  await expect(page.getByRole('status').filter({ hasText: /^2 photos$/ })).toBeAttached();
});

// Both variants delete the same two photos and end with the focus on the same tile. They differ in
// whether the list scrolls there: after a click tile 0 stays in view, after a key press tile 25
// must be.
for (const [press, result, shownTile] of [
  ['click', 'leaves the list where it is', 0],
  ['key', 'scrolls to the focused photo', 25],
] as const)
  test(`a deletion by ${press} ${result}`, async ({ page }) => {
    await openGallery(page, LETTERS.join('').repeat(4));
    await button(page, 'Select').click();
    await tile(page, 0).click();
    await page.keyboard.press('End');
    await page.keyboard.press('Space');
    await page.mouse.move(200, 400);
    // Scrolls back to the top while the focus stays on the last photo, so that the focused tile
    // and the visible part of the list are far apart when the deletion happens.
    await page.mouse.wheel(0, -9000);
    await expect(tile(page, 0)).toBeInViewport();

    const dialog = page.getByRole('alertdialog');
    // Locators are resolved when they are used, so the dialog's button can be listed before the
    // first step opens the dialog.
    for (const step of [
      button(page, 'Delete 2 selected photos'),
      dialog.getByRole('button', { name: 'Delete' }),
    ])
      await (press === 'click' ? step.click() : step.press('Enter'));
    await expect(tile(page, 25)).toBeFocused();
    await expect(tile(page, shownTile)).toBeInViewport();
  });

test('the gallery behind the camera and its button follow the library', async ({ page }) => {
  await stage(page, { back: addressOf(await colored('g', 640, 480).png().toBuffer()) });
  await openGallery(page, 'rb');
  await button(page, 'Camera').click();
  // The gallery is prepared behind the camera. Waiting for its canvas makes sure that the new
  // photo reaches a list that already exists, instead of one that is built afterwards.
  await page.locator('[data-state=ready] canvas[data-row]').waitFor({ state: 'attached' });
  await button(page, 'Take photo').click();
  await expect(page.locator('[data-state=ready] li')).toHaveCount(3);
  await button(page, 'Open photo gallery').click();
  await shows(page, 'grb');

  // Control selects one tile without the Select button, and Shift extends the selection to place
  // 2, which makes all three.
  await tile(page, 0).click({ modifiers: ['Control'] });
  await tile(page, 2).click({ modifiers: ['Shift'] });
  await button(page, 'Delete 3 selected photos').click();
  await answer(page, 'Delete');
  await expect(page.getByText('No Photos Yet')).toBeVisible();
  await page.goBack();
  await expect(button(page, 'Open photo gallery').locator('svg')).toBeVisible();
  await expect(button(page, 'Open photo gallery').locator('canvas')).toBeHidden();
});

test('the gallery opens while it is still being prepared behind the camera', async ({ page }) => {
  await stage(page);
  await openGallery(page, 'rgb');
  // The script runs at the start of the next page load. It watches `document`, as the body does
  // not exist yet, and clicks as soon as the gallery's `main` appears. It disconnects before the
  // click, so later changes cannot click again.
  await page.addInitScript(() => {
    const openAsSoonAsMounted = new MutationObserver(() => {
      if (!document.querySelector('[data-name=Gallery][data-state=ready] main')) return;
      openAsSoonAsMounted.disconnect();
      document.querySelector<HTMLElement>('[aria-label="Open photo gallery"]')?.click();
    });
    openAsSoonAsMounted.observe(document, { childList: true, subtree: true });
  });
  await page.goto('/');
  await shows(page, 'rgb');
});

test('a range starts in the current selection, and Delete in Drafts deletes drafts', async ({
  page,
}) => {
  const draft = { assetRole: 'draft' } as const;
  await openGallery(page, 'rgby', { 1: draft, 2: draft, 3: draft });
  await chooseCollection(page, 'Drafts 3');
  await tile(page, 0).click({ modifiers: ['Control'] });
  // Escape ends the selection that the range could have started from. The Shift click therefore
  // selects place 2 alone; with the old start at place 0 it would select three drafts.
  await page.keyboard.press('Escape');
  await tile(page, 2).click({ modifiers: ['Shift'] });
  await expect(tile(page, 2)).toHaveAccessibleName(/Plain, (Today|Yesterday), 1:1$/);
  await button(page, 'Delete 1 selected photo').click();
  await answer(page, 'Delete');
  await shows(page, 'gb');
});

test('without a camera the empty gallery says so and imports, also a WebP with an orientation', async ({
  page,
}) => {
  await stage(page, { back: '', front: '' });
  await page.goto('/');
  await expect(page.getByText('No camera was found on this device')).toBeVisible();
  await expect(button(page, 'Take First Photo')).toBeHidden();
  await button(page, 'Open settings').click();
  await expect(page.getByText('Restore Vesklume Backup')).toBeVisible();
  await page.goBack();

  // It is stored with red at the left and blue at the right. Upright, red is at the top.
  const left = { input: await colored('r', 200, 300).png().toBuffer(), left: 0, top: 0 };
  const stored = colored('b', 400, 300).composite([left]).withMetadata({ orientation: 6 });
  const buffer = await stored.webp().toBuffer();
  await (await openPicker(page)).setFiles({ name: 'a.webp', mimeType: 'image/webp', buffer });
  // Shrinks the tile to 4 by 4 pixels without mixing colors and reads the red value of the
  // corners: top left, top right, bottom left, bottom right. An upright photo gives 'rrbb', while
  // one shown as stored would give 'rbrb'.
  async function cornerColors() {
    const shot = sharp(await tile(page, 0).screenshot()).resize(4, 4, { kernel: 'nearest' });
    const pixels = await shot.removeAlpha().raw().toBuffer();
    return [0, 3, 12, 15].map((i) => ((pixels[i * 3] ?? 0) > 127 ? 'r' : 'b')).join('');
  }
  await expect.poll(cornerColors).toBe('rrbb');
});

test('a photo that is handed over as a quick card opens once', async ({ page }) => {
  await openGallery(page, 'rgb');
  await shows(page, 'rgb');
  // Puts the handed-over parameters into the saved history entry, which the page reads when it
  // reloads. Changing `state` alone would not last; `replaceState` stores it. One of the two ids
  // belongs to no photo.
  await page.evaluate(() => {
    const { state } = history;
    state.stack.at(-1).params = { externalSelectionIds: ['1', 'gone'], openQuickCard: true };
    history.replaceState(state, '');
  });
  await page.reload();
  await expect(page).toHaveURL(/#\/preview\/1$/);
  await page.goBack();
  // The second reload proves that the request was used up: the photo is still selected, but the
  // preview does not open again.
  await page.reload();
  await expect(page.getByText('1 selected')).toBeVisible();
  await expect(page).toHaveURL(/#\/gallery$/);
});

test.describe('on a dense screen', () => {
  test.use({ deviceScaleFactor: 3 });

  test('a single card shows lines that are too fine for the usual thumbnail', async ({ page }) => {
    const raw = { width: 1440, height: 1440, channels: 1 } as const;
    // Four bytes repeat as two black and two white pixels. 1440 is a multiple of four, so each row
    // starts alike and the result is upright lines.
    const lines = Buffer.alloc(1440 * 1440, Buffer.from([0, 0, 255, 255]));
    await openGallery(page, 'k', {
      0: { picture: addressOf(await sharp(lines, { raw }).png().toBuffer()) },
    });
    // Measures the spread of brightness in the middle of the photo. Sharp black and white lines in
    // equal parts come to about 127, while lines blurred into an even gray come close to 0.
    const contrast = async () => {
      const middle = await page.screenshot({ clip: { x: 150, y: 250, width: 50, height: 50 } });
      return (await sharp(middle).stats()).channels[0]?.stdev;
    };
    await expect.poll(contrast).toBeGreaterThan(50);
  });
});

// Each row gives the end of the test's name, what the user does while the picker is open, and the
// header expected after the import. Two of the three photos have the chosen film. Someone who only
// waits sees the filter lifted and 3 + 1 photos; any other action must keep its own view.
for (const [result, choose, list] of [
  ['shows its photo to someone who waits', async () => {}, 'Originals · 4 photos'],
  [
    'leaves a selection alone',
    async (page: Page) => {
      await button(page, 'Select').click();
      await tile(page, 0).click();
    },
    '1 selected',
  ],
  [
    'leaves a newly chosen film look alone',
    (page: Page) => button(page, 'Plain').click(),
    'Originals · 2 photos',
  ],
  [
    'leaves the list below an opened photo alone',
    (page: Page) => tile(page, 0).click(),
    'Originals · 2 photos',
  ],
  [
    'leaves the list below an open question alone',
    (page: Page) => tile(page, 0).press('Delete'),
    'Originals · 2 photos',
  ],
] as const)
  test(`the end of an import ${result}`, async ({ page }) => {
    await openGallery(page, 'bgy', { 1: { film: 'vesk-35' }, 2: { film: 'vesk-35' } });
    await button(page, 'Vesk 35').click();
    await importPicture(page, () => choose(page));
    // The header may already show the expected text before the import is done, so the check has to
    // wait for this message.
    await expect(page.getByRole('status').getByText('Imported 1 photo')).toBeAttached();
    await expect(page.locator('[data-name=Gallery] header')).toContainText(list);
  });

test('an import keeps the good files in their order and counts the bad ones', async ({ page }) => {
  test.slow();
  await openGallery(page, 'k');
  const whole = await sharp('e2e/photos/cat.jpg').toBuffer();
  // The empty file, the PDF, the half JPEG and the bare HEIC header must fail. The other four
  // become 'rgby' in front of the old 'k', which makes five photos.
  const picked = [
    await colored('r').jpeg().toBuffer(),
    Buffer.alloc(0),
    await colored('g').png().toBuffer(),
    Buffer.from('%PDF-1.7\n%%EOF\n'),
    // A panorama of 200 megapixels
    await colored('b', 40_000, 5000).jpeg().toBuffer(),
    whole.subarray(0, whole.length / 2),
    await colored('y').webp().toBuffer(),
    Buffer.from('\0\0\0\x18ftypheic\0\0\0\0mif1heic'),
  ];
  const picker = await openPicker(page);
  // Progress texts can pass too quickly to be polled, so an observer collects every change. The
  // handle keeps the array in the page, where it goes on growing until `jsonValue` copies it.
  const headerTexts = await page.evaluateHandle(() => {
    const texts: (string | null)[] = [];
    const header = document.querySelector('[data-state=top] header') as Element;
    const note = new MutationObserver(() => texts.push(header.textContent));
    note.observe(header, { subtree: true, childList: true, characterData: true });
    return texts;
  });
  // Leaves a question open before the import begins, so that its result has to wait.
  await tile(page, 0).press('Delete');
  // All files claim to be JPEG, so their kinds can only be told from their content.
  await picker.setFiles(
    picked.map((buffer, index) => ({ name: `${index}.jpg`, mimeType: 'image/jpeg', buffer })),
  );
  const notice = page.getByRole('alertdialog');
  await expect(page.getByText('Originals · 5 photos')).toBeVisible({ timeout: 90_000 });
  // The result waits for the answer to an open question.
  await expect(notice).toContainText('Delete Photos?');
  await answer(page, 'Cancel');
  await expect(notice).toContainText('Imported 4 photos');
  await expect(notice).toContainText('4 files could not be opened as photos.');
  await expect(notice).toContainText('HEIC');
  // Files that fail count as well, so the last text must reach 8 of 8.
  const progress = (await headerTexts.jsonValue()).filter((text) => text?.includes('Importing'));
  expect(progress.at(-1)).toContain('Importing 8 of 8');
  await page.reload();
  await shows(page, 'rgbyk');

  await openWith(page, 'platform');
  const copies = await page.evaluate(() => platform.files.list('/documents/Kestrovan/Imports'));
  // The copies have the extension of their real format, not the '.jpg' they were picked with, and
  // files that failed leave no copy. Sorting makes the check independent of the order of the list.
  expect(copies.map(({ name }) => name.split('.').pop()).sort()).toEqual([
    'jpg',
    'jpg',
    'png',
    'webp',
  ]);
});
