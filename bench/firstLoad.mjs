// What a first visit fetches until the first screen, as a host that compresses well would send it.
//   node bench/firstLoad.mjs
import { brotliCompressSync } from 'node:zlib';
import { chromium } from 'playwright';
import { build, preview } from 'vite';
import { findChromium } from '../tools/chromium.mjs';

const outDir = 'dist-bench';
await build({ logLevel: 'error', build: { outDir } });
const server = await preview({ build: { outDir }, preview: { port: 0, host: 'localhost' } });
const browser = await chromium.launch({ executablePath: findChromium() });
// The worker fetches everything else for later starts; that is not part of the first screen.
const page = await browser.newPage({ serviceWorkers: 'block' });
const files = [];
page.on('response', (response) => files.push(response));
await page.goto(server.resolvedUrls.local[0]);
await page.waitForSelector('[data-name="CameraShell"] button');

let code = 0;
let all = 0;
for (const response of files) {
  const type = response.request().resourceType();
  const body = await response.body();
  const isText = ['document', 'script', 'stylesheet', 'manifest'].includes(type);
  const size = isText ? brotliCompressSync(body).length : body.length;
  all += size;
  if (type === 'script' || type === 'stylesheet') code += size;
  console.log(`${(size / 1000).toFixed(1).padStart(7)} KB  ${new URL(response.url()).pathname}`);
}
console.log(`${(code / 1000).toFixed(1).padStart(7)} KB  JS and CSS (budget 100)`);
console.log(`${(all / 1000).toFixed(1).padStart(7)} KB  in all`);

await browser.close();
await server.close();
