/*
 * Runs the reading and writing of the photo list against a simulated disk that a test can damage,
 * fill or stop midway. A test puts text or records on the disk, loads and saves, then checks what
 * the next load returns, which files remain and what the user was told. Disk and notices start
 * afresh before each test. `storePhotos` is awaited even while the disk fails, so it must not
 * reject.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { replaceFiles } from '../../platform/files/files.ts';
import type { FilmPreset } from '../filmPreset.ts';
import type { StoredPhoto } from '../storedPhoto.ts';
import { createDisk, idsOf, photo, storePhotos } from '../testing.ts';
import { loadStoredPhotos, writePhotoIndex } from './photoIndexes.ts';
import { onStorageTrouble } from './storageTrouble.ts';

/**
 * Spelled out instead of taken from `paths.ts`, so that a changed name, under which the next start
 * would miss the old list, fails here.
 */
const index = 'polaroid-session-photos.json';

let disk: ReturnType<typeof createDisk>;
let told: string[];
beforeEach(() => {
  vi.spyOn(console, 'warn')
    .mockReset()
    .mockImplementation(() => {});
  newDisk();
  told = [];
  onStorageTrouble(({ title }) => told.push(title));
});

function newDisk() {
  disk = createDisk();
  replaceFiles(disk.files);
}

test('wherever the app dies while it saves, the next start finds the old list or the new one', async () => {
  const found = new Set<string>();
  // `steps` is how many disk operations still succeed. With 0 the save fails at once and list 1
  // remains; the upper bound must let a whole save through, or `2,1` is never found.
  for (let steps = 0; steps < 12; steps++) {
    newDisk();
    await storePhotos([photo('1')]);
    disk.failAfter(steps);
    await storePhotos([photo('2'), photo('1')]);
    disk.heal();

    found.add(idsOf(await loadStoredPhotos()));
    // Leftover files do not prevent the write.
    await storePhotos([photo('3')]);
    expect(idsOf(await loadStoredPhotos())).toBe('3');
  }
  // A third value, such as an empty string, would mean that a broken save had lost the list.
  expect([...found].sort()).toEqual(['1', '2,1']);
  expect(told).toEqual([]);
});

test('saves land in order, the one before stays as the backup, a failed one stops no other', async () => {
  await storePhotos([photo('1')]);
  expect(disk.names()).toEqual([index, `${index}.bak`]);
  disk.failAfter(0);
  await storePhotos([photo('2')]);
  disk.heal();
  // Both start without waiting for each other, so the writer has to keep their order. Photo 5 is
  // temporary and is filtered out, and list 3, not the failed list 2, becomes the backup.
  await Promise.all([
    storePhotos([photo('3')]),
    storePhotos([photo('4'), photo('5', { source: 'temporary' })]),
  ]);
  expect(JSON.parse((await disk.text(index)) ?? '')).toMatchObject([{ id: '4' }]);
  expect(JSON.parse((await disk.text(`${index}.bak`)) ?? '')).toMatchObject([{ id: '3' }]);
  expect(disk.names()).toEqual([index, `${index}.bak`]);
});

test('after the first save, the next start finds the new list, whatever has changed', async () => {
  const [one, two, three, four] = ['1', '2', '3', '4'].map((id) => photo(id));
  const changes = [
    [three, two, one],
    [three, { ...two, caption: 'Changed' }, one],
    [four, three, two, one],
    [three, one],
    [three, one, two],
    [],
  ] as StoredPhoto[][];
  for (const stored of [[two, one] as StoredPhoto[], []])
    for (const change of changes) {
      await disk.put(index, JSON.stringify(stored));
      const read = await loadStoredPhotos();
      // Swaps in the objects that the read returned, because the writer was told of those very
      // records. With [two, one] stored, [three, two, one] becomes [three, read[0], read[1]]. An
      // edited copy is not found by `indexOf` and stays as it is.
      const list = change.map((record) => read[stored.indexOf(record)] ?? record);
      await writePhotoIndex(list);
      expect(await loadStoredPhotos()).toMatchObject(list);
    }
});

test('a photo is saved even if the stored list has become unreadable since the start', async () => {
  await disk.put(index, JSON.stringify([photo('1')]));
  const list = [photo('2'), ...(await loadStoredPhotos())];
  const { read } = disk.files;
  disk.files.read = () => Promise.reject(new DOMException('Changed', 'NotReadableError'));
  await storePhotos(list);
  disk.files.read = read;
  await writePhotoIndex(list);
  expect(idsOf(await loadStoredPhotos())).toBe('2,1');
});

test('a list that is written counts as saved, also when it finds no room for a backup', async () => {
  disk.files.copy = () => Promise.reject(new DOMException('No room', 'QuotaExceededError'));
  await writePhotoIndex([photo('1')]);
  expect(idsOf(await loadStoredPhotos())).toBe('1');
});

