import { largestWidth } from '../../drawing/pixelSize.ts';
import { renderDrawing } from '../../drawing/renderDrawing.ts';
import { files } from '../../platform/files/files.ts';
import { FILM_PRESETS } from '../../state/filmPresets.ts';
import { photoLibrary } from '../../state/photoLibrary.ts';
import { IMPORTS } from '../../state/storage/paths.ts';
import type { GalleryCollection, StoredPhoto } from '../../state/storedPhoto.ts';
import { type Composition, compositionDrawing } from './selectionFiles.ts';

/** In pixels. */
const WIDTH = 2160;

/**
 * Turns a selection into one temporary photo for the editor or the print screen: the bare collage,
 * without frame or backdrop. The gallery does not list it and the index does not store it. Rejects
 * when a picture can't be read, the disk is full or `signal` aborts.
 */
export async function addCollagePhoto(
  composition: Composition,
  collection: GalleryCollection,
  signal: AbortSignal,
): Promise<StoredPhoto> {
  const drawing = compositionDrawing({
    ...composition,
    // The composer shows the collage in its own shape too.
    shareCanvasRatioKey: undefined,
    paddingHorizontal: 0,
    paddingVertical: 0,
    stripCard: true,
    transparentBackground: true,
  });
  const width = Math.min(WIDTH, largestWidth(drawing));
  const picture = await renderDrawing(drawing, { width, format: 'png', once: true, signal });

  // The fraction keeps ids apart. A time in the future would hide the file from the next clean-up.
  const createdAt = Date.now() + Math.random();
  const isDraft = collection === 'drafts';
  const [first] = composition.photos;
  const photo: StoredPhoto = {
    id: String(createdAt),
    // `deleteLeftoverPictures` finds abandoned collages by this name.
    path: `${IMPORTS}/collage_${createdAt}.png`,
    source: 'temporary',
    assetRole: isDraft ? 'draft' : 'original',
    renderingMode: 'editable-recipe',
    preset: { ...FILM_PRESETS[0], developTime: 0 },
    createdAt,
    // The date that the composer shows is that of the first photo.
    capturedAt: first?.capturedAt ?? first?.createdAt,
    captureMode: 'single',
    viewfinderMode: 'full',
    customAspectRatio: drawing.width / drawing.height,
  };
  await files.write(photo.path, picture);
  signal.throwIfAborted();
  if (isDraft) photoLibrary.operations.addDraftPhoto(photo);
  else photoLibrary.operations.addPhoto(photo);
  return photo;
}
