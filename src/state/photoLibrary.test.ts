/*
 * Runs the photo library on a simulated disk that can be made to fail, then starts again from the
 * same disk to see what survived. Most tests use `start`, which gives them a library of their own.
 * Those about finishing a deletion at the next start use `startApp` with the app's shared
 * `photoLibrary`, after `replaceFiles` has pointed it at the test's disk. Local storage, where a
 * test stubs it, carries unsaved changes from one start to the next.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { replaceFiles } from '../platform/files/files.ts';
import { localStorageOn } from '../platform/testing.ts';
import { keepAllUnsaved } from '../platform/unsaved.ts';
import { createPhotoLibrary, photoLibrary } from './photoLibrary.ts';
import { settleWrites } from './storage/indexFile.ts';
import { DRAFT_INDEX, PHOTO_INDEX, RESTORED } from './storage/paths.ts';
import { createDisk, idsOf, photo, start, startApp } from './testing.ts';

const index = 'polaroid-session-photos.json';

let warn: ReturnType<typeof vi.spyOn>;
beforeEach(() => {
  // Only timeouts are faked: the tests step through the save delay by hand, while promises settle
  // as usual.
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

/**
 * Returns the map behind the stub, so that a test can look at the kept entries or put old ones
 * back.
 */
function stubLocalStorage() {
  const storage = new Map<string, string>();
  vi.stubGlobal('localStorage', localStorageOn(storage));
  return storage;
}

test('a new photo is on disk at once, other changes together half a second after the last', async () => {
  const disk = createDisk();
  const library = await start(disk);
  // Settles a save that loading may have scheduled, so that the writes below come from the test's
  // own changes.
  await library.save();
  const { addPhoto, setSessionPhotos, updatePhoto } = library.operations;
  addPhoto(photo('1'));
  // No time is advanced here, so the index can only come from the save that `addPhoto` starts
  // itself.
  await settleWrites(PHOTO_INDEX);
  expect(await disk.text(index)).toContain('"id":"1"');
  setSessionPhotos((photos) => [photo('2'), ...photos]);
  await settleWrites(PHOTO_INDEX);
  expect(await disk.text(index)).toContain('"id":"2"');

  const write = vi.spyOn(disk.files, 'write');
  // Each update restarts the 500 ms timer. The updates come at 0, 400 and 800 ms and the loop ends
  // at 1200, only 400 after the last one, so the write is due 100 ms later.
  for (const caption of ['a', 'b', 'c']) {
    updatePhoto('1', { caption });
    await vi.advanceTimersByTimeAsync(400);
  }
  expect(write).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(100);
  await settleWrites(PHOTO_INDEX);
  expect(write).toHaveBeenCalledTimes(1);
  expect(await disk.text(index)).toContain('"caption":"c"');
});

test('wherever the app dies while a draft becomes a work, one of the two is there', async () => {
  const found = new Set<string>();
  // Each round lets the disk fail one step later, which moves the crash through the whole
  // promotion.
  for (let steps = 0; steps < 16; steps++) {
    const disk = createDisk();
    const { operations, save } = await start(disk);
    operations.addDraftPhoto(photo('draft'));
    await save();
    disk.failAfter(steps);
    operations.promoteDraftToWork('draft', photo('work'));
    await save();
    disk.heal();
    const { sessionPhotos, draftPhotos } = (await start(disk)).get();
    found.add(idsOf([...sessionPhotos, ...draftPhotos]));
  }
  // Both records may be found, because the photo index is written before the draft index. An empty
  // string here would mean that the picture had lost both of its records.
  expect([...found].sort()).toEqual(['draft', 'work', 'work,draft']);
});

test('a draft stays on disk until the work made of it is there', async () => {
  const disk = createDisk();
  const { operations, save } = await start(disk);
  operations.addDraftPhoto(photo('draft'));
  await save();
  const { write } = disk.files;
  // Only writes of the photo index fail. `write` awaits that index first, so it rejects before it
  // gets to the drafts.
  disk.files.write = (path, data) =>
    path.includes(index) ? Promise.reject(new Error('Busy')) : write(path, data);
  operations.promoteDraftToWork('draft', photo('work'));
  // A full second also covers a save that waits for the timer.
  await vi.advanceTimersByTimeAsync(1000);
  await settleWrites(DRAFT_INDEX);
  disk.files.write = write;
  expect(idsOf((await start(disk)).get().draftPhotos)).toBe('draft');
});

