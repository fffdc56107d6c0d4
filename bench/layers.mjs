// Times the work on a card by hand in the system's Chromium, at a quarter of the processor's speed:
// `node bench/layers.mjs`. Results are written down in README.md. PORT chooses the port.
import { loadavg } from 'node:os';
import { chromium } from 'playwright';
import { findChromium } from '../tools/chromium.mjs';
import { serveBuiltPages } from './builtPages.mjs';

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
const touch = (type, ...fingers) =>
  cdp.send('Input.dispatchTouchEvent', {
    type,
    touchPoints: fingers.map((finger, id) => ({ ...finger, id })),
  });

/** A third each of stickers, texts and handwriting, in rows all over the card. */
function showLayers() {
  const place = { scale: 1, rotation: 0, opacity: 1 };
  const wave = Array.from({ length: 200 }, (_, i) => ({
    x: i / 199,
    y: 0.5 + Math.sin(i / 9) / 2,
  }));
  const kinds = [
    { type: 'sticker', source: 'builtin', stickerId: 'vesklume_girl_perfect_shot', scale: 2.3 },
    { type: 'text', text: '你好 Hello', color: '#fffaf4', fontSize: 20, rotation: -12 },
    {
      ...{ type: 'handwrite', strokes: [wave], strokeColor: '#1f2937', strokeWidth: 0.012 },
      ...{ width: 0.2, height: 0.05 },
    },
  ];
  layers.show(
    Array.from({ length: 30 }, (_, i) => ({
      ...{ ...place, ...kinds[i % 3], id: `layer-${i}`, zIndex: i },
      ...{ x: 0.15 + 0.175 * (i % 5), y: 0.1 + 0.15 * Math.floor(i / 5) },
    })),
  );
}

/** Frame by frame: how long it took, and how old the newest place of the finger was when it was finished. */
function watchFrames() {
  globalThis.seen = { frames: [], delays: [] };
  let before = performance.now();
  let touched;
  const channel = new MessageChannel();
  channel.port1.onmessage = ({ data }) => seen.delays.push(performance.now() - data);
  const follow = ({ timeStamp }) => {
    touched = timeStamp;
  };
  addEventListener('pointermove', follow);
  let isWatching = true;
  const stop = () => {
    isWatching = false;
    removeEventListener('pointermove', follow);
  };
  addEventListener('pointerup', stop, { once: true });
  requestAnimationFrame(function next(now) {
    seen.frames.push(now - before);
    before = now;
    if (touched) channel.port2.postMessage(touched);
    touched = undefined;
    if (isWatching) requestAnimationFrame(next);
  });
}

const within = (values, part) =>
  values.toSorted((a, b) => a - b)[Math.floor(part * (values.length - 1))].toFixed(0);

/** Leads a finger along the path, one place after the other. */
async function measure(name, path) {
  await cdp.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  await touch('touchStart', path[0]);
  await touch('touchMove', path[0]);
  await page.waitForTimeout(300);
  await page.evaluate(watchFrames);
  for (const place of path) await touch('touchMove', place);
  const { frames, delays } = await page.evaluate(() => seen);
  await touch('touchEnd');
  await cdp.send('Emulation.setCPUThrottlingRate', { rate: 1 });
  const figures = [frames, delays].map((list) => `${within(list, 0.5)} / ${within(list, 0.95)} ms`);
  const load = loadavg()[0].toFixed(0);
  console.log(`| ${name} | ${figures.join(' | ')} | ${load} |`);
}

const path = (length, { x, y }, across, down) =>
  Array.from({ length }, (_, i) => ({
    x: x + across * Math.sin(i / 37),
    y: y + down * Math.sin(i / 23),
  }));
const middle = { x: 195, y: 270 };

await page.goto(`http://localhost:${port}/pages/layers.html`);
await page.getByRole('img', { name: 'A card' }).waitFor();
console.log('| | frame: median / 95 of 100 | finger to frame: median / 95 of 100 | load |');
for (let run = 0; run < Number(process.env.RUNS ?? 3); run++) {
  await page.evaluate(() => layers.show([]));
  await measure('an empty card', path(400, middle, 100, 150));

  await page.evaluate(showLayers);
  await page.waitForTimeout(3000);
  const box = await page.locator('[data-layer="layer-12"]').boundingBox();
  const from = { x: box.x + box.width / 2, y: box.y + box.height / 2 };
  await measure('one of 30 layers', path(400, from, 90, 120));

  await page.evaluate(() => layers.show([], { handwritingMode: true }));
  await measure('a stroke of 2,000 points', path(2000, middle, 140, 180));
}
await browser.close();
await server.close();
