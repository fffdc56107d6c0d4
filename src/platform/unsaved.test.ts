import { beforeEach, expect, test, vi } from 'vitest';

/** A page with events of its own, on a `localStorage` that outlives it. */
async function openPage(storage: Map<string, string>) {
  const page = Object.assign(new EventTarget(), { visibilityState: 'visible' });
  vi.stubGlobal('document', page);
  vi.stubGlobal('addEventListener', page.addEventListener.bind(page));
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => storage.get(key) ?? null,
    setItem: (key: string, value: string) => storage.set(key, value),
    removeItem: (key: string) => storage.delete(key),
  });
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

test('the next start finds what was not saved, until it is', async () => {
  const first = await openPage(storage);
  first.keepUnsaved('photos', () => 'one new photo');
  first.keepUnsaved('drafts', () => undefined);
  expect(storage.size).toBe(0);
  first.leave();

  const second = await openPage(storage);
  expect(second.leftUnsaved('photos')).toBe('one new photo');
  expect(second.leftUnsaved('drafts')).toBeUndefined();
  let changes: string | undefined = 'one new photo';
  const photos = second.keepUnsaved('photos', () => changes);
  // Killed before the first write has finished: still there.
  expect((await openPage(storage)).leftUnsaved('photos')).toBe('one new photo');
  changes = undefined;
  photos.update();
  expect(storage.size).toBe(0);
});

test('a page in the background keeps up with its changes and its saves', async () => {
  const page = await openPage(storage);
  let changes: string | undefined;
  const photos = page.keepUnsaved('photos', () => changes);
  page.hide();
  changes = 'a late change';
  photos.update();
  expect(page.leftUnsaved('photos')).toBe('a late change');
  page.show();
  // Saved and changed again: the older change must not come back over the newer one.
  changes = 'a newer change';
  photos.update();
  expect(page.leftUnsaved('photos')).toBe('a newer change');
  changes = undefined;
  photos.update();
  expect(storage.size).toBe(0);
});

test('a page that lost the library leaves the new owner its texts', async () => {
  const old = await openPage(storage);
  old.keepUnsaved('photos', () => 'old');
  old.ownership.lost = true;
  storage.set('unsaved:photos', 'of the new owner');
  old.leave();
  expect(storage.get('unsaved:photos')).toBe('of the new owner');
});
