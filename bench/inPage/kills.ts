// Runs in the browser that bench/kills.mjs kills: the app's own library, changed without pause.
import { photoImport } from '../../src/card/import/photoImport.ts';
import { files } from '../../src/platform/files/files.ts';
import { ownLibrary } from '../../src/platform/tabLock.ts';
import { deleteEverything } from '../../src/settings/backup/deleteEverything.ts';
import { loadStoredState } from '../../src/state/loadStoredState.ts';
import { photoLibrary } from '../../src/state/photoLibrary.ts';
import { deleteLeftoverPictures } from '../../src/state/storage/leftoverPictures.ts';
import { CAPTURES, IMPORTS } from '../../src/state/storage/paths.ts';
import { getNamedFiles } from '../../src/state/storage/photoFiles.ts';
import { onStorageTrouble } from '../../src/state/storage/storageTrouble.ts';
import type { StoredPhoto } from '../../src/state/storedPhoto.ts';

/** How often each photo was changed, by its id. */
type Revisions = Record<string, number>;

// These report to bench/kills.mjs what must exist after the next start.
declare function deleting(id: string): Promise<void>;
declare function deletingEverything(ids: string[]): Promise<void>;
declare function saving(): Promise<void>;
declare function saved(state: Revisions, files: string[]): Promise<void>;

/** One in so many browsers does little else than to delete everything. */
const WIPE_EVERY = 4;
/** Makes an index of about a megabyte. */
const LAYERS = Array.from({ length: 40 }, (_, i) => ({
  id: `text-${i}`,
  text: 'Ünïcode ✨'.repeat(5),
}));

const pick = <T>(list: readonly T[]) => list[Math.floor(Math.random() * list.length)];

const shotSize = (path: string) => 20_000 + (Number(path.match(/(\d+)\.jpg$/)?.[1]) % 50) * 10_000;

const allPhotos = () => {
  const { sessionPhotos, draftPhotos } = photoLibrary.get();
  return [...draftPhotos, ...sessionPhotos];
};
const revisions = (): Revisions =>
  Object.fromEntries(allPhotos().map(({ id, caption = 0 }) => [id, Number(caption)]));

/** Any small picture that the browser can decode. */
async function pictureToImport() {
  const canvas = new OffscreenCanvas(300, 200);
  canvas.getContext('2d')?.fillRect(0, 0, 100, 100);
  return canvas.convertToBlob();
}

/**
 * Starts as the app does, with its clean-up. Returns the photos, the ids of those whose picture is missing or
 * cut off, and the picture files with and without a record.
 */
export async function start() {
  const troubles: string[] = [];
  onStorageTrouble(({ title }) => troubles.push(title));
  await ownLibrary(() => {}, photoLibrary.save);
  await loadStoredState();
  await photoLibrary.write();
  await deleteLeftoverPictures(photoLibrary, Date.now());

  const sizes = new Map<string, number>();
  for (const folder of [CAPTURES, IMPORTS])
    if (await files.exists(folder))
      for (const { path, size } of await files.list(folder)) sizes.set(path, size);
  const { size: importSize } = await pictureToImport();
  const broken = allPhotos().filter(
    ({ path }) => sizes.get(path) !== (path.startsWith(IMPORTS) ? importSize : shotSize(path)),
  );
  const named = getNamedFiles(allPhotos());
  return {
    found: revisions(),
    files: [...named],
    unnamed: [...sizes.keys()].filter((path) => !named.has(path)),
    broken: broken.map(({ id }) => id),
    troubles,
  };
}

/** Reports what a save has written. */
async function save() {
  await saving();
  const state = revisions();
  const paths = [...getNamedFiles(allPhotos())];
  await photoLibrary.save();
  await saved(state, paths);
}

/** Begins an import, which may be longer than what the index names at once. */
const importSome = (picture: Blob) =>
  void photoImport.run(Array(Math.ceil(Math.random() * 15)).fill(picture));

/** Changes photos until the browser dies. */
export async function work(firstId: number) {
  const picture = await pictureToImport();
  if ((firstId / 100_000) % WIPE_EVERY === 0) await fillAndDelete(firstId, picture);
  else await changePhotos(firstId, picture);
}

/** Adds photos and deletes everything, again and again, often while an import is running. */
async function fillAndDelete(firstId: number, picture: Blob) {
  for (let id = firstId; ; id++) {
    await add(`${id}`, id % 5 === 0);
    if (id % 10 > 0) continue;
    await save();
    if (Math.random() < 0.5) importSome(picture);
    await deletingEverything(Object.keys(revisions()));
    await deleteEverything();
    await save();
  }
}

/** Adds, imports, changes, finishes and deletes photos. */
async function changePhotos(firstId: number, picture: Blob) {
  const { operations } = photoLibrary;
  for (let id = firstId; ; id++) {
    if (!photoImport.get() && Math.random() < 0.5) importSome(picture);
    const { sessionPhotos, draftPhotos } = photoLibrary.get();
    const photo = pick(sessionPhotos);
    const draft = pick(draftPhotos);
    const dice = Math.random();
    if (!photo || dice < 0.4) {
      await add(`${id}`, dice < 0.1);
    } else if (dice < 0.6) {
      operations.updatePhoto(photo.id, { caption: `${Number(photo.caption ?? 0) + 1}` });
    } else if (dice < 0.7 && draft) {
      // As in the app, the work is a new record with the draft's picture.
      await deleting(draft.id);
      operations.promoteDraftToWork(draft.id, { ...draft, id: `${id}` });
    } else if (sessionPhotos.length > 200 || dice > 0.9) {
      await deleting(photo.id);
      void operations.deletePhotos([photo.id]);
    }
    if (Math.random() < 0.5) await save();
  }
}

async function add(id: string, asDraft: boolean) {
  const path = `${CAPTURES}/${id}.jpg`;
  await files.write(path, new Blob([new Uint8Array(shotSize(path))]));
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
