// What the browser holds after 20 and after 200 photos: right after the last one, and a minute later, when
// the worker that paints thumbnails has left. Nothing watches the page meanwhile, because what debuggers
// keep of it would count as well.
//   node bench/cameraMemory.mjs
import { spawn } from 'node:child_process';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setTimeout as sleep } from 'node:timers/promises';
import { chromium } from 'playwright';
import { FILM, makeFilm } from '../e2e/film.mjs';
import { findChromium } from '../tools/chromium.mjs';
import { steadyMemory } from './browserMemory.mjs';
import { serveBuiltApp } from './builtPages.mjs';

/**
 * Totals, not additions: the second round takes only the 180 photos that are still lacking.
 */
const STOPS = [20, 200];
const REST = 70_000;
const SHOT_EVERY = 400;

await makeFilm();
const server = await serveBuiltApp();
const profile = mkdtempSync(join(tmpdir(), 'camera-'));
/**
 * Started directly and not through Playwright, so that no debugger stays connected. With port 0
 * the browser picks a free port and prints its address to stderr, which is why that is piped.
 */
const browser = spawn(
  findChromium(),
  [
    '--headless=new',
    '--no-sandbox',
    '--remote-debugging-port=0',
    `--user-data-dir=${profile}`,
    '--window-size=390,844',
    '--use-fake-ui-for-media-stream',
    '--use-fake-device-for-media-stream',
    `--use-file-for-fake-video-capture=${FILM}`,
    'about:blank',
  ],
  { stdio: ['ignore', 'ignore', 'pipe'] },
);
const endpoint = await new Promise((resolve) => {
  let text = '';
  // The listener stays after the address is found and keeps emptying the pipe. Further calls of
  // `resolve` have no effect.
  browser.stderr.on('data', (data) => {
    text += data;
    const found = /ws:\/\/\S+/.exec(text);
    if (found) resolve(found[0]);
  });
});

/** Runs in the browser's one page, and leaves it alone again. */
async function inPage(work, argument) {
  const connection = await chromium.connectOverCDP(endpoint);
  const [page] = connection.contexts()[0].pages();
  const result = await work(page, argument);
  // For a browser reached over CDP this only disconnects; the process and its page go on.
  await connection.close();
  return result;
}

await inPage(async (page) => {
  await page.goto(server.resolvedUrls.local[0]);
  await page.locator('video').waitFor();
});

let taken = 0;
for (const stop of STOPS) {
  await inPage(
    (page, count) =>
      page.evaluate(
        ([photos, every]) => {
          // Kept in a global of the page, because the connection that sets it is closed before the
          // count is read.
          globalThis.left = photos;
          const timer = setInterval(() => {
            const shutter = document.querySelector('button[aria-label="Take photo"]:enabled');
            // A tick that finds the shutter disabled is skipped without counting, so a round can
            // take longer than its photos times the interval.
            if (!shutter) return;
            shutter.click();
            globalThis.left--;
            if (globalThis.left === 0) clearInterval(timer);
          }, every);
        },
        [count, SHOT_EVERY],
      ),
    stop - taken,
  );
  // The least time the round can take, 8 s for 20 photos and 72 s for 180, passes without any
  // connection.
  await sleep((stop - taken) * SHOT_EVERY);
  taken = stop;
  // `left` starts at 1 only to enter the loop. Each look connects briefly, once a second.
  for (let left = 1; left > 0; left = await inPage((page) => page.evaluate(() => globalThis.left)))
    await sleep(1000);
  // Measured before the rest begins. `steadyMemory` finds the browser because it is a child of
  // this process.
  const atOnce = (await steadyMemory()).toFixed(1);
  await sleep(REST);
  console.log(
    `After ${stop} photos: ${atOnce} MB, a minute later ${(await steadyMemory()).toFixed(1)} MB`,
  );
}

const stored = await inPage((page) =>
  page.evaluate(async () => {
    let folder = await navigator.storage.getDirectory();
    for (const name of ['documents', 'Kestrovan', 'Captures'])
      folder = await folder.getDirectoryHandle(name);
    return (await Array.fromAsync(folder.keys())).length;
  }),
);
// Presses that stored nothing would make the memory look better than it is.
if (stored < taken) throw new Error(`Only ${stored} of ${taken} photos were stored.`);

browser.kill();
await server.close();
// Gives the killed browser time to end, as it may still write to the profile that is removed next.
await sleep(1000);
rmSync(profile, { recursive: true, force: true });
