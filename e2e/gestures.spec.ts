/*
 * Sends touches, mouse and wheel input to a test page and compares them with what the page records
 * in its global `seen`. Every test loads the page anew, so pose, log and counts start fresh.
 */
import { expect, type Page, test } from '@playwright/test';
import { middleOf } from './locators.ts';
import { drag, touch, transform } from './touch.ts';

interface Seen {
  pose: { x: number; y: number; scale: number; angle: number };
  log: string[];
  /**
   * Counts the recorded points of the handwriting, whereas `moves` counts the calls that delivered
   * them.
   */
  ink: number;
  moves: number;
}
/**
 * Returns a copy of that moment, so it has to be called again after further input.
 */
const seen = (page: Page) => page.evaluate(() => (globalThis as unknown as { seen: Seen }).seen);

test.beforeEach(async ({ page }) => {
  await page.goto('/pages/gestures.html');
  await page.getByTestId('area').waitFor();
});

test('two fingers move, scale and turn exactly', async ({ page }) => {
  const middle = await middleOf(page.getByTestId('area'));
  await touch(page, transform(middle, { move: { x: 40, y: 60 }, scale: 1.5, angle: Math.PI / 6 }));
  const { pose, log } = await seen(page);
  expect(pose.x).toBeCloseTo(40, 0);
  expect(pose.y).toBeCloseTo(60, 0);
  expect(pose.scale).toBeCloseTo(1.5, 2);
  expect(pose.angle).toBeCloseTo(Math.PI / 6, 2);
  expect(log).toEqual(['start', 'end']);
});

test('the first three pixels count', async ({ page }) => {
  const from = await middleOf(page.getByTestId('area'));
  // The full distance must arrive: a threshold that swallowed the first pixels would leave less
  // than 3.
  await touch(page, drag(from, { x: from.x + 3, y: from.y }));
  expect((await seen(page)).pose.x).toBe(3);
});

test('the mouse drags, the wheel scales about the pointer, with Shift it turns', async ({
  page,
}) => {
  const { x, y } = await middleOf(page.getByTestId('area'));
  await page.mouse.move(x, y);
  await page.mouse.down();
  await page.mouse.move(x + 50, y, { steps: 4 });
  await page.mouse.up();
  // Back to the middle, so that the wheel scales about this point. The area's content is now 50
  // pixels to the right of it, and that distance must grow by the same factor, to about 91.
  await page.mouse.move(x, y);
  // Each turn of 100 adds 0.2 to the exponent, so three give exp(0.6), about 1.82.
  for (let i = 0; i < 3; i++) await page.mouse.wheel(0, -100);
  await expect.poll(async () => (await seen(page)).pose.scale).toBeCloseTo(Math.exp(0.6));
  await expect.poll(async () => (await seen(page)).log.at(-1)).toBe('end');
  const { pose, log } = await seen(page);
  // On a busy machine the turns of the wheel may count as more than one gesture.
  expect(log.slice(0, 4)).toEqual(['start', 'end', 'start', 'end']);
  expect(pose.x).toBeCloseTo(50 * Math.exp(0.6));
  await page.keyboard.down('Shift');
  await page.mouse.wheel(0, 100);
  await expect.poll(async () => (await seen(page)).pose.angle).toBeCloseTo(0.2);
});

test('a double tap is told, and moves nothing', async ({ page }) => {
  const { x, y } = await middleOf(page.getByTestId('area'));
  await page.touchscreen.tap(x, y);
  await page.touchscreen.tap(x, y);
  const { pose, log } = await seen(page);
  expect(log.at(-1)).toBe('double tap');
  expect(pose).toEqual({ x: 0, y: 0, scale: 1, angle: 0 });
});

test('handwriting gets every point, also from a busy page', async ({ page }) => {
  const middle = await middleOf(page.getByTestId('pad'));
  const cdp = await page.context().newCDPSession(page);
  // The end of a touch must carry no points. The comparison is with `undefined` because 0 is a
  // valid distance.
  const send = (type: 'touchStart' | 'touchMove' | 'touchEnd', x?: number) =>
    cdp.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: x === undefined ? [] : [{ x: middle.x + x, y: middle.y }],
    });
  await send('touchStart', 0);
  // Not awaited here: the page has to be blocked for 400 ms while the moves are sent. The browser
  // then merges waiting moves into fewer events.
  const busy = page.evaluate(() => {
    const until = performance.now() + 400;
    while (performance.now() < until);
  });
  const moves = Array.from({ length: 30 }, (_, i) => send('touchMove', i + 1));
  await Promise.all([busy, ...moves]);
  await send('touchEnd');
  await expect(page.getByText('1 strokes')).toBeVisible();
  const { ink, moves: calls } = await seen(page);
  // The start and 30 moves make 31 points. With fewer than 30 calls, some calls must have
  // delivered several points.
  expect(ink).toBe(31);
  expect(calls).toBeLessThan(30);
});

test('a long press names a sticker and does not choose it', async ({ page }) => {
  const sticker = page.getByRole('button', { name: 'Sticker' });
  // Held for 700 ms, the press shows the name; the short click afterwards still has to choose.
  await sticker.click({ delay: 700 });
  await expect(sticker).toHaveText('Sticker Star');
  await sticker.click();
  await expect(sticker).toHaveText('Sticker chosen');
});
