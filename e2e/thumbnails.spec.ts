/*
 * Checks the small pictures that the app makes of its photos: that one appears, has the film look
 * in it, and goes when the photo is deleted. The photo and its index are written straight to the
 * disk before the app starts, so the app finds them as if they were from an earlier visit. The
 * helpers then look into the thumbnail folder through platform, which has to be added again after
 * a page load.
 */
import { expect, type Page, test } from '@playwright/test';
import { addModule, openWith } from './inPage/open.ts';

const thumbnails = '/caches/thumbnails';

/** Stores a red picture, as a photo with a grey film look. */
async function storePhoto(page: Page) {
  await openWith(page, 'platform');
  await page.evaluate(async () => {
    const path = '/documents/Kestrovan/Captures/red.png';
    const canvas = new OffscreenCanvas(1600, 1200);
    const context = canvas.getContext('2d') as OffscreenCanvasRenderingContext2D;
    context.fillStyle = 'red';
    context.fillRect(0, 0, 1600, 1200);
    await platform.files.write(path, await canvas.convertToBlob());
    const characteristics = { hasLightLeak: false, hasDust: false, tilt: 0, colorCast: '' };
    // With a saturation of 0, the red picture has to come out grey. This makes it easy to see
    // whether the look was applied.
    const values = { saturation: 0, contrast: 1, brightness: 1, warmth: 0, fade: 0 };
    const look = { id: 'grey', name: 'grey', displayName: 'Grey', grain: 0, vignette: 0 };
    const preset = { ...look, ...values, borderColor: '#fff', borderWidth: 32, characteristics };
    const photo = { id: 'red', path, preset, createdAt: 1, viewfinderMode: 'wide' };
    const index = '/documents/polaroid-session-photos.json';
    await platform.files.write(index, JSON.stringify([photo]));
  });
}

const firstPixel = (page: Page, name: string) =>
  page.evaluate(
    async ([folder, name]) => {
      // The small pictures lie one level down, in folders of their own, so all of these are listed
      // and searched for the name.
      const folders = await platform.files.list(folder);
      const inside = await Promise.all(folders.map(({ path }) => platform.files.list(path)));
      const file = inside.flat().find((entry) => entry.name === name);
      const picture = await createImageBitmap(await platform.files.read(file?.path ?? name));
      const { width, height } = picture;
      const context = new OffscreenCanvas(1, 1).getContext(
        '2d',
      ) as OffscreenCanvasRenderingContext2D;
      // Draws the whole picture into a single pixel, so the colour stands for all of it and not
      // just for a corner.
      context.drawImage(picture, 0, 0, 1, 1);
      const [red = 0, green = 0, blue = 0] = context.getImageData(0, 0, 1, 1).data;
      return { red, green, blue, width, height };
    },
    [thumbnails, name] as const,
  );

/**
 * Returns the file names from all the folders, without their paths. A folder that does not exist
 * counts as empty, so this can be polled before the first picture is made and after the last is
 * gone.
 */
const stored = (page: Page) =>
  page.evaluate(async (folder) => {
    const names = async (path: string) =>
      // It may be removed while we look.
      (await platform.files.list(path).catch(() => [])).map(({ name }) => name);
    const folders = await names(folder);
    return (await Promise.all(folders.map((name) => names(`${folder}/${name}`)))).flat();
  }, thumbnails);

test('a photo has a small picture through its film look, as long as it lives', async ({ page }) => {
  await storePhoto(page);
  await page.goto('/');
  await page.getByRole('button', { name: 'Open Gallery', exact: true }).click();
  await addModule(page, 'platform');
  const name = '0-red-large.jpg';
  await expect.poll(() => stored(page)).toContain(name);
  const pixel = await firstPixel(page, name);
  expect(pixel).toMatchObject({ width: 360, height: 450 });
  // In a grey pixel the three colours are almost equal. Pure red would give 255 - 0 = 255 here;
  // the small allowance is for the losses of JPEG.
  expect(Math.max(pixel.red, pixel.green, pixel.blue) - pixel.green).toBeLessThan(3);

  await page.getByRole('button', { name: 'Select' }).click();
  await page.locator('li button').click();
  await page.getByRole('button', { name: 'Delete 1 selected photo' }).click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Delete' }).click();
  await addModule(page, 'platform');
  // The whole folder has to be empty, so other sizes of the deleted photo may not stay behind
  // either.
  await expect.poll(() => stored(page)).toEqual([]);
});
