// The pictures of a share card with one photo.
import { toDisplayImageUri } from '../../film/displayImageUri.ts';
import { shareCardGeometry } from './cardGeometry.ts';
import { cardPaper } from './cardPaper.ts';
import { type CardPicture, ownLayers, sharePhotoContent } from './cardPicture.ts';
import type { CardStyle } from './cardStyle.ts';
import {
  basisForCardWidth,
  getPhotoStripShareLayout,
  SHARE_SCREEN_BASIS,
} from './shareGeometry.ts';
import { classicStrip } from './signature/classicStrip.ts';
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
  const source = toDisplayImageUri(style.photo.path) ?? '';
  return {
    canvas,
    card,
    children: [{ kind: 'image', source, x: 0, y: 0, ...card, fit: 'contain' }],
  };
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

/** The photo across the whole card, above a white strip with a compact signature. The two hide all paper. */
export function photoStripCard(style: CardStyle): CardPicture {
  const { photo, spec } = style;
  const { scale, width, photoHeight, signatureHeight } = stripGeometry(style);
  const card = { width, height: photoHeight + signatureHeight };
  const window = { x: 0, y: 0, width, height: photoHeight };
  const inset = Math.round(16 * scale);
  const middle = Math.round(signatureHeight / 2);
  const mascotSize = 28 * scale;
  const textBaseline = middle + 4 * scale;
  const signature = classicStrip(style.signature, {
    left: inset,
    bottom: card.height,
    width: width - 2 * inset,
    height: signatureHeight,
    maxHeight: signatureHeight,
    contentScale: scale,
    isCompact: true,
    mascotSize,
    mascotTop: middle - Math.round(mascotSize / 2) - 2 * scale,
    textBaseline,
    captionBaseline: textBaseline + 13 * scale,
  });
  return {
    canvas: spec ? { width: spec.width, height: spec.height } : card,
    card,
    children: [
      sharePhotoContent(photo, window),
      { kind: 'rect', x: 0, y: photoHeight, width, height: signatureHeight, fill: '#FFFFFF' },
      signature,
      ...ownLayers(photo, card, window),
    ],
  };
}

function stripGeometry({ photo, photoAspect, spec, isFullPhoto }: CardStyle) {
  const { cardWidth, photoHeight, signatureHeight, canvasHeight } = getPhotoStripShareLayout({
    ...(spec ? basisForCardWidth(spec.targetCardWidth) : SHARE_SCREEN_BASIS),
    borderWidth: photo.preset.borderWidth,
    // The same limit as on a framed card; a narrower photo would make the canvas too tall for a file.
    photoAspectRatio: Math.max(0.1, photoAspect),
  });
  if (spec && isFullPhoto)
    return {
      scale: 1,
      width: spec.width,
      photoHeight: spec.height - signatureHeight,
      signatureHeight,
    };
  const scale = spec ? Math.min(1, spec.maxCardHeight / canvasHeight) : 1;
  return {
    scale,
    width: Math.round(cardWidth * scale),
    photoHeight: Math.round(photoHeight * scale),
    signatureHeight: Math.max(1, Math.round(signatureHeight * scale)),
  };
}
