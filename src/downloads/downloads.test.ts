/*
 * Tests the artwork downloads over real HTTP, with two local servers in place of the two hosts and
 * a file store in memory. Each server logs its requests in `asked` and then answers as the running
 * test has set in `answers`, so a test can check both what was stored and which host was asked in
 * which order. The log and the store are renewed before each test, but the verified digests and
 * the country answer live in the modules and last from test to test.
 */
import { createServer, type RequestListener } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import { setActiveLanguagePreference } from '../localization/languages.ts';
import { downloadHosts } from '../platform/addresses.ts';
import { replaceFiles } from '../platform/files/files.ts';
import { memoryFiles } from '../platform/files/memoryFiles.ts';
import { sha256 } from '../platform/files/sha256.ts';
import { ensureThemeAsset, getCachedThemeAsset } from './ensureThemeAsset.ts';
import { themeAssetPath } from './themeAsset.ts';

type Host = keyof typeof downloadHosts;
const give =
  (body: string, status = 200): RequestListener =>
  (_request, response) =>
    response.writeHead(status).end(body);
/**
 * Closes the connection without a response, so the request itself fails instead of returning a
 * status.
 */
const hangUp: RequestListener = (request) => request.destroy();
/**
 * Announces the full length but leaves out the first character and then hangs up: of the 16 bytes
 * of 'it was cut short', 15 are sent.
 */
const cutShort =
  (body: string): RequestListener =>
  (_request, response) => {
    response.writeHead(200, { 'Content-Length': body.length });
    response.write(body.slice(1), () => response.destroy());
  };

/** The response of each host, and the requests that were made. */
const answers: Record<Host, RequestListener> = { china: hangUp, international: hangUp };
let asked: string[] = [];
let country = '';

async function start(host: Host) {
  const server = createServer((request, response) => {
    asked.push(`${host} ${request.url}`);
    // Answered apart from `answers`, so that a faulty picture response never disturbs the country
    // lookup. The `\r` checks that the lookup accepts either line ending.
    if (request.url === '/cdn-cgi/trace') response.end(`fl=1\nloc=${country}\r\nwarp=off\n`);
    else answers[host](request, response);
  });
  // Port 0 lets the system choose a free port, which is known only once the server listens.
  await new Promise<void>((resolve) => server.listen(0, 'localhost', resolve));
  downloadHosts[host] = `http://localhost:${(server.address() as AddressInfo).port}`;
  // Connections that are kept alive would otherwise hold the server open after the tests.
  afterAll(() => server.close().closeAllConnections());
}
// Both addresses must be set before the first test, because the country lookup is skipped while
// the two hosts are equal.
await start('china');
await start('international');

let stored = memoryFiles();
beforeEach(() => {
  asked = [];
  stored = memoryFiles();
  replaceFiles(stored);
  setActiveLanguagePreference('en');
});

/** Each test uses its own picture, because verified pictures are cached. */
const pictureOf = async (text: string) => ({
  file: 'lantern.png',
  sha256: await sha256(new Blob([text])),
  bytes: text.length,
  collection: 'stickers',
});
/**
 * Leaves out the country lookup, which runs beside the downloads and may or may not fall within a
 * test.
 */
const pictures = () => asked.filter((request) => !request.includes('trace'));
const contents = () => Promise.all([...stored.content.values()].map((blob) => blob.text()));

test.each([
  ['has another byte', (text: string) => give(text.toUpperCase())],
  ['has a byte too many', (text: string) => give(`${text}!`)],
  ['was cut short', cutShort],
  ['has the wrong status', (text: string) => give(text, 404)],
  ['does not come', () => hangUp],
])('a picture that %s is refused, and the other host asked', async (fault, faulty) => {
  // Part of the picture's content, so each fault gets a digest of its own. The upper-case variant
  // keeps the length and fails only on the digest, while the extra byte already fails on the size.
  const text = `it ${fault}`;
  const asset = await pictureOf(text);
  answers.international = faulty(text);
  answers.china = faulty(text);
  await expect(ensureThemeAsset(asset)).rejects.toThrow();
  expect(await contents()).toEqual([]);
  expect(getCachedThemeAsset(asset)).toBeUndefined();

  // Only the second host recovers. The retry must therefore ask the international one again, and
  // go on after its failure.
  answers.china = give(text);
  expect(await ensureThemeAsset(asset)).toBe(themeAssetPath(asset));
  expect(await contents()).toEqual([text]);
  expect(getCachedThemeAsset(asset)).toBe(themeAssetPath(asset));
  const each = ['international', 'china'].map(
    (host) => `${host} /downloads/stickers-v1/lantern.png`,
  );
  expect(pictures()).toEqual([...each, ...each]);
});

test('a picture is fetched once, and again only when its copy is damaged', async () => {
  const asset = await pictureOf('once');
  answers.international = give('once');
  // The two concurrent calls share one job, and the call after them finds the stored copy intact,
  // which makes one request in all.
  await Promise.all([ensureThemeAsset(asset), ensureThemeAsset(asset)]);
  await ensureThemeAsset(asset);
  expect(pictures()).toHaveLength(1);

  // Three bytes instead of four. The stored file is checked on each call, even if its digest was
  // verified before.
  await stored.write(themeAssetPath(asset), 'onc');
  await ensureThemeAsset(asset);
  expect(pictures()).toHaveLength(2);
  expect(await contents()).toEqual(['once']);
});

test('the nearer host comes first: by country once it is known, by language until then', async () => {
  // Only the date is faked, because the servers and the request timeouts need real timers.
  vi.useFakeTimers({ toFake: ['Date'] });
  // Both hosts refuse, so nothing is ever stored and each call of `first` has to ask again.
  answers.china = answers.international = give('', 404);
  const first = async () => {
    asked = [];
    await ensureThemeAsset(await pictureOf('nowhere')).catch(() => {});
    return pictures()[0]?.split(' ')[0];
  };
  // A known country is kept for 15 minutes and an unknown one for a minute, so this step outlasts
  // both.
  const forget = () => vi.setSystemTime(Date.now() + 15 * 60_000);

  forget();
  country = 'CN';
  expect(await first()).toBe('international');
  // The call before has started the lookup without waiting for it, so the new order shows only
  // after the answer has arrived.
  await expect.poll(first).toBe('china');
  forget();
  country = 'JP';
  setActiveLanguagePreference('zh-CN');
  expect(await first()).toBe('china');
  await expect.poll(first).toBe('international');
  forget();
  country = 'XX';
  // The lookup does not take XX for a country, so the language still decides, both before and
  // after the answer.
  expect(await first()).toBe('china');
  expect(await first()).toBe('china');
  vi.useRealTimers();
});

test.each([
  { file: '../lantern.png' },
  { file: 'lantern.v2.png' },
  { file: 'lantern.jpeg' },
  { sha256: '../polaroid-session-photos' },
  { bytes: 0 },
  { bytes: 20 * 1024 * 1024 + 1 },
])('an entry with %o is refused without a request', async (fault) => {
  const asset = { ...(await pictureOf('a picture')), ...fault };
  await expect(ensureThemeAsset(asset)).rejects.toThrow('Invalid theme asset');
  // Checks the whole log, because a refused entry must not start the country lookup either.
  expect(asked).toEqual([]);
});
