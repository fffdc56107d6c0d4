import { DOCUMENTS, files } from '../../platform/files/files.ts';
import { deletePhotoBookDraft } from '../book/draftFile.ts';
import { keepEdit } from '../keptEdit.ts';
import { forgetPreserved, settleWrites } from './indexFile.ts';
import { DRAFT_INDEX, PHOTO_INDEX, USER_FILES, USER_FOLDERS } from './paths.ts';
import { forgetStoredPreferences } from './preferenceFile.ts';

/**
 * Deletes the lists, preferences, books and these folders; the caller resets what is in memory. It
 * continues after a failure, and rejects at the end with all the errors.
 */
export async function clearWorkspaceData(folders = USER_FOLDERS): Promise<void> {
  keepEdit(undefined);
  // This also drops a change of the book that an earlier page left unsaved.
  await deletePhotoBookDraft();
  // A write that is still waiting would bring its file back.
  await settleWrites(PHOTO_INDEX);
  await settleWrites(DRAFT_INDEX);
  forgetPreserved();

  const names = (await files.exists(DOCUMENTS)) ? await files.names(DOCUMENTS) : [];
  const paths = names
    .map((name) => `${DOCUMENTS}/${name}`)
    .filter((path) => USER_FILES.some((file) => path.startsWith(file)));
  const failures: unknown[] = [];
  for (const path of [...paths, ...folders]) {
    try {
      if (await files.exists(path)) await files.remove(path);
    } catch (error) {
      failures.push(error);
    }
  }
  forgetStoredPreferences();
  if (failures.length > 0) throw new AggregateError(failures, 'Some files could not be deleted');
}
