import { files, tryToRemove } from '../../platform/files/files.ts';
import { getGalleryThumbnailPath } from '../../state/photoDisplay.ts';
import { photoLibrary } from '../../state/photoLibrary.ts';
import { THUMBNAILS } from '../../state/storage/paths.ts';
import type { StoredPhoto } from '../../state/storedPhoto.ts';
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
  let known = photosById();
  photoLibrary.subscribe(() => {
    const photos = photosById();
    for (const [id, photo] of photos) {
      const before = known.get(id);
      if (before !== photo) follow(photo, before);
    }
    for (const [id, photo] of known) if (!photos.has(id)) forget(photo);
    known = photos;
  });
  void deleteOrphans(known);
  void removeIncompleteThumbnails();
  addEventListener('online', () => void removeIncompleteThumbnails());
}

function photosById(): Map<string, StoredPhoto> {
  const { sessionPhotos, draftPhotos } = photoLibrary.get();
  return new Map([...sessionPhotos, ...draftPhotos].map((photo) => [photo.id, photo]));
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
async function deleteOrphans(photos: ReadonlyMap<string, StoredPhoto>) {
  const folders = new Set([...photos.keys()].map(thumbnailFolder));
  for (const name of await files.names(THUMBNAILS).catch(() => [])) {
    const path = `${THUMBNAILS}/${name}`;
    if (!folders.has(path)) await tryToRemove(path);
  }
}
