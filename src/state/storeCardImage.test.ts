/*
 * These tests check which card images and records are left after an image is replaced, be it with
 * success, a failed write or a crash. Each works on its own in-memory disk, where the records
 * start out naming one shared old image. Failures are switched on at a chosen step, and the
 * outcome is read from the file names, the library or a fresh start.
 */
import { expect, test, vi } from 'vitest';
import { files } from '../platform/files/files.ts';
import { backupDownload } from './backupDownload.ts';
import { storeCardImage } from './storeCardImage.ts';
import { createDisk, idsOf, photo, start } from './testing.ts';

const OLD = 'Kestrovan/CardRenders/old.png';
const withOldCard = { cardRenderedPath: `/documents/${OLD}` };
const image = new Blob(['new']);

async function open(...ids: string[]) {
  const disk = createDisk();
  const library = await start(disk);
  await disk.put(OLD, 'old');
  library.operations.setSessionPhotos(ids.map((id) => photo(id, withOldCard)));
  await library.write();
  const replace = (id: string) =>
    storeCardImage(
      id,
      image,
      (cardRenderedPath) => library.operations.updatePhoto(id, { cardRenderedPath }),
      library,
    );
  const cards = () => disk.names().filter((name) => name.includes('CardRenders'));
  return { disk, library, replace, cards };
}

test('the former image goes when the last record that names it gets a new one', async () => {
  const { replace, cards } = await open('1', '2');
  await replace('1');
  expect(cards()).toContain(OLD);
  await replace('2');
  // The second round also replaces the first image of record 2, so one file for each record has to
  // remain.
  await replace('2');
  expect(cards()).toEqual([expect.stringMatching(/\/1-/), expect.stringMatching(/\/2-/)]);
});

test('a former image stays while a backup that holds it may be downloading', async () => {
  const { replace, cards } = await open('1');
  // One answer is enough, because a save asks only once, after the index is written.
  vi.spyOn(backupDownload, 'get').mockReturnValueOnce(true);
  await replace('1');
  expect(cards()).toContain(OLD);
});

test('an image that no record takes is deleted', async () => {
  const { replace, cards } = await open('1');
  await replace('deleted meanwhile');
  expect(cards()).toEqual([OLD]);
});

test('whenever the app dies, the stored record names an image that exists', async () => {
  // Each round lets one more file operation succeed, so the cut moves from before the image is
  // written towards the end of the clean-up.
  for (let steps = 0; steps < 20; steps++) {
    const { disk, replace } = await open('1');
    disk.failAfter(steps);
    await replace('1').catch(() => {});
    disk.heal();
    const [stored] = (await start(disk)).get().sessionPhotos;
    expect(await files.exists(stored?.cardRenderedPath ?? ''), `after ${steps} steps`).toBe(true);
  }
});

test('a failed index write undoes the change and keeps what was added meanwhile', async () => {
  const { disk, library } = await open('1');
  const saving = storeCardImage(
    'work',
    image,
    (cardRenderedPath) => {
      // The image is on the disk by now, so the index write is the first to fail.
      disk.failAfter(0);
      library.operations.addPhoto(photo('work', { cardRenderedPath }));
      // Two microtasks are needed: a single one would run before the state after the callback is
      // noted, and photo 2 would be undone along with the callback's change.
      queueMicrotask(() => queueMicrotask(() => library.operations.addPhoto(photo('2'))));
    },
    library,
  );
  await expect(saving).rejects.toThrow();
  expect(idsOf(library.get().sessionPhotos)).toBe('2,1');
});

test('a photo that is deleted while its new image cannot be stored does not come back', async () => {
  const { disk, library } = await open('1', '2');
  const saving = storeCardImage(
    '1',
    image,
    (cardRenderedPath) => {
      disk.failAfter(0);
      library.operations.updatePhoto('1', { cardRenderedPath });
      // Runs after the callback's result is noted, so the undo finds record 1 there but not in the
      // current list, and leaves it out.
      queueMicrotask(() => queueMicrotask(() => library.operations.deletePhotos(['1'])));
    },
    library,
  );
  await expect(saving).rejects.toThrow();
  expect(idsOf(library.get().sessionPhotos)).toBe('2');
});
