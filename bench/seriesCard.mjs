// How soon a series whose artwork is on the device shows after the tap on "Choose", in the app, with a
// photo of 12 megapixels.
//   node bench/seriesCard.mjs
import { median, report } from './figures.mjs';
import { largeGallery } from './largeGallery.mjs';

const gallery = await largeGallery(1, { largePictures: 1 });
const { page, close } = await gallery.open({ deviceScaleFactor: 3, hasTouch: true });
const press = (name) => page.getByRole('button', { name, exact: true }).click();
const sheet = page.getByRole('dialog', { name: 'Theme Series' });

/** Runs in the page. Taps "Choose", and returns the ms until the frame that shows the new card. */
async function timeChoice(choose) {
  const liveCard = () => document.querySelector('canvas[aria-label="Live preview"]');
  const before = liveCard();
  const tapped = performance.now();
  choose.click();
  do await new Promise(requestAnimationFrame);
  while (!liveCard() || liveCard() === before);
  await new Promise((resolve) => setTimeout(resolve));
  return performance.now() - tapped;
}

/** Opens the share panel, chooses every series in turn, and returns the times. */
async function chooseAll(pause) {
  await press('Share');
  const times = [];
  for (let index = 0; index < 13; index++) {
    await press('Theme');
    if (index === 0) await press('Use Theme');
    const choose = sheet.getByRole('button', { name: 'Choose' }).nth(index);
    await choose.scrollIntoViewIfNeeded();
    await page.waitForTimeout(pause);
    times.push(await choose.evaluate(timeChoice));
    await sheet.waitFor({ state: 'hidden' });
  }
  return times;
}

await press('Open photo gallery');
await page.locator('[aria-posinset="1"] > button').click();
await chooseAll(0);
// After a reload the artwork is on the disk, but no longer in memory.
await page.reload();
const times = await chooseAll(1000);
report('Tap until a cached series shows, median', median(times), 150, ' ms');
report('Tap until a cached series shows, slowest of 13', Math.max(...times), 150, ' ms');

await close();
await gallery.close();
