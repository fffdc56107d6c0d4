import type { Drawing } from '../../drawing/drawing.ts';
import { overlayNodes } from '../../overlays/overlayNodes.ts';
import type { Size } from '../../platform/geometry.ts';
import { backdropColor, shareBackdrop } from '../backdrops/shareBackdrop.ts';
import { type CollageCell, collageCard } from '../collage/collageCard.ts';
import { type CardPicture, cardOrigin } from './cardPicture.ts';
import { resolveCardStyle } from './cardStyle.ts';
import type { ShareCardOptions } from './shareCardOptions.ts';
import { flattenedCard, framedCard, photoStripCard } from './singleCards.ts';

/**
 * A share image, for the screen and for files alike: one photo, or a collage of several, on its canvas.
 * Throws when there is no photo.
 */
export const shareCardDrawing = (options: ShareCardOptions): Drawing => shareCard(options).drawing;

/** A share card as `SharePolaroidCard` shows it. Its size is that of the canvas, in drawing units. */
export interface ShareCard extends Size {
  drawing: Drawing;
  photoIds: string[];
  /** For a collage: where each photo lies on the canvas. */
  cells?: CollageCell[];
}

export function shareCard(options: ShareCardOptions): ShareCard {
  const card = standardShareCard(options);
  const { width, height } = card.drawing;
  return { ...card, width, height, photoIds: options.photos.map(({ id }) => id) };
}

function standardShareCard(options: ShareCardOptions): { drawing: Drawing; cells?: CollageCell[] } {
  const { photos, layout } = options;
  const [photo] = photos;
  if (!photo) throw new Error('A share card needs a photo');
  const style = resolveCardStyle(options, photo);

  const onCanvas = (picture: CardPicture, isPlain = false): Drawing => {
    const { canvas, children } = picture;
    return {
      ...canvas,
      background: style.hasBackdrop && isPlain ? backdropColor(options) : undefined,
      children: [
        ...(style.hasBackdrop && !isPlain ? shareBackdrop(options, canvas, photo) : []),
        { kind: 'group', ...cardOrigin(picture), children },
        ...overlayNodes(options.shareOverlays, canvas),
      ],
    };
  };

  if (photos.length > 1 && layout) {
    const collage = collageCard(style, photos.slice(0, layout), options.collageStyleKey);
    return { drawing: onCanvas(collage), cells: collage.cells };
  }
  if (photo.renderingMode === 'flattened-card')
    return { drawing: onCanvas(flattenedCard(style), true) };
  return { drawing: onCanvas(style.isPhotoStrip ? photoStripCard(style) : framedCard(style)) };
}
