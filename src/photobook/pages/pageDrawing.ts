import type { Drawing } from '../../drawing/drawing.ts';
import { overlayNodes } from '../../overlays/overlayNodes.ts';
import { isPhotoBookArtworkCover } from '../../state/book/coverKeys.ts';
import type { PhotoOverlay } from '../../state/photoOverlay.ts';
import { artworkCover } from '../covers/artworkCover.ts';
import { getPhotoBookCoverArtwork } from '../covers/coverCatalog.ts';
import type { PhotoBookPage } from '../model/pages.ts';
import { arrangeCards } from './arrangeCards.ts';
import { backCover } from './backCover.ts';
import type { PlacedCard } from './bookCard.ts';
import { type BookDesign, PRINT_PIXELS_PER_UNIT } from './bookDesign.ts';
import { contentBands, contentPage } from './contentPage.ts';
import { photoCover } from './photoCover.ts';
import { photoCoverLayout } from './photoCoverLayout.ts';

/** Any page of a book. The composer leaves the decorations out and lays them over it to be edited. */
export function pageDrawing(
  page: PhotoBookPage,
  pageNumber: number,
  design: BookDesign,
  decorations: readonly PhotoOverlay[] = [],
): Drawing {
  if (page.kind === 'back-cover') return backCover(design.coverLayout, design.size);
  if (page.kind === 'cover') return frontCover(design);
  const drawing = contentPage(page, pageNumber, design);
  // Decorations are stored at the size that they have on the reference page.
  const layers = overlayNodes(decorations, { ...design.size, layerScale: design.unit });
  return { ...drawing, children: [...drawing.children, ...layers] };
}

function frontCover(design: BookDesign): Drawing {
  const artwork = getPhotoBookCoverArtwork(design.coverLayout);
  if (!artwork) return photoCover(design);
  const pixelWidth = design.size.width * PRINT_PIXELS_PER_UNIT;
  return artworkCover({ ...design, ...design.size, artwork, pixelWidth });
}

/** The cards that `pageDrawing` draws on a page, the lowest first. */
export function pageCards(
  page: PhotoBookPage,
  pageNumber: number,
  design: BookDesign,
): PlacedCard[] {
  if (page.kind === 'cover')
    return isPhotoBookArtworkCover(design.coverLayout) ? [] : photoCoverLayout(design).cards;
  return arrangeCards(page, pageNumber, contentBands(design).middle, design);
}