test('wherever the app dies while a photo is deleted, no record stays without its picture', async () => {
  const found = new Set<string>();
  for (let steps = 0; steps < 16; steps++) {
    const disk = createDisk();
    const { operations, save } = await start(disk);
    await disk.files.write(photo('1').path, 'picture');
    operations.addPhoto(photo('1'));
    await save();
    disk.failAfter(steps);
    await operations.deletePhotos(['1']);
    disk.heal();
    const [record] = (await start(disk)).get().sessionPhotos;
    const picture = await disk.files.exists(photo('1').path);
    found.add(`${record ? 'record' : ''} ${picture ? 'picture' : ''}`);
  }
  // The set keeps the order in which the outcomes first appeared: nothing done, then the record
  // gone, then the picture gone too. 'record ' would be a record without its picture, which
  // deleting files before writing the list would cause.
  expect([...found]).toEqual(['record picture', ' picture', ' ']);
});

test('a deletion that the app has begun is finished by the next start', async () => {
  const found = new Set<string>();
  for (let steps = 0; steps < 16; steps++) {
    const disk = createDisk();
    replaceFiles(disk.files);
    await startApp();
    // Photo 3 uses the file of photo 2, so three records have two pictures. Deleting 1 and 2 may
    // remove only the picture of 1.
    const shared = { path: photo('2').path };
    for (const one of [photo('1'), photo('2'), photo('3', shared)]) {
      await disk.files.write(one.path, 'picture');
      photoLibrary.operations.addPhoto(one);
    }
    await photoLibrary.write();
    disk.failAfter(steps);
    await photoLibrary.operations.deletePhotos(['1', '2']);
    disk.heal();
    await startApp();
    const pictures = disk.names().filter((name) => name.endsWith('.jpg'));
    found.add(`${idsOf(photoLibrary.get().sessionPhotos)}: ${pictures.length}`);
  }
  // Only an app that dies before its first step has not begun.
  expect([...found]).toEqual(['3,2,1: 2', '3: 1']);
});

test('nothing is saved before the library was filled', async () => {
  const disk = createDisk();
  const first = await start(disk);
  first.operations.addPhoto(photo('1'));
  await first.save();
  // `load` is never called on this second library, so its list with only photo 2 must not replace
  // the stored one.
  const { operations, save } = createPhotoLibrary();
  operations.addPhoto(photo('2'));
  await vi.advanceTimersByTimeAsync(1000);
  await save();
  expect(idsOf((await start(disk)).get().sessionPhotos)).toBe('1');
});

test('a full disk keeps the old list; the user is told once, and what is unsaved comes back', async () => {
  const storage = stubLocalStorage();
  const disk = createDisk();
  const { operations, save, told } = await start(disk);
  for (const id of ['1', '2', '3']) operations.addPhoto(photo(id));
  await save();

  // From here on every write fails as on a full disk, until `heal`.
  disk.failAfter(0, new DOMException('No room', 'QuotaExceededError'));
  operations.setSessionPhotos((photos) => [photo('4'), ...photos]);
  await save();
  operations.updatePhoto('3', { caption: 'new' });
  await operations.deletePhotos(['1']);
  await save();
  // Several saves have failed by now, but the user gets one message.
  expect(told).toEqual(['Storage Full']);
  disk.heal();
  expect(idsOf(JSON.parse((await disk.text(index)) ?? ''))).toBe('3,2,1');

  const next = await start(disk);
  // The next start applies the kept changes to the old list 3,2,1: 4 is added, 1 is removed and 3
  // has its new caption.
  expect(idsOf(next.get().sessionPhotos)).toBe('4,3,2');
  expect(next.get().sessionPhotos[1]).toMatchObject({ caption: 'new' });
  await next.save();
  expect(idsOf(JSON.parse((await disk.text(index)) ?? ''))).toBe('4,3,2');
  expect(storage.size).toBe(0);
});

