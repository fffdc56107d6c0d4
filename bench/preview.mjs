// The preview in a library of 5,000 photos of 12 megapixels, with the page slowed down 4 times: how soon
// a card shows, the frames while paging, and the memory from the 20th to the 200th card.
//   node bench/preview.mjs
import { steadyMemory } from './browserMemory.mjs';
import { median, percentile, report } from './figures.mjs';
import { largeGallery } from './largeGallery.mjs';

const SWIPES = 19;
const LAST_CARD = 200;

/** Runs in the page before the app. */
function installProbes() {
  const cards = () => [...document.querySelectorAll('[data-name=Preview] [data-status]')];
  const isInView = (card) => {
    const { left, right } = card.getBoundingClientRect();
    return right > 0 && left < innerWidth;
  };
  const isSharp = (card) => card?.dataset.status === 'shown';
  const hasPicture = (card) =>
    isSharp(card) || !!card?.querySelector('img[data-loaded], canvas[data-painted]');
  const current = () => cards().find((card) => !card.parentElement.ariaHidden);
  const nextFrame = () => new Promise(requestAnimationFrame);
  async function until(condition) {
    do await nextFrame();
    while (!condition(current()));
    await new Promise((resolve) => setTimeout(resolve));
  }

  globalThis.probes = {
    /** Taps a tile, and returns the ms until its card has a picture and until it is sharp. */
    async open(place) {
      const tapped = performance.now();
      document.querySelector(`[aria-posinset="${place}"] > button`).click();
      await until(hasPicture);
      const shown = performance.now() - tapped;
      await until(isSharp);
      return { shown, sharp: performance.now() - tapped };
    },
    /** Records the length of each frame, and whether a card in view was empty, until `stop`. */
    async watchFrames() {
      const frames = [];
      probes.stop = false;
      for (let last = await nextFrame(); !probes.stop; ) {
        const now = await nextFrame();
        const isEmpty = cards().some((card) => !hasPicture(card) && isInView(card));
        frames.push({ length: now - last, isEmpty });
        last = now;
      }
      return frames;
    },
    /** Pages on with the arrow key, and waits each time until the card is sharp. */
    async pageOn(count) {
      for (let step = 0; step < count; step++) {
        const before = current();
        document.body.dispatchEvent(
          new KeyboardEvent('keydown', { key: 'ArrowRight', bubbles: true }),
        );
        await until((card) => card !== before && isSharp(card));
      }
    },
    /** Returns the sizes of the stored card images in bytes. */
    async cardImageSizes() {
      let folder = await navigator.storage.getDirectory();
      for (const name of ['documents', 'Kestrovan', 'CardRenders'])
        folder = await folder.getDirectoryHandle(name);
      const handles = await Array.fromAsync(folder.values());
      return Promise.all(handles.map(async (handle) => (await handle.getFile()).size));
    },
  };
}

const gallery = await largeGallery(5000, { largePictures: 3 });
const { page, session, close } = await gallery.open({
  deviceScaleFactor: 3,
  hasTouch: true,
  initScript: installProbes,
});
await page.getByRole('button', { name: 'Open photo gallery' }).click();
await page.waitForTimeout(2000);
await session.send('Emulation.setCPUThrottlingRate', { rate: 4 });

const openings = [];
for (const place of [5, 4, 3, 2, 1]) {
  if (openings.length > 0) await page.goBack();
  await page.waitForTimeout(1500);
  openings.push(await page.evaluate((at) => probes.open(at), place));
}
report('Tap until the card shows, first', openings[0].shown, 200, ' ms');
report('Tap until the card shows, median', median(openings.map((one) => one.shown)), 200, ' ms');
report('Tap until it is sharp, first', openings[0].sharp, 600, ' ms');
report('Tap until it is sharp, median', median(openings.map((one) => one.sharp)), 600, ' ms');

const watching = page.evaluate(() => probes.watchFrames());
for (let swipe = 0; swipe < SWIPES; swipe++) {
  for (let step = 0; step <= 8; step++) {
    const touchPoints = [{ x: 340 - 32 * step, y: 400 }];
    await session.send('Input.dispatchTouchEvent', {
      type: step ? 'touchMove' : 'touchStart',
      touchPoints,
    });
  }
  await session.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  await page.waitForTimeout(500);
}
await page.evaluate(() => Object.assign(probes, { stop: true }));
const frames = await watching;
const lengths = frames.map(({ length }) => length);
report('Frame while paging, median', median(lengths), 17, ' ms');
console.log(`  95 of 100 frames take at most ${percentile(lengths, 0.95).toFixed(0)} ms`);
report('Frames with an empty card', frames.filter(({ isEmpty }) => isEmpty).length, 0);

await page.keyboard.press('ArrowUp');
const reached = Number.parseInt(await page.getByText(/^\d+ of 5000$/).textContent(), 10);
await page.keyboard.press('Escape');
await page.getByRole('dialog').waitFor({ state: 'hidden' });
if (reached < SWIPES / 2) throw new Error(`The swipes only reached card ${reached}.`);

/**
 * Waits for the background card images, and then for the 10 seconds that the render workers keep their
 * spare canvases. Those take up to 64 MB in each worker, which would hide a leak or look like one.
 */
async function restingMemory() {
  await page.waitForTimeout(18_000);
  await session.send('HeapProfiler.collectGarbage');
  return steadyMemory();
}
const early = await restingMemory();
await page.evaluate((count) => probes.pageOn(count), LAST_CARD - reached);
const late = await restingMemory();
console.log(`Memory: ${early.toFixed(0)} MB at card ${reached}, ${late.toFixed(0)} MB at card 200`);
report('Growth of memory', 100 * (late / early - 1), 5, ' %');
const sizes = await page.evaluate(() => probes.cardImageSizes());
console.log(`A stored card image takes ${(median(sizes) / 1e6).toFixed(1)} MB`);

await close();
await gallery.close();
