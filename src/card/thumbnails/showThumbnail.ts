import type { StoredPhoto } from '../../state/storedPhoto.ts';
import { type ThumbnailSize, thumbnailPath } from './thumbnailPath.ts';

/**
 * Has a missing thumbnail made before others, because it is on the screen. Call the result when it no
 * longer is.
 */
export function showThumbnail(
  photo: StoredPhoto,
  shownPath: string,
  size: ThumbnailSize,
  onMade: () => void,
): () => void {
  let isLeft = false;
  let leave = () => {
    isLeft = true;
  };
  // Most thumbnails are there: the painter is fetched only when one is missing.
  import('./makeThumbnail.ts').then(({ makeThumbnail, thumbnailQueue }) => {
    if (isLeft) return;
    const make = () => makeThumbnail(photo, shownPath, size);
    const path = thumbnailPath(photo, shownPath, size);
    leave = thumbnailQueue.show(path, make, (isMade) => isMade && onMade());
  });
  return () => leave();
}