test.each([
  ['cut off', '[{"id":"1","pa'],
  ['no list', '{"id":"1"}'],
])(
  'a list that is %s is replaced by its backup and kept aside, and the user is told',
  async (_, damaged) => {
    await disk.put(index, damaged);
    await disk.put(`${index}.bak`, JSON.stringify([photo('1')]));
    expect(idsOf(await loadStoredPhotos())).toBe('1');
    // A second read must neither lose the backup's list nor tell the user again: `told` holds one
    // title at the end.
    expect(idsOf(await loadStoredPhotos())).toBe('1');
    await storePhotos([photo('2'), photo('1')]);
    const [, , aside = ''] = disk.names();
    expect(aside).toMatch(/\.unreadable-\d{4}-/);
    expect(await disk.text(aside)).toBe(damaged);
    expect(told).toEqual(['Photo List Damaged']);
  },
);

test('without a readable list a new one begins, nothing is deleted and the user is told', async () => {
  await disk.put(index, 'damaged');
  await disk.put(`${index}.bak`, 'damaged too');
  expect(await loadStoredPhotos()).toEqual([]);
  expect(told).toEqual(['Photo List Damaged']);
  await storePhotos([photo('1')]);
  expect(idsOf(await loadStoredPhotos())).toBe('1');
  const contents = await Promise.all([...disk.files.content.values()].map((blob) => blob.text()));
  expect(contents).toEqual(expect.arrayContaining(['damaged', 'damaged too']));
});

test('an unreadable list that cannot be set aside is not written over', async () => {
  await disk.put(index, 'damaged');
  const { move } = disk.files;
  disk.files.move = () => Promise.reject(new Error('No moves today'));
  await loadStoredPhotos();
  await storePhotos([photo('1')]);
  // No copy exists elsewhere, so the save must leave this text alone. Once moves work, the next
  // save goes through.
  expect(await disk.text(index)).toBe('damaged');
  disk.files.move = move;
  await storePhotos([photo('1')]);
  expect(idsOf(await loadStoredPhotos())).toBe('1');
});

test('a photo whose film look is damaged keeps what is left of it', async () => {
  const { characteristics: _, grain: __, ...left } = photo('1').preset;
  await disk.put(
    index,
    JSON.stringify([photo('1', { preset: left as FilmPreset }), { ...photo('2'), preset: null }]),
  );
  const [first, second] = await loadStoredPhotos();
  // Missing parts are filled in one by one, and the parts that are left are not reset.
  expect(first?.preset).toMatchObject({ ...left, grain: 0, characteristics: { hasDust: false } });
  expect(second?.preset.id).toBe('plain');
});

test('an unusable record costs no other, and older records read as those of today', async () => {
  // `null` and the record with only an id are refused. A `draft` role becomes `original`, because
  // this index knows no role but that and `work`.
  const stored = [
    null,
    photo('1', { viewfinderMode: 'close' as 'mini', assetRole: 'draft' }),
    { id: '2' },
    photo('3', { viewfinderMode: 'portrait' as 'mini', assetRole: 'work' }),
  ];
  await disk.put(index, JSON.stringify(stored));
  const renderingMode = 'editable-recipe';
  expect(await loadStoredPhotos()).toEqual([
    photo('1', { viewfinderMode: 'mini', assetRole: 'original', renderingMode }),
    photo('3', { assetRole: 'work', renderingMode }),
  ]);
  // The first load has already written the two sound records back, so this one finds nothing to
  // refuse and adds neither a notice nor a copy.
  await loadStoredPhotos();
  expect(told).toEqual(['Photo List Damaged']);
  const copies = disk.names().filter((name) => name.includes('.unreadable-'));
  expect(await Promise.all(copies.map(disk.text))).toEqual([JSON.stringify(stored)]);
});

test('a list with a refused record is not replaced until its copy could be written', async () => {
  const stored = JSON.stringify([photo('1'), photo('2', { path: 'https://example.org/2.jpg' })]);
  await disk.put(index, stored);
  const { write } = disk.files;
  // Only the copy fails, not the list itself, which shows that replacing the list waits for the
  // copy.
  disk.files.write = (path, data) =>
    path.includes('.unreadable-') ? Promise.reject(new Error('Full')) : write(path, data);
  expect(idsOf(await loadStoredPhotos())).toBe('1');
  await storePhotos([photo('3')]);
  expect(await disk.text(index)).toBe(stored);
  disk.files.write = write;
  await storePhotos([photo('3')]);
  expect(idsOf(await loadStoredPhotos())).toBe('3');
  expect(await Promise.all(disk.names().map(disk.text))).toContain(stored);
});

test('records that repeat an id or claim to be temporary all survive the next save', async () => {
  // A record left as temporary would be filtered out by the next save, so reading makes it
  // `imported`. The repeated id 1 becomes 1-1.
  await disk.put(index, JSON.stringify([photo('1'), photo('1', { source: 'temporary' })]));
  await storePhotos(await loadStoredPhotos());
  expect(idsOf(await loadStoredPhotos())).toBe('1,1-1');
});
