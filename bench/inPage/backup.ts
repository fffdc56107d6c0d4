/*
 * Restores backups without end in a page that may be killed at any moment, and checks at the next
 * start what that left in storage. `start` loads the stored photos, undoes a restore that was cut
 * off, and compares each picture with the content that its id demands. `work` then makes photos
 * with such pictures, packs them as backup archives and restores these through the app's own
 * functions. Both use the same photo library, so `start` has to run before `work`.
 */
import { files } from '../../src/platform/files/files.ts';
import { zipParts } from '../../src/platform/output/zipParts.ts';
import { backupArchives } from '../../src/settings/backup/backupArchives.ts';
import { collectBackupContent } from '../../src/settings/backup/collectBackupContent.ts';
import { prepareWorkspaceBackup } from '../../src/settings/backup/prepareWorkspaceBackup.ts';
import { restorePreparedWorkspaceBackup } from '../../src/settings/backup/restoreBackup.ts';
import { FILM_PRESETS } from '../../src/state/filmPresets.ts';
import { photoLibrary } from '../../src/state/photoLibrary.ts';
import { CAPTURES, RESTORE_JOURNAL, RESTORED } from '../../src/state/storage/paths.ts';
import { loadStoredDraftPhotos, loadStoredPhotos } from '../../src/state/storage/photoIndexes.ts';
import { undoUnfinishedRestore } from '../../src/state/storage/restoreJournal.ts';
import type { StoredPhoto } from '../../src/state/storedPhoto.ts';

/**
 * Both are called around each restore: a round that was announced here but not by `restored` was
 * cut off.
 */
declare function restoring(round: number): Promise<void>;
declare function restored(round: number): Promise<void>;

export const PHOTOS_PER_BACKUP = 4;
const { signal } = new AbortController();

/** A picture whose content identifies its photo. */
const pictureOf = (id: string) => new Blob([new Uint8Array([0xff, 0xd8, 0xff]), id.repeat(5000)]);

/** Starts as the app does. Returns the ids of the photos, and what is wrong with the files. */
export async function start() {
  // Asked before the undo below, because it tells how the last run ended.
  const wasCutOff = await files.exists(RESTORE_JOURNAL);
  photoLibrary.load(await loadStoredPhotos(), await loadStoredDraftPhotos());
  await undoUnfinishedRestore(photoLibrary);
  // Taken after the undo, so the checks cover the photos that the library lists from then on.
  const photos = photoLibrary.get().sessionPhotos;
  const faults: string[] = [];
  for (const { id, path } of photos) {
    // A picture that can't be read is reported as a fault and doesn't end the check.
    const content = await files.readText(path).catch(() => '');
    if (content !== (await pictureOf(id).text())) faults.push(`the picture of ${id} is not whole`);
  }
  const folders = (await files.exists(RESTORED)) ? await files.list(RESTORED) : [];
  // A restored folder must hold the file of at least one listed photo; otherwise it is a remnant.
  for (const folder of folders)
    if (!photos.some(({ path }) => path.startsWith(folder.path)))
      faults.push(`${folder.path} was left behind`);
  return { ids: photos.map(({ id }) => id), faults, wasCutOff };
}

/** Restores one backup of new photos after the other, until the browser is killed. */
export async function work(firstRound: number) {
  // Supplies all other parts of a backup; each round replaces only `items`.
  const empty = await collectBackupContent({ photos: [], drafts: [] }, signal);
  for (let round = firstRound; ; round++) {
    const items = Array.from({ length: PHOTOS_PER_BACKUP }, (_, index) => {
      // Round 7 gives the ids 7-0 to 7-3. A caller that goes on after a kill needs a round not
      // used before, or ids would repeat.
      const id = `${round}-${index}`;
      const path = `${CAPTURES}/${id}.jpg`;
      const record: StoredPhoto = { id, path, createdAt: round, preset: FILM_PRESETS[0] };
      return {
        record,
        list: 'photos' as const,
        assets: new Map([[path, pictureOf(id)]]),
        manifestBytes: 0,
      };
    });
    for (const { name, entries } of backupArchives({ ...empty, items })) {
      const prepared = await prepareWorkspaceBackup(
        new File(await zipParts(entries), name),
        signal,
      );
      // Awaited after the preparation and right before the restore, so the round is known outside
      // the page before the restore starts.
      await restoring(round);
      await restorePreparedWorkspaceBackup(prepared, { signal });
      await restored(round);
    }
  }
}
