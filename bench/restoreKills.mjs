// Kills the browser during restores, and checks after each start that every restore counts completely or
// not at all, and that no earlier photo is lost.
//   node bench/restoreKills.mjs [kills]
import { report } from './figures.mjs';
import { killablePage } from './killablePage.mjs';

const [kills = 30] = process.argv.slice(2).map(Number);
/** The longest time for which a browser restores, in ms. */
const LIFE = 500;

const victim = await killablePage('bench/inPage/backup.ts');
const begun = new Set();
const finished = new Set();
const faults = new Set();
let cutOff = 0;

for (let kill = 0; kill <= kills; kill++) {
  const browser = await victim.launch();
  const { page } = browser;
  await page.exposeFunction('restoring', (round) => void begun.add(round));
  await page.exposeFunction('restored', (round) => void finished.add(round));
  await page.goto(victim.address);
  const state = await page.evaluate(() => app.start());
  const complete = await page.evaluate(() => app.PHOTOS_PER_BACKUP);
  for (const fault of state.faults) faults.add(fault);
  if (state.wasCutOff) cutOff++;
  for (const round of begun) {
    const found = state.ids.filter((id) => id.startsWith(`${round}-`)).length;
    if (found === complete) finished.add(round);
    else if (found > 0 || finished.has(round)) faults.add(`restore ${round} has ${found} photos`);
  }
  if (kill === kills) {
    await browser.close();
    break;
  }
  const firstRound = (kill + 1) * 1000;
  await browser.killDuringWork(firstRound, LIFE, () => begun.has(firstRound));
}
victim.close();

console.log(
  `${kills} kills, ${cutOff} of them during a restore; ${finished.size} restores completed.`,
);
for (const fault of faults) console.log(fault);
if (finished.size === 0) throw new Error('No restore completed, so nothing was checked.');
report('Photos lost, half restored or left behind', faults.size, 0);
process.exitCode = faults.size ? 1 : 0;
