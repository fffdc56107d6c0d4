// Runs in the browser that bench/kills.mjs kills: the app's own library, changed without pause.
import { files } from '../../src/platform/files/files.ts';
import { ownLibrary } from '../../src/platform/tabLock.ts';
import { photoLibrary } from '../../src/state/photoLibrary.ts';
import { loadStoredDraftPhotos, loadStoredPhotos } from '../../src/state/storage/photoIndexes.ts';
import { onStorageTrouble } from '../../src/state/storage/storageTrouble.ts';
import type { StoredPhoto } from '../../src/state/storedPhoto.ts';

/** How often each photo was changed, by its id. */
type Revisions = Record<string, number>;

// These report to bench/kills.mjs what must exist after the next start.
declare function deleting(id: string): Promise<void>;
declare function saving(): Promise<void>;
declare function saved(state: Revisions): Promise<void>;

const FOLDER = '/documents/Kestrovan/Captures';
/** Makes an index of about a megabyte. */
const LAYERS = Array.from({ length: 40 }, (_, i) => ({
  id: `text-${i}`,
  text: 'Ünïcode ✨'.repeat(5),
}));

const pick = <T>(list: readonly T[]) => list[Math.floor(Math.random() * list.length)];

const sizeOf = (path: string) => 20_000 + (Number(path.match(/(\d+)\.jpg$/)?.[1]) % 50) * 10_000;

const revisions = (): Revisions => {
  const { sessionPhotos, draftPhotos } = photoLibrary.get();
  return Object.fromEntries(
    [...draftPhotos, ...sessionPhotos].map(({ id, caption }) => [id, Number(caption)]),
  );
};

/** Starts as the app does. Returns the photos, and the ids of those whose picture is missing or cut off. */
export async function start() {
  const troubles: string[] = [];
  onStorageTrouble(({ title }) => troubles.push(title));
  await ownLibrary(() => {}, photoLibrary.save);
  photoLibrary.load(await loadStoredPhotos(), await loadStoredDraftPhotos());
  const sizes = new Map<string, number>();
  if (await files.exists(FOLDER))
    for (const { path, size } of await files.list(FOLDER)) sizes.set(path, size);
  const { sessionPhotos, draftPhotos } = photoLibrary.get();
  const broken = [...sessionPhotos, ...draftPhotos].filter(
    ({ path }) => sizes.get(path) !== sizeOf(path),
  );
  return { found: revisions(), broken: broken.map(({ id }) => id), troubles };
}

/** Adds, changes, finishes and deletes photos until the browser dies. */
export async function work(firstId: number) {
  const { operations } = photoLibrary;
  for (let id = firstId; ; id++) {
    const { sessionPhotos, draftPhotos } = photoLibrary.get();
    const photo = pick(sessionPhotos);
    const draft = pick(draftPhotos);
    const dice = Math.random();
    if (!photo || dice < 0.4) {
      await add(`${id}`, dice < 0.1);
    } else if (dice < 0.6) {
      operations.updatePhoto(photo.id, { caption: `${Number(photo.caption) + 1}` });
    } else if (dice < 0.7 && draft) {
      // As in the app, the work is a new record with the draft's picture.
      await deleting(draft.id);
      operations.promoteDraftToWork(draft.id, { ...draft, id: `${id}` });
    } else if (sessionPhotos.length > 200 || dice > 0.9) {
      await deleting(photo.id);
      void operations.deletePhotos([photo.id]);
    }
    if (Math.random() < 0.5) continue;
    await saving();
    const state = revisions();
    await photoLibrary.save();
    await saved(state);
  }
}

async function add(id: string, asDraft: boolean) {
  const path = `${FOLDER}/${id}.jpg`;
  await files.write(path, new Blob([new Uint8Array(sizeOf(path))]));
  const photo = {
    id,
    path,
    createdAt: Number(id),
    caption: '0',
    preset: { id: 'VESK_LIGHT' },
    overlays: LAYERS,
  } as unknown as StoredPhoto;
  if (asDraft) photoLibrary.operations.addDraftPhoto(photo);
  else photoLibrary.operations.addPhoto(photo);
}
