// A sticker or a font that cannot be fetched is left out of a thumbnail, so that the photo still shows. Such
// a thumbnail is deleted, and so made again, when the network is back and at the next start.
import { files, tryToRemove } from '../../platform/files/files.ts';
import { INCOMPLETE_THUMBNAILS, THUMBNAILS } from '../../state/storage/paths.ts';
import { thumbnailFolder } from './thumbnailPath.ts';

const listeners = new Set<() => void>();

/** Remembers, in a file of its own, that a thumbnail of this photo lacks something. */
export const noteIncompleteThumbnail = (photoId: string) =>
  files.write(thumbnailFolder(photoId).replace(THUMBNAILS, INCOMPLETE_THUMBNAILS), new Blob());

/** Deletes the thumbnails of every noted photo. Never rejects. */
export async function removeIncompleteThumbnails() {
  const names = await files.names(INCOMPLETE_THUMBNAILS).catch(() => []);
  for (const name of names) {
    await tryToRemove(`${THUMBNAILS}/${name}`);
    await tryToRemove(`${INCOMPLETE_THUMBNAILS}/${name}`);
  }
  if (names.length > 0) for (const listener of listeners) listener();
}

/** Calls the listener after thumbnails that may be on the screen were deleted. Returns the way to stop it. */
export function onThumbnailsRemoved(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}
