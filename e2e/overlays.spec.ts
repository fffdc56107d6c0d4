/*
 * Drives the layer editor of a test page in a real browser, and checks what its owner is told as
 * well as where things end up on the screen. A test puts a list of overlays on the page through
 * the global `layers`, acts by touch, mouse or keys, and then compares the log of calls, the
 * stored values of an overlay or its measured middle. Reading the log with `heard` also empties
 * it, so an expectation covers just what came after the previous read. The last test compares
 * pixels instead: those on the screen against those of an exported file.
 */
import { expect, type Page, test } from '@playwright/test';
import type { Point } from '../src/platform/geometry.ts';
import type { PhotoOverlay } from '../src/state/photoOverlay.ts';
import { middleOf } from './locators.ts';
import type { LayersPage } from './pages/layers.tsx';
import { doubleTap, drag, touch, transform } from './touch.ts';

/**
 * Exists in the page and not in the test process, so it can be used only inside functions handed
 * to `page.evaluate`.
 */
declare const layers: LayersPage;

/**
 * Expectations below count on these numbers: scale 2 under a pinch of 1.5 must become 3, and y
 * must still be exactly 0.4 after a level drag.
 */
const place = { x: 0.4, y: 0.4, scale: 2, rotation: 0, opacity: 1, zIndex: 1 };
const sticker: PhotoOverlay = {
  ...place,
  id: 'girl',
  type: 'sticker',
  source: 'builtin',
  stickerId: 'vesklume_girl_perfect_shot',
};
/**
 * The second spread must come last, because its y, rotation and scale replace those of `place`.
 */
const text: PhotoOverlay = {
  ...{ ...place, id: 'text', type: 'text', text: '今日は晴れ', color: '#ffffff', fontSize: 24 },
  ...{ fontFamily: 'KleeOne-Regular', y: 0.65, rotation: 12, scale: 1.5 },
};

/**
 * The middle of what differs in each pair of pictures, and how far it spreads, as fractions of the
 * picture's width. Runs in the page.
 */
async function changedParts([before, after]: readonly string[][]) {
  // Declared inside because `page.evaluate` sends only the source of the function it is given; a
  // helper at module level would not be found in the page.
  const read = async (address = '') => {
    const picture = await createImageBitmap(await (await fetch(address)).blob());
    const { width, height } = picture;
    const canvas = new OffscreenCanvas(width, height);
    const context = canvas.getContext('2d') as OffscreenCanvasRenderingContext2D;
    context.drawImage(picture, 0, 0);
    return context.getImageData(0, 0, width, height);
  };
  // Pictures are paired by index and then compared byte by byte, so both of a pair need the same
  // width and height.
  const parts = (before ?? []).map(async (address, index) => {
    const { data, width } = await read(address);
    const other = (await read(after?.[index])).data;
    // Running totals of the weight, then of weight times x, y, x squared and y squared. They are
    // enough for a mean and a spread without a second pass.
    const sums = [0, 0, 0, 0, 0];
    for (let at = 0; at < data.length; at++) {
      const weight = Math.abs((data[at] ?? 0) - (other[at] ?? 0));
      // Differences below 8 of 255 in a colour channel are left out, so that faint noise all over
      // the picture cannot pull the middle away.
      if (weight < 8) continue;
      // There are four bytes to a pixel, so `at >> 2` is the pixel's number, and the half aims at
      // its centre. In a picture 100 wide, byte 1210 belongs to pixel 302, which is column 2 of
      // row 3: x is 0.025 and y is 0.035. Both are divided by the width, which keeps them on one
      // scale.
      const x = (((at >> 2) % width) + 0.5) / width;
      const y = (Math.floor((at >> 2) / width) + 0.5) / width;
      for (const [i, value] of [1, x, y, x * x, y * y].entries())
        sums[i] = (sums[i] ?? 0) + weight * value;
    }
    const [all = 0, x = 0, y = 0, xx = 0, yy = 0] = sums;
    // Standard deviation, as the root of the mean square less the squared mean. Equal weights at
    // 0.2 and 0.4 give sqrt(0.1 - 0.09) = 0.1. If nothing differs, `all` is 0 and the results are
    // NaN, which fails the comparison in the test instead of passing unnoticed.
    const spread = (sum: number, squares: number) => Math.sqrt(squares / all - (sum / all) ** 2);
    return [x / all, y / all, spread(x, xx), spread(y, yy)];
  });
  return Promise.all(parts);
}

