// Kills the browser while the editor saves works and drafts, and checks after each start that every
// record is whole, in its old or its new state.
//   node bench/editorKills.mjs [kills]
import { report } from './figures.mjs';
import { killablePage } from './killablePage.mjs';

const [kills = 30] = process.argv.slice(2).map(Number);
/** The longest time for which a browser goes on after its first save, in ms. */
const LIFE = 800;

const victim = await killablePage('bench/inPage/editorKills.ts');
/** The version of each record after the last completed save. */
let safe = {};
/** The save that had begun and not ended. */
let running;
const faults = [];
let saves = 0;
let cutOff = 0;

function compare({ found, broken }) {
  faults.push(...broken.map((id) => `${id} is not whole`));
  const hasNewState = Object.values(found).includes(running?.version);
  for (const [id, version] of Object.entries(safe))
    if (found[id] !== version && !(id === running?.id && hasNewState))
      faults.push(`${id} was at version ${version}, and is now at ${found[id]}`);
  safe = found;
  running = undefined;
}

for (let kill = 0; kill <= kills; kill++) {
  const browser = await victim.launch();
  const { page } = browser;
  await page.exposeFunction('saving', (id, version) => {
    running = { id, version };
  });
  await page.exposeFunction('saved', (versions) => {
    safe = versions;
    running = undefined;
    saves++;
  });
  await page.goto(victim.address);
  compare(await page.evaluate(() => app.start()));
  if (kill === kills) {
    await browser.close();
    break;
  }
  const savesBefore = saves;
  // The first save of a browser is slow, and the kills should hit every step of a save alike.
  await browser.killDuringWork((kill + 1) * 1000, LIFE, () => saves > savesBefore);
  if (running) cutOff++;
}
victim.close();

console.log(`${kills} kills, ${cutOff} of them during a save; ${saves} saves completed.`);
for (const fault of faults) console.log(fault);
if (saves === 0) throw new Error('No save completed, so nothing was checked.');
report('Records lost or not whole', faults.length, 0);
process.exitCode = faults.length ? 1 : 0;
