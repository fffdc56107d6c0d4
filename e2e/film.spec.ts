/*
 * Compares film looks as the page develops them with the page's reference, allowing a difference
 * of 1, while the page counts graphics contexts and draws. The counting starts before the first
 * comparison, since the totals cover every look.
 */
import { expect, test } from '@playwright/test';
import { openWith } from './inPage/open.ts';

test('one graphics context develops all photos, and its loss goes unnoticed', async ({ page }) => {
  await openWith(page, 'film');
  await page.evaluate(() => film.watchGraphics());
  const difference = (look: string, picture = 'opaque') =>
    page.evaluate(([a, b]) => film.differenceFromRules(a, b), [look, picture] as const);
  const graphics = () => page.evaluate(() => film.graphics);

  const looks = await page.evaluate(() => film.looks);
  for (const look of looks) expect(await difference(look), look).toBeLessThanOrEqual(1);
  expect(await graphics()).toMatchObject({ contexts: 1, draws: 2 * looks.length });

  const look = 'pale, with leaks and dust';
  for (const picture of ['contained, with bars and soft edges', 'transparent']) {
    expect(await difference(look, picture), picture).toBeLessThanOrEqual(1);
  }

  // The loss hits the next comparison, which must still come out right with one context counted.
  // The comparison after that brings the count to 2.
  await page.evaluate(() => {
    film.graphics.loseAtNextDraw = true;
  });
  expect(await difference(look)).toBeLessThanOrEqual(1);
  expect((await graphics()).contexts).toBe(1);
  expect(await difference(look)).toBeLessThanOrEqual(1);
  expect((await graphics()).contexts).toBe(2);
});
