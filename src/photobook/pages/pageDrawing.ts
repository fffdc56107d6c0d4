import type { Drawing } from '../../drawing/drawing.ts';
import type { LayerGround } from '../../overlays/layerContent.ts';
import { overlayNodes } from '../../overlays/overlayNodes.ts';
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

/** Decorations are stored at the size that they have on the reference page. */
export const decorationGround = ({ size, unit }: BookDesign): LayerGround => ({
  ...size,
  layerScale: unit,
});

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
  const layers = overlayNodes(decorations, decorationGround(design));
  return { ...drawing, children: [...drawing.children, ...layers] };
}

function frontCover(design: BookDesign): Drawing {
  const artwork = getPhotoBookCoverArtwork(design.coverLayout);
  if (!artwork) return photoCover(design);
  const pixelWidth = design.size.width * PRINT_PIXELS_PER_UNIT;
  return artworkCover({ ...design, ...design.size, artwork, pixelWidth });
}

/** The cards of a page that a press can reach: on a photo cover, only the top one. */
export function pressableCards(
  page: PhotoBookPage,
  pageNumber: number,
  design: BookDesign,
): PlacedCard[] {
  if (page.kind === 'cover') return photoCoverLayout(design).cards.slice(-1);
  return arrangeCards(page, pageNumber, contentBands(design).middle, design);
}