test.beforeEach(async ({ page }) => {
  await page.goto('/pages/layers.html');
  await page.getByRole('img', { name: 'A card' }).waitFor();
});

/**
 * Comes back once each given overlay is visible, so callers can measure at once; with an empty
 * list there is nothing to wait for. Calling it again without options passes `{}`, which is how
 * the handwriting test below ends the writing.
 */
async function show(page: Page, overlays: PhotoOverlay[], options = {}) {
  await page.evaluate(([list, more]) => layers.show(list, more), [overlays, options] as const);
  for (const { id } of overlays) await layer(page, id).waitFor();
}

const layer = (page: Page, id: string) => page.locator(`[data-layer="${id}"]`);

/**
 * The id travels as an argument since the page cannot see this closure. The result is a serialised
 * copy, so a later change in the page does not alter it, and an unknown id gives undefined.
 */
const placeOf = (page: Page, id: string) =>
  page.evaluate((id) => layers.overlays.find((overlay) => overlay.id === id), id);

/** What the owner has heard since the last call. */
const heard = (page: Page) => page.evaluate(() => layers.log.splice(0));

test('two fingers move, enlarge and turn a sticker, and it stays where they leave it', async ({
  page,
}) => {
  await show(page, [sticker, text]);
  const from = await middleOf(page.locator('[data-layer="girl"]'));
  await page.touchscreen.tap(from.x, from.y);
  const move = { x: 60, y: 45 };
  // Around it: on a phone two fingers hardly fit on a sticker.
  await touch(page, transform(from, { move, scale: 1.5, angle: Math.PI / 6, radius: 60 }));
  const to = await middleOf(page.locator('[data-layer="girl"]'));
  // With precision 0, `toBeCloseTo` allows just under half a pixel.
  expect(to.x).toBeCloseTo(from.x + move.x, 0);
  expect(to.y).toBeCloseTo(from.y + move.y, 0);
  // The pinch multiplies the scale, 2 * 1.5 = 3, and the angle of pi / 6 is stored as 30 degrees.
  expect(await placeOf(page, 'girl')).toMatchObject({ scale: 3, rotation: 30 });
  expect(await heard(page)).toEqual([
    ...['select girl', 'begin', 'update girl: x,y,scale,rotation', 'end'],
  ]);
});

test('nothing is painted while a finger moves a layer', async ({ page }) => {
  await show(page, [sticker, text]);
  await page.evaluate(() => {
    // Patched after `show`, so the first painting is not counted. Changing the prototype reaches
    // the page's canvases that already have a context too.
    const prototype = CanvasRenderingContext2D.prototype;
    const { drawImage } = prototype;
    // An ordinary function, as `this` has to be the context that was called. It writes to the same
    // log as the owner's calls, so one painting during the drag would break the exact list
    // expected below.
    prototype.drawImage = function (this: unknown, ...values: unknown[]) {
      layers.log.push('painted');
      return (drawImage as (...values: unknown[]) => void).apply(this, values);
    };
  });
  const from = await middleOf(page.locator('[data-layer="text"]'));
  await touch(page, drag(from, { x: from.x + 50, y: from.y + 80 }));
  expect(await heard(page)).toEqual(['select text', 'begin', 'update text: x,y', 'end']);
});

