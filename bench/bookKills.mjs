// Kills the browser at random moments while a book's title is typed, and checks after each start that the
// draft opens, and how old it is.
//   node bench/bookKills.mjs [kills]
import { PHOTO_COUNT, selectPhotos } from './bookProbes.mjs';
import { report } from './figures.mjs';
import { openPhone } from './firstScreen.mjs';
import { killBrowser } from './killBrowser.mjs';
import { largeGallery } from './largeGallery.mjs';

const [kills = 30] = process.argv.slice(2).map(Number);
const gallery = await largeGallery(PHOTO_COUNT);

/** Runs in the page. Types the current time as the title, again and again. */
function typeTheTime(field) {
  const type = () => {
    field.select();
    document.execCommand('insertText', false, String(Date.now()));
  };
  field.focus();
  type();
  setInterval(type, 50);
}

const ages = [];
let killedAt;
for (let round = 0; round <= kills; round++) {
  const browser = await openPhone(gallery.profile);
  const page = await browser.newPage();
  const press = (name) => page.getByRole('button', { name, exact: true }).last().click();
  await page.goto(`${gallery.address}#/gallery`);
  await selectPhotos(page, round === 0 ? PHOTO_COUNT : 2);
  await press('Create photo book');
  // A draft that does not open ends the benchmark here, with a time-out.
  if (round > 0) await press('Continue Draft');
  await page.getByText(`${PHOTO_COUNT} photos ·`).waitFor();
  await press('Settings');
  const title = page.getByRole('textbox', { name: 'Cover title' });
  if (round > 0) ages.push(killedAt - Number(await title.inputValue()));
  if (round === kills) {
    await browser.close();
    break;
  }
  await title.evaluate(typeTheTime);
  await page.waitForTimeout(1100 + Math.random() * 400);
  killedAt = Date.now();
  await killBrowser(browser, gallery.profile);
}

console.log(`The draft opened after ${ages.length} of ${kills} kills.`);
report('The oldest draft was behind by', Math.max(...ages), 1000, ' ms');
await gallery.close();
