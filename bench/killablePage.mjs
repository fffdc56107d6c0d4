import { mkdtempSync, rmSync } from 'node:fs';
import { createServer } from 'node:http';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { chromium } from 'playwright';
import { build } from 'vite';
import { findChromium } from '../tools/chromium.mjs';
import { killBrowser } from './killBrowser.mjs';

/** Bundles a module with its workers. Returns the scripts by their addresses; the module's is `/app.js`. */
async function bundle(entry) {
  const [{ output }] = await build({
    logLevel: 'error',
    configFile: false,
    publicDir: false,
    build: { write: false, lib: { entry, formats: ['es'], fileName: () => 'app.js' } },
  });
  return new Map(output.map(({ fileName, code, source }) => [`/${fileName}`, code ?? source]));
}

/** Serves a page that holds the module `entry` as `app`, for browsers that share one profile. */
export async function killablePage(entry) {
  const scripts = await bundle(entry);
  const html = `<!doctype html><script type="module">import * as app from '/app.js'; window.app = app;</script>`;
  const server = createServer(({ url }, response) => {
    const script = scripts.get(url);
    const type = script ? 'text/javascript' : 'text/html';
    response.writeHead(200, { 'Content-Type': `${type}; charset=utf-8` }).end(script ?? html);
  });
  await new Promise((resolve) => server.listen(0, 'localhost', resolve));
  const profile = mkdtempSync(join(tmpdir(), 'kills-'));

  return {
    address: `http://localhost:${server.address().port}/`,
    /** Starts a browser with an empty page. End it with `close`, or with `kill`, which gives no warning. */
    async launch() {
      const browser = await chromium.launchPersistentContext(profile, {
        executablePath: findChromium(),
      });
      const kill = () => killBrowser(browser, profile);
      return { page: await browser.newPage(), close: () => browser.close(), kill };
    },
    close() {
      server.close();
      rmSync(profile, { recursive: true, force: true });
    },
  };
}
