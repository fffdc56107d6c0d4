/*
 * Checks that the photo library survives a browser that is killed at random moments. Each round
 * starts a browser on the same profile, compares what the page finds with what the last completed
 * save reported, then lets it work until the kill. The page reports deletions and saves through
 * exposed functions, so this knowledge outlives the browser. Faults are collected over all rounds
 * and fail the test only at the end.
 */
import { spawn } from 'node:child_process';
import { existsSync, mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { chromium, expect, test } from '@playwright/test';
import { bundleEntry } from '../tools/bundle-entry.ts';
import { findChromium } from '../tools/chromium.mjs';
import type { Revisions } from './killedPage.ts';

const KILLS = Number(process.env.KILLS ?? 120);
/** Each browser lives this long at most, in ms, once it has begun to change photos. */
const LIFE = 3000;

/**
 * These three exist only in the page; here they give types to the callbacks that evaluate sends
 * there.
 */
declare const killed: typeof import('./killedPage.ts');
declare function deleting(id: string): Promise<void>;
declare function saved(state: Revisions): Promise<void>;

/** Ends the browser at once, with all its helpers. */
let kill = async () => {};
test.afterEach(() => kill());

/**
 * Starts a browser on the profile, points `kill` at it and connects through its debugging port.
 */
async function openPage(profile: string) {
  const portFile = join(profile, 'DevToolsActivePort');
  // A killed browser can leave this file behind, and the wait below would then end at once with an
  // old port.
  rmSync(portFile, { force: true });
  const browser = spawn(
    findChromium() as string,
    [
      '--headless=new',
      '--no-sandbox',
      '--no-first-run',
      '--remote-debugging-port=0',
      `--user-data-dir=${profile}`,
    ],
    { detached: true, stdio: 'ignore' },
  );
  const dead = new Promise<void>((resolve) => browser.once('exit', () => resolve()));
  // Detached, the browser leads its own process group, and the negative pid signals that whole
  // group. If it has already exited, nothing is signalled and the promise is already resolved.
  kill = () => {
    if (browser.exitCode === null && browser.signalCode === null)
      process.kill(-(browser.pid as number), 'SIGKILL');
    return dead;
  };
  await expect.poll(() => existsSync(portFile), { timeout: 60_000 }).toBe(true);
  const port = readFileSync(portFile, 'utf8').split('\n')[0];
  const connection = await chromium.connectOverCDP(`http://127.0.0.1:${port}`, { timeout: 60_000 });
  const page = await connection.contexts()[0]?.newPage();
  if (!page) throw new Error('The browser has no window');
  return page;
}

test(`${KILLS} kills while photos are added, changed and deleted`, async () => {
  const script = await bundleEntry('bench/killedPage.ts', 'killed');
  // An unescaped closing tag inside the bundle would end the script element early.
  const server = createServer((_request, response) =>
    response
      .writeHead(200, { 'Content-Type': 'text/html' })
      .end(`<!doctype html><script>${script.replaceAll('</script', '<\\/script')}</script>`),
  );
  await new Promise<void>((resolve) => server.listen(0, 'localhost', resolve));
  const address = `http://localhost:${(server.address() as AddressInfo).port}/`;
  const profile = mkdtempSync(join(tmpdir(), 'kills-'));

  /** What the last completed save held, and what was deleted since the beginning. */
  let safe: Revisions = {};
  const deleted = new Set<string>();
  const faults: string[] = [];
  const sum = { saves: 0, photos: 0, newer: 0 };

  // Each start checks the kill before it, so one more round than KILLS is needed: round 0 meets an
  // empty profile, the last one checks kill number KILLS.
  for (let kills = 0; kills <= KILLS; kills++) {
    const page = await openPage(profile);
    await page.exposeFunction('deleting', (id: string) => void deleted.add(id));
    await page.exposeFunction('saved', (state: Revisions) => {
      safe = state;
      sum.saves++;
    });
    await page.goto(address);
    const { found, broken, troubles } = await page.evaluate(() => killed.start());

    const fault = (text: string) => faults.push(`after kill ${kills}: ${text}`);
    for (const title of troubles) fault(title);
    for (const id of broken) if (!deleted.has(id)) fault(`the picture of ${id} is not whole`);
    // A change may reach the disk before its save is reported, so newer is fine: with revision 3
    // saved, finding 4 passes and finding 2 is a fault.
    for (const [id, revision] of Object.entries(safe)) {
      if (deleted.has(id)) continue;
      if (!(id in found)) fault(`photo ${id} is lost`);
      else if ((found[id] as number) < revision) fault(`photo ${id} lost a change`);
    }
    // A deleted photo may still be there while the last completed save holds it, since its
    // deletion may not have been saved yet.
    for (const id of Object.keys(found))
      if (deleted.has(id) && !(id in safe)) fault(`photo ${id} came back`);
    sum.photos = Object.keys(found).length;
    if (JSON.stringify(found) !== JSON.stringify(safe)) sum.newer++;
    if (kills % 10 === 0) console.log(`${kills} kills`, sum, `${faults.length} faults`);

    // Not awaited, because the kill cuts it off; the rejection that follows is expected. Each
    // round gets its own range of ids, from 100000, then 200000.
    page
      .evaluate((id: number) => killed.work(id, deleting, saved), (kills + 1) * 100_000)
      .catch(() => {});
    await new Promise((resolve) => setTimeout(resolve, Math.random() * LIFE));
    // The next browser uses the same profile, so this one must be gone first.
    await kill();
  }
  server.close();
  rmSync(profile, { recursive: true, force: true });
  expect(faults).toEqual([]);
});
