// Backs up and restores 600 photos of 12 megapixels through the settings, against a plain copy of the files.
//   node bench/backup.mjs [photos]
import { execFileSync } from 'node:child_process';
import { mkdtempSync, renameSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setTimeout as sleep } from 'node:timers/promises';
import sharp from 'sharp';
import { bundleEntry } from '../tools/bundle-entry.mjs';
import { privateMemory, steadyMemory } from './browserMemory.mjs';
import { serveBuiltApp } from './builtPages.mjs';
import { report } from './figures.mjs';
import { openPhone } from './firstScreen.mjs';
import { grainyPhoto } from './largeGallery.mjs';
import { longestTask } from './longestTask.mjs';

const [count = 600] = process.argv.slice(2).map(Number);
const PHOTO_BYTES = 2_500_000;

const server = await serveBuiltApp();
const [address] = server.resolvedUrls.local;
const folder = mkdtempSync(join(tmpdir(), 'backup-'));
const archive = join(folder, 'bench.vesklumebackup');

async function openSettings(profile, prepare) {
  const context = await openPhone(join(folder, profile));
  const page = await context.newPage();
  page.setDefaultTimeout(180_000);
  await prepare?.(page);
  await page.goto(`${address}#/settings`);
  await page.waitForTimeout(5000);
  const press = (name) => page.getByRole('button', { name }).last().click();
  return { context, page, press, session: await context.newCDPSession(page) };
}

/** Measures time and memory. Tracing would add to both, so the longest task gets a run of its own. */
async function measure(name, work) {
  const before = await steadyMemory();
  let peak = before;
  const sampler = setInterval(() => {
    peak = Math.max(peak, privateMemory());
  }, 500);
  const started = performance.now();
  await work();
  const time = performance.now() - started;
  clearInterval(sampler);
  report(`${name} (${Math.round(time)} ms) against the plain copy`, time / plainCopy, 3, ' times');
  report(`${name}, growth of memory at its peak`, peak - before, 150, ' MB');
}

// Decoders ignore what follows the end of a JPEG, so padding gives each file the size of a real photo.
const jpeg = await sharp(await grainyPhoto('coffee', 4000, 3000))
  .jpeg({ quality: 80 })
  .toBuffer();
const picture = Buffer.concat([jpeg], Math.max(PHOTO_BYTES, jpeg.length));

let plainCopy;
const source = await openSettings('source', async (page) => {
  await page.goto(`${address}assets/licenses.json`);
  await page.evaluate(await bundleEntry('bench/inPage/gallery.ts', 'gallery'));
  const url = `data:image/jpeg;base64,${picture.toString('base64')}`;
  plainCopy = await page.evaluate((seed) => gallery.seedAndCopy(...seed), [count, url]);
  // The picked file is one of the private file system, like the targets of the plain copy.
  await page.addInitScript(() => {
    window.showSaveFilePicker = async () =>
      (await navigator.storage.getDirectory()).getFileHandle('backup', { create: true });
  });
});
console.log(
  `${count} photos, ${Math.round((count * picture.length) / 1e6)} MB; plain copy ${Math.round(plainCopy)} ms`,
);

await measure('Backup', async () => {
  await source.press('Export Vesklume Backup');
  await source.page.getByText('Backup saved').first().waitFor({ state: 'attached' });
});

await source.page.evaluate(() => Object.assign(window, { showSaveFilePicker: undefined }));
const downloading = source.page.waitForEvent('download');
const backupTask = await longestTask(source.session, async () => {
  await source.press('Export Vesklume Backup');
  await (await downloading).path();
});
report('Backup by download, longest task', backupTask, 50, ' ms');
renameSync(await (await downloading).path(), archive);
await source.context.close();
console.log(execFileSync('python3', ['-m', 'zipfile', '-t', archive], { encoding: 'utf8' }).trim());

async function restore(target) {
  const choosing = target.page.waitForEvent('filechooser');
  await target.press('Restore Vesklume Backup');
  await (await choosing).setFiles(archive);
  await target.press('Restore Backup');
  await target.page
    .getByText(`Backup restored · ${count} photos`)
    .first()
    .waitFor({ state: 'attached' });
}

const target = await openSettings('target');
await measure('Restore', () => restore(target));

await target.press(/^Back$/);
await target.press('Open photo gallery');
const opened = performance.now();
const firstTile = await target.page.locator('[aria-posinset="1"]').boundingBox();
const clip = { x: firstTile.x + 40, y: firstTile.y + 60, width: 40, height: 40 };
// An empty tile is nearly white, and the photo has no pale part.
while ((await sharp(await target.page.screenshot({ clip })).stats()).channels[2].mean > 200)
  await sleep(20);
report("The gallery's first tile after the restore", performance.now() - opened, 1000, ' ms');

await target.context.close();

const traced = await openSettings('traced');
report(
  'Restore, longest task',
  await longestTask(traced.session, () => restore(traced)),
  50,
  ' ms',
);
await traced.context.close();
await server.close();
rmSync(folder, { recursive: true });