test('a locked layer can be chosen and stays where it is', async ({ page }) => {
  await show(page, [{ ...sticker, locked: true }]);
  const from = await middleOf(page.locator('[data-layer="girl"]'));
  await touch(page, drag(from, { x: from.x + 50, y: from.y }));
  await page.keyboard.press('ArrowLeft');
  await page.keyboard.press('Delete');
  expect(await heard(page)).toEqual(['select girl']);
  expect(await middleOf(page.locator('[data-layer="girl"]'))).toEqual(from);
  await expect(page.getByRole('button', { name: 'Edit' })).toBeDisabled();
});

// The locator looks the element up anew for each check, so it still works after the second `show`.
test('only a locked layer has the tint of a locked one', async ({ page }) => {
  const area = layer(page, 'girl');
  const clear = 'rgba(0, 0, 0, 0)';
  await show(page, [{ ...sticker, locked: true }]);
  await expect(area).not.toHaveCSS('background-color', clear);
  await show(page, [{ ...sticker, locked: false }]);
  await expect(area).toHaveCSS('background-color', clear);
});

for (const key of ['Escape', 'Delete'])
  test(`${key} while a handle is held ends its drag, and other layers can be moved`, async ({
    page,
  }) => {
    await show(page, [sticker, text]);
    await layer(page, 'text').click();
    const handle = await middleOf(page.locator('[data-kind="scale"]:has(svg)'));
    await page.mouse.move(handle.x, handle.y);
    // The button is not released again in this test: the key alone has to end the drag.
    await page.mouse.down();
    await page.keyboard.press(key);
    // Each poll empties the log, so the entries up to `end` are gone afterwards and the last
    // expectation sees only the second drag.
    await expect.poll(() => heard(page)).toContain('end');
    const from = await middleOf(layer(page, 'girl'));
    await touch(page, drag(from, { x: from.x + 40, y: from.y }));
    expect(await heard(page)).toEqual(['select girl', 'begin', 'update girl: x,y', 'end']);
  });

test('a double tap opens a layer, a tap beside it lets it go', async ({ page }) => {
  await show(page, [text]);
  const { x, y } = await middleOf(page.locator('[data-layer="text"]'));
  await doubleTap(page, { x, y });
  await page.touchscreen.tap(x, y - 200);
  expect(await heard(page)).toEqual(['select text', 'double tap text', 'clear']);
});

test('where a page scrolls, a layer waits for a double tap', async ({ page }) => {
  await show(page, [sticker], { selectionRequiresDoubleTap: true });
  const from = await middleOf(page.locator('[data-layer="girl"]'));
  // The same gesture is played twice: before the double tap it must leave no trace in the log,
  // after it the layer has to follow.
  const by = drag(from, { x: from.x + 40, y: from.y });
  await touch(page, by);
  expect(await heard(page)).toEqual([]);
  await doubleTap(page, from);
  await touch(page, by);
  expect(await heard(page)).toEqual(['select girl', 'begin', 'update girl: x,y', 'end']);
});

