// Share card files from photos of 12 megapixels: a plain card, the slowest backdrop, a collage of nine,
// and the page's longest task meanwhile.
//   node bench/shareCards.mjs [card] [backdrop] [collage] [tasks]
import { chromium } from 'playwright';
import { findChromium } from '../tools/chromium.mjs';
import { serveBuiltPages } from './builtPages.mjs';
import { median, report } from './figures.mjs';
import { grainyPhoto } from './largeGallery.mjs';
import { longestTask } from './longestTask.mjs';

const RUNS = 9;
const chosen = process.argv.slice(2);
const wants = (name) => chosen.length === 0 || chosen.includes(name);

/** Runs in the page. */
function installProbes(bareSource) {
  let worker;
  const pathOf = (index) => `/documents/bench/${index}.jpg`;
  let version = 0;
  const timed = async (work) => {
    const start = performance.now();
    await work();
    return performance.now() - start;
  };

  globalThis.probes = {
    store: async (index, address) =>
      shareCards.files.write(pathOf(index), await (await fetch(address)).blob()),
    /** The time from the style to the finished file. With `fresh`, no cache knows the photos. */
    file({ kind = 'social', count = 1, look = 0, fresh = true, style }) {
      const { shareCardDrawing, imageFile, appearance, FILM_PRESETS, DEFAULT_SHARE_STYLE } =
        shareCards;
      if (fresh) version++;
      const photos = Array.from({ length: count }, (_, index) => ({
        id: String(index),
        path: pathOf(index),
        preset: FILM_PRESETS[look],
        effectSeed: 737,
        viewfinderMode: 'mini',
        createdAt: Date.now(),
      }));
      const makeDrawing = () => {
        const drawing = shareCardDrawing({
          ...DEFAULT_SHARE_STYLE,
          ...style,
          photos,
          layout: 9,
          appearance,
        });
        // The painter caches pictures by their address.
        return JSON.parse(
          JSON.stringify(drawing).replace(/(bench\/\d\.jpg)[^"]*/g, `$1?v=${version}`),
        );
      };
      return timed(() => imageFile('bench', kind, makeDrawing).make(new AbortController().signal));
    },
    /** The time that `bareWork` takes. It runs in a worker, as a card's painting does. */
    bare: (job) =>
      timed(async () => {
        const files = await Promise.all(
          Array.from({ length: job.count ?? 1 }, (_, index) =>
            shareCards.files.read(pathOf(index)),
          ),
        );
        worker ??= new Worker(URL.createObjectURL(new Blob([`onmessage = ${bareSource}`])));
        worker.postMessage({ ...job, files });
        const { data: error } = await new Promise((resolve) =>
          worker.addEventListener('message', resolve, { once: true }),
        );
        if (error) throw new Error(error);
      }),
  };
}

/**
 * The yardstick: decodes one photo after the other, no larger than `width` needs, and with a `quality` encodes a JPEG of
 * the card's size from it. A decode at full size would take up to twice as long, and flatter the result.
 */
async function bareWork({ data: { files, width, quality } }) {
  async function one(file) {
    const scale = Math.ceil((8 * width) / 3000) / 8;
    const size = { desiredWidth: 3000 * scale, desiredHeight: 4000 * scale };
    const decoder = new ImageDecoder({
      data: await file.arrayBuffer(),
      type: 'image/jpeg',
      ...size,
    });
    const { image } = await decoder.decode();
    const picture = await createImageBitmap(image);
    if (quality) {
      const canvas = new OffscreenCanvas(width, width * 1.25);
      canvas
        .getContext('2d', { willReadFrequently: true })
        .drawImage(picture, 0, 0, canvas.width, canvas.height);
      await canvas.convertToBlob({ type: 'image/jpeg', quality });
      canvas.width = 0;
    }
    picture.close();
    image.close();
    decoder.close();
  }
  try {
    for (const file of files) await one(file);
    postMessage('');
  } catch (error) {
    postMessage(String(error));
  }
}

const server = await serveBuiltPages(0);
const browser = await chromium.launch({ executablePath: findChromium() });
const page = await browser.newPage({ viewport: { width: 390, height: 844 }, bypassCSP: true });
await page.addInitScript(installProbes, String(bareWork));

async function open() {
  await page.goto(`${server.resolvedUrls.local[0]}pages/shareCards.html?section=none`);
  await page.waitForFunction(() => globalThis.shareCards);
}
const probe = (name, options) =>
  page.evaluate(([key, value]) => probes[key](value), [name, options]);

/** Runs two probes in turn, so that both meet the same load. The first turn only warms up. */
async function compare(figure, measured, yardstick) {
  const turns = [];
  for (let run = 0; run <= RUNS; run++)
    turns.push([await probe(...measured), await probe(...yardstick)]);
  const [own, bare] = [0, 1].map((side) => median(turns.slice(1).map((turn) => turn[side])));
  report(`${figure} (${own.toFixed(0)} against ${bare.toFixed(0)} ms)`, own / bare, 1.3, ' times');
}

await open();
for (let index = 0; index < 9; index++) {
  const picture = await grainyPhoto(['cat', 'coffee', 'rocket'][index % 3], 3000, 4000);
  const address = `data:image/jpeg;base64,${picture.toString('base64')}`;
  await page.evaluate((values) => probes.store(...values), [index, address]);
}
/** A film look with a colour cast, a vignette, light leaks and dust. */
const look = await page.evaluate(() =>
  shareCards.FILM_PRESETS.findIndex(
    ({ characteristics }) => characteristics.hasLightLeak && characteristics.hasDust,
  ),
);
if (look < 0) throw new Error('No film look has light leaks and dust.');

if (wants('card'))
  for (const [kind, width, quality] of [
    ['social', 1080, 0.9],
    ['jpg', 2160, 0.95],
  ]) {
    await compare(`Card, ${width} wide`, ['file', { kind }], ['bare', { width, quality }]);
    await compare('  with a film look', ['file', { kind, look }], ['bare', { width, quality }]);
  }

if (wants('backdrop')) {
  const decorated = await page.evaluate(() =>
    Object.values(shareCards.SHARE_THEMES).flatMap((theme) => theme.backgroundDecorationKey ?? []),
  );
  const styles = [
    ...['SOFT_GRADIENT', 'BLUR_PHOTO', 'GRID', 'PAPER'].map((key) => ({
      shareBackgroundStyleKey: key,
    })),
    ...decorated.map((key) => ({ shareThemeKey: key })),
  ];
  const times = [];
  for (const style of styles) {
    const [first, later] = [[], []];
    for (let run = 0; run < 3; run++) {
      // A new page has a new worker, without fonts, pictures or compiled code.
      await open();
      first.push(await probe('file', { style, look }));
      later.push(await probe('file', { style, look, fresh: false }));
    }
    times.push({ name: Object.values(style)[0], first: median(first), later: median(later) });
  }
  for (const [turn, goal] of [
    ['first', 600],
    ['later', 200],
  ]) {
    const slowest = times.toSorted((a, b) => b[turn] - a[turn])[0];
    report(`Slowest backdrop, ${turn} (${slowest.name})`, slowest[turn], goal, ' ms');
  }
}

if (wants('collage'))
  await compare(
    'Collage of nine',
    ['file', { count: 9, look }],
    ['bare', { count: 9, width: 360 }],
  );

if (wants('tasks')) {
  await open();
  const exports = [
    { look },
    { look, kind: 'png', style: { shareBackgroundStyleKey: 'BLUR_PHOTO' } },
    { look, kind: 'jpg', style: { shareCardLayoutKey: 'BRAND_FROSTED_GLASS' } },
    { look, kind: 'jpg', style: { shareCardLayoutKey: 'SERIES_AUTUMN_CINEMA' } },
    { look, kind: 'png', count: 9 },
  ];
  const longest = await longestTask(await page.context().newCDPSession(page), async () => {
    for (const options of exports) await probe('file', options);
  });
  report('Longest task of the page', longest, 50, ' ms');
}

await browser.close();
await server.close();
