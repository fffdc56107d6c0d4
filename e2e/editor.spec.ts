/*
 * Tests the card editor from end to end, by touch, pen, mouse and keyboard. Most tests store a
 * sample photo, open it through the gallery, add layers and then save, leave or reload. They check
 * both sides of the result: the layers on the screen, and the photos and files that storage holds
 * afterwards. An original, a draft and a work are separate records, so many checks count them by
 * role. Helpers such as addSticker return only when the modal dialog is gone, because it would
 * catch the next click.
 */
import { expect, type Page, test } from '@playwright/test';
import sharp from 'sharp';
import type { PhotoOverlay } from '../src/state/photoOverlay.ts';
import { tile } from './coloredPhotos.ts';
import { openWith } from './inPage/open.ts';
import type { Sample } from './inPage/photos.ts';
import { button, middleOf, settledMiddleOf } from './locators.ts';
import { recordOutputs } from './outputs.ts';
import { photograph } from './stage.ts';
import { storedFile, storedFiles, storedPhotos } from './storedData.ts';
import { doubleTap, drag, touch } from './touch.ts';

/**
 * Locators look the element up anew at each use, so these stay valid across reloads and repaints.
 */
const card = (page: Page) => page.getByRole('img', { name: 'Card being edited' });
const layers = (page: Page) => page.locator('[data-layer]');
const editing = (page: Page) => page.getByRole('heading', { name: 'Editing' });
const field = (page: Page) => page.getByRole('textbox', { name: 'Text' });
/**
 * Matches dialogs opened as modal, not panels that leave the page usable. The tests also use it to
 * wait for a dialog to close.
 */
const noModal = (page: Page) => expect(page.locator('dialog:modal')).toHaveCount(0);

async function storeLibrary(page: Page, sample: Partial<Sample> = {}) {
  await openWith(page, 'photos');
  const picture = photograph('coffee');
  // The sample is spread last, so a test can replace the picture as well as add fields.
  await page.evaluate((one) => photos.store([one]), { picture, ...sample });
}

/**
 * Goes through the gallery instead of straight to the edit address, so there are screens behind
 * the editor for "Back" and `history.back()` to return to.
 */
async function openEditor(page: Page, sample: Partial<Sample> = {}) {
  await storeLibrary(page, sample);
  await page.goto('/#/gallery');
  await tile(page, 0).click();
  await button(page, 'Edit').click();
  await card(page).waitFor();
}

async function chooseMore(page: Page, name: string) {
  await button(page, 'More').click();
  await page.getByRole('menuitem', { name }).click();
}

async function addSticker(page: Page) {
  // Counted first, so the helper also works on a card that already has layers.
  const before = await layers(page).count();
  await button(page, 'Sticker').click();
  await page.locator('[data-sticker]').first().click();
  await expect(layers(page)).toHaveCount(before + 1);
  await noModal(page);
}

async function addText(page: Page, text: string) {
  await button(page, 'Text').click();
  // insertText types into whatever has the focus, so without this wait the text could get lost.
  await expect(field(page)).toBeFocused();
  await page.keyboard.insertText(text);
  await button(page, 'Done').click();
  await noModal(page);
}

/** The handles in the window that something else lies over, with the name of that. */
const coveredHandles = (page: Page) =>
  page.locator('[data-kind]:has(svg)').evaluateAll((handles) =>
    handles.flatMap((handle) => {
      const { x, y, width, height } = handle.getBoundingClientRect();
      // Asks what lies at the centre of the handle: one at x 100 that is 20 wide is probed at 110.
      // Outside the window the answer is null, and such a handle is passed over. A hit on the
      // handle's own icon counts as the handle.
      const top = document.elementFromPoint(x + width / 2, y + height / 2);
      if (!top || handle.contains(top)) return [];
      return [`${handle.getAttribute('data-kind')}: ${top.closest('[aria-label]')?.ariaLabel}`];
    }),
  );

