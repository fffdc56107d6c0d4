/*
 * Crashes the browser's graphics process and checks that drawings and gallery photos survive. Each
 * test first creates a WebGL context of its own as a probe, whose loss tells that the crash has
 * reached the page. Only after that signal are the pictures examined, as an earlier look could
 * find them intact simply because nothing had happened yet.
 */
import { expect, test } from '@playwright/test';
import { findChromium } from '../tools/chromium.mjs';
import { openGallery, shows } from './coloredPhotos.ts';

// Chromium emulates a graphics processor here, so that there is one to crash.
test.use({
  launchOptions: {
    executablePath: findChromium(),
    args: [
      '--use-angle=swiftshader',
      '--ignore-gpu-blocklist',
      '--enable-gpu-rasterization',
      '--enable-unsafe-swiftshader',
    ],
  },
});

test('a crash of the graphics driver takes nothing from drawings', async ({ browser, page }) => {
  await page.goto('/pages/drawings.html?empty');
  await page.evaluate(async () => {
    const { contactSheet, pixelsOf, show } = drawings;
    const canvas = await show(contactSheet, 480, 2);
    const lost = new Promise((resolve) => {
      const probe = document.createElement('canvas');
      probe.addEventListener('webglcontextlost', resolve);
      Object.assign(globalThis, { probe: probe.getContext('webgl2') });
    });
    // Canvas and promise cannot leave the page, so they stay in globals for the next call. The
    // promise also remembers a loss that happens between the two calls.
    Object.assign(globalThis, { canvas, lost, before: await pixelsOf(canvas) });
  });
  const session = await browser.newBrowserCDPSession();
  await session.send('Browser.crashGpuProcess');
  const changed = await page.evaluate(async () => {
    const { contactSheet, pixelsOf, show } = drawings;
    const { lost, before, canvas } = globalThis as unknown as {
      lost: Promise<Event>;
      before: ImageData;
      canvas: HTMLCanvasElement;
    };
    await lost;
    const old = await pixelsOf(canvas);
    // The copy is a new object with equal content, so the sheet is drawn for an object that was
    // not shown before the crash.
    const painted = await pixelsOf(await show({ ...contactSheet }, 480, 2));
    return [old, painted].map(({ data }) =>
      // The film look may differ by one where the processor has taken over.
      data.some((value, index) => Math.abs(value - (before.data[index] as number)) > 1),
    );
  });
  // The first value stands for the canvas from before the crash, the second for the one drawn
  // after it; false means that no color value moved by more than 1.
  expect(changed).toEqual([false, false]);
});

test('the gallery shows its photos again after such a crash', async ({ browser, page }) => {
  await openGallery(page, 'rgb');
  await shows(page, 'rgb');
  await page.evaluate(() => {
    const probe = document.createElement('canvas');
    // Nothing but this listener sets `lost`, so its mere presence is the signal awaited below.
    probe.addEventListener('webglcontextlost', () => Object.assign(globalThis, { lost: true }));
    Object.assign(globalThis, { probe: probe.getContext('webgl2') });
  });
  await (await browser.newBrowserCDPSession()).send('Browser.crashGpuProcess');
  await page.waitForFunction(() => 'lost' in globalThis);
  await shows(page, 'rgb');
});
