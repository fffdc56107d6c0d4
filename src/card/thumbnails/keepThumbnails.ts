import { files, tryToRemove } from '../../platform/files/files.ts';
import { needsPause, pause } from '../../platform/pauses.ts';
import { getGalleryThumbnailPath } from '../../state/photoDisplay.ts';
import { photoLibrary } from '../../state/photoLibrary.ts';
import { THUMBNAILS } from '../../state/storage/paths.ts';
import { changedParts, type PhotoList, type StoredPhoto } from '../../state/storedPhoto.ts';
import { removeIncompleteThumbnails } from './incompleteThumbnails.ts';
import { makeThumbnail, thumbnailQueue } from './makeThumbnail.ts';
import {
  THUMBNAIL_SIZES,
  type ThumbnailSize,
  thumbnailFolder,
  thumbnailPath,
} from './thumbnailPath.ts';

const sizes = Object.keys(THUMBNAIL_SIZES) as ThumbnailSize[];
/** These sizes are rendered in advance. The others are rendered when a photo is displayed. */
const MADE_AHEAD: readonly ThumbnailSize[] = ['small', 'large'];

/**
 * Starts rendering thumbnails of new and changed photos in advance, and deleting those of deleted
 * photos. Call it once, after the library has loaded.
 */
export function keepThumbnails() {
  let known = photoLibrary.get();
  photoLibrary.subscribe(() => {
    const now = photoLibrary.get();
    const photos = changedParts(known.sessionPhotos, now.sessionPhotos);
    const drafts = changedParts(known.draftPhotos, now.draftPhotos);
    const before = byId([...photos[0], ...drafts[0]]);
    const after = byId([...photos[1], ...drafts[1]]);
    for (const [id, photo] of after) if (before.get(id) !== photo) follow(photo, before.get(id));
    for (const [id, photo] of before) if (!after.has(id)) forget(photo);
    known = now;
  });
  void deleteOrphans();
  void removeIncompleteThumbnails();
  addEventListener('online', () => void removeIncompleteThumbnails());
}

const byId = (photos: PhotoList) => new Map(photos.map((photo) => [photo.id, photo]));

function allPhotos(): PhotoList {
  const { sessionPhotos, draftPhotos } = photoLibrary.get();
  return [...sessionPhotos, ...draftPhotos];
}

function follow(photo: StoredPhoto, before: StoredPhoto | undefined) {
  const shownPath = getGalleryThumbnailPath(photo);
  for (const size of sizes) {
    const path = thumbnailPath(photo, shownPath, size);
    const old = before && thumbnailPath(before, getGalleryThumbnailPath(before), size);
    // The picture is unchanged, and with it every other size.
    if (path === old) return;
    if (old) {
      thumbnailQueue.forget(old);
      void tryToRemove(old);
    }
    if (!MADE_AHEAD.includes(size)) continue;
    thumbnailQueue.prepare(path, async () => {
      // An import has made one already.
      if (!(await files.exists(path))) await makeThumbnail(photo, shownPath, size);
    });
  }
}

function forget(photo: StoredPhoto) {
  const shownPath = getGalleryThumbnailPath(photo);
  for (const size of sizes) thumbnailQueue.forget(thumbnailPath(photo, shownPath, size));
  void tryToRemove(thumbnailFolder(photo.id));
}

/** The page may close between the deletion of a photo and that of its thumbnails. */
async function deleteOrphans() {
  const names = await files.names(THUMBNAILS).catch(() => []);
  const orphans = new Set<string>();
  for (const name of names) {
    orphans.add(`${THUMBNAILS}/${name}`);
    if (needsPause()) await pause();
  }
  for (const { id } of allPhotos()) {
    orphans.delete(thumbnailFolder(id));
    if (needsPause()) await pause();
  }
  // A photo may have been added meanwhile.
  for (const folder of orphans)
    if (!allPhotos().some(({ id }) => thumbnailFolder(id) === folder)) await tryToRemove(folder);
}
