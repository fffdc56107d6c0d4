import type { Page } from '@playwright/test';
import { build, type Rolldown } from 'vite';

let bundled: Promise<string> | undefined;

async function bundle() {
  const result = await build({
    configFile: false,
    logLevel: 'error',
    publicDir: false,
    build: {
      write: false,
      lib: { entry: 'e2e/inPage/platform.ts', formats: ['iife'], name: 'platform' },
    },
  });
  const { output } = (result as Rolldown.RolldownOutput[])[0] as Rolldown.RolldownOutput;
  return output[0].code;
}

/** An empty page of the app's address, with the platform's modules in the global `platform`. */
export async function openPlatform(page: Page) {
  await page.route('**/empty', (route) =>
    route.fulfill({ contentType: 'text/html', body: '<!doctype html><title>Empty</title>' }),
  );
  await page.goto('/empty');
  await addPlatform(page);
}

/** The same modules in a page that is open: they share the app's files, but not its memory. */
export async function addPlatform(page: Page) {
  bundled ??= bundle();
  await page.addScriptTag({ content: await bundled });
}

declare global {
  var platform: typeof import('./platform.ts');
}