test.describe('without a touch screen', () => {
  test.use({ hasTouch: false, isMobile: false, viewport: { width: 1194, height: 834 } });

  test('mouse, handles, wheel and keys', async ({ page }) => {
    await show(page, [sticker]);
    // Drags from the middle of the target in four steps, so that the page gets moves in between
    // and not one jump.
    const pull = async (target: string, by: Point) => {
      const { x, y } = await middleOf(page.locator(target));
      await page.mouse.move(x, y);
      await page.mouse.down();
      await page.mouse.move(x + by.x, y + by.y, { steps: 4 });
      await page.mouse.up();
    };
    const girl = async () => (await placeOf(page, 'girl')) as PhotoOverlay;

    await pull('[data-layer="girl"]', { x: 80, y: 0 });
    const moved = await girl();
    expect(moved.x).toBeGreaterThan(0.45);
    expect(moved.y).toBe(0.4);

    await pull('[data-kind="scale"]:has(svg)', { x: 30, y: 30 });
    const grown = await girl();
    expect(grown.scale).toBeGreaterThan(2.2);

    await pull('[data-kind="rotate"]:has(svg)', { x: 0, y: 60 });
    expect((await girl()).rotation).toBeGreaterThan(10);

    const { x, y } = await middleOf(page.locator('[data-layer="girl"]'));
    await page.mouse.move(x, y);
    // Playwright does not wait for the effect of a wheel event, hence the polling on the next
    // line.
    await page.mouse.wheel(0, 100);
    await expect.poll(async () => (await girl()).scale).toBeLessThan(grown.scale);

    // Taken before and after all five keys, so the differences are sums: together the keys that
    // turn the sticker must come to 14 degrees.
    const before = await girl();
    for (const key of ['ArrowRight', 'ArrowUp', 'Shift+ArrowRight', '[', '+'])
      await page.keyboard.press(key);
    const after = await girl();
    expect(after.x).toBeCloseTo(before.x + 0.005);
    expect(after.y).toBeCloseTo(before.y - 0.005);
    expect(after.rotation).toBeCloseTo(before.rotation + 14);
    expect(after.scale).toBeGreaterThan(before.scale);
    // Throws away what the earlier gestures logged, leaving the deletion alone in the next read.
    await heard(page);
    await page.keyboard.press('Delete');
    expect(await heard(page)).toEqual(['delete girl']);
  });
});

test('a stroke has every point, and lies where the pen was', async ({ page }) => {
  await show(page, [], { handwritingMode: true });
  const cdp = await page.context().newCDPSession(page);
  const send = (type: 'touchStart' | 'touchMove' | 'touchEnd', finger?: Point) =>
    cdp.send('Input.dispatchTouchEvent', { type, touchPoints: finger ? [finger] : [] });
  await send('touchStart', { x: 100, y: 400 });
  // Deliberately not awaited yet: the loop blocks the page for 400 ms while the moves below
  // arrive. A browser may merge waiting moves into one event, and the stroke must still get each
  // of their points.
  const busy = page.evaluate(() => {
    const until = performance.now() + 400;
    while (performance.now() < until);
  });
  // The last move ends at 100 + 4 * 30 = 220 and 400 + 2 * 30 = 460, so the middle of the stroke
  // is (160, 430), as checked at the end.
  const moves = Array.from({ length: 30 }, (_, i) =>
    send('touchMove', { x: 100 + 4 * (i + 1), y: 400 + 2 * (i + 1) }),
  );
  await Promise.all([busy, ...moves]);
  await send('touchEnd');
  // Reads the log without emptying it, unlike `heard`; otherwise a poll that came too early would
  // lose the first entries.
  await expect.poll(() => page.evaluate(() => layers.log)).toEqual(['begin', 'commit', 'end']);
  const [drawing] = await page.evaluate(() => layers.overlays);
  // One point from the start and 30 from the moves. An overlay of another type makes the value
  // false, which has no length and fails.
  expect(drawing?.type === 'handwrite' && drawing.strokes[0]).toHaveLength(31);
  const { x, y } = await middleOf(page.locator(`[data-layer="${drawing?.id}"]`));
  expect(x).toBeCloseTo(160, 0);
  expect(y).toBeCloseTo(430, 0);
});

test('a stroke that is not finished when the writing ends is dropped', async ({ page }) => {
  await show(page, [], { handwritingMode: true });
  await page.mouse.move(100, 400);
  await page.mouse.down();
  await page.mouse.move(160, 430);
  // The mouse is still down here, so the log must have an `end` but no `commit`.
  await show(page, []);
  await expect.poll(() => page.evaluate(() => layers.log)).toEqual(['begin', 'end']);
});

test('a tap leaves a dot, as on an i', async ({ page }) => {
  await show(page, [], { handwritingMode: true });
  await page.touchscreen.tap(160, 430);
  await expect.poll(() => page.evaluate(() => layers.overlays.length)).toBe(1);
  const [dot] = await page.evaluate(() => layers.overlays);
  const { x, y } = await middleOf(page.locator(`[data-layer="${dot?.id}"]`));
  expect(x).toBeCloseTo(160, 0);
  expect(y).toBeCloseTo(430, 0);
});

