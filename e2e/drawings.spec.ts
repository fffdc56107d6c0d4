/*
 * Tests the drawing code in a real browser, through the global `drawings` that its test page
 * offers. A drawing is plain data; `show` paints it on the screen and `renderDrawing` makes an
 * image file of it, so many tests send one drawing down both paths and compare pixels, corners or
 * reasons for refusal. The work happens inside `page.evaluate`, and only numbers, strings and
 * lists come back to Node. The later tests disturb the surroundings, by cancelling, by blocking
 * the worker or by blocking a font, and check that the next request still succeeds.
 */
import { expect, test } from '@playwright/test';
import type { DrawingNode, Group } from '../src/drawing/drawing.ts';

// The scale factor ties screen and file sizes together: a drawing shown 400 wide covers 800 device
// pixels, which is why the file it is compared with is asked for at a width of 800.
test.use({ viewport: { width: 400, height: 500 }, deviceScaleFactor: 2 });
test.beforeEach(({ page }) => page.goto('/pages/drawings.html?empty'));

test('the screen and a file from the worker are the same in every pixel', async ({ page }) => {
  // It needs every font there is, twice.
  test.slow();
  const difference = await page.evaluate(async () => {
    const { show, renderDrawing, contactSheet, difference } = drawings;
    const screen = await show(contactSheet, 400);
    return difference(screen, await renderDrawing(contactSheet, { width: 800, format: 'png' }));
  });
  expect(difference).toBe(0);
  // The file must really have come from a worker. If the page had painted both pictures, a
  // difference of 0 would prove little.
  expect(page.workers()).toHaveLength(1);
});

test('a request does not wait for background work', async ({ page, context }) => {
  // This picture never arrives, so the background request never ends.
  await context.route('**/stalled.png', () => {});
  const type = await page.evaluate(async () => {
    const { renderDrawing } = drawings;
    const size = { width: 10, height: 10 };
    const source = `${location.origin}/stalled.png`;
    const stalled = { kind: 'image', source, x: 0, y: 0, ...size } as const;
    // Not awaited, since it never settles. Awaiting it would hang the test before the request that
    // matters.
    void renderDrawing({ ...size, children: [stalled] }, { width: 10, background: true });
    // One turn of the event loop lets the background request get going, so that the next one
    // really meets work in progress.
    await new Promise((resolve) => setTimeout(resolve));
    return (await renderDrawing({ ...size, children: [] }, { width: 10 })).type;
  });
  // No format was asked for, and JPEG is what comes out then.
  expect(type).toBe('image/jpeg');
});

test('Chinese on a Chinese page has the same letters in the worker', async ({ page }) => {
  const difference = await page.evaluate(async () => {
    // The same Chinese characters have different shapes in Chinese and Japanese fonts, and the
    // language of the page decides between them. The worker has no document of its own to read it
    // from.
    document.documentElement.lang = 'zh-CN';
    const { show, renderDrawing, difference } = drawings;
    const font = { family: 'system', size: 40 };
    const drawing = {
      width: 200,
      height: 60,
      background: '#ffffff',
      children: [{ kind: 'text', text: '直骨今', x: 0, y: 0, font, color: '#000000' }] as const,
    };
    const screen = await show(drawing, 200);
    const file = await renderDrawing(drawing, { width: 400, format: 'png' });
    document.documentElement.lang = 'ja';
    const japanese = await renderDrawing(drawing, { width: 400, format: 'png' });
    // The second value guards the first. Were the Japanese file equal to the Chinese one, the
    // language would have no effect in the worker, and the match with the screen could be luck.
    return [await difference(screen, file), (await difference(file, japanese)) === 0];
  });
  expect(difference).toEqual([0, false]);
});

test('a text that begins in Hebrew goes on to its left', async ({ page }) => {
  const shares = await page.evaluate(async () => {
    const { pixelsOf, renderDrawing, show } = drawings;
    const font = { family: 'system', size: 20, letterSpacing: 1 };
    // The thin letter has little ink, the other one much.
    const place = { x: 0, y: 0, width: 200, align: 'center' } as const;
    // The first strong letter is Hebrew, so the line runs from right to left and the M, with most
    // of the ink, ends up on the left. Laid out from left to right, the M would be on the right
    // and the share would fall below one half.
    const text = { kind: 'text', text: 'ו      M', ...place, font, color: '#000000' } as const;
    const drawing = { width: 200, height: 30, children: [text] };
    const pictures = [
      await show(drawing, 200),
      await renderDrawing(drawing, { width: 200, format: 'png' }),
    ];
    return Promise.all(
      pictures.map(async (picture) => {
        const { data, width } = await pixelsOf(picture);
        let all = 0;
        let left = 0;
        // Four bytes make a pixel, and the fourth is its opacity. The drawing has no background,
        // so opacity is ink. The remainder gives the column: in a picture 200 wide, pixel 450 is
        // in column 50, which is less than 100 and counts as left.
        for (let pixel = 0; pixel < data.length / 4; pixel++) {
          const ink = data[pixel * 4 + 3] as number;
          all += ink;
          if (pixel % width < width / 2) left += ink;
        }
        return left / all;
      }),
    );
  });
  for (const left of shares) expect(left).toBeGreaterThan(0.6);
});