/** The share of pixels that differ clearly between two pictures, compared at a small size. */
async function difference(one: Buffer, other: Buffer) {
  // Both pictures are squeezed to 60 by 70 whatever their size, so a screenshot and a saved file
  // of different resolution can be compared. Flattening removes transparency, which leaves three
  // values for a pixel and 12,600 in all.
  const small = (picture: Buffer) =>
    sharp(picture).flatten({ background: '#fff' }).resize(60, 70, { fit: 'fill' }).raw().toBuffer();
  const [a, b] = await Promise.all([small(one), small(other)]);
  // A value counts only if it is off by more than 48 of 255, so soft edges from scaling do not add
  // up. A limit of 0.004 allows 50 of the 12,600 values.
  return a.filter((value, at) => Math.abs(value - (b[at] ?? 0)) > 48).length / a.length;
}

for (const [width, height] of [
  [360, 640],
  [390, 844],
  [844, 390],
  [1194, 834],
  [1920, 1080],
] as const) {
  // The height keeps a phone on its side out: 844 x 390 is wider than high, but 390 is not above
  // 450, so it is tested with touch like the upright phones.
  const isWide = height > 450 && width > height;
  test.describe(`${width} x ${height}`, () => {
    test.use({ viewport: { width, height }, hasTouch: !isWide, isMobile: !isWide });

    test('an original becomes a draft, and after a reload a work that equals the screen', async ({
      page,
    }) => {
      test.slow();
      await openEditor(page);
      await addSticker(page);
      await addText(page, 'Good morning');
      if (isWide) await button(page, 'Font').click();
      await button(page, 'Caveat').click();
      await expect(button(page, 'Caveat')).toHaveAttribute('aria-pressed', 'true');
      await page.keyboard.press('Escape');
      // The signature is drawn by touch, which the wide sizes do not have.
      if (!isWide) {
        await button(page, 'Write').click();
        await button(page, 'Get signature').click();
        const { x, y } = await settledMiddleOf(page.getByRole('img', { name: 'Draw' }));
        await touch(page, drag({ x: x - 90, y: y + 60 }, { x: x + 90, y: y - 40 }));
        await page.getByRole('dialog').getByRole('button', { name: 'Done' }).click();
        await noModal(page);
      }

      // The number of layers after each edit: none, the sticker, the text, the font, the
      // signature. The font changes a layer and adds none, hence 2 twice. Undo on a phone
      // therefore passes 2, 2, 1, 0, and Redo passes 1, 2, 2, 3.
      const counts = isWide ? [0, 1, 2, 2] : [0, 1, 2, 2, 3];
      for (const count of counts.toReversed().slice(1)) {
        await button(page, 'Undo').click();
        await expect(layers(page)).toHaveCount(count);
      }
      // No step may be left over, so adding a text and changing its font are exactly one step
      // each.
      await expect(button(page, 'Undo')).toBeDisabled();
      for (const count of counts.slice(1)) {
        await button(page, 'Redo').click();
        await expect(layers(page)).toHaveCount(count);
      }

      await chooseMore(page, 'Save Draft');
      await expect(page.getByText('Draft Saved').first()).toBeAttached({ timeout: 40_000 });
      expect(await storedPhotos(page, 'draft')).toHaveLength(1);
      await page.reload();
      await expect(layers(page)).toHaveCount(counts.at(-1) ?? 0);
      await chooseMore(page, 'Save to Works');
      await expect(page.getByText('Saved to Works').first()).toBeAttached({ timeout: 40_000 });

      // The newer photo comes first, so the work stands before its original.
      const [work, original] = await storedPhotos(page);
      expect(work).toMatchObject({ assetRole: 'work', parentPhotoId: '0' });
      // The original keeps no layers: the edit belongs to the work alone.
      expect(original?.overlays).toBeUndefined();
      expect(await storedPhotos(page, 'draft')).toEqual([]);
      // The work has one rendered card, and the original may have its own. Any further file would
      // be left over from the draft.
      expect(await storedFiles(page, 'Kestrovan/CardRenders')).toHaveLength(
        original?.cardRenderedPath ? 2 : 1,
      );

      await page.keyboard.press('Escape');
      const saved = await storedFile(page, work?.cardRenderedPath ?? '');
      // Popovers are hidden for the screenshot, as a message over the card would count as a
      // difference.
      const shown = () => card(page).screenshot({ style: '[popover] { display: none }' });
      // Repeated until it fits, because the card may still be painting.
      await expect.poll(async () => difference(await shown(), saved)).toBeLessThan(0.004);
    });

    test('no button lies over a handle of a layer at the edge of the card', async ({ page }) => {
      const pose = { scale: 1, rotation: 0, opacity: 1, zIndex: 1 };
      // Places are shares of the card's width and height, so 0.03 and 0.97 put the middle of a
      // layer almost on the edge.
      const edges = {
        top: [0.5, 0.03],
        right: [0.97, 0.5],
        bottom: [0.5, 0.97],
        left: [0.03, 0.5],
      };
      // A text and a sticker share each place, which makes eight layers in four spots.
      const overlays = Object.entries(edges).flatMap(([edge, [x = 0, y = 0]]): PhotoOverlay[] => [
        { ...pose, x, y, id: `text-${edge}`, type: 'text', text: 'Hello', color: '#fff' },
        { ...pose, x, y, id: edge, type: 'sticker', stickerId: 'star', source: 'builtin' },
      ]);
      await openEditor(page, { overlays, overlayCanvasWidth: 360 });
      await expect(layers(page)).toHaveCount(overlays.length);
      for (const layer of await layers(page).all()) {
        // Selected by key, because a click could land on the other layer in the same spot.
        await layer.press('Enter');
        await expect(layer).toHaveAttribute('aria-pressed', 'true');
        // Waits for the handles. Without them the list of covered ones would be empty too, and the
        // check would pass for nothing.
        await expect(page.locator('[data-kind]:has(svg)')).toHaveCount(3);
        expect(await coveredHandles(page)).toEqual([]);
      }
    });
  });
}

