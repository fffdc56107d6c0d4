// The share panel with photos of 12 megapixels and the page slowed down 4 times: how soon the card
// shows, how soon a change of style shows, and the frames while a sticker, the crop or a cell is dragged.
//   node bench/sharePanel.mjs
import { median, percentile, report } from './figures.mjs';
import { largeGallery } from './largeGallery.mjs';

/** Runs in the page before the app. */
function installProbes() {
  const nextFrame = () => new Promise(requestAnimationFrame);
  let paints = 0;
  // A finished picture is copied onto the card's canvas in one call.
  const { drawImage } = CanvasRenderingContext2D.prototype;
  CanvasRenderingContext2D.prototype.drawImage = function (...values) {
    if (this.canvas.ariaLabel === 'Live preview') paints++;
    drawImage.apply(this, values);
  };

  globalThis.probes = {
    /** Presses a button, and returns the ms until the end of the frame that shows the new card. */
    async timePress(button) {
      const before = paints;
      const pressed = performance.now();
      button.click();
      do await nextFrame();
      while (paints === before);
      await new Promise((resolve) => setTimeout(resolve));
      return performance.now() - pressed;
    },
    /** Returns the length of each frame until the finger is lifted. */
    async watchFrames() {
      const lengths = [];
      let isDown = true;
      addEventListener(
        'pointerup',
        () => {
          isDown = false;
        },
        { once: true, capture: true },
      );
      for (let last = await nextFrame(); isDown; ) {
        const now = await nextFrame();
        lengths.push(now - last);
        last = now;
      }
      return lengths;
    },
  };
}

const gallery = await largeGallery(4, { largePictures: 4, fields: { source: 'imported' } });
const { page, session, close } = await gallery.open({
  deviceScaleFactor: 3,
  hasTouch: true,
  initScript: installProbes,
});
const slowDown = (rate) => session.send('Emulation.setCPUThrottlingRate', { rate });
const button = (name) => page.getByRole('button', { name, exact: true }).last();
const tile = (place) => page.locator(`[aria-posinset="${place}"] > button`);
const timePress = (target) => target.evaluate((element) => probes.timePress(element));

async function press(...names) {
  for (const name of names) {
    await button(name).or(page.getByRole('tab', { name })).click();
    await page.waitForTimeout(500);
  }
}

/** Drags `target`. Throws if `moving` stays where it is. */
async function measureDrag(name, target, moving) {
  await page.waitForTimeout(1500);
  const { x, y, width, height } = await target.boundingBox();
  const placeOfMoving = async () => JSON.stringify(await moving.boundingBox());
  const before = await placeOfMoving();
  const touch = (type, step) =>
    session.send('Input.dispatchTouchEvent', {
      type,
      touchPoints:
        step === undefined
          ? []
          : [
              {
                x: x + width / 2 + 60 * Math.sin(step / 20),
                y: y + height / 2 + 40 * Math.sin(step / 13),
              },
            ],
    });
  await slowDown(4);
  await touch('touchStart', 0);
  const watching = page.evaluate(() => probes.watchFrames());
  for (let step = 1; step <= 200; step++) await touch('touchMove', step);
  if ((await placeOfMoving()) === before) throw new Error(`Dragging did not move ${name}.`);
  await touch('touchEnd');
  const lengths = await watching;
  await slowDown(1);
  report(`Frame while dragging ${name}, median`, median(lengths), 17, ' ms');
  console.log(`  95 of 100 frames take at most ${percentile(lengths, 0.95).toFixed(0)} ms`);
}

await press('Open photo gallery');
const openings = [];
for (const place of [1, 2, 3]) {
  if (place > 1) await press('Close', 'Back');
  await tile(place).click();
  await page.waitForTimeout(3000);
  await slowDown(4);
  openings.push(await timePress(button('Share')));
  await slowDown(1);
}
report('Tap until the card shows, first', openings[0], 400, ' ms');
report('Tap until the card shows, median of three photos', median(openings), 400, ' ms');

await press('Style');
await slowDown(4);
for (const group of ['Vesklume Picks', 'Card Layout']) {
  const [first, ...others] = await page
    .getByRole('group', { name: group })
    .getByRole('button')
    .all();
  const changes = [];
  for (const choice of [...others, first]) {
    await page.waitForTimeout(500);
    changes.push(await timePress(choice));
  }
  report(`Change of style (${group}), median`, median(changes), 100, ' ms');
  console.log(`  the slowest takes ${Math.max(...changes).toFixed(0)} ms`);
}
await slowDown(1);

await press('Done', 'Sticker', 'Basics', 'Heart');
const sticker = page.locator('dialog [data-layer]');
await measureDrag('a sticker', sticker, page.locator('dialog [data-kind=rotate]').first());

await press('Details', 'Crop & Ratio', '3:4');
const crop = page.getByRole('application');
await measureDrag('the crop', crop, crop.locator('canvas'));

await press('Cancel', 'Close', 'Back', 'Select');
for (const place of [1, 2, 3, 4]) await tile(place).click();
await press('Share 4 selected photos', 'Layout Style', 'Sort');
const cell = button('Position 1 of 4');
await measureDrag('a collage cell', cell, cell.locator('canvas'));

await close();
await gallery.close();
