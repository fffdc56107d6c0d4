// Times the work on a card by hand in the system's Chromium, at a quarter of the processor's speed:
// `node bench/layers.mjs`. Results are written down in README.md. PORT chooses the port.

import { loadavg } from 'node:os';
import { chromium } from 'playwright';
import { findChromium } from '../tools/chromium.mjs';
import { serveBuiltPages } from './builtPages.mjs';
import { percentile } from './figures.mjs';
import { fingerPath, thirtyLayers, watchFrames } from './layerWork.mjs';

const port = Number(process.env.PORT ?? 4190);
const server = await serveBuiltPages(port);
const browser = await chromium.launch({ executablePath: findChromium() });
const page = await browser.newPage({
  viewport: { width: 390, height: 844 },
  deviceScaleFactor: 2,
  hasTouch: true,
  isMobile: true,
});
const cdp = await page.context().newCDPSession(page);
/**
 * The index in the argument list becomes the touch id, so a finger keeps its id from one event to
 * the next. Without fingers the list is empty, as `touchEnd` needs.
 */
const touch = (type, ...fingers) =>
  cdp.send('Input.dispatchTouchEvent', {
    type,
    touchPoints: fingers.map((finger, id) => ({ ...finger, id })),
  });

const within = (values, part) => percentile(values, part).toFixed(0);

/** Moves a finger along the path, one point after the other. Throws if the card does not report the `effect`. */
async function measure(name, path, effect = '') {
  await cdp.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  await touch('touchStart', path[0]);
  await touch('touchMove', path[0]);
  await page.waitForTimeout(300);
  // Recording starts only after the finger is down and 300 ms have passed, so the work of the
  // first touch stays out of the figures.
  await page.evaluate(watchFrames);
  for (const place of path) await touch('touchMove', place);
  // Read before the finger lifts, so that the work on release does not count either.
  const { frames, delays } = await page.evaluate(() => seen);
  await touch('touchEnd');
  await cdp.send('Emulation.setCPUThrottlingRate', { rate: 1 });
  // `splice(0)` also empties the log in the page, so an entry from one measurement cannot satisfy
  // the check of the next.
  const log = await page.evaluate(() => layers.log.splice(0));
  // An empty `effect` skips the check, as for the empty card.
  if (effect && !log.some((entry) => entry.startsWith(effect)))
    throw new Error(`The finger on ${name} did nothing.`);
  // Frames come before delays, in the order of the table's header. Each cell holds the median and
  // the 95th percentile.
  const figures = [frames, delays].map((list) => `${within(list, 0.5)} / ${within(list, 0.95)} ms`);
  const load = loadavg()[0].toFixed(0);
  console.log(`| ${name} | ${figures.join(' | ')} | ${load} |`);
}

const middle = { x: 195, y: 270 };

await page.goto(`http://localhost:${port}/pages/layers.html`);
await page.getByRole('img', { name: 'A card' }).waitFor();
console.log('| | frame: median / 95 of 100 | finger to frame: median / 95 of 100 | load |');
for (let run = 0; run < Number(process.env.RUNS ?? 3); run++) {
  await page.evaluate(() => layers.show([]));
  await measure('an empty card', fingerPath(400, middle, 100, 150));

  await page.evaluate((all) => layers.show(all), thirtyLayers());
  // The page settles at full speed here, because `measure` sets the rate back to 1 before it
  // returns.
  await page.waitForTimeout(3000);
  // The path starts at the centre of this layer, so the finger lands on it and the log can show
  // `update layer-12`.
  const box = await page.locator('[data-layer="layer-12"]').boundingBox();
  const from = { x: box.x + box.width / 2, y: box.y + box.height / 2 };
  await measure('one of 30 layers', fingerPath(400, from, 90, 120), 'update layer-12');

  await page.evaluate(() => layers.show([], { handwritingMode: true }));
  await measure('a stroke of 2,000 points', fingerPath(2000, middle, 140, 180), 'commit');
}
await browser.close();
await server.close();