test('an edit that was left open is asked about before another photo is edited', async ({
  page,
}) => {
  const picture = photograph('coffee');
  await openWith(page, 'photos');
  // The same picture twice: only the address and the number of layers tell the two photos apart.
  await page.evaluate((one) => photos.store([{ picture: one }, { picture: one }]), picture);
  const edit = async (place: number) => {
    await tile(page, place).click();
    await button(page, 'Edit').click();
  };
  await page.goto('/#/gallery');
  await edit(0);
  await addSticker(page);

  const editOther = async () => {
    await page.evaluate(() => location.assign('#/gallery'));
    await edit(1);
  };
  const typeAddress = () => page.evaluate(() => location.assign('#/edit/1'));
  // Both ways in are cancelled first, and each time the edit has to be intact for the next round.
  // Discard comes last because it ends the edit.
  for (const [open, answer] of [
    [typeAddress, 'Cancel'],
    [editOther, 'Cancel'],
    [editOther, 'Discard'],
  ] as const) {
    await open();
    // The edited card shows again, so that nobody takes the question for one about the other card.
    await expect(page.getByText('You have unsaved edits on this card.')).toBeVisible();
    await expect(page).toHaveURL(/edit\/0/);
    await expect(layers(page)).toHaveCount(1);
    await button(page, answer).click();
    await noModal(page);
  }
  await expect(page).toHaveURL(/edit\/1/);
  // The sticker of the first photo must not turn up on the second.
  await expect(layers(page)).toHaveCount(0);
  await page.keyboard.press('Escape');
  await expect(page).toHaveURL(/gallery/);
  expect(await storedPhotos(page, 'draft')).toEqual([]);
});

