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

/** The middle one, and that which 95 of 100 stay below. */
function report(name, values) {
  const sorted = values.toSorted((a, b) => a - b);
  const at = (part) => sorted[Math.floor(part * (sorted.length - 1))].toFixed(1);
  console.log(`${name}: median ${at(0.5)} ms, 95 of 100 within ${at(0.95)} ms, ${sorted.length}`);
}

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

/** From one frame to the next, until `counted` is set. */
function countFrames() {
  globalThis.frames = [];
  let before = performance.now();
  requestAnimationFrame(function next(now) {
    frames.push(now - before);
    before = now;
    if (!globalThis.counted) requestAnimationFrame(next);
  });
}

async function dragOneOfThirty() {
  await page.evaluate(showLayers);
  await page.waitForTimeout(3000);
  const box = await page.locator('[data-layer="layer-12"]').boundingBox();
  const from = { x: box.x + box.width / 2, y: box.y + box.height / 2 };
  await cdp.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  await touch('touchStart', from);
  await touch('touchMove', { ...from, x: from.x + 1 });
  await page.waitForTimeout(300);
  await page.evaluate(countFrames);
  for (let step = 0; step < 300; step++) {
    const angle = step / 20;
    await touch('touchMove', {
      x: from.x + 90 * Math.sin(angle),
      y: from.y + 120 * Math.sin(angle * 1.3),
    });
  }
  const frames = await page.evaluate(() => {
    globalThis.counted = true;
    return globalThis.frames.slice(1);
  });
  await touch('touchEnd');
  await cdp.send('Emulation.setCPUThrottlingRate', { rate: 1 });
  report('Dragging one of 30 layers, frames', frames);
}

/** How old the newest point of a stroke is when the frame that shows it is finished. */
async function write() {
  await page.evaluate(() => {
    layers.show([], { handwritingMode: true });
    globalThis.delays = [];
    let waiting = false;
    addEventListener('pointermove', ({ timeStamp }) => {
      if (waiting) return;
      waiting = true;
      requestAnimationFrame(() => {
        const channel = new MessageChannel();
        channel.port1.onmessage = () => {
          delays.push(performance.now() - timeStamp);
          waiting = false;
        };
        channel.port2.postMessage('');
      });
    });
  });
  await page.waitForTimeout(500);
  await cdp.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  const at = (i) => ({
    x: 195 + 140 * Math.sin(i / 37),
    y: 420 + 170 * Math.sin(i / 23),
  });
  await touch('touchStart', at(0));
  for (let i = 1; i < 2000; i++) await touch('touchMove', at(i));
  const delays = await page.evaluate(() => globalThis.delays);
  await touch('touchEnd');
  await cdp.send('Emulation.setCPUThrottlingRate', { rate: 1 });
  const points = await page.evaluate(() => layers.overlays[0].strokes[0].length);
  report(`A stroke of ${points} points, from the pen to its frame`, delays);
  report('  its last 200 frames', delays.slice(-200));
}

await page.goto(`http://localhost:${port}/pages/layers.html`);
await page.waitForFunction(() => globalThis.layers?.selected === undefined);
await page.waitForTimeout(1000);
await dragOneOfThirty();
await write();
console.log(`Load of the machine: ${loadavg()[0].toFixed(0)}`);
await browser.close();
await server.close();
