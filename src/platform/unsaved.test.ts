import { beforeEach, expect, test, vi } from 'vitest';
import { localStorageOn } from './testing.ts';

/** Simulates a page load with its own events, on a `localStorage` that outlives it. */
async function openPage(storage: Map<string, string>) {
  const page = Object.assign(new EventTarget(), { visibilityState: 'visible' });
  vi.stubGlobal('document', page);
  vi.stubGlobal('addEventListener', page.addEventListener.bind(page));
  vi.stubGlobal('localStorage', localStorageOn(storage));
  vi.resetModules();
  const unsaved = await import('./unsaved.ts');
  const { ownership } = await import('./ownership.ts');
  const hide = () => {
    page.visibilityState = 'hidden';
    page.dispatchEvent(new Event('visibilitychange'));
  };
  const show = () => {
    page.visibilityState = 'visible';
    page.dispatchEvent(new Event('visibilitychange'));
  };
  return {
    ...unsaved,
    ownership,
    hide,
    show,
    leave: () => page.dispatchEvent(new Event('pagehide')),
  };
}

let storage: Map<string, string>;
beforeEach(() => {
  storage = new Map();
});

/**
 * Creates a store that has read the previous page's unsaved changes, as every store does on load.
 */
function openStore(page: Awaited<ReturnType<typeof openPage>>, changes?: string) {
  const store = { changes, recovered: undefined as string | undefined };
  const unsaved = page.keepUnsaved('photos', () => store.changes);
  store.recovered = unsaved.recover();
  return Object.assign(store, { update: unsaved.update });
}

test('the next start finds what was not saved, until it is', async () => {
  const first = await openPage(storage);
  openStore(first, 'one new photo');
  first.keepUnsaved('drafts', () => undefined).recover();
  expect(storage.size).toBe(0);
  first.leave();

  const photos = openStore(await openPage(storage), 'one new photo');
  expect(photos.recovered).toBe('one new photo');
  expect([...storage.keys()]).toEqual(['unsaved:photos']);
  // Killed before the first write has finished: still there.
  expect(openStore(await openPage(storage)).recovered).toBe('one new photo');
  photos.changes = undefined;
  photos.update();
  expect(storage.size).toBe(0);
});

test('a page that closes before it has read its texts leaves them to the next one', async () => {
  const first = await openPage(storage);
  openStore(first, 'one new photo');
  first.leave();
  // Reloaded twice in a row, or a second tab that never had the library.
  const hasty = await openPage(storage);
  hasty.keepUnsaved('photos', () => undefined).update();
  hasty.keepUnsaved('drafts', () => undefined).recover();
  hasty.hide();
  hasty.leave();
  expect(openStore(await openPage(storage)).recovered).toBe('one new photo');
});

test('a page in the background keeps up with its changes and its saves', async () => {
  const page = await openPage(storage);
  const photos = openStore(page);
  const kept = () => storage.get('unsaved:photos');
  page.hide();
  photos.changes = 'a late change';
  photos.update();
  expect(kept()).toBe('a late change');
  page.show();
  // Saved and changed again: the older change must not come back over the newer one.
  photos.changes = 'a newer change';
  photos.update();
  expect(kept()).toBe('a newer change');
  photos.changes = undefined;
  photos.update();
  expect(storage.size).toBe(0);
});

test('a page that lost the library leaves the new owner its texts', async () => {
  const old = await openPage(storage);
  openStore(old, 'old');
  old.ownership.lost = true;
  storage.set('unsaved:photos', 'of the new owner');
  old.leave();
  expect(storage.get('unsaved:photos')).toBe('of the new owner');
});
