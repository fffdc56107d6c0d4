import { ownLibrary } from '../../src/platform/tabLock.ts';
import { photoLibrary } from '../../src/state/photoLibrary.ts';
import { loadStoredDraftPhotos, loadStoredPhotos } from '../../src/state/storage/photoIndexes.ts';

export { photoLibrary };

/** Reads the photos as the app does when it starts. */
export async function start() {
  await ownLibrary(() => {}, photoLibrary.save);
  photoLibrary.load(await loadStoredPhotos(), await loadStoredDraftPhotos());
}
