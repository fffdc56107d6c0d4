// What the artwork costs at a fresh start. Draws and builds two clean copies of the repository in a
// temporary folder: the last commit, and the one before the series and covers were added.
import { execFileSync } from 'node:child_process';
import { mkdirSync, mkdtempSync, readdirSync, rmSync, statSync, symlinkSync } from 'node:fs';
import { availableParallelism, loadavg, tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import { report } from './figures.mjs';

const BASELINE_COMMIT = '46fd112';
/** Loaded into every Node process of a step. On exit it prints what the process has used. */
const PRINT_USAGE = `data:text/javascript,${encodeURIComponent(`
  import { isMainThread } from 'node:worker_threads';
  if (isMainThread) process.on('exit', () => console.log('usage', JSON.stringify(process.resourceUsage())));
`).replaceAll("'", '%27')}`;

const DRAW =
  "const { drawArtwork } = await import('./tools/artwork.mjs'); if (!(await drawArtwork())) process.exit(1);";
const BUILD = "await (await import('vite')).build({ logLevel: 'error' });";

const root = mkdtempSync(join(tmpdir(), 'vesklume-setup-'));
try {
  console.log(`${availableParallelism()} cores, load ${loadavg()[0].toFixed(1)}`);
  const before = start(checkOut(BASELINE_COMMIT), 'baseline');
  const folder = checkOut('HEAD');
  const fresh = start(folder, 'fresh start');
  const drawnAt = Date.now();
  start(folder, 'second start');

  const artwork = ['generated', 'public/downloads'].flatMap((name) => filesIn(join(folder, name)));
  const distBytes = filesIn(join(folder, 'dist')).reduce(
    (sum, file) => sum + statSync(file).size,
    0,
  );
  report('fresh start, longer than the baseline', fresh.seconds - before.seconds, 30, ' s');
  report('fresh start, peak memory', fresh.gigabytes, 3, ' GB');
  report(
    'second start, artwork files written',
    artwork.filter((file) => statSync(file).mtimeMs > drawnAt).length,
    0,
  );
  report('dist/', distBytes / 1e6, 80, ' MB');
} finally {
  rmSync(root, { recursive: true });
}

/** The packages are shared with this checkout, because installing them is not part of the measurement. */
function checkOut(commit) {
  const folder = join(root, commit);
  mkdirSync(folder);
  const input = execFileSync('git', ['archive', commit], { maxBuffer: 1e9 });
  execFileSync('tar', ['-x'], { cwd: folder, input });
  symlinkSync(resolve('node_modules'), join(folder, 'node_modules'), 'junction');
  return folder;
}

/** Does what `npm start` does before it serves the app. */
function start(folder, name) {
  const began = performance.now();
  const steps = [DRAW, BUILD].map((script) => usageOf(script, folder));
  const seconds = (performance.now() - began) / 1000;
  const total = (usages, value) => usages.reduce((sum, usage) => sum + value(usage), 0);
  const cpuSeconds = total(steps.flat(), (usage) => usage.userCPUTime + usage.systemCPUTime) / 1e6;
  // The processes of one step run at the same time, so their peaks add up.
  const gigabytes =
    (Math.max(...steps.map((step) => total(step, (usage) => usage.maxRSS))) * 1024) / 1e9;
  console.log(
    `${name}: ${seconds.toFixed(1)} s, ${cpuSeconds.toFixed(0)} processor seconds, ${gigabytes.toFixed(2)} GB`,
  );
  return { seconds, gigabytes };
}

function usageOf(script, cwd) {
  const output = execFileSync(process.execPath, ['--input-type=module', '-e', script], {
    cwd,
    encoding: 'utf8',
    env: { ...process.env, NODE_OPTIONS: `--import=${PRINT_USAGE}` },
  });
  const usages = [...output.matchAll(/^usage (.*)$/gm)].map(([, json]) => JSON.parse(json));
  if (usages.length === 0) throw new Error('No process has said what it used.');
  return usages;
}

function filesIn(folder) {
  return readdirSync(folder, { recursive: true, withFileTypes: true })
    .filter((entry) => entry.isFile())
    .map((entry) => join(entry.parentPath, entry.name));
}
