/*
 * Tests the drawing of share cards on a playground page, without the rest of the app. The first
 * tests compare the canvas on screen with the exported file, pixel by pixel. The next one sorts a
 * collage with three kinds of input, and the last feeds unusual and broken pictures straight into
 * the export.
 */
import { expect, type Page, test } from '@playwright/test';
import sharp from 'sharp';
import { drag, touch } from './touch.ts';

/**
 * The name is encoded because it may hold spaces. The rest is appended as it is, so it has to
 * start with "&".
 */
const openSample = (page: Page, name: string, more = '') =>
  page.goto(`/pages/shareCards.html?name=${encodeURIComponent(name)}&width=300${more}`);

for (const name of [
  'long texts GLASS_BORDERLESS',
  'PHOTO_BLUR',
  '2 SCRAPBOOK',
  'SERIES_MOON_ARCHIVE',
])
  test(`the file equals the screen: ${name}`, async ({ page }) => {
    await openSample(page, name);
    const card = page.getByRole('img', { name });
    // A canvas is 150 high until it is given a size, so this also waits for the card to be laid
    // out.
    await expect(card).toHaveJSProperty('height', 375);
    const screen = await card.evaluate((canvas: HTMLCanvasElement) => canvas.toDataURL());
    // A Blob cannot leave the page, but a plain array of numbers can. The width of 300 matches the
    // one in the address, or the pixels could not be equal.
    const file = await page.evaluate(async () => [
      ...new Uint8Array(await (await renderCard(300)).arrayBuffer()),
    ]);
    // Decoded pixels are compared, as two PNG files of the same picture may differ in their bytes.
    const pixels = (png: Buffer) => sharp(png).ensureAlpha().raw().toBuffer();
    const shown = await pixels(Buffer.from(screen.split(',')[1] ?? '', 'base64'));
    expect(shown.equals(await pixels(Buffer.from(file)))).toBe(true);
  });

test('collage cells move by finger, mouse and keyboard', async ({ page }) => {
  await openSample(page, '4 GRID', '&sort');
  // Cells are found by position, so after a move the same call gives the cell that is there now.
  const cell = (position: number) =>
    page.getByRole('button', { name: `Position ${position} of 4` });
  const middle = async (position: number) => {
    const { x = 0, y = 0, width = 0, height = 0 } = (await cell(position).boundingBox()) ?? {};
    return { x: x + width / 2, y: y + height / 2 };
  };
  const expectOrder = (order: string) =>
    expect(page.locator('figure')).toHaveAttribute(
      'data-order',
      [...order].map((index) => `photo-${index}`).join(),
    );

  // Moving the first of 0123 to third place gives 1203: the others close up, nothing is swapped.
  await touch(page, drag(await middle(1), await middle(3)));
  await expectOrder('1203');

  const last = await middle(4);
  await page.mouse.move(last.x, last.y);
  await page.mouse.down();
  // This drop must leave 1203 as it is. Only then does moving the last photo to the front give
  // 3120.
  await page.mouse.move(last.x, last.y + 200, { steps: 4 });
  await page.mouse.up();
  await cell(4).dragTo(cell(1));
  await expectOrder('3120');

  await cell(1).focus();
  // Each key moves the photo by one place, 3120 to 1320 to 1230, and the focus goes along to
  // position 3.
  await page.keyboard.press('ArrowRight');
  await page.keyboard.press('ArrowDown');
  await expectOrder('1230');
  await expect(cell(3)).toBeFocused();
});

test('odd pictures give a whole file without their metadata, and broken ones an error', async ({
  page,
}) => {
  await openSample(page, 'none');
  await page.waitForFunction(() => globalThis.shareCards);
  const red = (width: number, height: number) =>
    sharp({ create: { width, height, channels: 3, background: '#f00' } })
      .withExif({ IFD3: { GPSLatitudeRef: 'N', GPSLatitude: '51/1 30/1 0/1' } })
      .jpeg()
      .toBuffer();
  const share = (name: string, picture: Buffer | undefined, customAspectRatio = 1) =>
    page.evaluate(
      async ({ path, bytes, customAspectRatio }) => {
        const { files, imageFile, shareCardDrawing, appearance, FILM_PRESETS } = shareCards;
        // Without bytes nothing is written, so the path leads to no file.
        if (bytes) await files.write(path, new Blob([new Uint8Array(bytes)]));
        const photos = [
          { id: '1', path, preset: FILM_PRESETS[0], createdAt: 0, customAspectRatio },
        ];
        const drawing = shareCardDrawing({ photos, appearance, shareCardLayoutKey: 'BRAND_GLASS' });
        const file = await imageFile('card', 'social', () => drawing).make(
          new AbortController().signal,
        );
        return [...new Uint8Array(await file.arrayBuffer())];
      },
      { path: `/documents/${name}.jpg`, bytes: picture && [...picture], customAspectRatio },
    );

  for (const [width, height, rows] of [
    [1, 1, 1080],
    [2000, 100, 56],
  ] as const) {
    const file = sharp(
      Buffer.from(await share(`red-${width}`, await red(width, height), width / height)),
    );
    const metadata = await file.metadata();
    expect([metadata.width, metadata.height, metadata.exif]).toEqual([1080, rows, undefined]);
    const [r, g] = await file.extract({ left: 540, top: 2, width: 1, height: 1 }).raw().toBuffer();
    // JPEG shifts colours slightly, hence limits instead of exactly 255 and 0.
    expect([Number(r) > 240, Number(g) < 15]).toEqual([true, true]);
  }
  await expect(share('gone', undefined)).rejects.toThrow('image: ');
  await expect(share('garbled', Buffer.from('This is no picture at all.'))).rejects.toThrow(
    'image: ',
  );
});
