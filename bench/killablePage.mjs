import { mkdtempSync, rmSync } from 'node:fs';
import { createServer } from 'node:http';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setTimeout as sleep } from 'node:timers/promises';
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
    /** Starts a browser with an empty page. */
    async launch() {
      const browser = await chromium.launchPersistentContext(profile, {
        executablePath: findChromium(),
      });
      const page = await browser.newPage();
      return {
        page,
        close: () => browser.close(),
        /**
         * Runs the module's `work`, and kills the browser at most `life` ms after `hasBegun` is true. Throws
         * if the work has failed before, because the kill would then interrupt nothing.
         */
        async killDuringWork(argument, life, hasBegun = () => true) {
          let failure;
          page
            .evaluate((value) => app.work(value), argument)
            .catch((error) => {
              failure = error;
            });
          for (let waited = 0; !failure && !hasBegun(); waited += 10) {
            if (waited > 30_000) throw new Error('The work has not begun within 30 seconds.');
            await sleep(10);
          }
          await sleep(Math.random() * life);
          if (failure) throw failure;
          await killBrowser(browser, profile);
        },
      };
    },
    close() {
      server.close();
      rmSync(profile, { recursive: true, force: true });
    },
  };
}
