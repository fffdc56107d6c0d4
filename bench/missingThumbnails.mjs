// How soon the tiles in the window are filled when a gallery of 5,000 photos has no thumbnails, as after
// a restore. The photos have 12 megapixels, unless `small` is given.
//   node bench/missingThumbnails.mjs [small]
import { loadavg } from 'node:os';
import { report } from './figures.mjs';
import { largeGallery } from './largeGallery.mjs';

/** Milliseconds from the press until the worker has painted every row in the window without a gap. */
async function timeFilling() {
  const pressed = performance.now();
  document.querySelector('button[aria-label="Open photo gallery"]').click();
  for (;;) {
    await new Promise(requestAnimationFrame);
    const rows = [...document.querySelectorAll('[data-state=top][data-name=Gallery] canvas')];
    const seen = rows.filter((row) => row.getBoundingClientRect().top < innerHeight);
    if (seen.length > 0 && seen.every((row) => row.dataset.missing === '0'))
      return performance.now() - pressed;
  }
}

/** The same after a jump to the middle of the list, where nothing can have been prepared. */
async function timeJump() {
  const list = document.querySelector('[data-state=top][data-name=Gallery] main');
  const rows = () => [...list.querySelectorAll('canvas')];
  const oldRows = new Set(rows().map((row) => row.dataset.row));
  const jumped = performance.now();
  list.scrollTop = list.scrollHeight / 2;
  for (;;) {
    await new Promise(requestAnimationFrame);
    const seen = rows().filter((row) => {
      const { top, bottom } = row.getBoundingClientRect();
      return top < innerHeight && bottom > list.getBoundingClientRect().top;
    });
    const isFilled = ({ dataset }) => !oldRows.has(dataset.row) && dataset.missing === '0';
    if (seen.length > 0 && seen.every(isFilled)) return performance.now() - jumped;
  }
}

const largePictures = process.argv[2] === 'small' ? 0 : 24;
const gallery = await largeGallery(5000, { largePictures, hasThumbnails: false });
console.log(`Load of the machine: ${loadavg()[0].toFixed(1)}`);
const { page, close } = await gallery.open({ settleMs: 0 });
await page.getByRole('button', { name: 'Open photo gallery' }).waitFor();
report('Window filled after opening', await page.evaluate(timeFilling), 1000, ' ms');
report('Window filled after a jump', await page.evaluate(timeJump), 1000, ' ms');
await close();
await gallery.close();
