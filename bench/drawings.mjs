// Times drawings in the system's Chromium: `node bench/drawings.mjs [card] [page] [book] [memory]`.
// Results are written down in README.md. PORT chooses the port.

import { readFileSync } from 'node:fs';
import { chromium } from 'playwright';
import { findChromium } from '../tools/chromium.mjs';
import { serveBuiltPages } from './builtPages.mjs';
import { median } from './figures.mjs';

/**
 * A port that is taken ends the run, because `serveBuiltPages` asks for exactly this one.
 */
const port = Number(process.env.PORT ?? 4190);
const chosen = process.argv.slice(2);
/**
 * Without arguments everything is measured.
 */
const wants = (name) => chosen.length === 0 || chosen.includes(name);

/**
 * The single values follow the median in brackets, so that an outlier can be seen.
 */
const milliseconds = (values) =>
  `${Math.round(median(values))} ms (${values.map(Math.round).join(', ')})`;

const look = {
  id: 'bench',
  saturation: 1.1,
  contrast: 1.05,
  brightness: 1.04,
  warmth: 0.2,
  fade: 0.1,
  grain: 0.2,
  vignette: 0.35,
  hasLightLeak: true,
  hasDust: true,
  colorCast: 'rgba(255, 180, 120, 0.08)',
};
const font = (size, weight) => ({ family: 'system', size, weight });

/** An instant-film card with its shadow: 360 wide, 1080 pixels in the file. */
const card = (source) => ({
  width: 360,
  height: 450,
  background: '#e3d0d5',
  children: [
    {
      kind: 'group',
      shadows: [{ dy: 5, blur: 10, color: 'rgba(43, 33, 29, 0.2)' }],
      children: [
        { kind: 'rect', x: 29, y: 20, width: 302, height: 410, radius: 10, fill: '#fffdf9' },
      ],
    },
    { kind: 'film', source, look, seed: 736, x: 45, y: 36, width: 270, height: 330 },
    { kind: 'text', text: 'Instant', x: 45, y: 384, font: font(14, 700), color: '#ff5f57' },
    {
      kind: 'text',
      text: '12/26/26 05:22',
      x: 45,
      y: 386,
      width: 270,
      align: 'right',
      font: { family: 'SpaceMono-Regular', size: 12, letterSpacing: -0.7 },
      color: '#ff5f57',
    },
  ],
});

/** A4 at 300 dots per inch with four photos: 2480 x 3508 pixels. */
const page = (sources) => ({
  width: 595,
  height: 841.64,
  background: '#fffcf8',
  children: [
    {
      kind: 'text',
      text: 'Summer at the lake',
      x: 30,
      y: 34,
      width: 535,
      align: 'center',
      font: { family: 'PatrickHand-Regular', size: 40 },
      color: '#3b3a36',
    },
    ...sources.flatMap((source, index) => {
      // Two columns and two rows: index 3 lands at x 312.5 and y 450. Its right edge is at 565,
      // which leaves the same margin of 30 as on the left.
      const box = {
        x: 30 + (index % 2) * 282.5,
        y: 110 + Math.floor(index / 2) * 340,
        width: 252.5,
        height: 310,
      };
      // The paper reaches 8 beyond the photo on each side, so it measures 268.5 x 326.
      const paper = {
        x: box.x - 8,
        y: box.y - 8,
        width: box.width + 16,
        height: box.height + 16,
      };
      return [
        {
          kind: 'group',
          shadows: [{ dy: 3, blur: 5, color: 'rgba(0, 0, 0, 0.28)' }],
          children: [{ kind: 'rect', ...paper, fill: '#ffffff' }],
        },
        { kind: 'film', source, look, seed: 736 + index, ...box },
      ];
    }),
  ],
});

const server = await serveBuiltPages(port);
const browser = await chromium.launch({ executablePath: findChromium() });
const tab = await browser.newPage({ viewport: { width: 390, height: 844 }, deviceScaleFactor: 3 });
/**
 * Loading the page again drops its globals and whatever it held in memory, while the stored photos
 * stay.
 */
const open = () => tab.goto(`http://localhost:${port}/pages/drawings.html?empty`);

/** Four photos of 12 megapixels with some grain, as a phone would store them. */
async function storePhotos() {
  // `drawings` is a global of this page, so the page has to be open first.
  await open();
  await tab.evaluate(async () => {
    const small = await createImageBitmap(await (await fetch(drawings.photo)).blob());
    for (let index = 0; index < 4; index++) {
      // Even photos are upright and odd ones lie on their side, so a page of four has both shapes.
      const [width, height] = index % 2 ? [4032, 3024] : [3024, 4032];
      const canvas = new OffscreenCanvas(width, height);
      const context = canvas.getContext('2d', { willReadFrequently: true });
      context.imageSmoothingQuality = 'high';
      // Turns the colours by 0, 70, 140 and 210 degrees, which makes four different photos out of
      // one.
      context.filter = `hue-rotate(${index * 70}deg)`;
      context.drawImage(small, 0, 0, width, height);
      const pixels = context.getImageData(0, 0, width, height);
      // The seed is fixed for each photo, so every run of the benchmark gets the same grain.
      let state = index + 1;
      for (let at = 0; at < pixels.data.length; at++) {
        // `Math.imul` keeps the low 32 bits of the product, which a plain multiplication would
        // round away, and `>>> 0` makes the sum unsigned again.
        state = (Math.imul(state, 1664525) + 1013904223) >>> 0;
        // The top 8 bits less 128 lie between -128 and 127, and the shift brings them to -8 to 7:
        // 200 gives 72, and then 4. The clamped array keeps the result between 0 and 255.
        pixels.data[at] += ((state >>> 24) - 128) >> 4;
      }
      context.putImageData(pixels, 0, 0);
      const file = await canvas.convertToBlob({ type: 'image/jpeg', quality: 0.9 });
      // The same path that `photo` builds; the two must change together.
      await drawings.files.write(`/documents/bench/${index}.jpg`, file);
    }
  });
}

