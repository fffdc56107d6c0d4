// A gallery of 5,000 photos with the page's processor slowed down 4 times: how soon it opens from the
// camera, what a flick of 4,000 px a second does to frames and tiles, and how soon the page responds to
// presses.
//   node bench/gallery.mjs [runs]     (5 at most: beyond, the list ends, which looks like blank tiles)
import { loadavg } from 'node:os';
import sharp from 'sharp';
import { percentile } from './figures.mjs';
import { largeGallery } from './largeGallery.mjs';

const RUNS = Number(process.argv[2] ?? 3);
const WINDOWS = [
  [390, 844, 1],
  [390, 844, 3],
  [1194, 834, 1],
  [1194, 834, 2],
];
const FLICK = { speed: 4000, yDistance: -20_000, gestureSourceType: 'mouse' };

const rounded = (values, share) => Math.round(percentile(values, share));

/** From the press until the frame is finished in which each row in the window has its picture. */
async function timeOpening() {
  const pressed = performance.now();
  document.querySelector('button[aria-label="Open photo gallery"]').click();
  for (;;) {
    await new Promise(requestAnimationFrame);
    const rows = [...document.querySelectorAll('[data-state=top][data-name=Gallery] canvas')];
    const seen = rows.filter((row) => row.getBoundingClientRect().top < innerHeight);
    if (seen.length > 0 && seen.every((row) => row.dataset.row)) break;
  }
  await new Promise((resolve) => setTimeout(resolve));
  return performance.now() - pressed;
}

/** The lengths of the page's frames while the list moves. */
async function framesDuring(page, flick) {
  await page.evaluate(() => {
    globalThis.frameTimes = [];
    let frame;
    const next = (now) => {
      frameTimes.push(now);
      frame = requestAnimationFrame(next);
    };
    const once = { capture: true, once: true };
    addEventListener('scroll', () => requestAnimationFrame(next), once);
    addEventListener('scrollend', () => cancelAnimationFrame(frame), once);
  });
  await flick();
  const times = await page.evaluate(() => frameTimes);
  return times.slice(1).map((time, index) => time - times[index]);
}

/**
 * Whether each picture that the browser put on the screen has a blank tile: the list moves on without the
 * page, so the page itself can't tell. The photos are dark, and pale is only the gap between two rows.
 */
async function blanksDuring(page, session, flick) {
  const { width, height } = page.viewportSize();
  const list = await page.locator('[data-state=top] main').boundingBox();
  const tile = await page.locator('[data-state=top] li').last().boundingBox();
  const columns = Math.round(list.width / (tile.width + 14));
  const shots = [];
  const collect = ({ data, sessionId }) => {
    shots.push(Buffer.from(data, 'base64'));
    session.send('Page.screencastFrameAck', { sessionId }).catch(() => {});
  };
  session.on('Page.screencastFrame', collect);
  await session.send('Page.startScreencast', { maxWidth: width / 2, maxHeight: height / 2 });
  await flick();
  await session.send('Page.stopScreencast');
  session.off('Page.screencastFrame', collect);

  const hasBlank = async (shot) => {
    const grey = await sharp(shot)
      .resize(width, height, { fit: 'fill' })
      .greyscale()
      .raw()
      .toBuffer();
    for (let column = 0; column < columns; column++) {
      const x = Math.round(((column + 0.4) * width) / columns);
      // The dock's fade begins 112 px above the lower edge.
      for (let y = Math.round(list.y) + 16, pale = 0; y < height - 112; y++) {
        pale = grey[y * width + x] > 205 ? pale + 1 : 0;
        if (pale > 48) return true;
      }
    }
    return false;
  };
  const blanks = [];
  for (const shot of shots) blanks.push(await hasBlank(shot));
  return blanks;
}

/** From each press on the way to a deletion until its frame is finished. */
async function timePresses() {
  const named = (text) => () =>
    [...document.querySelectorAll('button')].findLast((one) => one.textContent === text);
  const first = (selector) => () => document.querySelector(`[data-state=top] ${selector}`);
  const presses = {
    'a film': named('Vesk 35'),
    'all films': named('All Films'),
    select: named('Select'),
    'a photo': first('li > button'),
    ask: first('[aria-label^=Delete]'),
    delete: named('Delete'),
  };
  const times = [];
  for (const [name, find] of Object.entries(presses)) {
    await new Promise((resolve) => setTimeout(resolve, 2000));
    const pressed = performance.now();
    find().click();
    await new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)));
    times.push(`${name} ${Math.round(performance.now() - pressed)}`);
  }
  return times.join(', ');
}

const answers = [];
const gallery = await largeGallery(5000);
console.log(
  '| window | opens in: median / worst | the same after a shot | frame: median / 95 of 100 | late frames | pictures with a blank tile | load |',
);
for (const [width, height, density] of WINDOWS) {
  const { page, session, close } = await gallery.open({
    viewport: { width, height },
    deviceScaleFactor: density,
  });
  await session.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  const list = page.locator('[data-state=top] main');
  async function flick() {
    const scrollTop = () => list.evaluate((element) => element.scrollTop);
    const before = await scrollTop();
    await session.send('Input.synthesizeScrollGesture', { x: width / 2, y: height / 2, ...FLICK });
    if ((await scrollTop()) < before - FLICK.yDistance / 2)
      throw new Error('The flick did not move the list.');
  }

  const openings = [[], []];
  for (let run = 0; run < 10; run++) {
    if (run > 0) await page.goBack();
    await page.waitForTimeout(3000);
    // A new photo moves all others: then no row is painted ahead.
    if (run % 2) await page.getByRole('button', { name: 'Take photo' }).click();
    await page.waitForTimeout(2000);
    openings[run % 2].push(await page.evaluate(timeOpening));
  }

  for (const mode of ['', ', selecting']) {
    if (mode) await page.getByRole('button', { name: 'Select', exact: true }).click();
    const frames = [];
    const blanks = [];
    for (let run = 0; run < RUNS; run++) {
      await page.waitForTimeout(1000);
      frames.push(...(await framesDuring(page, flick)));
      await page.waitForTimeout(1000);
      blanks.push(...(await blanksDuring(page, session, flick)));
    }
    const figures = [
      `${width} x ${height} at ${density}${mode}`,
      ...openings.map((times) => (mode ? '' : `${rounded(times, 0.5)} / ${rounded(times, 1)} ms`)),
      `${rounded(frames, 0.5)} / ${rounded(frames, 0.95)} ms`,
      `${Math.round((100 * frames.filter((time) => time > 25).length) / frames.length)} %`,
      `${blanks.filter(Boolean).length} of ${blanks.length}`,
      loadavg()[0].toFixed(0),
    ];
    console.log(`| ${figures.join(' | ')} |`);
    await list.evaluate((element) => element.scrollTo(0, 0));
  }
  await page.getByRole('button', { name: 'Done' }).click();
  answers.push(`${width} x ${height} at ${density}: ${await page.evaluate(timePresses)}`);
  await close();
}
console.log(`Presses are answered in (ms):\n${answers.join('\n')}`);
await gallery.close();
