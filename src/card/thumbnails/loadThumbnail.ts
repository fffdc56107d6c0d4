import { files } from '../../platform/files/files.ts';
import type { StoredPhoto } from '../../state/storedPhoto.ts';
import { showThumbnail } from './showThumbnail.ts';
import { type ThumbnailSize, thumbnailPath } from './thumbnailPath.ts';

/**
 * Passes a thumbnail's bitmap to `draw`, and renders the thumbnail first if it is missing. Use it
 * in a view that shows many photos in turn, because browsers cache every picture that an `<img>`
 * has shown. Returns a function that cancels the request.
 */
export function loadThumbnail(
  photo: StoredPhoto,
  shownPath: string,
  size: ThumbnailSize,
  draw: (picture: ImageBitmap) => void,
): () => void {
  let isWanted = true;
  let giveUp = () => {};

  async function load() {
    const picture = await createImageBitmap(
      await files.read(thumbnailPath(photo, shownPath, size)),
    );
    if (isWanted) draw(picture);
    picture.close();
  }
  const loadMade = () =>
    load().catch((error) => console.warn('Failed to load a thumbnail:', error));

  load().catch(() => {
    if (isWanted) giveUp = showThumbnail(photo, shownPath, size, loadMade);
  });
  return () => {
    isWanted = false;
    giveUp();
  };
}
