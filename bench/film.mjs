// Times the film look alone in the system's Chromium: `node bench/film.mjs`.
// Once as the app does it on this machine, and once with a software renderer for graphics processor.

import { chromium } from 'playwright';
import { bundleEntry } from '../tools/bundle-entry.mjs';
import { findChromium } from '../tools/chromium.mjs';
import { median } from './figures.mjs';

const sizes = [
  [1080, 1440, 31],
  [2480, 3307, 9],
];

const script = await bundleEntry('bench/inPage/film.ts', 'bench');
const browser = await chromium.launch({ executablePath: findChromium() });
for (const way of ['as in the app', 'shader']) {
  const page = await browser.newPage();
  if (way === 'shader')
    await page.evaluate(() => {
      const { getExtension } = WebGL2RenderingContext.prototype;
      WebGL2RenderingContext.prototype.getExtension = function (name) {
        return name.includes('debug') ? null : getExtension.call(this, name);
      };
    });
  await page.evaluate(script);
  for (const size of sizes) {
    const [first, ...later] = await page.evaluate((given) => bench.timeFilm(...given), size);
    const [width, height] = size;
    console.log(
      `${way}, ${width} x ${height}: first ${Math.round(first)} ms, median ${Math.round(median(later))} ms`,
    );
  }
  await page.close();
}
await browser.close();
