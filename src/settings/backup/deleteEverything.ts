import { photoImport } from '../../card/import/photoImport.ts';
import { thumbnailQueue } from '../../card/thumbnails/makeThumbnail.ts';
import { files } from '../../platform/files/files.ts';
import { clearInbox } from '../../platform/inbox.ts';
import { photoLibrary } from '../../state/photoLibrary.ts';
import {
  type CleanUp,
  deletionOf,
  endCleanUps,
  noteCleanUp,
} from '../../state/storage/cleanUpNote.ts';
import { clearWorkspaceData } from '../../state/storage/clearWorkspaceData.ts';
import { PICTURE_FOLDERS, RESTORED } from '../../state/storage/paths.ts';

/**
 * Deletes all of the user's data; the caller resets the preferences in memory. If the page closes
 * meanwhile, the next start finishes it. Rejects when some files could not be deleted.
 */
export async function deleteEverything() {
  // After a failed start, this also finds the changes that an earlier page left unsaved.
  if (!photoLibrary.isLoaded()) photoLibrary.load([], []);
  const cleanUp = deletionOfAll();
  noteCleanUp(cleanUp);
  await photoImport.stopAndDrop();
  // Some pictures have no record, or only one in a damaged list.
  const pictures = await storedPictures().catch(() => []);
  noteCleanUp(Object.assign(cleanUp, deletionOfAll(pictures)));

  // The records go first, so that a failure never leaves photos whose pictures are gone.
  photoLibrary.operations.setSessionPhotos([]);
  photoLibrary.operations.setDraftPhotos([]);
  // If this fails on a full disk, deleting the index files has the same effect.
  await photoLibrary.write().catch(() => {});
  // A thumbnail that is being painted would otherwise be written after its folder was deleted.
  await thumbnailQueue.clear();
  try {
    await clearWorkspaceData();
  } catch (error) {
    // The next start tries again to delete the photos, but what is set meanwhile stays.
    noteCleanUp(Object.assign(cleanUp, { everything: false }));
    throw error;
  }
  endCleanUps(cleanUp);
  await clearInbox();
}

function deletionOfAll(pictures: readonly string[] = []): CleanUp {
  const { sessionPhotos, draftPhotos } = photoLibrary.get();
  const { photoIds, files } = deletionOf([...sessionPhotos, ...draftPhotos]);
  return { photoIds, files: [...new Set([...files, ...pictures])], everything: true };
}

async function storedPictures() {
  // Each restore has a folder of its own.
  const restored = (await namesIn(RESTORED)).map((name) => `${RESTORED}/${name}`);
  const paths = [];
  for (const folder of [...PICTURE_FOLDERS, ...restored])
    for (const name of await namesIn(folder)) paths.push(`${folder}/${name}`);
  return paths;
}

const namesIn = async (folder: string) => ((await files.exists(folder)) ? files.names(folder) : []);
