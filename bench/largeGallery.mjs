import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import sharp from 'sharp';
import { FILM, makeFilm } from '../e2e/film.mjs';
import { bundleEntry } from '../tools/bundle-entry.mjs';
import { serveBuiltApp } from './builtPages.mjs';
import { openPhone } from './firstScreen.mjs';

/** A photograph with the grain of a real one, so that its file is as large. It has no pale part. */
export async function grainyPhoto(name, width, height) {
  const noise = { type: 'gaussian', mean: 128, sigma: 8 };
  const create = { width, height, channels: 3, background: '#000', noise };
  return sharp(`e2e/photos/${name}.jpg`)
    .resize(width, height)
    .linear(0.7, 0)
    .composite([{ input: { create }, blend: 'overlay' }])
    .jpeg({ quality: 88 })
    .toBuffer();
}

/**
 * Serves the built app, and makes a browser profile with this many photos in it. They are small,
 * unless `largePictures` says how many different files of 12 megapixels they share. Every record
 * gets `fields`.
 */
export async function largeGallery(
  count,
  { largePictures = 0, fields = {}, hasThumbnails = true } = {},
) {
  const server = await serveBuiltApp();
  const address = server.resolvedUrls.local[0];
  const profile = mkdtempSync(join(tmpdir(), 'gallery-'));
  const addresses = (length, width, height) =>
    Promise.all(
      Array.from({ length }, async (_, index) => {
        const picture = await grainyPhoto(['cat', 'coffee', 'rocket'][index % 3], width, height);
        return `data:image/jpeg;base64,${picture.toString('base64')}`;
      }),
    );
  const thumbnails = await addresses(3, 360, 360);
  const pictures = largePictures ? await addresses(largePictures, 4000, 3000) : thumbnails;

  await makeFilm();
  const args = [
    '--use-fake-device-for-media-stream',
    '--use-fake-ui-for-media-stream',
    `--use-file-for-fake-video-capture=${FILM}`,
  ];

  const context = await openPhone(profile);
  const page = await context.newPage();
  await page.goto(`${address}assets/licenses.json`);
  await page.evaluate(await bundleEntry('bench/inPage/gallery.ts', 'gallery'));
  await page.evaluate(
    (photos) => gallery.seed(...photos),
    [count, pictures, hasThumbnails ? thumbnails : [], fields],
  );
  await context.close();

  return {
    address,
    profile,
    /** The app at its camera, once it has done what it does after a start. */
    async open({ initScript, settleMs = 10_000, ...options } = {}) {
      const context = await openPhone(profile, {
        reducedMotion: 'no-preference',
        args,
        ...options,
      });
      const page = await context.newPage();
      page.on('pageerror', (error) => console.error(error));
      if (initScript) await page.addInitScript(initScript);
      await page.goto(address);
      await page.waitForTimeout(settleMs);
      return { page, session: await context.newCDPSession(page), close: () => context.close() };
    },
    async close() {
      await server.close();
      rmSync(profile, { recursive: true });
    },
  };
}
