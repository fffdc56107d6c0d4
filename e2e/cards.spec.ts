/*
 * Checks that a card is drawn pixel for pixel alike on the screen and in its file, and again after
 * a reload in another window size. Each digest is taken once the canvas has its full width.
 */
import { expect, type Page, test } from '@playwright/test';

test.use({ deviceScaleFactor: 2 });

/** A digest of every pixel of the card, on the screen and in a file of the same size. */
const digests = (page: Page) =>
  page.evaluate(async () => {
    // Both pictures are drawn to a fresh canvas and read back as raw pixels, so the way the file
    // is encoded does not matter. Equal digests need equal sizes, hence the file is rendered at
    // the canvas's own width.
    const digest = async (picture: CanvasImageSource & { width: number; height: number }) => {
      const { width, height } = picture;
      const canvas = new OffscreenCanvas(width, height);
      const context = canvas.getContext('2d', { willReadFrequently: true });
      context?.drawImage(picture, 0, 0);
      const pixels = context?.getImageData(0, 0, width, height).data as BufferSource;
      return new Uint8Array(await crypto.subtle.digest('SHA-256', pixels)).join(' ');
    };
    const screen = document.querySelector('canvas') as HTMLCanvasElement;
    const file = await createImageBitmap(await renderCard(screen.width));
    return { screen: await digest(screen), file: await digest(file), width: screen.width };
  });

test('a card is the same after a reload, at another window size and in its file', async ({
  page,
}) => {
  const card = page.getByRole('img', { name: 'A card' });
  const isShown = () => expect(card).toHaveJSProperty('width', 600);
  await page.goto('/pages/cards.html?one');
  await isShown();
  const first = await digests(page);
  expect(first.file).toBe(first.screen);

  await page.setViewportSize({ width: 1194, height: 834 });
  await page.reload();
  await isShown();
  expect(await digests(page)).toEqual(first);
});