/** Returns the address of a stored photo. Each version counts as another picture in every cache. */
const photo = (index, version = 1) => `/documents/bench/${index % 4}.jpg?v=${version}`;

/** Renders the drawings one after the other and returns what each took. */
const render = (drawings, width) =>
  tab.evaluate(
    async ([list, width]) => {
      const times = [];
      for (const drawing of list) {
        const start = performance.now();
        // Awaited one by one, so that no drawing's time contains part of another. The clock runs
        // in the page and leaves out the way to it and back.
        await drawings.renderDrawing(drawing, { width });
        times.push(performance.now() - start);
      }
      return times;
    },
    [drawings, width],
  );

async function firstAndLater(name, drawing, width) {
  const first = [];
  const later = [];
  // The first of the six runs only warms up the browser and is not counted, so five values remain
  // for each figure.
  for (let run = 0; run < 6; run++) {
    await open();
    // The same drawing five times on a fresh page: the first has nothing to reuse from that page,
    // the other four may.
    const [start, ...rest] = await render(Array(5).fill(drawing), width);
    if (run > 0) {
      first.push(start);
      later.push(median(rest));
    }
  }
  console.log(`${name}, first: ${milliseconds(first)}`);
  console.log(`${name}, later: ${milliseconds(later)}`);
}

/** Keeps the length of the longest task of 50 ms or more in the global `longest`. */
const watchTasks = () =>
  tab.evaluate(async () => {
    globalThis.longest = 0;
    new PerformanceObserver((list) => {
      for (const { duration } of list.getEntries())
        globalThis.longest = Math.max(globalThis.longest, duration);
    }).observe({ type: 'longtask' });
    // An observer that misses every task would also give a good result, so it is tested with a long one.
    await new Promise((resolve) => setTimeout(resolve, 100));
    // Blocks the page's thread for 80 ms on purpose. The pause after it lets the observer deliver,
    // since entries arrive only once the task has ended.
    const start = performance.now();
    while (performance.now() < start + 80);
    await new Promise((resolve) => setTimeout(resolve, 300));
    if (globalThis.longest < 80) throw new Error('Long tasks are not seen');
    // Otherwise the test's own task would count as the longest one.
    globalThis.longest = 0;
  });

async function book() {
  const longest = [];
  const totals = [];
  for (let run = 0; run < 5; run++) {
    await open();
    // Has to follow `open`, because loading the page removes both the observer and the global.
    await watchTasks();
    // Each page has a version of its own, so the 24 pages ask for 96 different addresses and no
    // page profits from the photos of the one before.
    const pages = Array.from({ length: 24 }, (_, index) =>
      page([0, 1, 2, 3].map((place) => photo(place, index + 1))),
    );
    const times = await render(pages, 2480);
    totals.push(times.reduce((sum, time) => sum + time, 0));
    longest.push(await tab.evaluate(() => globalThis.longest));
  }
  console.log(`24 pages: ${milliseconds(totals)}`);
  console.log(`24 pages, longest task of the page (0: none of 50 ms): ${milliseconds(longest)}`);
}

/** Resident memory of the page's process, its worker included, in MB. */
async function memory() {
  // Process information is given only to a session with the whole browser, not to one with a page.
  const session = await browser.newBrowserCDPSession();
  const { processInfo } = await session.send('SystemInfo.getProcessInfo');
  const sizes = processInfo
    .filter(({ type }) => type === 'renderer')
    .map(({ id }) => Number(/VmRSS:\s+(\d+)/.exec(readFileSync(`/proc/${id}/status`, 'utf8'))[1]));
  // There may be several renderers, and the largest is taken to be the page's. The sizes are in
  // kilobytes: 307200 gives 300 MB.
  return Math.round(Math.max(...sizes) / 1024);
}

async function growth() {
  // Opened once for all 50 exports, unlike in the other measurements, because a fresh page would
  // hide what piles up.
  await open();
  const sizes = [];
  for (let version = 1; version <= 50; version++) {
    // A new version each time keeps the photos from being reused, so whatever caches hold can grow
    // with every export.
    await render([page([0, 1, 2, 3].map((place) => photo(place, version)))], 2480);
    if ([1, 5, 20, 35, 50].includes(version)) sizes.push(`${version}: ${await memory()} MB`);
  }
  console.log(`Memory after each page export: ${sizes.join(', ')}`);
}

// Comes before every measurement, since all the drawings read these four files.
await storePhotos();
if (wants('card')) await firstAndLater('Card, 1080 wide', card(photo(0)), 1080);
// `photo` is wrapped because `map` also passes the position, which would be taken for the version.
if (wants('page'))
  await firstAndLater('Page, 2480 x 3508', page([0, 1, 2, 3].map((index) => photo(index))), 2480);
if (wants('book')) await book();
if (wants('memory')) await growth();

await browser.close();
await server.close();
