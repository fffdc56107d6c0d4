import { files } from '../../platform/files/files.ts';
import { needsPause, pause } from '../../platform/pauses.ts';
import { backupDownload } from '../backupDownload.ts';
import type { PhotoLibrary } from '../photoLibrary.ts';
import type { PhotoList } from '../storedPhoto.ts';
import { getEarlierCleanUps } from './cleanUpNote.ts';
import { hasUnreadableList } from './indexFile.ts';
import { CARD_IMAGES, IMPORTS } from './paths.ts';
import { deleteUnnamedFiles } from './photoFiles.ts';

/**
 * The folders of derived pictures, with the pattern that finds the creation time in a file name.
 */
const MADE_PICTURES = [
  // Each new card image replaces an earlier one.
  { folder: CARD_IMAGES, time: /-(\d+)-\w+\.png$/ },
  // The record of a temporary collage is lost when the page closes.
  { folder: IMPORTS, time: /^collage_([\d.]+)\.png$/ },
];

/**
 * Deletes derived pictures that no record uses, and those of deletions and imports that an earlier page
 * could not finish. Call it at start-up, when none is in use yet. Pictures created since the start are
 * kept, and those of `inUse`, which are in no list.
 */
export async function deleteLeftoverPictures(
  library: PhotoLibrary,
  madeBefore: number,
  inUse: PhotoList = [],
) {
  try {
    if (await hasUnreadableList()) return;
    const cutOff = getEarlierCleanUps();
    if (cutOff.length > 0) await library.finishCleanUps(...cutOff);

    // A backup that is being downloaded reads the pictures of its time.
    if (backupDownload.get()) return;
    const made: string[] = [];
    for (const { folder, time } of MADE_PICTURES) {
      if (!(await files.exists(folder))) continue;
      for (const name of await files.names(folder)) {
        if (Number(time.exec(name)?.[1]) < madeBefore) made.push(`${folder}/${name}`);
        if (needsPause()) await pause();
      }
    }
    await deleteUnnamedFiles(made, () => {
      const { sessionPhotos, draftPhotos } = library.get();
      return [sessionPhotos, draftPhotos, inUse];
    });
  } catch (error) {
    console.warn('Failed to delete leftover pictures:', error);
  }
}
