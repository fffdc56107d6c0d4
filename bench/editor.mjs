// The editor on a photo of 12 megapixels with 30 layers, with the page slowed down 4 times.
//   node bench/editor.mjs
import { median, percentile, report } from './figures.mjs';
import { largeGallery } from './largeGallery.mjs';
import { fingerPath, thirtyLayers, watchFrames } from './layerWork.mjs';

/** Runs in the page before the app. */
function installProbes() {
  const nextFrame = () => new Promise(requestAnimationFrame);
  /** A task that is posted during a frame runs after that frame has been painted. */
  const painted = () =>
    new Promise((resolve) => {
      const channel = new MessageChannel();
      channel.port1.onmessage = resolve;
      channel.port2.postMessage(0);
    });

  globalThis.probes = {
    /** Returns the ms from a press on Edit until the editor stands, and until all of the card is sharp. */
    async open() {
      const find = (selector) => document.querySelectorAll(`[data-name=Edit] ${selector}`).length;
      const isPainted = () => find('canvas[aria-label="Card being edited"][width]');
      const pressed = performance.now();
      async function until(condition) {
        do await nextFrame();
        while (!condition());
        await painted();
        return performance.now() - pressed;
      }
      document.querySelector('[data-state=top] button[aria-label=Edit]').click();
      const shown = await until(() => find('img[data-loaded]') || isPainted());
      const sharp = await until(() => isPainted() && find('[data-layer]') === 30);
      return { shown, sharp };
    },
    /** The ms from each key press until the frame that follows it. */
    keyDelays: [],
  };
  addEventListener('keydown', async ({ timeStamp, key }) => {
    if (key.length > 1) return;
    await nextFrame();
    await painted();
    probes.keyDelays.push(performance.now() - timeStamp);
  });
}

const gallery = await largeGallery(5, { largePictures: 3, fields: { overlays: thirtyLayers() } });
const { page, session, close } = await gallery.open({
  deviceScaleFactor: 2,
  hasTouch: true,
  initScript: installProbes,
});
const button = (name) => page.getByRole('button', { name, exact: true });
const slowDown = (rate) => session.send('Emulation.setCPUThrottlingRate', { rate });
const touch = (type, ...touchPoints) =>
  session.send('Input.dispatchTouchEvent', { type, touchPoints });

await button('Open photo gallery').click();
await page.locator('[aria-posinset="2"] > button').click();
const openings = [];
for (let run = 0; run < 5; run++) {
  if (run > 0) await page.goBack();
  await page.waitForTimeout(3000);
  await slowDown(4);
  openings.push(await page.evaluate(() => probes.open()));
  await slowDown(1);
}
report('The editor opens, first', openings[0].shown, 300, ' ms');
report('The editor opens, median', median(openings.map(({ shown }) => shown)), 300, ' ms');
console.log(
  `  sharp with all layers after ${median(openings.map(({ sharp }) => sharp)).toFixed(0)} ms`,
);

async function measureFrames(name, path) {
  await page.waitForTimeout(2000);
  await slowDown(4);
  await touch('touchStart', path[0]);
  await page.waitForTimeout(300);
  await page.evaluate(watchFrames);
  for (const place of path) await touch('touchMove', place);
  const { frames } = await page.evaluate(() => seen);
  await touch('touchEnd');
  await slowDown(1);
  report(`Frame while ${name}, median`, median(frames), 17, ' ms');
  console.log(`  95 of 100 frames take at most ${percentile(frames, 0.95).toFixed(0)} ms`);
}

async function measureKeys(name, keys) {
  await page.waitForTimeout(1000);
  await slowDown(4);
  for (const key of keys) {
    await page.keyboard.press(key);
    await page.waitForTimeout(400);
  }
  await slowDown(1);
  const delays = await page.evaluate(() => probes.keyDelays.splice(0));
  report(`${name}, median`, median(delays), 50, ' ms');
}

/** Where all layers stand, as one text. Each step must change it, or it has measured nothing. */
const places = () =>
  page
    .locator('[data-layer]')
    .evaluateAll((layers) =>
      layers.map((layer) => JSON.stringify(layer.getBoundingClientRect())).join(),
    );
const untouched = await places();
const box = await page.locator('[data-layer="layer-12"]').boundingBox();
const middle = { x: box.x + box.width / 2, y: box.y + box.height / 2 };
await measureFrames('dragging', fingerPath(300, middle, 90, 90));
const dragged = await places();
if (dragged === untouched) throw new Error('The layer has not moved.');
await button('Write').click();
await measureFrames('drawing', fingerPath(600, middle, 120, 120));
await button('Done').click();
if ((await places()) === dragged) throw new Error('Nothing was drawn.');

// Each round takes back and restores the stroke and the drag.
const history = ['Control+z', 'Control+z', 'Control+Shift+z', 'Control+Shift+z'];
await measureKeys('Undo or redo', [...history, ...history, ...history]);
for (const key of history.slice(0, 2)) await page.keyboard.press(key);
if ((await places()) !== untouched) throw new Error('Undo has not taken everything back.');

await button('Text').click();
await measureKeys('A typed letter', [...'abcdefghijk']);
if (!(await page.getByRole('textbox', { name: 'Text' }).inputValue()).endsWith('abcdefghijk'))
  throw new Error('The letters have not reached the text.');

await close();
await gallery.close();
