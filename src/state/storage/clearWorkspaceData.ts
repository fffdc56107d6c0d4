import { DOCUMENTS, files } from '../../platform/files/files.ts';
import type { PhotoList } from '../storedPhoto.ts';
import { settleWrites } from './indexFile.ts';
import { deleteStoredPhotoAssets } from './photoFiles.ts';
import { DRAFT_INDEX, PHOTO_INDEX } from './photoIndexes.ts';

/** Each with everything whose name begins so: backups, unfinished and unreadable files. */
const FILES = [
  PHOTO_INDEX,
  DRAFT_INDEX,
  `${DOCUMENTS}/polaroid-print-preferences.json`,
  `${DOCUMENTS}/polaroid-app-appearance.json`,
  `${DOCUMENTS}/polaroid-handwrite-stamps.json`,
  `${DOCUMENTS}/polaroid-watermark-preferences.json`,
  `${DOCUMENTS}/polaroid-photo-book-draft.json`,
  `${DOCUMENTS}/latest-photo-book-artifact.json`,
];
const FOLDERS = [
  'Kestrovan/Captures',
  'Kestrovan/CardRenders',
  'Kestrovan/Imports',
  'Kestrovan/ExternalShares',
  'Vesklume/PhotoBooks',
  'Vesklume/Restored',
].map((folder) => `${DOCUMENTS}/${folder}`);

/**
 * Deletes everything that the app keeps for the user; the caller then resets what is in memory. One
 * failure stops nothing: the promise rejects at the end, with every failure in it.
 */
export async function clearWorkspaceData(photos: PhotoList, drafts: PhotoList): Promise<void> {
  // A write that is still waiting would bring its file back.
  await settleWrites(PHOTO_INDEX);
  await settleWrites(DRAFT_INDEX);
  await deleteStoredPhotoAssets([...photos, ...drafts]);

  const names = (await files.exists(DOCUMENTS)) ? await files.names(DOCUMENTS) : [];
  const paths = names
    .map((name) => `${DOCUMENTS}/${name}`)
    .filter((path) => FILES.some((file) => path.startsWith(file)));
  const failures: unknown[] = [];
  for (const path of [...paths, ...FOLDERS]) {
    try {
      if (await files.exists(path)) await files.remove(path);
    } catch (error) {
      failures.push(error);
    }
  }
  if (failures.length > 0) throw new AggregateError(failures, 'Some files could not be deleted');
}