test('a new shot survives a page that ends before the index is written', async () => {
  const storage = stubLocalStorage();
  const disk = createDisk();
  const { operations, save } = await start(disk);
  operations.setSessionPhotos([photo('1'), photo('2')]);
  // An import adds many photos, and notes its files instead.
  expect(storage.size).toBe(0);
  await save();

  disk.failAfter(0);
  // `addPhoto` calls `keep` before it returns, so photo 3 is noted even if the page ends right
  // here.
  operations.addPhoto(photo('3'));
  disk.heal();
  const next = await start(disk);
  expect(idsOf(next.get().sessionPhotos)).toBe('3,1,2');

  // Holds on to the entry as it was before the caption changed. When it is put back below, the
  // newer record in the index has to win.
  const [kept] = [...storage];
  await next.save();
  expect(storage.size).toBe(0);
  next.operations.updatePhoto('3', { caption: 'new' });
  await next.save();
  // The browser was killed before it had written that removal to the disk.
  if (kept) storage.set(...kept);
  expect((await start(disk)).get().sessionPhotos[0]).toMatchObject({ id: '3', caption: 'new' });
});

test.each<[string, (library: Awaited<ReturnType<typeof start>>) => unknown]>([
  ['a deletion', ({ operations }) => operations.deletePhotos(['1'])],
  ['a change', ({ operations }) => operations.updatePhoto('1', { caption: 'new' })],
])('%s that comes back from before a restore leaves the restored photo alone', async (_, act) => {
  const storage = stubLocalStorage();
  const disk = createDisk();
  const library = await start(disk);
  library.operations.addPhoto(photo('1'));
  await library.save();
  disk.failAfter(0);
  await act(library);
  await library.save();
  disk.heal();
  // Copies the entries now, because the successful save below removes them.
  const kept = [...storage];
  // The restored photo has its old id, and a new file.
  const restored = photo('1', { path: `${RESTORED}/1/1.jpg` });
  // The id is the same but the path differs, which is how an old change can be told from one meant
  // for this photo.
  library.operations.setSessionPhotos([restored]);
  await library.save();
  expect(storage.has('unsaved:photos')).toBe(false);

  // The browser was killed before it had written these removals to the disk.
  for (const text of kept) storage.set(...text);
  expect((await start(disk)).get().sessionPhotos).toMatchObject([{ path: restored.path }]);
});

test('a deletion that an earlier version of the app has kept without paths still counts', async () => {
  const disk = createDisk();
  await disk.put(index, JSON.stringify([photo('1'), photo('2')]));
  // Here `removed` holds bare ids, with no path to compare, so the id alone decides.
  stubLocalStorage().set('unsaved:photos', JSON.stringify({ removed: ['1'], changed: [] }));
  expect(idsOf((await start(disk)).get().sessionPhotos)).toBe('2');
});

test('working copies live in memory only, as drafts too and when the page closes', async () => {
  stubLocalStorage();
  const disk = createDisk();
  const { operations, save } = await start(disk);
  operations.addDraftPhoto(photo('draft'));
  operations.addDraftPhoto(photo('copy', { source: 'temporary' }));
  await save();
  expect(idsOf((await start(disk)).get().draftPhotos)).toBe('draft');
  operations.addDraftPhoto(photo('late', { source: 'temporary' }));
  // Stands for the page closing while the temporary draft is in the list but not yet saved.
  keepAllUnsaved();
  expect(idsOf((await start(disk)).get().draftPhotos)).toBe('draft');
  await save();
});

test('photos can be deleted from a full disk', async () => {
  const disk = createDisk();
  const { operations, save, told } = await start(disk);
  await disk.files.write(photo('1').path, 'picture');
  operations.addPhoto(photo('1'));
  await save();
  const { write } = disk.files;
  // Writing works only once the picture is gone. The first write in `finishCleanUps` therefore
  // fails silently, the files are deleted, and the save after that succeeds, so nothing is
  // reported.
  disk.files.write = async (path, data) => {
    if (await disk.files.exists(photo('1').path))
      throw new DOMException('No room', 'QuotaExceededError');
    await write(path, data);
  };
  await operations.deletePhotos(['1']);
  expect(await disk.text(index)).toBe('[]');
  expect(told).toEqual([]);
});