test('a saved work shows its thumbnail in the place of the card until the card is painted', async ({
  page,
}) => {
  await openEditor(page);
  await addSticker(page);
  await chooseMore(page, 'Save to Works');
  // The work has to be stored before its id can be used to look for the thumbnail.
  await expect
    .poll(async () => (await storedPhotos(page)).some(({ assetRole }) => assetRole === 'work'))
    .toBe(true);
  const [work] = await storedPhotos(page);
  await expect
    .poll(() =>
      page.evaluate(async (id = '') => {
        const root = await navigator.storage.getDirectory();
        const thumbnails = await (await root.getDirectoryHandle('caches')).getDirectoryHandle(
          'thumbnails',
        );
        // Creates the folder if it is not there yet, so that a look that comes too early finds no
        // names instead of failing.
        const own = await thumbnails.getDirectoryHandle(id, { create: true });
        let names = '';
        for await (const name of own.keys()) names += name;
        return names;
      }, work?.id),
    )
    .toContain('-large.jpg');

  // Nothing is painted by a worker from here on.
  await page.addInitScript(() => {
    Worker.prototype.postMessage = () => {};
  });
  await page.reload();
  const thumbnail = page.locator('[data-name=Edit] img[data-loaded]');
  await thumbnail.waitFor();
  // The same box to the pixel, so nothing jumps when the card takes the thumbnail's place.
  expect(await thumbnail.boundingBox()).toEqual(await card(page).boundingBox());
});

test('in a selected signature, "Undo drawing" removes the last stroke only', async ({ page }) => {
  await openEditor(page);
  await button(page, 'Write').click();
  await button(page, 'Get signature').click();
  const { x, y } = await settledMiddleOf(page.getByRole('img', { name: 'Draw' }));
  // Two crossing strokes: the first rises from lower left to upper right, the second falls from
  // upper left to lower right.
  for (const rise of [60, -60])
    await touch(page, drag({ x: x - 80, y: y + rise }, { x: x + 80, y: y - rise }));
  await page.getByRole('dialog').getByRole('button', { name: 'Done' }).click();
  await noModal(page);
  await button(page, 'Write').click();
  // All strokes of a signature form one layer. The first undo leaves a layer with one stroke, the
  // second takes the last stroke and the layer with it.
  for (const count of [1, 0]) {
    await button(page, 'Undo drawing').click();
    await expect(layers(page)).toHaveCount(count);
  }
});

for (const place of ['card', 'signature board'])
  test(`on the ${place}, the pen leaves ink and the palm beside it none`, async ({ page }) => {
    await openEditor(page);
    await button(page, 'Write').click();
    // On the card the ink is a layer of its own; on the board it is a path inside the drawing.
    let [paper, ink] = [card(page), layers(page)];
    if (place === 'signature board') {
      await button(page, 'Get signature').click();
      paper = page.getByRole('img', { name: 'Draw' });
      ink = paper.locator('path').first();
    }
    // The position is read once and used for all events that follow, so the paper must have
    // stopped moving.
    await (await paper.elementHandle())?.waitForElementState('stable');
    const { x, y } = await middleOf(paper);

    // Playwright's own mouse cannot pose as a pen, so the events go through the DevTools protocol.
    const cdp = await page.context().newCDPSession(page);
    // Without an offset the list of points is empty, as the protocol demands for the end and the
    // cancelling of a touch.
    const palm = (type: 'touchStart' | 'touchMove' | 'touchEnd' | 'touchCancel', dx?: number) =>
      cdp.send('Input.dispatchTouchEvent', {
        type,
        touchPoints: dx === undefined ? [] : [{ x: x + dx, y: y + 90 }],
      });
    // The stroke slopes through the middle of the paper, from 50 left and 25 up to 50 right and 25
    // down. Its own middle is therefore the paper's middle.
    const pen = (type: 'mousePressed' | 'mouseMoved' | 'mouseReleased', dx: number) =>
      cdp.send('Input.dispatchMouseEvent', {
        ...{ type, x: x + dx, y: y + dx / 2, pointerType: 'pen', button: 'left', clickCount: 1 },
        buttons: type === 'mouseReleased' ? 0 : 1,
      });
    // The system recognises the first touch as a palm. The second one rests until the pen is lifted.
    await palm('touchStart', 60);
    await palm('touchMove', 80);
    await palm('touchCancel');
    await palm('touchStart', 60);
    await palm('touchMove', 80);
    await pen('mousePressed', -50);
    await pen('mouseMoved', 50);
    await pen('mouseReleased', 50);
    await palm('touchEnd');
    // Ink from the palm would stretch the box and move its middle. A mark at 80 to the right would
    // shift it by 15, while the check allows half a pixel.
    const middle = await middleOf(ink);
    expect(middle.x).toBeCloseTo(x, 0);
    expect(middle.y).toBeCloseTo(y, 0);
  });