test('cameras may store a picture in eight ways', async ({ page }) => {
  const seen = await page.evaluate(async () => {
    const { cornersOf, cornersPicture, pixelsOf, renderDrawing } = drawings;
    const corners: string[] = [];
    // These are the eight values of the EXIF orientation tag.
    for (let orientation = 1; orientation <= 8; orientation++) {
      const source = URL.createObjectURL(await cornersPicture(orientation));
      const picture = { kind: 'image', source, x: 0, y: 0, width: 40, height: 40 } as const;
      const drawing = {
        width: 40,
        height: 40,
        children: [{ ...picture, fit: 'stretch' }] as const,
      };
      corners.push(cornersOf(await pixelsOf(await renderDrawing(drawing, { width: 40 }))));
    }
    return corners;
  });
  // The slash separates the upper row from the lower one. Starting from RG/BW, a quarter turn
  // clockwise gives BR/WG, the result expected for orientation 6. The first four keep each row's
  // pair together, the last four swap rows and columns. No string occurs twice, so two
  // orientations cannot be mixed up unnoticed.
  expect(seen).toEqual([
    ...['RG/BW', 'GR/WB', 'WB/GR', 'BW/RG'],
    ...['RB/GW', 'BR/WG', 'WG/BR', 'GW/RB'],
  ]);
});

test('a stored picture is read without a service worker', async ({ page }) => {
  const corners = await page.evaluate(async () => {
    const { cornersOf, cornersPicture, files, pixelsOf, renderDrawing, show } = drawings;
    // The space and the percent sign are there on purpose: put into a URL as they are, "%.j" would
    // be a broken escape sequence.
    const path = '/documents/a card/1 %.jpg';
    await files.write(path, await cornersPicture(1));
    const source = files.displayUrl(path);
    const children = [{ kind: 'image', source, x: 0, y: 0, width: 80, height: 60 }] as const;
    const drawing = { width: 80, height: 60, children };
    const pictures = [await show(drawing, 80), await renderDrawing(drawing, { width: 80 })];
    return Promise.all(pictures.map(async (picture) => cornersOf(await pixelsOf(picture))));
  });
  expect(corners).toEqual(['RG/BW', 'RG/BW']);
});

test('what cannot be painted is refused with its reason, and the next picture works', async ({
  page,
}) => {
  const outcomes = await page.evaluate(async () => {
    const { cornersPicture, renderDrawing, show } = drawings;
    const whole = await cornersPicture(1);
    const url = (content: BlobPart) => URL.createObjectURL(new Blob([content]));
    const image = (source: string) =>
      ({ kind: 'image', source, x: 0, y: 0, width: 8, height: 8 }) as const;
    const text = (family: string) =>
      ({ kind: 'text', text: 'a', x: 0, y: 0, font: { family, size: 9 }, color: '#000' }) as const;
    const drawingOf = (node: DrawingNode) => ({ width: 8, height: 8, children: [node] });
    // The number is the width that is asked for; the node itself stays 8 by 8. The sound case
    // comes last, so it also shows that the failures before it left both paths usable.
    const cases: [string, DrawingNode, number][] = [
      ['missing picture', image('/nothing.jpg'), 8],
      ['missing stored picture', image('/documents/nothing.jpg'), 8],
      ['cut off picture', image(url(whole.slice(0, whole.size * 0.7))), 8],
      ['empty picture', image(url('')), 8],
      ['unknown font', text('Nope'), 8],
      ['no size', text('system'), Number.NaN],
      ['too large', text('system'), 5000],
      ['sound', text('system'), 8],
    ];
    // Turns either ending into a string, because a rejection would end the whole evaluation. An
    // error without a reason appears as its own text, which makes the failed comparison readable.
    const outcome = (work: Promise<unknown>) =>
      work.then(
        () => 'done',
        (error) => error.reason ?? String(error),
      );
    const results: Record<string, string[]> = {};
    // One at a time, so that each case starts after the failure of the one before.
    for (const [name, node, width] of cases)
      results[name] = [
        await outcome(renderDrawing(drawingOf(node), { width })),
        await outcome(show(drawingOf(node), width, 1)),
      ];
    return results;
  });
  expect(outcomes).toEqual({
    'missing picture': ['image', 'image'],
    'missing stored picture': ['image', 'image'],
    'cut off picture': ['image', 'image'],
    'empty picture': ['image', 'image'],
    'unknown font': ['font', 'font'],
    'no size': ['size', 'size'],
    'too large': ['size', 'size'],
    sound: ['done', 'done'],
  });
});

