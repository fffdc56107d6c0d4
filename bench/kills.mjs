// Kills the browser at random moments while photos are added, changed and deleted, and checks after each
// start that everything that was saved is still there.
//   node bench/kills.mjs [kills]
import { killablePage } from './killablePage.mjs';

const [kills = 100] = process.argv.slice(2).map(Number);
/** Longest time, in ms, for which a browser changes photos. */
const LIFE = 3000;

const victim = await killablePage('bench/inPage/kills.ts');

/** What the last completed save held: how often each photo was changed, by its id. */
let safe = {};
const deleted = new Set();
/** Deleted, and a completed save no longer held them. */
const gone = new Set();
const faults = [];
let saves = 0;
let cutOff = 0;

function compare({ found, broken, troubles }) {
  faults.push(...troubles);
  for (const id of broken) if (!deleted.has(id)) faults.push(`the picture of ${id} is not whole`);
  for (const [id, revision] of Object.entries(safe)) {
    if (deleted.has(id)) continue;
    if (!(id in found)) faults.push(`photo ${id} is lost`);
    else if (found[id] < revision) faults.push(`photo ${id} lost a change`);
  }
  for (const id of Object.keys(found)) if (gone.has(id)) faults.push(`photo ${id} came back`);
}

for (let kill = 0; kill <= kills; kill++) {
  const { page, close, killDuringWork } = await victim.launch();
  let saving = false;
  await page.exposeFunction('deleting', (id) => void deleted.add(id));
  await page.exposeFunction('saving', () => {
    saving = true;
  });
  await page.exposeFunction('saved', (state) => {
    saving = false;
    safe = state;
    for (const id of deleted) if (!(id in state)) gone.add(id);
    saves++;
  });
  await page.goto(victim.address);
  const state = await page.evaluate(() => app.start());
  compare(state);
  if (kill % 10 === 0 || kill === kills) {
    const photos = Object.keys(state.found).length;
    console.log(
      `${kill} kills, ${saves} saves, ${cutOff} of the kills during one, ${photos} photos, faults:`,
      faults,
    );
  }
  if (kill === kills) {
    await close();
    break;
  }
  await killDuringWork((kill + 1) * 100_000, LIFE);
  if (saving) cutOff++;
}

victim.close();
if (saves === 0) throw new Error('No save completed, so nothing was checked.');
process.exitCode = faults.length ? 1 : 0;
