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

/** An empty page of the app's address, with one of the files beside this one in a global of its name. */
export async function openWith(page: Page, name: keyof Modules) {
  await page.route('**/empty', (route) =>
    route.fulfill({ contentType: 'text/html', body: '<!doctype html><title>Empty</title>' }),
  );
  await page.goto('/empty');
  await addModule(page, name);
}

/** The same in a page that is open: its modules share the app's files, but not its memory. */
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