test('letters stay until their new font is there', async ({ page }) => {
  await show(page, [text]);
  // The image that takes the canvas's place has slightly other edges.
  await page.locator('img').waitFor();
  const letters = async () => (await layer(page, 'text').screenshot()).toString('base64');
  // The promise runs its callback at once, so `arrive` already holds the real resolver when the
  // route is set up.
  let arrive = () => {};
  const late = new Promise<void>((resolve) => {
    arrive = resolve;
  });
  // Holds back each matching font request until `arrive` is called.
  await page.route(/klee-one|ma-shan-zheng/, async (route) => {
    await late;
    await route.continue();
  });
  const before = await letters();
  await show(page, [{ ...text, fontFamily: 'MaShanZheng-Regular' }]);
  // Leaves time for a premature redraw in a fallback font to show up before the letters are
  // compared byte for byte.
  await page.waitForTimeout(300);
  expect(await letters()).toBe(before);
  arrive();
  await expect.poll(letters).not.toBe(before);
});

test('a sticker that cannot be fetched asks for another try', async ({ page }) => {
  const server = /downloads\/stickers/;
  await page.route(server, (route) => route.abort());
  await show(page, [{ ...sticker, stickerId: 'festival_zongzi' } as PhotoOverlay]);
  const retry = page.getByRole('button', { name: 'Zongzi, Retry' });
  await retry.waitFor();
  // Has to come before the click, or the second try would be aborted as well.
  await page.unroute(server);
  await retry.click();
  await expect(retry).toHaveCount(0);
});

test.describe(() => {
  // Three device pixels to each CSS pixel make the screenshot fine enough for the narrow tolerance
  // below.
  test.use({ deviceScaleFactor: 3 });

  test('in a file 2160 wide, every layer covers the same part of the card', async ({ page }) => {
    // x runs from 0 to 1 and y swings between about -1 and 1, through roughly one and a half
    // waves.
    const wave = Array.from({ length: 50 }, (_, i) => ({ x: i / 49, y: Math.sin(i / 5) }));
    const ink: PhotoOverlay = {
      ...{ ...place, id: 'ink', type: 'handwrite', strokes: [wave], strokeColor: '#1f2937' },
      ...{ strokeWidth: 0.012, width: 0.3, height: 0.05, x: 0.6, y: 0.2, rotation: -20 },
    };
    // Replaces the page opened by `beforeEach`, so the card has to be awaited again.
    await page.goto('/pages/layers.html?plain');
    await page.getByRole('img', { name: 'A card' }).waitFor();
    const pictures = async () => {
      const screen = await page.getByRole('img', { name: 'A card' }).screenshot();
      // The screenshot crosses over as base64, since arguments must be serialisable. The object
      // addresses it becomes belong to this document, so the page must not be reloaded before
      // `changedParts` has read them.
      return page.evaluate(async (screen) => {
        const shown = await (await fetch(`data:image/png;base64,${screen}`)).blob();
        return [shown, await layers.file(2160)].map(URL.createObjectURL);
      }, screen.toString('base64'));
    };
    // The card without overlays, once from the screen and once from the file. What differs from it
    // later is the overlay alone.
    const empty = await pictures();
    for (const overlay of [sticker, text, ink]) {
      await show(page, [{ ...overlay, color: '#1f2937' } as PhotoOverlay]);
      const full = await pictures();
      const [screen = [], file = []] = await page.evaluate(changedParts, [empty, full]);
      // Compares middle and spread in both directions. A tolerance of 0.0005 of the width is about
      // one pixel in 2160.
      for (const [index, at] of screen.entries())
        expect(Math.abs(at - (file[index] ?? 0)), overlay.id).toBeLessThan(0.0005);
    }
  });
});