test('every way out asks first; a reload keeps the edit, and Discard drops it', async ({
  page,
}) => {
  await openEditor(page);
  await addSticker(page);
  const question = page.getByRole('alertdialog', { name: 'Save changes?' });
  await page.evaluate(() => history.back());
  await question.getByRole('button', { name: 'Cancel' }).click();
  await noModal(page);

  await button(page, 'Text').click();
  await page.keyboard.insertText('Half a thou');
  // "Done" was never pressed. The sticker and the half-written text must both be there after the
  // reload.
  await page.reload();
  await expect(layers(page)).toHaveCount(2);
  await button(page, 'Back').click();
  // A name matches in part unless it is exact, so "Save" could also find longer labels.
  await question.getByRole('button', { name: 'Save', exact: true }).click();
  const choice = page.getByRole('alertdialog', { name: 'Save edits' });
  // Cancelling the second question has to leave the edit open as well, since the steps below go on
  // with it.
  await choice.getByRole('button', { name: 'Cancel' }).click();
  await noModal(page);

  await layers(page).first().press('Enter');
  await page.keyboard.press('Escape');
  // The first Escape is spent on the selected layer, and only the second one asks the question.
  await page.keyboard.press('Escape');
  await question.getByRole('button', { name: 'Discard' }).click();
  await expect(editing(page)).toHaveCount(0);
  await page.reload();
  await button(page, 'Edit').click();
  // After Discard and a reload there is nothing to undo, so no trace of the old edit was kept.
  await expect(button(page, 'Undo')).toBeDisabled();
  await addSticker(page);
  await page.evaluate(() => history.back());
  await question.getByRole('button', { name: 'Save', exact: true }).click();
  await choice.getByRole('button', { name: 'Finish to Gallery' }).click();
  await expect(editing(page)).toHaveCount(0, { timeout: 40_000 });
  // The work holds just the sticker added after Discard, and the original has no layers.
  expect((await storedPhotos(page)).map(({ overlays }) => overlays?.length)).toEqual([
    1,
    undefined,
  ]);
});

test('an edit that a closed page left unsaved becomes a draft when another photo is edited', async ({
  page,
}) => {
  await openWith(page, 'photos');
  const samples = ['cat', 'coffee'].map((name) => ({ picture: photograph(name) }));
  await page.evaluate((all) => photos.store(all), samples);
  await page.goto('/#/edit/0');
  await addSticker(page);
  // The system ends an app in the background without asking, and its icon opens the camera.
  await page.goto('about:blank');
  await page.goto('/#/edit/1');
  await addSticker(page);
  // Two stickers here against one on the first photo, so the counts below tell which edit became
  // the draft.
  await addSticker(page);
  const drafts = async () =>
    (await storedPhotos(page, 'draft')).map(({ overlays }) => overlays?.length);
  await expect.poll(drafts).toEqual([1]);
  await page.reload();
  await expect(layers(page)).toHaveCount(2);
  // The second photo's edit survives the reload as an open edit, not as another draft.
  expect(await drafts()).toEqual([1]);
});

