// Kills the browser at random moments while photos are added, imported, changed and deleted, one by one or
// all at once. Checks after each start that everything that was saved is still there, and that no picture
// file stays behind without a record, except that of an unfinished shot.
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
/** The photos of the "Delete Everything" that was under way. */
let doomed = [];
/** Every picture file that a record on the disk has named. */
const recorded = new Set();
const unfinishedShots = new Set();
const faults = [];
let saves = 0;
let cutOffDeletions = 0;
let cutOff = 0;

function compare({ found, files, unnamed, broken, troubles }) {
  faults.push(...troubles);
  for (const id of broken) if (!deleted.has(id)) faults.push(`the picture of ${id} is not whole`);
  for (const [id, revision] of Object.entries(safe)) {
    if (deleted.has(id)) continue;
    if (!(id in found)) faults.push(`photo ${id} is lost`);
    else if (found[id] < revision) faults.push(`photo ${id} lost a change`);
  }
  for (const id of Object.keys(found)) if (gone.has(id)) faults.push(`photo ${id} came back`);
  const left = doomed.filter((id) => id in found).length;
  if (left > 0 && left < doomed.length) faults.push(`${left} of ${doomed.length} photos were left`);
  doomed = [];
  for (const path of files) recorded.add(path);
  for (const path of unnamed)
    if (recorded.has(path) || path.includes('/Imports/')) faults.push(`${path} was left behind`);
    else unfinishedShots.add(path);
}

for (let kill = 0; kill <= kills; kill++) {
  const { page, close, killDuringWork } = await victim.launch();
  let saving = false;
  await page.exposeFunction('deleting', (id) => void deleted.add(id));
  await page.exposeFunction('deletingEverything', (ids) => {
    doomed = ids;
    for (const id of ids) deleted.add(id);
  });
  await page.exposeFunction('saving', () => {
    saving = true;
  });
  await page.exposeFunction('saved', (state, files) => {
    saving = false;
    doomed = [];
    for (const path of files) recorded.add(path);
    safe = state;
    for (const id of deleted) if (!(id in state)) gone.add(id);
    saves++;
  });
  await page.goto(victim.address);
  const state = await page.evaluate(() => app.start());
  compare(state);
  if (kill % 10 === 0 || kill === kills) {
    const photos = Object.keys(state.found).length;
    const imports = [...recorded].filter((path) => path.includes('/Imports/')).length;
    console.log(
      `${kill} kills, ${saves} saves, ${cutOff} of the kills during one, ${cutOffDeletions} while everything`,
      `was deleted, ${photos} photos, ${imports} imported so far, ${unfinishedShots.size} unfinished shots, faults:`,
      faults,
    );
  }
  if (kill === kills) {
    await close();
    break;
  }
  await killDuringWork((kill + 1) * 100_000, LIFE);
  if (saving) cutOff++;
  if (doomed.length > 0) cutOffDeletions++;
}

victim.close();
if (saves === 0) throw new Error('No save completed, so nothing was checked.');
process.exitCode = faults.length ? 1 : 0;
