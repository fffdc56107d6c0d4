// The PDF of a book with 24 photos of 12 megapixels, on A4 at 300 dpi: the time against decoding the
// photos and encoding as many empty pages, the page's longest task, the memory, and the response time of Cancel.
//   node bench/bookExport.mjs
import { installProbes, PHOTO_COUNT, selectPhotos } from './bookProbes.mjs';
import { steadyMemory } from './browserMemory.mjs';
import { report } from './figures.mjs';
import { largeGallery } from './largeGallery.mjs';
import { longestTask } from './longestTask.mjs';

const PAGE_COUNT = 11;

/** Runs in the page. Returns the ms that decoding the photos and encoding the empty pages takes. */
async function bareWork([photoCount, pageCount]) {
  let folder = await navigator.storage.getDirectory();
  for (const name of ['documents', 'Kestrovan', 'Captures'])
    folder = await folder.getDirectoryHandle(name);
  const start = performance.now();
  for (let index = 0; index < photoCount; index++)
    (await createImageBitmap(await (await folder.getFileHandle(`${index}.jpg`)).getFile())).close();
  for (let index = 0; index < pageCount; index++) {
    const canvas = new OffscreenCanvas(2480, 3508);
    const context = canvas.getContext('2d', { willReadFrequently: true });
    context.fillStyle = '#fffdfa';
    context.fillRect(0, 0, canvas.width, canvas.height);
    await canvas.convertToBlob({ type: 'image/jpeg', quality: 0.95 });
  }
  return performance.now() - start;
}

const gallery = await largeGallery(PHOTO_COUNT, { largePictures: PHOTO_COUNT });
const { page, session, close } = await gallery.open({ initScript: installProbes });
const press = (name) => page.getByRole('button', { name, exact: true }).click();
await press('Open photo gallery');
await selectPhotos(page);
await press('Create photo book');

async function openExportSheet() {
  await press('Export Photo Book');
  await page.getByText(`${PAGE_COUNT} pages`, { exact: true }).waitFor();
  await page.waitForTimeout(1000);
}
const exportPdf = () =>
  page.evaluate(async () => {
    const start = performance.now();
    probes.savedBytes = 0;
    probes.press('Share or Save to Files');
    while (!probes.savedBytes) {
      const question = document.querySelector('[role=alertdialog]');
      if (question) throw new Error(`The export has stopped: ${question.textContent}`);
      await new Promise((resolve) => setTimeout(resolve, 20));
    }
    return performance.now() - start;
  });
/** Waits for the 10 seconds that the render worker keeps up to 64 MB of spare canvases. */
async function restingMemory() {
  await page.waitForTimeout(12_000);
  await session.send('HeapProfiler.collectGarbage');
  return steadyMemory();
}

await openExportSheet();
const before = await restingMemory();
const time = await exportPdf();
const afterFirst = await restingMemory();
const megabytes = (await page.evaluate(() => probes.savedBytes)) / 2 ** 20;

await openExportSheet();
await exportPdf();
const afterSecond = await restingMemory();

// The trace takes memory itself, so it gets an export of its own.
await openExportSheet();
const longest = await longestTask(session, exportPdf);
const bare = await page.evaluate(bareWork, [PHOTO_COUNT, PAGE_COUNT]);

await openExportSheet();
await press('Share or Save to Files');
await page.getByText(`Building page 2 of ${PAGE_COUNT}`).waitFor();
const cancel = await page.evaluate(() =>
  probes.time(
    () => probes.press('Cancel'),
    () => !document.querySelector('dialog dialog:not([data-closing]), dialog [aria-busy]'),
  ),
);

console.log(
  `PDF of ${megabytes.toFixed(0)} MB: ${time.toFixed(0)} ms; bare: ${bare.toFixed(0)} ms`,
);
report('The PDF against the bare work', time / bare, 1.5, ' times');
report('Longest task of the page', longest, 50, ' ms');
report('Memory grows by, first export', afterFirst - before, Math.ceil(megabytes), ' MB');
report('Memory grows by, second export', afterSecond - afterFirst, Math.ceil(megabytes), ' MB');
report('Cancel answers in', cancel, 500, ' ms');

await close();
await gallery.close();
