/*
 * Tests which update manifests are accepted and how often a check may run. Each test starts with
 * an empty in-memory disk and a known download site, and `serve` replaces the global `fetch` with
 * a fixed answer. The installed version is 12 throughout, so the default manifest with version 13
 * is an update.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { ANDROID_PACKAGE_NAME, downloadHosts } from '../../platform/addresses.ts';
import { files, replaceFiles } from '../../platform/files/files.ts';
import { UPDATE_CHECK_FILE } from '../../state/storage/paths.ts';
import { createDisk } from '../../state/testing.ts';
import { checkFreeUpdate, parseFreeUpdate } from './freeUpdate.ts';

vi.mock('../../platform/distribution.ts', () => ({
  isFreeDistribution: true,
  installedVersionCode: 12,
}));

const site = 'https://get.example.org';
const HOUR_MS = 3_600_000;
/**
 * The version code also goes into the address, because the parser demands that the two agree. A
 * case that changes only one of them is therefore refused.
 */
const manifest = (versionCode = 13) => ({
  schemaVersion: 1,
  platform: 'android',
  channel: 'free',
  packageName: ANDROID_PACKAGE_NAME,
  versionCode,
  versionName: '1.1.0',
  downloadUrl: `${site}/downloads/vesklume-free-1.1.0.apk?v=${versionCode}`,
  notes: { en: 'New', 'zh-CN': '新' },
});

/**
 * Builds a new `Response` for each call, since a body can be read only once.
 */
function serve(body: string, status = 200) {
  const fetch = vi.fn(async () => new Response(body, { status }));
  vi.stubGlobal('fetch', fetch);
  return fetch;
}

beforeEach(() => {
  downloadHosts.international = site;
  // A new disk has no recorded attempt, so one test's check cannot make the next one skip.
  replaceFiles(createDisk().files);
});

test.each([
  { packageName: 'another.app' },
  { versionName: '1.1' },
  { versionCode: 14 },
  { downloadUrl: `${site}.evil.example/downloads/vesklume-free-1.apk?v=13` },
  { downloadUrl: `${site}@evil.example/downloads/vesklume-free-1.apk?v=13` },
  { downloadUrl: `${site}/downloads/vesklume-free-/../other.apk?v=13` },
  { notes: { en: 'New' } },
  { notes: { en: 'x'.repeat(2001), 'zh-CN': '' } },
])('a manifest is refused with a wrong value (%#)', (change) => {
  // Each change overrides one field of a valid manifest, so that field alone causes the refusal.
  // Two of the addresses begin with the site's text but continue with another host, and the long
  // notes exceed the limit of 2000 by one character.
  expect(() => parseFreeUpdate({ ...manifest(), ...change })).toThrow(
    'Invalid free update manifest',
  );
});

test.each([
  ['23 hours ago', -23, false, 'skipped'],
  ['23 hours ago, and the check is manual', -23, true, 'available'],
  ['25 hours ago', -25, false, 'available'],
  ['in the future', 1, false, 'available'],
])('the last attempt was %s', async (_, hours, force, status) => {
  serve(JSON.stringify(manifest()));
  // Negative hours lie in the past. A time in the future is ignored, so a clock that was set back
  // does not hold up the checks.
  await files.write(UPDATE_CHECK_FILE, String(Date.now() + hours * HOUR_MS));
  expect((await checkFreeUpdate(force)).status).toBe(status);
});

test('two callers share one request, and the installed version is current', async () => {
  const fetch = serve(JSON.stringify(manifest(12)));
  // The second call joins the first although it is forced, because the first is still running.
  const results = await Promise.all([checkFreeUpdate(), checkFreeUpdate(true)]);
  expect(results).toEqual([{ status: 'current' }, { status: 'current' }]);
  expect(fetch).toHaveBeenCalledOnce();
});

// The padding is spaces, which JSON allows at the end, so only the length can fail the second
// case.
test.each([
  [JSON.stringify(manifest()), 503, 'Update request failed'],
  [JSON.stringify(manifest()).padEnd(10_001), 200, 'Update manifest too large'],
])('a failed check also counts for the day (%#)', async (body, status, message) => {
  serve(body, status);
  await expect(checkFreeUpdate()).rejects.toThrow(message);
  expect(await checkFreeUpdate()).toEqual({ status: 'skipped' });
});
