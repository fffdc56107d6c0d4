// What a first visit fetches until the viewfinder shows a picture, as a host that compresses well would
// send it.
//   node bench/firstLoad.mjs
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { brotliCompressSync } from 'node:zlib';
import { serveBuiltApp } from './builtPages.mjs';
import { report } from './figures.mjs';
import { markFirstScreen, openPhone } from './firstScreen.mjs';

const server = await serveBuiltApp();
const profile = mkdtempSync(join(tmpdir(), 'first-load-'));
const phone = await openPhone(profile);
const page = await phone.newPage();
const address = server.resolvedUrls.local[0];
// The script it adds runs only in documents that load afterwards, so this has to come before
// `goto`.
await markFirstScreen(page);
await page.goto(address);
const { fetched } = await (await page.waitForFunction(() => globalThis.firstScreen)).jsonValue();
await page.getByRole('button', { name: 'Take photo' }).waitFor();

let code = 0;
let all = 0;
// The page's resource entries leave out the document itself, so its address is added. The set
// keeps a URL that was fetched twice from counting twice.
for (const url of new Set([address, ...fetched])) {
  // Asks for the plain bytes, as the compression is done below and not by this server.
  const response = await fetch(url, { headers: { 'Accept-Encoding': 'identity' } });
  if (!response.ok) throw new Error(`${url} gives status ${response.status}.`);
  const body = Buffer.from(await response.arrayBuffer());
  // Text counts at its Brotli size, and `svg` is in the pattern because its type begins with
  // `image/`. Other types count as they are.
  const isText = /text|javascript|json|svg/.test(response.headers.get('Content-Type'));
  const size = isText ? brotliCompressSync(body).length : body.length;
  all += size;
  // Only this sum has a goal; the sum of everything is just printed.
  if (/\.(js|css)$/.test(url)) code += size;
  console.log(`${(size / 1000).toFixed(1).padStart(7)} KB  ${new URL(url).pathname}`);
}
console.log(`${(all / 1000).toFixed(1).padStart(7)} KB  in all`);
report('JS and CSS', code / 1000, 120, ' KB');

await phone.close();
await server.close();
rmSync(profile, { recursive: true });
