import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { createDisk, photo, start } from './testing.ts';

let warn: ReturnType<typeof vi.spyOn>;
beforeEach(() => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  warn = vi
    .spyOn(console, 'warn')
    .mockReset()
    .mockImplementation(() => {});
  vi.spyOn(console, 'error')
    .mockReset()
    .mockImplementation(() => {});
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

/** A library that was filled and has written back what it read. */
async function open(disk: ReturnType<typeof createDisk>) {
  const app = await start(disk);
  await app.load();
  await app.library.save();
  return app;
}

/** Ends with the writes that run now; those that wait for their moment stay waiting. */
const settle = async (app: Awaited<ReturnType<typeof start>>) => {
  const { settleWrites } = await import('./storage/indexFile.ts');
  for (let i = 0; i < 3; i++) {
    await settleWrites(app.PHOTO_INDEX);
    await settleWrites(app.DRAFT_INDEX);
  }
};

const stored = async (disk: ReturnType<typeof createDisk>) => {
  const next = await start(disk);
  const photos = await next.loadStoredPhotos();
  return { photos: photos.map(({ id }) => id), drafts: await next.loadStoredDraftPhotos() };
};

test('a new photo is on disk at once, other changes together half a second after the last', async () => {
  const disk = createDisk();
  const app = await open(disk);
  const { addPhoto, updatePhoto } = app.library.operations;
  addPhoto(photo('1'));
  await settle(app);
  expect(await disk.text('polaroid-session-photos.json')).toContain('"id":"1"');

  const write = vi.spyOn(disk.files, 'write');
  for (const caption of ['a', 'b', 'c']) {
    updatePhoto('1', { caption });
    await vi.advanceTimersByTimeAsync(400);
  }
  expect(write).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(100);
  await settle(app);
  expect(write).toHaveBeenCalledTimes(1);
  expect(await disk.text('polaroid-session-photos.json')).toContain('"caption":"c"');
});

test('wherever the app dies while a draft becomes a work, one of the two is there', async () => {
  const found = new Set<string>();
  for (let steps = 0; steps < 16; steps++) {
    const disk = createDisk();
    const app = await open(disk);
    app.library.operations.addDraftPhoto(photo('draft'));
    await app.library.save();
    disk.failAfter(steps);
    app.library.operations.promoteDraftToWork('draft', photo('work'));
    await app.library.save();
    disk.heal();
    const { photos, drafts } = await stored(disk);
    found.add([...photos, ...drafts.map(({ id }) => id)].join());
  }
  expect([...found].sort()).toEqual(['draft', 'work', 'work,draft']);
});

test('nothing is saved before the library was filled', async () => {
  const disk = createDisk();
  await (await start(disk)).persistStoredPhotos([photo('1')]);
  const app = await start(disk);
  app.library.operations.addPhoto(photo('2'));
  await vi.advanceTimersByTimeAsync(1000);
  await app.library.save();
  expect((await stored(disk)).photos).toEqual(['1']);
});

test('a full disk keeps the old list; the user is told once, and what is unsaved comes back', async () => {
  const storage = new Map<string, string>();
  const page = Object.assign(new EventTarget(), { visibilityState: 'visible' });
  vi.stubGlobal('document', page);
  vi.stubGlobal('addEventListener', page.addEventListener.bind(page));
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => storage.get(key) ?? null,
    setItem: (key: string, value: string) => storage.set(key, value),
    removeItem: (key: string) => storage.delete(key),
  });
  const disk = createDisk();
  const app = await open(disk);
  const { addPhoto, updatePhoto, deletePhotos } = app.library.operations;
  for (const id of ['1', '2', '3']) addPhoto(photo(id));
  await app.library.save();

  disk.failAfter(0, new DOMException('No room', 'QuotaExceededError'));
  addPhoto(photo('4'));
  await app.library.save();
  updatePhoto('3', { caption: 'new' });
  await deletePhotos(['1']);
  await app.library.save();
  expect(app.told).toEqual(['Storage Full']);
  disk.heal();
  const index = JSON.parse((await disk.text('polaroid-session-photos.json')) ?? '');
  expect(index.map(({ id }: { id: string }) => id)).toEqual(['3', '2', '1']);

  page.dispatchEvent(new Event('pagehide'));
  const next = await open(disk);
  expect(next.ids()).toEqual(['4', '3', '2']);
  expect(next.library.get().sessionPhotos[1]).toMatchObject({ caption: 'new' });
  expect((await stored(disk)).photos).toEqual(['4', '3', '2']);
  expect(storage.size).toBe(0);
});

test('deleting keeps the files that another record names, however it spells them', async () => {
  const disk = createDisk();
  const app = await open(disk);
  const { addPhoto, addDraftPhoto, deletePhotos, deleteDraftPhoto } = app.library.operations;
  const shared = photo('shared').path;
  const card = '/documents/Kestrovan/CardRenders/card.png';
  for (const path of [shared, photo('1').path, card]) await disk.files.write(path, 'picture');
  addPhoto(photo('1', { cardRenderedPath: card }));
  addPhoto(photo('2', { path: shared, cardRenderedPath: `file://${card}` }));
  addDraftPhoto(photo('draft', { path: `file://${shared}` }));

  const pictures = () => disk.names().filter((name) => name.startsWith('Kestrovan'));
  await deletePhotos(['1', '2']);
  expect(pictures()).toEqual(['Kestrovan/Captures/shared.jpg']);
  await deleteDraftPhoto(photo('draft'));
  expect(pictures()).toEqual([]);
  expect(warn).not.toHaveBeenCalled();
});

test('roles follow the list, and an update never changes a draft into something else', async () => {
  const { library, ids, draftIds } = await open(createDisk());
  const { addPhoto, addDraftPhoto, updateDraftPhoto, updatePhoto } = library.operations;
  addPhoto(photo('1'));
  addPhoto(photo('2', { assetRole: 'work' }));
  addDraftPhoto(photo('3', { assetRole: 'work' }));
  updateDraftPhoto('3', { assetRole: 'work', caption: 'a' });
  const before = library.get().sessionPhotos;
  updatePhoto('unknown', { caption: 'a' });
  expect(library.get().sessionPhotos).toBe(before);
  expect([...ids(), ...draftIds()]).toEqual(['2', '1', '3']);
  const { sessionPhotos, draftPhotos } = library.get();
  expect([...sessionPhotos, ...draftPhotos].map(({ assetRole }) => assetRole)).toEqual([
    'work',
    'original',
    'draft',
  ]);
  expect(draftPhotos[0]).toMatchObject({ caption: 'a', contentRevision: 1 });
});
