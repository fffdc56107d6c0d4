import { files } from '../../platform/files/files.ts';
import type { StoredPhoto } from '../../state/storedPhoto.ts';
import { showThumbnail } from './showThumbnail.ts';
import { type ThumbnailSize, thumbnailPath } from './thumbnailPath.ts';

/**
 * Lends the pixels of a thumbnail to `draw`, and has it made first when it is missing. For a place that
 * shows one photo after another: browsers keep every picture that an `<img>` has shown. Call the result
 * when it is no longer wanted.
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