test('a collage survives a reload of its editor, and is kept once it is saved', async ({
  page,
}) => {
  await openWith(page, 'photos');
  const samples = ['cat', 'coffee'].map((name) => ({ picture: photograph(name) }));
  await page.evaluate((all) => photos.store(all), samples);
  await page.goto('/#/gallery');
  await button(page, 'Select').click();
  for (const place of [0, 1]) await tile(page, place).click();
  await page.getByRole('button', { name: /^(Edit|Collage)/ }).click();
  await button(page, 'Continue Editing').click();
  await card(page).waitFor();
  await addSticker(page);
  await page.reload();
  // The two photos of the collage are not layers, so only the sticker counts.
  await expect(layers(page)).toHaveCount(1);
  await chooseMore(page, 'Save to Works');
  await expect(page.getByText('Saved to Works').first()).toBeAttached({ timeout: 40_000 });
  expect((await storedPhotos(page))[0]).toMatchObject({ assetRole: 'work', source: 'imported' });
});

test('a font that cannot be downloaded stops the save with a reason, and the retry works', async ({
  page,
  context,
}) => {
  await context.route(/pacifico/, (route) => route.abort());
  await openEditor(page);
  await addText(page, 'Hello');
  await button(page, 'Pacifico').click();
  // The failure is reported when the font is chosen, but the text keeps that font, so the save
  // meets the same obstacle.
  await expect(page.getByText('Could not download the font').first()).toBeAttached();
  await chooseMore(page, 'Save to Works');
  await expect(page.getByRole('alertdialog')).toContainText('A font could not be downloaded');
  await button(page, 'OK').click();
  // Just the original: the stopped save left no unfinished work behind.
  expect(await storedPhotos(page)).toHaveLength(1);
  await context.unroute(/pacifico/);
  await chooseMore(page, 'Save to Works');
  // The original and the work. The edit was still open, so nothing had to be entered again.
  await expect.poll(() => storedPhotos(page), { timeout: 40_000 }).toHaveLength(2);
});

test('a full disk stops a work with a reason, and a draft still keeps the edit', async ({
  page,
}) => {
  await openEditor(page);
  await addSticker(page);
  const cdp = await page.context().newCDPSession(page);
  const { origin } = new URL(page.url());
  // The service worker's cache counts against the quota, so it has to be filled first.
  await page.evaluate(() => navigator.serviceWorker.ready.then(() => {}));
  const { usage } = await cdp.send('Storage.getUsageAndQuota', { origin });
  // A card image takes several megabytes.
  await cdp.send('Storage.overrideQuotaForOrigin', { origin, quotaSize: usage + 1_000_000 });

  await chooseMore(page, 'Save to Works');
  await expect(page.getByRole('alertdialog')).toContainText('not enough room', { timeout: 40_000 });
  await button(page, 'OK').click();
  expect(await storedPhotos(page)).toHaveLength(1);
  await chooseMore(page, 'Save Draft');
  await expect(page.getByText('Draft Saved').first()).toBeAttached({ timeout: 40_000 });
  const [draft] = await storedPhotos(page, 'draft');
  // The draft has its layer but no rendered card, and that is why it still fits.
  expect([draft?.overlays?.length, draft?.cardRenderedPath]).toEqual([1, undefined]);
});

test('a missing picture is named on the card and at the save', async ({ page }) => {
  await storeLibrary(page, { assetRole: 'draft', path: '/documents/Kestrovan/Captures/gone.jpg' });
  await page.goto('/#/edit/0');
  await expect(page.getByRole('alert')).toContainText('missing or damaged');
  // The message on the card does not block the menu. The save can be tried, and is refused for the
  // same reason.
  await chooseMore(page, 'Save to Works');
  await expect(page.getByRole('alertdialog')).toContainText('missing or damaged');
});

