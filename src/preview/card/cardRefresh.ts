import { photoCardDrawing } from '../../card/photoCard.ts';
import type { Drawing } from '../../drawing/drawing.ts';
import { photoSignature } from '../../film/frameStyle.ts';
import {
  getPreviewCardRenderVersion,
  isCardRenderIdentityCurrent,
} from '../../state/cardRenderIdentity.ts';
import { getContentRevision } from '../../state/contentRevision.ts';
import { isFinishedPhotoWork } from '../../state/photoDisplay.ts';
import type { PhotoLibrary } from '../../state/photoLibrary.ts';
import { storeCardImage } from '../../state/storeCardImage.ts';
import type { PhotoList, StoredPhoto } from '../../state/storedPhoto.ts';
import type { AppThemePalette } from '../../state/themePalettes.ts';
import {
  resolvePhotoWatermarkPreferences,
  type WatermarkPreferences,
} from '../../state/watermarkPreferences.ts';

const PIXELS_PER_POINT = 3;
/** Card images are a convenience, so they leave this many bytes to new photos. */
const RESERVED_BYTES = 200_000_000;

/** The app-wide settings that show on a card. */
export interface CardAppearance {
  themePalette: AppThemePalette;
  watermarkPreferences: WatermarkPreferences;
}

/**
 * Returns the photo whose card image should be rendered next: the first stale one among the shown
 * photo, its newer neighbour and its older neighbour.
 */
export function nextStaleCard(
  queue: PhotoList,
  index: number,
  { themePalette, watermarkPreferences }: CardAppearance,
  skippedIds: ReadonlySet<string>,
): StoredPhoto | undefined {
  return [queue[index], queue[index - 1], queue[index + 1]].find((photo) => {
    if (!photo || photo.renderingMode === 'flattened-card' || skippedIds.has(photo.id))
      return false;
    if (isFinishedPhotoWork(photo) && photo.savedCardRevision === undefined) return true;
    const watermark = resolvePhotoWatermarkPreferences(photo, watermarkPreferences);
    return !isCardRenderIdentityCurrent(photo, themePalette.id, watermark);
  });
}

interface CardRefreshTools {
  library: PhotoLibrary;
  renderPng(drawing: Drawing, width: number, signal: AbortSignal): Promise<Blob>;
  freeBytes(): Promise<number>;
}

/**
 * Returns a function that renders a photo's card and stores it with its record. That function does
 * nothing while storage is short or once a write has failed, and rejects when rendering or writing
 * fails. A result is dropped when the photo was changed or deleted in the meantime.
 */
export function createCardRefresh({ library, renderPng, freeBytes }: CardRefreshTools) {
  let hasWriteFailed = false;

  return async (photo: StoredPhoto, appearance: CardAppearance, signal: AbortSignal) => {
    if (hasWriteFailed || (await freeBytes()) < RESERVED_BYTES) return;
    const { themePalette, watermarkPreferences } = appearance;
    const signature = photoSignature(photo, themePalette, watermarkPreferences);
    const drawing = photoCardDrawing(photo, { signature });
    const image = await renderPng(drawing, Math.round(drawing.width * PIXELS_PER_POINT), signal);

    const revision = getContentRevision(photo);
    const watermark = resolvePhotoWatermarkPreferences(photo, watermarkPreferences);
    function accept(cardRenderedPath: string | undefined) {
      const record = library.get().sessionPhotos.find(({ id }) => id === photo.id);
      if (signal.aborted || !record || getContentRevision(record) !== revision) return;
      library.operations.updatePhoto(photo.id, {
        cardRenderedPath,
        savedCardRevision: isFinishedPhotoWork(record) ? revision : undefined,
        previewCardRenderVersion: getPreviewCardRenderVersion(themePalette.id, watermark, revision),
      });
    }
    try {
      await storeCardImage(photo.id, image, accept, library);
    } catch (error) {
      hasWriteFailed = true;
      throw error;
    }
  };
}
