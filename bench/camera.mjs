// The camera with a film of 1920 x 1080 at 30 pictures a second in Chromium's fake camera: how soon there
// is a live picture, the viewfinder's rate, how long a shot takes to the disk.
//   node bench/camera.mjs

import { mkdtempSync, rmSync } from 'node:fs';
import { loadavg, tmpdir } from 'node:os';
import { join } from 'node:path';
import { chromium } from 'playwright';
import { FILM, makeFilm } from '../e2e/film.mjs';
import { bundleEntry } from '../tools/bundle-entry.mjs';
import { findChromium } from '../tools/chromium.mjs';
import { serveBuiltApp } from './builtPages.mjs';
import { median } from './figures.mjs';

await makeFilm();
const captures = await bundleEntry('e2e/inPage/captures.ts', 'captures');
const server = await serveBuiltApp();
const address = server.resolvedUrls.local[0];
const profile = mkdtempSync(join(tmpdir(), 'camera-'));
const context = await chromium.launchPersistentContext(profile, {
  executablePath: findChromium(),
  viewport: { width: 390, height: 844 },
  permissions: ['camera'],
  args: ['--use-fake-device-for-media-stream', `--use-file-for-fake-video-capture=${FILM}`],
});
const page = await context.newPage();

const report = (what, values) =>
  console.log(`${what}: ${Math.round(median(values))} ms (${values.map(Math.round).join(', ')})`);

/** Milliseconds from the page's start, or from now, to the first picture in the viewfinder. */
const firstPicture = (from) =>
  page.evaluate(async (start) => {
    const since = start ?? performance.now();
    for (;;) {
      const video = document.querySelector('[data-state=top] video');
      if (video?.isConnected && !video.paused)
        return new Promise((resolve) =>
          video.requestVideoFrameCallback((now) => resolve(now - since)),
        );
      await new Promise(requestAnimationFrame);
    }
  }, from);

console.log(`Load of the machine: ${loadavg()[0].toFixed(1)}`);
await page.goto(address);
await firstPicture(0);
// The worker installs the app.
await page.waitForTimeout(3000);
const starts = [];
for (let i = 0; i < 7; i++) {
  await page.goto('about:blank');
  await page.goto(address);
  starts.push(await firstPicture(0));
}
report('Warm start to the live picture', starts);

const returns = [];
for (let i = 0; i < 7; i++) {
  await page.getByRole('button', { name: 'Open photo gallery' }).click();
  await page.waitForTimeout(1000);
  await page.goBack();
  returns.push(await firstPicture());
}
report('Back from the gallery to the live picture', returns);

/** Pictures a second of the page's video. */
const rateOf = (shown) =>
  shown.evaluate(async () => {
    const video = document.querySelector('video');
    const frame = () =>
      new Promise((resolve) =>
        video.requestVideoFrameCallback((now, { presentedFrames }) =>
          resolve({ now, presentedFrames }),
        ),
      );
    const first = await frame();
    await new Promise((resolve) => setTimeout(resolve, 5000));
    const last = await frame();
    return ((last.presentedFrames - first.presentedFrames) / (last.now - first.now)) * 1000;
  });
const rate = await rateOf(page);
const empty = await context.newPage();
await empty.goto(`${address}assets/licenses.json`);
await empty.evaluate(async () => {
  const video = document.createElement('video');
  document.body.replaceChildren(video);
  video.width = 378;
  video.srcObject = await navigator.mediaDevices.getUserMedia({
    video: { width: 1920, height: 1080 },
  });
  await video.play();
});
const most = await rateOf(empty);
await empty.close();
console.log(
  `Pictures a second in the viewfinder: ${rate.toFixed(1)}; in an empty page: ${most.toFixed(1)}`,
);

// The blur around the viewfinder is shown on iOS only, and turns itself off on a slow device.
await page.goto(`${address}?os=ios`);
await firstPicture(0);
const blurredRate = await rateOf(page);
const hasBlur = (await page.locator('[data-blur]').count()) > 0;
console.log(
  `Pictures a second with the blur: ${blurredRate.toFixed(1)} (goal: 30); the blur ${hasBlur ? 'stayed on' : 'TURNED ITSELF OFF'}`,
);
await page.goto(address);
await firstPicture(0);

await page.evaluate(captures);
/** Takes a photo. Returns its id, and the time from the press until the index on the disk names it. */
const shoot = (before) =>
  page.evaluate(async (before) => {
    const newest = async () => (await captures.readPhotos().catch(() => []))[0]?.id;
    const shutter = document.querySelector('button[aria-label="Take photo"]');
    const pressed = performance.now();
    shutter.click();
    let id;
    for (; !id || id === before; id = await newest())
      await new Promise((resolve) => setTimeout(resolve, 5));
    const time = performance.now() - pressed;
    while (!document.querySelector('button[aria-label="Take photo"]:enabled'))
      await new Promise(requestAnimationFrame);
    return { id, time };
  }, before);

const times = [];
let newest;
for (let i = 0; i < 20; i++) {
  const { id, time } = await shoot(newest);
  newest = id;
  times.push(time);
  await page.waitForTimeout(500);
}
report('From the press to the photo on the disk', times);
console.log(`Load of the machine: ${loadavg()[0].toFixed(1)}`);

await context.close();
await server.close();
rmSync(profile, { recursive: true, force: true });
