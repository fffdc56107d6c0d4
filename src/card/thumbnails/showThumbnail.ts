import type { StoredPhoto } from '../../state/storedPhoto.ts';
import { type ThumbnailSize, thumbnailPath } from './thumbnailPath.ts';

/** The wait before trying a thumbnail again. It grows, so that a damaged photo costs little. */
export const retryDelay = (failures: number) => 1000 * 4 ** Math.min(failures, 5);

/**
 * Requests a missing thumbnail for a picture on the page, and retries after a failure. Returns the
 * function that cancels the request. Higher priorities are made first.
 */
export function showThumbnail(
  photo: StoredPhoto,
  shownPath: string,
  size: ThumbnailSize,
  onMade: () => void,
  priority = () => Number.MAX_VALUE,
): () => void {
  let isCancelled = false;
  let cancelAttempt = () => {};

  async function attempt(failures: number) {
    function onDone(isMade: boolean) {
      if (isMade) return onMade();
      const timer = setTimeout(attempt, retryDelay(failures), failures + 1);
      cancelAttempt = () => clearTimeout(timer);
    }
    // Most thumbnails exist, so the painter's code is loaded only when one is missing.
    const maker = await import('./makeThumbnail.ts').catch(() => undefined);
    if (isCancelled) return;
    if (!maker) return onDone(false);
    const make = () => maker.makeThumbnail(photo, shownPath, size);
    const path = thumbnailPath(photo, shownPath, size);
    cancelAttempt = maker.thumbnailQueue.show(path, make, { onDone, priority });
  }

  void attempt(0);
  return () => {
    isCancelled = true;
    cancelAttempt();
  };
}
