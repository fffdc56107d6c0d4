/*
 * Picks one of four pictures for the photos (collage, finished card, strip card or framed card)
 * and sets it on the share canvas. One resolved style feeds whichever picture is chosen. onCanvas
 * then stacks the layers from back to front: backdrop, the card moved to its origin, and the
 * overlays, which are placed by the canvas and not by the card.
 */
import type { Drawing } from '../../drawing/drawing.ts';
import { overlayNodes } from '../../overlays/overlayNodes.ts';
import type { StoredPhoto } from '../../state/storedPhoto.ts';
import { backdropColor, shareBackdrop } from '../backdrops/shareBackdrop.ts';
import { type CollageCell, collageCard } from '../collage/collageCard.ts';
import { type CardPicture, cardOrigin } from './cardPicture.ts';
import { resolveCardStyle } from './cardStyle.ts';
import type { ShareCardOptions } from './shareCardOptions.ts';
import { flattenedCard, framedCard, photoStripCard } from './singleCards.ts';

/** Every share card but a series card: the backdrop, the card or collage, and the share-only layers. */
export function standardShareCard(
  options: ShareCardOptions,
  firstPhoto: StoredPhoto,
): { drawing: Drawing; cells?: CollageCell[] } {
  const { photos, layout } = options;
  const style = resolveCardStyle(options, firstPhoto);

  function onCanvas(picture: CardPicture, backdrop: 'styled' | 'flat' = 'styled'): Drawing {
    const { canvas, children } = picture;
    const shown = style.hasBackdrop && backdrop;
    return {
      ...canvas,
      background: shown === 'flat' ? backdropColor(options) : undefined,
      children: [
        ...(shown === 'styled' ? shareBackdrop(options, canvas, firstPhoto) : []),
        { kind: 'group', ...cardOrigin(picture), children },
        ...overlayNodes(options.shareOverlays, canvas),
      ],
    };
  }

  // Tested before the finished card, so a flattened first photo still joins a collage. With 12
  // photos and a layout of 9, the last three are left out.
  if (photos.length > 1 && layout) {
    const collage = collageCard(style, photos.slice(0, layout), options.collageStyleKey);
    return { drawing: onCanvas(collage), cells: collage.cells };
  }
  if (firstPhoto.renderingMode === 'flattened-card')
    return { drawing: onCanvas(flattenedCard(style), 'flat') };
  return { drawing: onCanvas(style.isPhotoStrip ? photoStripCard(style) : framedCard(style)) };
}
