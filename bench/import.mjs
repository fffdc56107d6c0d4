// Imports into a gallery of 5,000 photos: 100 photos of 12 megapixels, then 500 small ones at once.
//   node bench/import.mjs [CPU slowdown]
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { loadavg, tmpdir } from 'node:os';
import { join } from 'node:path';
import { grainyPhoto, largeGallery } from './largeGallery.mjs';
import { longestTask } from './longestTask.mjs';

/**
 * 1 leaves the processor at full speed, and 4 makes it four times slower.
 */
const slowdown = Number(process.argv[2] ?? 1);
/**
 * Number of files, then the width and height of each.
 */
const IMPORTS = [
  [100, 4000, 3000],
  [500, 1200, 900],
];

/** Notes each text that the header's second line shows. */
function watchPage() {
  // A set, so a text that comes back counts once. The header is looked up a single time, so the
  // gallery must be open before this runs.
  globalThis.lines = new Set();
  const header = document.querySelector('[data-state=top] header');
  const all = { subtree: true, characterData: true, childList: true };
  new MutationObserver(() => lines.add(header.textContent)).observe(header, all);
}

const gallery = await largeGallery(5000);
const folder = mkdtempSync(join(tmpdir(), 'import-'));
console.log('| files | time | steps of progress | longest task | after a reload | load |');
for (const [count, width, height] of IMPORTS) {
  // One picture serves for all files of a round; they differ only in name.
  const picture = await grainyPhoto('coffee', width, height);
  const paths = Array.from({ length: count }, (_, index) => join(folder, `${index}.jpg`));
  for (const path of paths) writeFileSync(path, picture);

  const { page, session, close } = await gallery.open();
  await page.getByRole('button', { name: 'Open photo gallery' }).click();
  await page.waitForTimeout(3000);
  await session.send('Emulation.setCPUThrottlingRate', { rate: slowdown });
  // The wait begins before the click and is awaited after it, or the event could pass unnoticed.
  const choosing = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Import' }).click();
  const picker = await choosing;
  // Has to watch before the files are handed over, or the first steps of progress would be missed.
  await page.evaluate(watchPage);
  let seconds;
  // The two seconds at the end count for the longest task but not for `seconds`, which is set
  // before them.
  const longest = await longestTask(session, async () => {
    const began = performance.now();
    await picker.setFiles(paths);
    const isDone = (said) => document.body.textContent.includes(said);
    // Looks twice a second, not at each frame, to disturb the import little. A timeout of 0 waits
    // without limit, as a slowed import may take long.
    await page.waitForFunction(isDone, `Imported ${count} photos`, { polling: 500, timeout: 0 });
    seconds = (performance.now() - began) / 1000;
    // The new photos come into view.
    await page.waitForTimeout(2000);
  });
  // Must be read before the reload, which discards `lines`. Texts that replace each other within
  // one task count as one step, since the observer is called after it.
  const steps = await page.evaluate(
    () => [...lines].filter((line) => line.includes('Importing')).length,
  );
  await page.reload();
  const figures = [
    `${count} of ${width} x ${height}, ${(picture.length / 1e6).toFixed(1)} MB each`,
    `${seconds.toFixed(0)} s`,
    steps,
    `${longest.toFixed(0)} ms`,
    await page.getByText(/^Originals ·/).textContent(),
    loadavg()[0].toFixed(0),
  ];
  console.log(`| ${figures.join(' | ')} |`);
  await close();
}
await gallery.close();
rmSync(folder, { recursive: true });