test('a second tap on "Back" counts once the preview has been visible for a while, also after the pen', async ({
  page,
}) => {
  await openEditor(page);
  await button(page, 'Write').click();
  // The editor fades so slowly that the preview has been visible for long when it has gone.
  await page.evaluate(() => document.documentElement.style.setProperty('--fast', '1s'));
  // Read once and used for both taps: the second one hits the same spot, where the preview then
  // has its own "Back". Nothing was drawn, so leaving the editor asks no question.
  const back = await settledMiddleOf(button(page, 'Back'));
  await page.touchscreen.tap(back.x, back.y);
  await expect(page.locator('[data-name=Edit]')).toHaveCount(0);
  // A raw tap does not wait for a button to be ready, as a click would, so it shows whether the
  // preview accepts it at this moment.
  await page.touchscreen.tap(back.x, back.y);
  await expect(page).toHaveURL(/#\/gallery$/);
});

test('an input method and a double tap edit a text of at most 64 characters', async ({ page }) => {
  await openEditor(page);
  // Each of these emoji takes two units in a JavaScript string, so 62 have a length of 124. The
  // limit must count characters, or this text would already be cut.
  await addText(page, '😀'.repeat(62));
  await doubleTap(page, await settledMiddleOf(layers(page)));
  await expect(field(page)).toBeFocused();
  const cdp = await page.context().newCDPSession(page);
  await cdp.send('Input.imeSetComposition', {
    text: 'nihaoma',
    selectionStart: 7,
    selectionEnd: 7,
  });
  // 62 and 7 make 69, which is over the limit. It is allowed while the input method is still
  // composing.
  await expect(field(page)).toHaveValue(/nihaoma$/);
  await cdp.send('Input.insertText', { text: '你好吗' });
  // Once the word is committed the limit applies: 62 and 3 make 65, so the last character is
  // dropped.
  await expect(field(page)).toHaveValue(`${'😀'.repeat(62)}你好`);
  await page.keyboard.press('Escape');
  // Escape gives up the change, and the layer has its former text again.
  await expect(layers(page)).toHaveAccessibleName('😀'.repeat(62));
});

test('the edit is saved as a picture and handed to the print screen; Delete removes the photo', async ({
  page,
}) => {
  const outputs = await recordOutputs(page);
  await openEditor(page);
  await addSticker(page);
  await button(page, 'Share').click();
  await button(page, 'Share Now').click();
  await page.getByRole('button', { name: 'System Share' }).click();
  expect((await outputs.shared(1))[0]?.name).toMatch(/\.jpg$/);

  await chooseMore(page, 'Print');
  await expect(page.locator('[data-name=Print][data-state=top]')).toBeAttached();
  // Opening the print screen has stored the edit as a draft.
  expect((await storedPhotos(page, 'draft'))[0]?.overlays).toHaveLength(1);
  await page.goBack();
  await chooseMore(page, 'Delete');
  await page.getByRole('alertdialog').getByRole('button', { name: 'Delete' }).click();
  await expect(editing(page)).toHaveCount(0);
  // Delete takes the original from the list without a role. The draft made for printing is not in
  // that list.
  await expect.poll(() => storedPhotos(page)).toEqual([]);
  // The draft still needs the picture.
  expect(await storedFiles(page, 'Kestrovan/Captures')).toHaveLength(1);
});

test.describe('on a desktop', () => {
  test.use({ viewport: { width: 1194, height: 834 }, hasTouch: false, isMobile: false });

  test('keys add, move, delete and undo; the edit and its tool survive a resize', async ({
    page,
  }) => {
    await openEditor(page);
    await button(page, 'Sticker').press('Enter');
    await expect(page.getByText('Point at a sticker to see its name')).toBeVisible();
    // The panel must hold at least 41 stickers, not just the first few.
    await expect(page.locator('[data-sticker]').nth(40)).toBeAttached();
    await page.locator('[data-sticker]').first().press('Enter');
    // At phone size the open panel turns into a modal dialog, and back at desktop size into a
    // panel again. The tool stays open throughout.
    await page.setViewportSize({ width: 390, height: 844 });
    await expect(page.locator('dialog:modal [data-sticker]').first()).toBeVisible();
    await page.setViewportSize({ width: 1194, height: 834 });
    await noModal(page);
    await page.keyboard.press('Escape');
    await expect(page.locator('[data-sticker]')).toHaveCount(0);

    const from = await settledMiddleOf(layers(page));
    await page.keyboard.press('ArrowRight');
    expect((await settledMiddleOf(layers(page))).x).toBeGreaterThan(from.x);
    await page.keyboard.press('Delete');
    await expect(layers(page)).toHaveCount(0);
    // The focused layer is gone, so the focus has to go to a place from which the keys still work.
    await expect(button(page, 'Sticker')).toBeFocused();
    // The first undo brings the layer back, the second takes back the move, so it stands exactly
    // where it began.
    for (const key of ['Control+z', 'Control+z']) await page.keyboard.press(key);
    expect(await settledMiddleOf(layers(page))).toEqual(from);
    await page.keyboard.press('Control+Shift+z');

    await button(page, 'Layer Stack').click();
    await page.getByRole('list', { name: 'Layer Stack' }).getByRole('button').click();
    await button(page, 'Lock layer').click();
    // A locked layer ignores the key: it is still there, and its name says that it is locked.
    await page.keyboard.press('Delete');
    await expect(layers(page)).toHaveAccessibleName(/Locked/);
  });

  test('the ink colours stay open between two strokes, so the card stays under the pen', async ({
    page,
  }) => {
    await openEditor(page);
    await button(page, 'Write').click();
    await button(page, 'Color').click();
    await button(page, 'Amber').click();
    // The card slides clear of the colours first. The pen's surface covers it, so it cannot be hovered.
    await (await card(page).elementHandle())?.waitForElementState('stable');
    const { x, y } = await middleOf(card(page));
    await page.mouse.move(x - 60, y);
    await page.mouse.down();
    // Moves in eight steps, so the stroke gets points on its way and not just its two ends.
    await page.mouse.move(x + 60, y, { steps: 8 });
    await page.mouse.up();
    await expect(layers(page)).toHaveCount(1);
    // "Color" is not pressed again, so this click works only if the colours stayed open. Had they
    // closed, the card would also have moved.
    await button(page, 'Sky').click();
    expect(await middleOf(card(page))).toEqual({ x, y });
  });

  test('a key shows the focus on the selected layer, and leads from "Write" to its bar', async ({
    page,
  }) => {
    await openEditor(page);
    await addSticker(page);
    await layers(page).click();
    await expect(layers(page)).toBeFocused();
    // A click gives the focus without showing it. The outline appears only with the first key.
    await expect(layers(page)).toHaveCSS('outline-style', 'none');
    await page.keyboard.press('ArrowRight');
    await expect(layers(page)).toHaveCSS('outline-style', 'solid');

    await button(page, 'Write').click();
    // A mouse click leaves the focus on the button, while Enter below moves it into the bar that
    // opens.
    await expect(button(page, 'Write')).toBeFocused();
    await page.keyboard.press('Escape');
    await button(page, 'Write').press('Enter');
    await expect(button(page, 'Color')).toBeFocused();
  });

  test('a series theme is chosen for sharing while a panel is open, and the card keeps its paper', async ({
    page,
  }) => {
    await openEditor(page);
    await button(page, 'Custom').click();
    await button(page, 'Texture').click();
    await button(page, 'Ivory').click();
    await button(page, 'Share').click();
    await button(page, 'Theme').click();
    await button(page, 'Use Theme').click();
    // Several series may be offered, and any of them will do.
    await button(page, 'Choose').first().click();
    await expect(button(page, 'Theme')).toHaveAttribute('aria-pressed', 'true');
    await expect(page.getByRole('dialog', { name: 'Theme Series' })).toBeHidden();
    await button(page, 'Close').click();
    // The theme is for sharing only: with the share panel closed, the paper chosen before is still
    // the pressed one.
    await expect(button(page, 'Ivory')).toHaveAttribute('aria-pressed', 'true');
  });
});
