// The composer of a book with 24 photos of 12 megapixels, with the page slowed down 4 times: how soon the
// cover and each change show, and the frames while pages turn and things are dragged.
//   node bench/book.mjs
import { installProbes, PHOTO_COUNT, selectPhotos } from './bookProbes.mjs';
import { median, percentile, report } from './figures.mjs';
import { largeGallery } from './largeGallery.mjs';

const gallery = await largeGallery(PHOTO_COUNT, { largePictures: PHOTO_COUNT });
const { page, session, close } = await gallery.open({
  initScript: installProbes,
  hasTouch: true,
  deviceScaleFactor: 3,
});
/**
 * The last match in document order counts, because a screen beneath may hold a button with the
 * same name.
 */
const button = (name) => page.getByRole('button', { name, exact: true }).last();
async function press(name) {
  await button(name).click();
  await page.waitForTimeout(1200);
}

/** Moves a finger through the points, one for each frame, after resting on the first for `holdMs`. */
async function stroke(points, holdMs = 0) {
  // Each event is awaited before the next one is sent, so the moves keep their order and cannot
  // pile up.
  const send = (type, touchPoints) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints });
  await send('touchStart', points.slice(0, 1));
  await page.waitForTimeout(holdMs);
  for (const point of points) await send('touchMove', [point]);
  // The protocol wants an empty list of points when a touch ends.
  await send('touchEnd', []);
}
/**
 * Both ends are included, so 8 steps give 9 points: from x 325 with dx -260 they are 325, 292.5,
 * and so on down to 65.
 */
const line = (from, dx, dy, steps) =>
  Array.from({ length: steps + 1 }, (_, step) => ({
    x: from.x + (dx * step) / steps,
    y: from.y + (dy * step) / steps,
  }));
async function middleOf(name) {
  // A button that is not visible has no box, and taking null apart ends the run here.
  const { x, y, width, height } = await button(name).boundingBox();
  return { x: x + width / 2, y: y + height / 2 };
}

async function reportFrames(what, work) {
  // Not awaited yet, because this promise settles only after `stop` is set. Awaiting it before the
  // work would wait forever.
  const watching = page.evaluate(() => probes.watchFrames());
  await work();
  await page.evaluate(() => Object.assign(probes, { stop: true }));
  const lengths = await watching;
  report(`Frame while ${what}, median`, median(lengths), 17, ' ms');
  console.log(`  95 of 100 frames take at most ${percentile(lengths, 0.95).toFixed(0)} ms`);
}

/**
 * Runs in the page. Returns the ms from a change until the current page shows it, if only with
 * thumbnails, and until it is sharp.
 */
async function timeChange([kind, value]) {
  // The empty action makes this a plain wait for the finished picture, so that a change is never
  // timed against a page still being painted.
  await probes.time(() => {}, probes.picture);
  const picture = probes.picture();
  // Reading the pixels of a canvas would slow the page down, so the painting itself is noticed.
  let isRepainted = false;
  if (!picture.src) {
    const context = picture.getContext('2d');
    // The method is replaced on this one context only. It still calls the prototype's, so the
    // picture is painted as usual.
    context.drawImage = (...parts) => {
      CanvasRenderingContext2D.prototype.drawImage.apply(context, parts);
      isRepainted = true;
    };
  }
  // An image is told apart by its address, a canvas by the element itself, since it has no `src`.
  const shownNow = () => probes.picture()?.src ?? probes.picture();
  const before = shownNow();
  const isSharp = () => isRepainted || ![before, null].includes(shownNow());
  const isSketched = () => {
    const thumbnails = [...probes.page().querySelectorAll('img:not([src^="blob:"])')];
    // An image that failed to load is also `complete`, but its natural width is 0.
    const isLoaded = (image) => image.complete && image.naturalWidth > 0;
    // The check of the length is needed because `every` is true for an empty list.
    return !probes.picture() && thumbnails.length > 0 && thumbnails.every(isLoaded);
  };
  const actions = {
    layout: () => probes.press(value),
    cover: () => document.querySelectorAll('button[aria-pressed][class*=choose]')[value].click(),
    title: () => document.execCommand('insertText', false, value),
  };
  // Starts before the action and is awaited last, so both times count from practically the same
  // moment. Started after `shown`, it would leave out the time until the first sight of the
  // change.
  const sharp = probes.time(() => {}, isSharp);
  const shown = await probes.time(actions[kind], () => isSharp() || isSketched());
  return { shown, sharp: await sharp };
}

async function reportChanges(kind, values) {
  const times = [];
  for (const value of values) {
    // The function is sent to the page as text, so it can use its argument and the page's globals,
    // but nothing from this module.
    times.push(await page.evaluate(timeChange, [kind, value]));
    await page.waitForTimeout(700);
  }
  report(
    `A change of ${kind} shows in, median`,
    median(times.map(({ shown }) => shown)),
    150,
    ' ms',
  );
  console.log(`  it is sharp after ${median(times.map(({ sharp }) => sharp)).toFixed(0)} ms`);
}

await press('Open photo gallery');
await selectPhotos(page);
await page.waitForTimeout(2000);
// Set only now, so that selecting the photos runs at full speed and everything measured from here
// on is slowed down.
await session.send('Emulation.setCPUThrottlingRate', { rate: 4 });
const opening = await page.evaluate(() =>
  probes.time(() => probes.press('Create photo book'), probes.picture),
);
report('Tap until the cover shows', opening, 700, ' ms');
await page.waitForTimeout(1500);

await press('Settings');
// Filling also leaves the focus in the field, which the later `insertText` needs, as it types
// wherever the focus is.
await page.getByRole('textbox', { name: 'Cover title' }).fill('');
await page.waitForTimeout(700);
await reportChanges('title', ['Our ', 'long ', 'white ', 'winter ', 'days']);
await press('Done');
await press('Cover');
await reportChanges('cover', [2, 3, 4, 5, 0]);
await press('Done');

const pageName = () => page.locator('dialog [role=status]').last().textContent();
const firstPage = await pageName();
await reportFrames('pages turn', async () => {
  for (const direction of [...Array(8).fill(-1), ...Array(7).fill(1)]) {
    // For direction -1 the finger goes from x 325 to 65, for 1 from 65 to 325.
    await stroke(line({ x: 195 - direction * 130, y: 420 }, direction * 260, 0, 8));
    await page.waitForTimeout(500);
  }
});
// Eight turns one way and seven back leave the book one page away from its start. With equal
// numbers the name would be the same again, and this check could not tell whether anything had
// turned.
if ((await pageName()) === firstPage) throw new Error('The pages have not turned.');

await press('Page settings');
await reportChanges('layout', [
  '3 photos',
  'Two below',
  '2 photos',
  'Side by side',
  '1 photo',
  '4 photos',
]);
await press('Done');

await press('Manage photos');
const thumbnail = await middleOf('Photo 1 of 24');
await reportFrames('a photo is dragged in the strip', () =>
  stroke(line(thumbnail, 330, 0, 120), 400),
);
// Serves as a check as well: without this button the wait ends in a time-out.
await button('Restore order').waitFor();
await press('Done');

await press('Sticker');
await press('Girl Love');
const sticker = await middleOf('Girl Love');
await reportFrames('a sticker is dragged', () => stroke(line(sticker, -110, -150, 120)));
// The stroke goes up by 150 and at least 100 must be reached: a sticker that began at y 500 has to
// be at 400 or higher up.
if ((await middleOf('Girl Love')).y > sticker.y - 100)
  throw new Error('The sticker has not moved.');

await close();
await gallery.close();
