import { expect, type Page } from '@playwright/test';
import sharp from 'sharp';
import { openWith } from './inPage/open.ts';
import type { Sample } from './inPage/photos.ts';

// Photos of a single colour, each named by a letter. A row of photos is written as a word, such as "rgb".
const COLORS = { r: '#f00', g: '#0f0', b: '#00f', y: '#ff0', c: '#0ff', m: '#f0f', k: '#000' };
type Letter = keyof typeof COLORS;
export const LETTERS = Object.keys(COLORS) as Letter[];

export const colored = (letter: Letter, width = 40, height = 30) =>
  sharp({ create: { width, height, channels: 3, background: COLORS[letter] } });
export const addressOf = (png: Buffer) => `data:image/png;base64,${png.toString('base64')}`;

/** Opens the gallery with these photos. `more` has further fields of single photos, by their index. */
export async function openGallery(
  page: Page,
  word: string,
  more: Record<number, Partial<Sample>> = {},
) {
  const samples = await Promise.all(
    [...word].map(async (letter, place) => ({
      picture: addressOf(
        await colored(letter as Letter)
          .png()
          .toBuffer(),
      ),
      ...more[place],
    })),
  );
  await openWith(page, 'photos');
  await page.evaluate((all) => photos.store(all), samples);
  await page.goto('/#/gallery');
}

const top = (page: Page) => page.locator('[data-state=top]');
export const tile = (page: Page, place: number) =>
  top(page).locator(`[aria-posinset="${place + 1}"] > button`);

/** Returns the colours of the tiles that no header or dock covers, and the index of the first one. */
export async function seen(page: Page) {
  const middles = await top(page)
    .locator('li')
    .evaluateAll((tiles) =>
      tiles
        .map((one) => {
          const { x, y, width, height } = one.getBoundingClientRect();
          return { place: Number(one.ariaPosInSet) - 1, x: x + width / 2, y: y + height / 2 };
        })
        .filter(({ y }) => y > 140 && y < innerHeight - 120),
    );
  const { data, info } = await sharp(await page.screenshot({ scale: 'css' }))
    .raw()
    .toBuffer({ resolveWithObject: true });
  const letters = middles.map(({ x, y }) => {
    const at = (Math.round(y) * info.width + Math.round(x)) * info.channels;
    const digits = [...data.subarray(at, at + 3)].map((part) => (part > 127 ? 'f' : '0'));
    return LETTERS.find((letter) => COLORS[letter] === `#${digits.join('')}`) ?? '-';
  });
  return { first: middles[0]?.place ?? 0, word: letters.join('') };
}

export const shows = (page: Page, word: string) =>
  expect.poll(async () => (await seen(page)).word).toBe(word);
