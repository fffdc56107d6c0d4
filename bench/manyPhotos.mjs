// What grows with the library, in the app itself: a start, the first shot, a deletion, the save of a draft and
// the way to the save dialog of a backup. Everything but the backup runs with the page slowed down 4 times.
//   node bench/manyPhotos.mjs [photos | decorated] [runs]
// "decorated" is a library of 1,000 photos, of which 300 works and 100 drafts have 30 layers each.
import { mkdtempSync, rmSync } from 'node:fs';
import { loadavg, tmpdir } from 'node:os';
import { join } from 'node:path';
import { bundleEntry } from '../tools/bundle-entry.mjs';
import { serveBuiltApp } from './builtPages.mjs';
import { median, report } from './figures.mjs';
import { markFirstScreen, openPhone } from './firstScreen.mjs';
import { thirtyLayers } from './layerWork.mjs';
import { longestTask } from './longestTask.mjs';

const [library = '5000', runs = 5] = process.argv.slice(2);
const isDecorated = library === 'decorated';
const count = isDecorated ? 1000 : Number(library);

const server = await serveBuiltApp();
const [address] = server.resolvedUrls.local;
// A real profile: a private window keeps its files in memory and forgets compiled scripts.
const profile = mkdtempSync(join(tmpdir(), 'many-photos-'));
const context = await openPhone(profile);
context.setDefaultTimeout(180_000);

const helper = await context.newPage();
await helper.goto(`${address}assets/licenses.json`);
await helper.evaluate(await bundleEntry('bench/inPage/library.ts', 'app'));
const layers = isDecorated ? thirtyLayers(40) : undefined;
const bytes = await helper.evaluate((seed) => app.seed(...seed), [count, layers]);
const load = loadavg()[0].toFixed(0);
console.log(`${library}: ${count} photos, ${(bytes / 1e6).toFixed(1)} MB of records, load ${load}`);

/** Opens the app, and resolves when its first screen shows. */
async function openApp(path = '', slowdown = 4) {
  const page = await context.newPage();
  page.on('pageerror', (error) => console.error(error));
  await markFirstScreen(page);
  const session = await context.newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: slowdown });
  await page.goto(address + path);
  await page.waitForFunction(() => globalThis.firstScreen);
  const press = (name) => page.getByRole('button', { name }).last().click();
  return { page, session, press };
}

/** Notes when the next press reaches the page, because Playwright takes a while before it presses. */
const notePress = (page) =>
  page.evaluate(() => {
    const note = () => {
      globalThis.pressedAt = Date.now();
    };
    addEventListener('click', note, { capture: true, once: true });
  });

/** Calls `measure` several times and reports the median. */
async function repeat(figure, goal, measure) {
  const values = [];
  for (let run = 0; run < runs; run++) values.push(await measure());
  report(figure, median(values), goal, ' ms');
}

// As on any later day: the browser knows the scripts.
const firstDay = await openApp();
await firstDay.page.waitForTimeout(8000);
await firstDay.page.close();

const tasks = [];
await repeat('Start until the first screen', isDecorated ? 2100 : 2000, async () => {
  const { page, session } = await openApp();
  // Long enough for the clean-up.
  tasks.push(await longestTask(session, 8000));
  const { time } = await page.evaluate(() => firstScreen);
  await page.close();
  return time;
});
report('Longest task in the 8 s after it, median', median(tasks), 50, ' ms');

/** Resolves with the size of the photo index, or with the time at which it has become larger than `size`. */
const watchIndex = (size) =>
  helper.evaluate(async (size) => {
    const root = await navigator.storage.getDirectory();
    const documents = await root.getDirectoryHandle('documents');
    for (;;) {
      // While it is being replaced, there is no such file.
      const index = await documents.getFileHandle('polaroid-session-photos.json').catch(() => {});
      const file = await index?.getFile().catch(() => {});
      if (file && size === undefined) return file.size;
      if (file?.size > size) return Date.now();
      await new Promise((resolve) => setTimeout(resolve, 10));
    }
  }, size);

await repeat('First shot after a start until it is in the index', 1000, async () => {
  const { page, press } = await openApp();
  const stored = watchIndex(await watchIndex());
  await notePress(page);
  await press('Take photo');
  const time = (await stored) - (await page.evaluate(() => pressedAt));
  await page.close();
  return time;
});

const gallery = await openApp('#/gallery');
await gallery.page.waitForTimeout(10_000);
await repeat('Longest task while a photo is deleted', 50, async () => {
  await gallery.page.locator('[aria-posinset="1"] > button').press('Delete');
  await gallery.page.waitForTimeout(1500);
  return longestTask(gallery.session, async () => {
    await gallery.press(/^Delete$/);
    await gallery.page.waitForTimeout(3000);
  });
});
await gallery.page.close();

if (isDecorated)
  await repeat('Longest task while a draft is saved', 50, async () => {
    const { page, session, press } = await openApp(
      `#/edit/${await helper.evaluate(() => app.draftId)}`,
    );
    await press('Sticker');
    await page.locator('[data-sticker]').first().click();
    await page.waitForTimeout(3000);
    await press('More');
    const task = await longestTask(session, async () => {
      await page.getByRole('menuitem', { name: 'Save Draft' }).click();
      await page.getByText('Draft Saved').first().waitFor({ state: 'attached' });
      await page.waitForTimeout(2000);
    });
    await page.close();
    return task;
  });

const { page, press } = await openApp('#/settings', 1);
await page.waitForTimeout(5000);
await page.evaluate(() => {
  globalThis.asked = new Promise((resolve) => {
    const open = async () => {
      resolve(Date.now());
      throw new DOMException('Nothing is saved', 'AbortError');
    };
    Object.assign(globalThis, { showSaveFilePicker: open, showDirectoryPicker: open });
  });
});
await notePress(page);
await press('Export Vesklume Backup');
// The browser's permission from the press lasts 5 s. Later, the app asks for another.
const again = page.getByRole('alertdialog').getByRole('button', { name: 'Continue' });
const needsAgain = await Promise.race([
  again.waitFor().then(() => true),
  page.evaluate(() => asked).then(() => false),
]);
const time =
  (needsAgain ? Date.now() : await page.evaluate(() => asked)) -
  (await page.evaluate(() => pressedAt));
report('Press on "Export Vesklume Backup" until the save dialog', time, 2 * count, ' ms');
if (needsAgain) console.log('  It needs a second press.');

await context.close();
await server.close();
rmSync(profile, { recursive: true });
