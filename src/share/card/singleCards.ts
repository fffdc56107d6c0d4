// The pictures of a share card with one photo.
import { flattenedPicture } from '../../card/photoCard.ts';
import { shareCardGeometry } from './cardGeometry.ts';
import { cardPaper } from './cardPaper.ts';
import { type CardPicture, ownLayers, sharePhotoContent } from './cardPicture.ts';
import type { CardStyle } from './cardStyle.ts';
import { photoStrip, photoStripGeometry } from './photoStrip.ts';
import { shareSignature } from './signature/shareSignature.ts';

/** The photo in its frame, or without one and with the signature over its lower edge. */
export function framedCard(style: CardStyle): CardPicture {
  const { photo, paper } = style;
  const { geometry, canvas, card, window } = singleCardBoxes(style);
  const picture = sharePhotoContent(photo, window);
  if (style.stripCard)
    return { canvas, card, children: [picture, ...ownLayers(photo, card, window)] };
  return {
    canvas,
    card,
    children: [
      ...(style.isBorderless ? [] : cardPaper(paper, card)),
      picture,
      ...shareSignature(style, geometry, window, card),
      ...ownLayers(photo, card, window, paper.radius),
    ],
  };
}

/** A photo whose file already is a finished card. It gets no second frame, signature or layers. */
export function flattenedCard(style: CardStyle): CardPicture {
  const { canvas, card } = singleCardBoxes(style);
  return { canvas, card, children: [flattenedPicture(style.photo, { x: 0, y: 0, ...card })] };
}

function singleCardBoxes(style: CardStyle) {
  const geometry = shareCardGeometry(style);
  const photo = { width: geometry.compositeWidth, height: geometry.compositeHeight };
  if (style.stripCard)
    return { geometry, canvas: photo, card: photo, window: { x: 0, y: 0, ...photo } };
  return {
    geometry,
    canvas: geometry.canvas,
    card: { width: geometry.cardWidth, height: geometry.cardHeight },
    window: { x: geometry.sideInset, y: geometry.topInset, ...photo },
  };
}

/** The photo across the whole card, above its signature strip. The two hide all paper. */
export function photoStripCard(style: CardStyle): CardPicture {
  // The same limit as on a framed card; a narrower photo would make the canvas too tall for a file.
  const strip = photoStripGeometry(style, Math.max(0.1, style.photoAspect));
  const { canvas, card, signature } = photoStrip(style, strip);
  const window = { x: 0, y: 0, width: strip.width, height: strip.photoHeight };
  return {
    canvas,
    card,
    children: [
      sharePhotoContent(style.photo, window),
      ...signature,
      ...ownLayers(style.photo, card, window),
    ],
  };
}
