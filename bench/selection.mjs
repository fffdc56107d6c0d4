// Saving nine selected photos of 12 megapixels as one card each: the time against a bare decode and
// encode, the page's longest task, the response time of Cancel, and the memory over 50 exports.
//   node bench/selection.mjs
import { steadyMemory } from './browserMemory.mjs';
import { median, report } from './figures.mjs';
import { largeGallery } from './largeGallery.mjs';
import { longestTask } from './longestTask.mjs';

const COUNT = 9;
const ROUNDS = 7;

/** Runs in the page before the app. The folder picker resolves at once, and its files are discarded. */
function installProbes() {
  let written = 0;
  const createWritable = async () => new WritableStream({ close: () => void written++ });
  globalThis.showDirectoryPicker = async () => ({
    async getFileHandle(_name, options) {
      if (!options?.create) throw new DOMException('No such file.', 'NotFoundError');
      return { createWritable };
    },
  });
  const named = (text) =>
    [...document.querySelectorAll('dialog button')].findLast((one) =>
      one.textContent.includes(text),
    );
  async function until(condition) {
    while (!condition()) await new Promise((resolve) => setTimeout(resolve, 5));
  }

  globalThis.probes = {
    /** Presses "Save to Files", and returns the ms until `count` files are written. */
    async save(count) {
      const start = performance.now();
      written = 0;
      named('Save to Files').click();
      await until(() => written >= count);
      return performance.now() - start;
    },
    /** Presses "Cancel", and returns the ms until its dialog begins to close. */
    async cancel() {
      const start = performance.now();
      const button = named('Cancel');
      button.click();
      await until(() => !button.isConnected || button.closest('[data-closing]'));
      return performance.now() - start;
    },
    /** Returns the ms that decoding the photos and encoding each at the card's size takes. */
    async bare(count) {
      let folder = await navigator.storage.getDirectory();
      for (const name of ['documents', 'Kestrovan', 'Captures'])
        folder = await folder.getDirectoryHandle(name);
      const start = performance.now();
      for (let index = 0; index < count; index++) {
        const file = await (await folder.getFileHandle(`${index}.jpg`)).getFile();
        const picture = await createImageBitmap(file);
        const canvas = new OffscreenCanvas(1080, 1350);
        canvas.getContext('2d', { willReadFrequently: true }).drawImage(picture, 0, 0, 1080, 1350);
        picture.close();
        await canvas.convertToBlob({ type: 'image/jpeg', quality: 0.9 });
      }
      return performance.now() - start;
    },
  };
}

const gallery = await largeGallery(COUNT, { largePictures: COUNT });
const { page, session, close } = await gallery.open({ initScript: installProbes });
const press = (name) => page.getByRole('button', { name, exact: true }).click();
await press('Open photo gallery');
await press('Select');
await page.locator('[aria-posinset="1"] > button').click();
await page.locator(`[aria-posinset="${COUNT}"] > button`).click({ modifiers: ['Shift'] });

async function openExportSheet() {
  await press('Save');
  await press('Download Separately');
  await page.getByRole('button', { name: 'Save to Files' }).waitFor();
  await page.waitForTimeout(1500);
}
const save = (count) => page.evaluate((files) => probes.save(files), count);

await openExportSheet();
const longest = await longestTask(session, () => save(COUNT));

// Each round renders from the files again: the worker keeps no photo of a batch.
const times = [];
const memory = [];
for (let round = 0; round < ROUNDS; round++) {
  await openExportSheet();
  times.push(await save(COUNT));
  if (round > 0 && round < ROUNDS - 1) continue;
  await session.send('HeapProfiler.collectGarbage');
  memory.push(await steadyMemory());
}
const bare = [];
for (let round = 0; round < 3; round++)
  bare.push(await page.evaluate((count) => probes.bare(count), COUNT));

await openExportSheet();
await save(2);
const cancel = await page.evaluate(() => probes.cancel());

console.log(`Nine cards: ${median(times).toFixed(0)} ms; bare: ${median(bare).toFixed(0)} ms`);
report('Nine cards against the bare work', median(times) / median(bare), 1.3, ' times');
report('Longest task of the page', longest, 50, ' ms');
report('Cancel answers in', cancel, 300, ' ms');
const [early, late] = memory;
console.log(`Memory: ${early.toFixed(0)} MB, and ${late.toFixed(0)} MB after 54 more cards`);
report('Growth of memory', 100 * (late / early - 1), 5, ' %');

await close();
await gallery.close();
