import { beforeEach, expect, test, vi } from 'vitest';
import { createDisk, photo, start } from '../testing.ts';

const index = 'polaroid-session-photos.json';

let warn: ReturnType<typeof vi.spyOn>;
beforeEach(() => {
  warn = vi
    .spyOn(console, 'warn')
    .mockReset()
    .mockImplementation(() => {});
});

const ids = async (loading: Promise<readonly { id: string }[]>) =>
  (await loading).map(({ id }) => id);

test('wherever the app dies while it saves, the next start finds the old list or the new one', async () => {
  const found = new Set<string>();
  for (let steps = 0; steps < 12; steps++) {
    const disk = createDisk();
    const app = await start(disk);
    await app.persistStoredPhotos([photo('1')]);
    disk.failAfter(steps);
    await app.persistStoredPhotos([photo('2'), photo('1')]);
    disk.heal();

    const next = await start(disk);
    const list = await ids(next.loadStoredPhotos());
    found.add(list.join());
    expect(next.told).toEqual([]);
    // What was left lying about is no hindrance.
    await next.persistStoredPhotos([photo('3')]);
    expect(await ids((await start(disk)).loadStoredPhotos())).toEqual(['3']);
  }
  expect([...found].sort()).toEqual(['1', '2,1']);
});

test('saves land in order, the one before stays as the backup, a failed one stops no other', async () => {
  const disk = createDisk();
  const app = await start(disk);
  await app.persistStoredPhotos([photo('1')]);
  expect(disk.names()).toEqual([index, `${index}.bak`]);
  disk.failAfter(0);
  const failing = app.persistStoredPhotos([photo('2')]);
  await failing;
  disk.heal();
  const second = app.persistStoredPhotos([photo('3')]);
  const third = app.persistStoredPhotos([photo('4'), photo('5', { source: 'temporary' })]);
  await Promise.all([second, third]);
  expect(JSON.parse((await disk.text(index)) ?? '')).toMatchObject([{ id: '4' }]);
  expect(JSON.parse((await disk.text(`${index}.bak`)) ?? '')).toMatchObject([{ id: '3' }]);
  expect(disk.names()).toEqual([index, `${index}.bak`]);
});

test.each([
  ['cut off', '[{"id":"1","pa'],
  ['no list', '{"id":"1"}'],
])('a list that is %s is replaced by its backup and kept aside', async (_, damaged) => {
  const disk = createDisk();
  await disk.put(index, damaged);
  await disk.put(`${index}.bak`, JSON.stringify([photo('1')]));
  const app = await start(disk);
  expect(await ids(app.loadStoredPhotos())).toEqual(['1']);
  await app.persistStoredPhotos([photo('2'), photo('1')]);
  const [, , aside = ''] = disk.names();
  expect(aside).toMatch(/\.unreadable-\d{4}-/);
  expect(await disk.text(aside)).toBe(damaged);
  expect(app.told).toEqual([]);
});

test('without a readable list a new one begins, nothing is deleted and the user is told', async () => {
  const disk = createDisk();
  await disk.put(index, 'damaged');
  await disk.put(`${index}.bak`, 'damaged too');
  const app = await start(disk);
  expect(await app.loadStoredPhotos()).toEqual([]);
  expect(app.told).toEqual(['Photo List Damaged']);
  await app.persistStoredPhotos([photo('1')]);
  expect(await ids((await start(disk)).loadStoredPhotos())).toEqual(['1']);
  const contents = await Promise.all([...disk.files.content.values()].map((blob) => blob.text()));
  expect(contents).toEqual(expect.arrayContaining(['damaged', 'damaged too']));
});

test('an unreadable list that cannot be set aside is not written over', async () => {
  const disk = createDisk();
  await disk.put(index, 'damaged');
  const app = await start(disk);
  const { move } = disk.files;
  disk.files.move = () => Promise.reject(new Error('No moves today'));
  await app.loadStoredPhotos();
  await app.persistStoredPhotos([photo('1')]);
  expect(await disk.text(index)).toBe('damaged');
  disk.files.move = move;
  await app.persistStoredPhotos([photo('1')]);
  expect(await ids((await start(disk)).loadStoredPhotos())).toEqual(['1']);
});

test('an unusable record costs no other, and older records read as those of today', async () => {
  const disk = createDisk();
  const stored = [
    null,
    photo('1', { viewfinderMode: 'close' as 'mini', assetRole: 'draft' }),
    { id: '2' },
    photo('3', { viewfinderMode: 'portrait' as 'mini', assetRole: 'work' }),
  ];
  await disk.put(index, JSON.stringify(stored));
  const photos = await (await start(disk)).loadStoredPhotos();
  expect(photos).toEqual([
    photo('1', {
      viewfinderMode: 'mini',
      assetRole: 'original',
      renderingMode: 'editable-recipe',
    }),
    photo('3', { assetRole: 'work', renderingMode: 'editable-recipe' }),
  ]);
  expect(warn).toHaveBeenCalledTimes(2);
});
