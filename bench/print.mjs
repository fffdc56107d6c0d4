// The print screen with photos of 12 megapixels: how soon a change in the panel shows on the proof, an A4
// sheet of nine photos against the bare decoding and encoding, and the page's longest task.
//   node bench/print.mjs
import { median, report } from './figures.mjs';
import { largeGallery } from './largeGallery.mjs';
import { longestTask } from './longestTask.mjs';

const COUNT = 9;
const ROUNDS = 5;
const SLOWDOWN = 4;

/** Runs in the page before the app. The save picker resolves at once, and its file is discarded. */
function installProbes() {
  const createWritable = async () => new WritableStream({ close: () => probes.onWritten() });
  globalThis.showSaveFilePicker = async () => ({ createWritable });
  const press = (name) =>
    [...document.querySelectorAll('button')]
      .findLast((one) => (one.ariaLabel ?? one.textContent).includes(name))
      .click();

  globalThis.probes = {
    /** Presses a button, and returns the ms until the frame that shows the new proof is done. */
    async change(name) {
      const painted = new Promise((resolve) => (probes.onPainted = resolve));
      const start = performance.now();
      press(name);
      await painted;
      await new Promise(requestAnimationFrame);
      await new Promise((resolve) => setTimeout(resolve));
      return performance.now() - start;
    },
    /** Presses a button, and returns the ms until its file is written. */
    async save(name) {
      const written = new Promise((resolve) => (probes.onWritten = resolve));
      const start = performance.now();
      press(name);
      await written;
      return performance.now() - start;
    },
    /** Returns the ms that decoding the photos side by side and encoding an empty A4 sheet takes. */
    async bare(count) {
      let folder = await navigator.storage.getDirectory();
      for (const name of ['documents', 'Kestrovan', 'Captures'])
        folder = await folder.getDirectoryHandle(name);
      const decode = async (_, index) =>
        (
          await createImageBitmap(await (await folder.getFileHandle(`${index}.jpg`)).getFile())
        ).close();
      const start = performance.now();
      await Promise.all(Array.from({ length: count }, decode));
      const canvas = new OffscreenCanvas(2480, 3508);
      const context = canvas.getContext('2d', { willReadFrequently: true });
      context.fillStyle = '#fff';
      context.fillRect(0, 0, 2480, 3508);
      await canvas.convertToBlob({ type: 'image/jpeg', quality: 0.95 });
      return performance.now() - start;
    },
  };

  const { drawImage } = CanvasRenderingContext2D.prototype;
  CanvasRenderingContext2D.prototype.drawImage = function (...values) {
    drawImage.apply(this, values);
    if (this.canvas.ariaLabel === 'Print proof') probes.onPainted?.();
  };
  // The painter caches pictures by their address, so a new query makes every photo unknown to it.
  const { postMessage } = Worker.prototype;
  Worker.prototype.postMessage = function (order, ...rest) {
    if (order.options?.width !== 2480) return postMessage.call(this, order, ...rest);
    const fresh = JSON.stringify(order).replace(/(Captures\/\d\.jpg)[^"]*/g, `$1?v=${order.id}`);
    const sources = new Set(fresh.match(/Captures\/\d\.jpg\?v=/g));
    if (sources.size !== 9) throw new Error(`The sheet has ${sources.size} uncached photos.`);
    postMessage.call(this, JSON.parse(fresh));
  };
}

const gallery = await largeGallery(COUNT, { largePictures: COUNT });
const { page, session, close } = await gallery.open({
  deviceScaleFactor: 3,
  initScript: installProbes,
});
const press = (name) => page.getByRole('button', { name, exact: typeof name === 'string' }).click();
const rest = () => page.waitForTimeout(1000);
async function probe(name, value) {
  await rest();
  return page.evaluate(([key, argument]) => probes[key](argument), [name, value]);
}

await press('Open photo gallery');
await press('Select');
await page.locator('[aria-posinset="1"] > button').click();
await page.locator(`[aria-posinset="${COUNT}"] > button`).click({ modifiers: ['Shift'] });
await press('Print');
await press('Each Photo');

/** Makes every kind of change to a photo that was not shown before, and returns their times. */
async function changePanel(position) {
  await press(String(position));
  await rest();
  const times = [];
  for (const name of ['Crop:', 'Margin:', 'Margin:']) times.push(await probe('change', name));
  for (const [picker, ...choices] of [
    [/^Paper Size/, 'Pocket', 'Square'],
    [/^Paper Style/, 'Fine Linen', 'Micro Dot', 'Plain'],
  ]) {
    await press(picker);
    for (const name of choices) times.push(await probe('change', name));
    await press('Done');
  }
  return times;
}

await session.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN });
const slowed = await changePanel(2);
await session.send('Emulation.setCPUThrottlingRate', { rate: 1 });
let plain;
const tasks = [await longestTask(session, async () => (plain = await changePanel(3)))];
report('A change shows on the proof, median', median(slowed), 100, ' ms');
report('A change shows on the proof, slowest', Math.max(...slowed), 100, ' ms');
console.log(
  `  Crop, margin twice, two formats, three papers: ${slowed.map(Math.round).join(', ')} ms`,
);
console.log(
  `  The browser cannot slow down the worker that paints it. At full speed: ${plain.map(Math.round).join(', ')} ms`,
);

await press('Export');
tasks.push(await longestTask(session, () => probe('save', 'Print-ready TIFF')));

// A4 holds nine Pocket cards, but only six Square ones.
await press(/^Paper Size/);
await press('Pocket');
await press('Done');
async function saveSheet() {
  await press('Save Print Collage');
  await press(/^Use selected photos/);
  await page.locator('dialog canvas[aria-busy=false]').waitFor();
  return probe('save', 'Export PDF');
}
tasks.push(await longestTask(session, saveSheet));
const [own, bare] = [[], []];
for (let round = 0; round < ROUNDS; round++) {
  own.push(await saveSheet());
  bare.push(await probe('bare', COUNT));
}
const times = `${median(own).toFixed(0)} against ${median(bare).toFixed(0)} ms`;
report(`An A4 sheet of nine photos (${times})`, median(own) / median(bare), 1.5, ' times');
for (const [index, work] of ['panel changes', 'a TIFF', 'showing and saving a sheet'].entries())
  report(`Longest task of the page, ${work}`, tasks[index], 50, ' ms');

await close();
await gallery.close();