test('a photo deleted from a disk that stays full does not come back without its picture', async () => {
  const disk = createDisk();
  replaceFiles(disk.files);
  await startApp();
  await disk.files.write(photo('1').path, 'picture');
  photoLibrary.operations.addPhoto(photo('1'));
  await photoLibrary.write();
  const { write } = disk.files;
  // The index can't be written even after the picture is deleted, so `endCleanUps` isn't reached
  // and the deletion stays noted for the next start.
  disk.files.write = (path, data) =>
    path.includes(index)
      ? Promise.reject(new DOMException('No room', 'QuotaExceededError'))
      : write(path, data);
  await photoLibrary.operations.deletePhotos(['1']);
  // The first start still has a full disk, the second can write again. The photo must stay away in
  // both.
  for (const canWrite of [false, true]) {
    if (canWrite) disk.files.write = write;
    await startApp();
    expect(photoLibrary.get().sessionPhotos).toEqual([]);
  }
});

test('deleting keeps the files that another record names, however it spells them', async () => {
  const disk = createDisk();
  const { operations } = await start(disk);
  const shared = photo('shared').path;
  const card = '/documents/Kestrovan/CardRenders/card.png';
  for (const path of [shared, photo('1').path, card]) await disk.files.write(path, 'picture');
  operations.addPhoto(photo('1', { cardRenderedPath: card }));
  operations.addPhoto(photo('2', { path: shared, cardRenderedPath: `file://${card}` }));
  operations.addDraftPhoto(photo('draft', { path: `file://${shared}` }));

  const pictures = () => disk.names().filter((name) => name.startsWith('Kestrovan'));
  await operations.deletePhotos(['1', '2']);
  expect(pictures()).toEqual(['Kestrovan/Captures/shared.jpg']);
  // Only the id is used from this argument; the file to delete comes from the library's own
  // record.
  await operations.deleteDraftPhoto(photo('draft'));
  expect(pictures()).toEqual([]);
  expect(warn).not.toHaveBeenCalled();
});

test('roles follow the list, and an update never changes a draft into something else', async () => {
  const { operations, get } = await start(createDisk());
  operations.addPhoto(photo('1'));
  operations.addPhoto(photo('2', { assetRole: 'work' }));
  // The role passed in is overwritten with 'draft', both here and in the update below.
  operations.addDraftPhoto(photo('3', { assetRole: 'work' }));
  operations.updateDraftPhoto('3', { assetRole: 'work', caption: 'a' });
  const before = get().sessionPhotos;
  operations.updatePhoto('unknown', { caption: 'a' });
  // An unknown id gives back the same array, so `set` sees no change: no listener is called and no
  // save is scheduled.
  expect(get().sessionPhotos).toBe(before);
  expect(before.map(({ id, assetRole }) => `${id} ${assetRole}`)).toEqual(['2 work', '1 original']);
  expect(get().draftPhotos).toMatchObject([
    { id: '3', assetRole: 'draft', caption: 'a', contentRevision: 1 },
  ]);
});

test('saving a change fails when the library could not be loaded', async () => {
  const { told } = await start(createDisk());
  const library = createPhotoLibrary();
  // With nothing changed, writing succeeds even before loading. The photo added next makes it
  // reject.
  await library.write();
  library.operations.addPhoto(photo('1'));
  await expect(library.write()).rejects.toThrow('never loaded');
  // Unlike `write`, `save` reports the failure and resolves. The save begun by `addPhoto` fails as
  // well, but one message is shown.
  await library.save();
  expect(told).toEqual(['Save Failed']);
});

test('a start that cannot read the unsaved changes keeps the stored photos', async () => {
  const disk = createDisk();
  await disk.put(index, JSON.stringify([photo('1')]));
  // The stub has no `setItem` either, so both photos have to come through the index.
  vi.stubGlobal('localStorage', {
    getItem() {
      throw new Error('Not readable');
    },
  });
  const library = await start(disk);
  library.operations.addPhoto(photo('2'));
  await library.save();
  expect(idsOf((await start(disk)).get().sessionPhotos)).toBe('2,1');
});

test('unsaved changes from the last page are checked like stored records', async () => {
  // The null and the record whose path is a bare folder are dropped, a preset given as text
  // becomes an object with that id, and a `removed` that is no list is ignored.
  const changed = [null, { ...photo('1'), preset: 'plain' }, photo('2', { path: '/documents' })];
  stubLocalStorage().set('unsaved:photos', JSON.stringify({ removed: 5, changed }));
  const library = await start(createDisk());
  expect(library.get().sessionPhotos).toMatchObject([{ id: '1', preset: { id: 'plain' } }]);
});
