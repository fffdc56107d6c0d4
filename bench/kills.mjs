// Kills the browser at random moments while photos are added, changed and deleted, and looks after each
// start whether everything that was saved is still there.
//   node bench/kills.mjs [kills]
import { mkdtempSync, readlinkSync, rmSync } from 'node:fs';
import { createServer } from 'node:http';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { chromium } from 'playwright';
import { bundleEntry } from '../tools/bundle-entry.mjs';
import { findChromium } from '../tools/chromium.mjs';

const [kills = 100] = process.argv.slice(2).map(Number);
/** Longest time, in ms, for which a browser changes photos. */
const LIFE = 3000;

const script = await bundleEntry('bench/inPage/kills.ts', 'app');
const html = `<!doctype html><script>${script.replaceAll('</script', '<\\/script')}</script>`;
const server = createServer((_request, response) =>
  response.writeHead(200, { 'Content-Type': 'text/html' }).end(html),
);
await new Promise((resolve) => server.listen(0, 'localhost', resolve));
const address = `http://localhost:${server.address().port}/`;
const profile = mkdtempSync(join(tmpdir(), 'kills-'));

/** What the last completed save held: how often each photo was changed, by its id. */
let safe = {};
const deleted = new Set();
/** Deleted, and a completed save no longer held them. */
const gone = new Set();
const faults = [];
let saves = 0;
let cutOff = 0;

function compare({ found, broken, troubles }) {
  faults.push(...troubles);
  for (const id of broken) if (!deleted.has(id)) faults.push(`the picture of ${id} is not whole`);
  for (const [id, revision] of Object.entries(safe)) {
    if (deleted.has(id)) continue;
    if (!(id in found)) faults.push(`photo ${id} is lost`);
    else if (found[id] < revision) faults.push(`photo ${id} lost a change`);
  }
  for (const id of Object.keys(found)) if (gone.has(id)) faults.push(`photo ${id} came back`);
}

for (let kill = 0; kill <= kills; kill++) {
  const browser = await chromium.launchPersistentContext(profile, {
    executablePath: findChromium(),
  });
  const page = await browser.newPage();
  let saving = false;
  await page.exposeFunction('deleting', (id) => void deleted.add(id));
  await page.exposeFunction('saving', () => {
    saving = true;
  });
  await page.exposeFunction('saved', (state) => {
    saving = false;
    safe = state;
    for (const id of deleted) if (!(id in state)) gone.add(id);
    saves++;
  });
  await page.goto(address);
  const state = await page.evaluate(() => app.start());
  compare(state);
  if (kill % 10 === 0) {
    const photos = Object.keys(state.found).length;
    console.log(
      `${kill} kills, ${saves} saves, ${cutOff} of the kills during one, ${photos} photos, faults:`,
      faults,
    );
  }
  if (kill === kills) {
    await browser.close();
    break;
  }
  page.evaluate((id) => app.work(id), (kill + 1) * 100_000).catch(() => {});
  await new Promise((resolve) => setTimeout(resolve, Math.random() * LIFE));
  if (saving) cutOff++;

  const dead = new Promise((resolve) => browser.once('close', resolve));
  // The lock of the profile names the process; its helpers are of the same group.
  const pid = Number(readlinkSync(join(profile, 'SingletonLock')).split('-').at(-1));
  process.kill(-pid, 'SIGKILL');
  await dead;
}

server.close();
rmSync(profile, { recursive: true, force: true });
process.exitCode = faults.length ? 1 : 0;
