import type { Page } from '@playwright/test';
import { bundleEntry } from '../../tools/bundle-entry.mjs';

/** The files beside this one. */
interface Modules {
  captures: typeof import('./captures.ts');
  film: typeof import('./film.ts');
  library: typeof import('./library.ts');
  photos: typeof import('./photos.ts');
  platform: typeof import('./platform.ts');
}

const bundled = new Map<string, Promise<string>>();

/**
 * Opens an empty page at the app's address, and puts the exports of a file beside this one into a global
 * with its name.
 */
export async function openWith(page: Page, name: keyof Modules) {
  await page.route('**/empty', (route) =>
    route.fulfill({ contentType: 'text/html', body: '<!doctype html><title>Empty</title>' }),
  );
  await page.goto('/empty');
  await addModule(page, name);
}

/** Does the same in a page that is already open. The module shares the app's stored files, but not its memory. */
export async function addModule(page: Page, name: keyof Modules) {
  const content = bundled.get(name) ?? bundleEntry(`e2e/inPage/${name}.ts`, name);
  bundled.set(name, content);
  await page.evaluate(await content);
}

declare global {
  var captures: Modules['captures'];
  var film: Modules['film'];
  var library: Modules['library'];
  var photos: Modules['photos'];
  var platform: Modules['platform'];
}