test('a layer is painted again only when its content or its size step changes', async ({
  page,
}) => {
  const painted = await page.evaluate(async () => {
    const { showLayer } = drawings;
    let paints = 0;
    const { fill } = OffscreenCanvasRenderingContext2D.prototype;
    // Counts the fills and still carries them out, so the layer is painted as usual.
    OffscreenCanvasRenderingContext2D.prototype.fill = function (...path: unknown[]) {
      paints++;
      Reflect.apply(fill, this, path);
    };
    const content = (fill: string) => [{ kind: 'circle', x: 0, y: 0, radius: 20, fill }] as const;
    const red = content('#ff0000');
    const turned = { x: 80, y: 60, rotation: 30, scale: 0.8, opacity: 0.5 };
    // Each step is judged against the one before, so the order matters. Moving, turning, fading
    // and shrinking to 0.8 reuse the painted layer. Growing to 1.5 needs a sharper one, and a new
    // colour needs new content.
    const steps: [isPainted: boolean, layer: Omit<Group, 'kind'>][] = [
      [true, { children: red, x: 50, y: 50 }],
      [false, { children: red, x: 80, y: 60 }],
      [false, { children: red, ...turned }],
      [true, { children: red, ...turned, scale: 1.5 }],
      [true, { children: content('#0000ff'), ...turned, scale: 1.5 }],
    ];
    const counts: number[] = [];
    for (const [isPainted, layer] of steps) {
      paints = 0;
      showLayer({ kind: 'group', ...layer });
      // Where a paint is expected, this waits until one is seen, and the test's time limit ends it
      // if none comes. Where none is expected, it looks once after 100 ms.
      do await new Promise((resolve) => setTimeout(resolve, 100));
      while (isPainted && paints === 0);
      counts.push(paints);
    }
    return counts.map((count) => count > 0);
  });
  expect(painted).toEqual([true, false, false, true, true]);
});

test('what was cancelled is rejected at once and holds nobody up', async ({ page }) => {
  const outcome = await page.evaluate(async () => {
    const { contactSheet, renderDrawing } = drawings;
    const cancelling = new AbortController();
    const first = renderDrawing(contactSheet, { width: 2000, signal: cancelling.signal });
    const second = renderDrawing({ ...contactSheet, children: [] }, { width: 100 });
    // Nothing has been awaited yet, so the first request is cancelled while the second is already
    // waiting behind it.
    cancelling.abort();
    const reason = await first.catch((error) => error.reason);
    // This signal has been aborted before the request is made, so no abort event will follow to
    // wake it.
    const late = renderDrawing(contactSheet, { width: 100, signal: cancelling.signal });

    // A download that never ends.
    drawings.fetchBeforeOpening(drawings.photo, () => new Promise(() => {}));
    const leaving = new AbortController();
    const waiting = renderDrawing(contactSheet, { width: 100, signal: leaving.signal });
    // The delay lets the request reach the download that never ends, so this cancels work that is
    // under way.
    setTimeout(() => leaving.abort(), 50);
    const reasons = [late, waiting].map((file) => file.catch((error) => error.reason));
    return [reason, (await second).type, ...(await Promise.all(reasons))];
  });
  expect(outcome).toEqual(['aborted', 'image/jpeg', 'aborted', 'aborted']);
});

test('the page paints when its worker does not start, and a minute later the worker is tried again', async ({
  page,
}) => {
  let isMissing = true;
  // The flag is read at each request, so changing it later is enough to let the worker through.
  await page.route('**/render.worker*', (route) => (isMissing ? route.abort() : route.continue()));
  const width = () =>
    page.evaluate(async () => {
      const { contactSheet, pixelsOf, renderDrawing } = drawings;
      return (await pixelsOf(await renderDrawing(contactSheet, { width: 200 }))).width;
    });
  expect(await width()).toBe(200);
  isMissing = false;
  // Moves the date a minute on without waiting for it. Timers keep running.
  await page.clock.setFixedTime(Date.now() + 60_000);
  // Without this event the second picture could again have been painted by the page, at the same
  // width.
  const started = page.waitForEvent('worker');
  expect(await width()).toBe(200);
  expect((await started).url()).toContain('render.worker');
});

test('a font that did not load is asked for again', async ({ page }) => {
  let broken = true;
  await page.route('**/patrick-hand-latin-*', (route) =>
    broken ? route.abort() : route.continue(),
  );
  const show = () =>
    page.evaluate(async () => {
      const font = { family: 'PatrickHand-Regular', size: 20 };
      const text = { kind: 'text', text: 'Hello', x: 0, y: 0, font, color: '#000000' } as const;
      const drawing = { width: 60, height: 30, children: [text] };
      return drawings.show(drawing, 60).then(
        () => 'shown',
        (error) => error.reason,
      );
    });
  expect(await show()).toBe('font');
  broken = false;
  // The page was not reloaded, so the failed download must not have been remembered as final.
  expect(await show()).toBe('shown');
});
