import { mkdtempSync, rmSync } from 'node:fs';
import { createServer } from 'node:http';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { chromium } from 'playwright';
import { bundleEntry } from '../tools/bundle-entry.mjs';
import { findChromium } from '../tools/chromium.mjs';
import { killBrowser } from './killBrowser.mjs';

/** Serves a page that holds the module `entry` as `app`, for browsers that share one profile. */
export async function killablePage(entry) {
  const script = await bundleEntry(entry, 'app');
  const html = `<!doctype html><script>${script.replaceAll('</script', '<\\/script')}</script>`;
  const server = createServer((_request, response) =>
    response.writeHead(200, { 'Content-Type': 'text/html; charset=utf-8' }).end(html),
  );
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
