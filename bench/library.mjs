// What 5,000 stored photos cost: the first screen, and the page while the index is saved.
//   node bench/library.mjs [photos] [CPU slowdown]
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { bundleEntry } from '../tools/bundle-entry.mjs';
import { serveBuiltApp } from './builtPages.mjs';
import { markFirstScreen, openPhone } from './firstScreen.mjs';
import { longestTask } from './longestTask.mjs';

const [photos = 5000, slowdown = 4] = process.argv.slice(2).map(Number);
const RUNS = 5;
const script = await bundleEntry('bench/inPage/library.ts', 'app');
const server = await serveBuiltApp();
// A real profile: a private window keeps its files in memory and forgets compiled scripts.
const profile = mkdtempSync(join(tmpdir(), 'library-'));
const context = await openPhone(profile);

async function openPage(path, prepare) {
  const page = await context.newPage();
  page.on('pageerror', (error) => console.error(error));
  await prepare(page);
  const session = await context.newCDPSession(page);
  await session.send('Performance.enable', { timeDomain: 'threadTicks' });
  await session.send('Emulation.setCPUThrottlingRate', { rate: slowdown });
  await page.goto(server.resolvedUrls.local[0] + path);
  return { page, session };
}

/** A page with the state modules alone. */
async function openLibrary() {
  const opened = await openPage('empty', (page) =>
    page.route('**/empty', (route) =>
      route.fulfill({ contentType: 'text/html', body: '<!doctype html><title>Empty</title>' }),
    ),
  );
  await opened.page.evaluate(script);
  return opened;
}

function show(name, values) {
  values.sort((a, b) => a - b);
  const [median, worst] = [values[Math.floor(values.length / 2)], values.at(-1)].map(Math.round);
  console.log(`${name.padEnd(36)} median ${median} ms, worst ${worst} ms`);
}

const seeding = await openLibrary();
const bytes = await seeding.page.evaluate((count) => app.seed(count), photos);
console.log(
  `${photos} photos, index ${(bytes / 1e6).toFixed(1)} MB, CPU slowed down ${slowdown} times`,
);
await seeding.page.close();

// As on any later day: the newest photo has its small picture, and the browser knows the scripts.
const firstDay = await openPage('', markFirstScreen);
await firstDay.page.getByRole('button', { name: 'Take photo' }).waitFor();
await firstDay.page.waitForTimeout(8000);
await firstDay.page.close();

const starts = [];
const work = [];
const tasksAfter = [];
for (let run = 0; run < RUNS; run++) {
  const { page, session } = await openPage('', markFirstScreen);
  await page.waitForFunction(() => globalThis.firstScreen);
  const { metrics } = await session.send('Performance.getMetrics');
  work.push(metrics.find(({ name }) => name === 'TaskDuration').value * 1000);
  // Long enough for the look after missing files.
  tasksAfter.push(await longestTask(session, 5000));
  starts.push(await page.evaluate(() => firstScreen.time));
  await page.close();
}
show('first screen', starts);
show("until then, the page's own work", work);
show('longest task in the 5 s after it', tasksAfter);

const { page, session } = await openLibrary();
for (const name of ['first save', 'photo added', 'photo changed']) {
  const tasks = [];
  const times = [];
  for (let run = 0; run < RUNS; run++) {
    await page.evaluate((name) => app.prepare(name), name);
    await page.evaluate((name) => app.saveSoon(name), name);
    tasks.push(await longestTask(session, 4000));
    times.push(await page.evaluate(() => app.lastSave));
  }
  show(`${name}: longest task`, tasks);
  show(`${name}: until it is on disk`, times);
}

await context.close();
await server.close();
rmSync(profile, { recursive: true });
