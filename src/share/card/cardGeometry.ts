/*
 * Works out the size of a one-photo card and of the canvas around it. `shareCardGeometry` takes
 * one of two routes, instant film or fitted, and each returns the card's sizes together with the
 * vertical margin that the canvas needs. With a `spec` the canvas is fixed and the card is limited
 * to suit it; without one the canvas grows around the card.
 */
import { getPolaroidSideInset, getPolaroidSignatureHeight } from '../../film/polaroidGeometry.ts';
import type { Size } from '../../platform/geometry.ts';
import type { CardStyle } from './cardStyle.ts';
import {
  basisForCardWidth,
  type CardInsets,
  type FittedShareCardLayout,
  getFittedShareCardLayout,
  getInstantFilmShareLayout,
  getShareCardWidths,
  INSTANT_FILM,
  SHARE_SCREEN_BASIS,
} from './shareGeometry.ts';

/** The card of one photo and the canvas around it. A collage starts from its first photo's. */
export interface ShareCardGeometry extends FittedShareCardLayout {
  canvas: Size;
}

export function shareCardGeometry(style: CardStyle): ShareCardGeometry {
  const { spec, marginX } = style;
  const { marginY, ...card } = style.isInstantFilm ? instantFilmCard(style) : fittedCard(style);
  // Without a `spec`, a card of 330 by 485 with margins of 16 gets a canvas of 362 by 517.
  const { width, height } = spec ?? {
    width: card.cardWidth + 2 * marginX,
    height: card.cardHeight + 2 * marginY,
  };
  return { ...card, canvas: { width, height } };
}

function instantFilmCard({ spec, marginX }: CardStyle) {
  const shape = INSTANT_FILM.width / INSTANT_FILM.height;
  // The second value is the width that film has at the greatest height allowed, so the smaller one
  // respects both limits.
  const basis = spec
    ? basisForCardWidth(Math.min(spec.targetCardWidth, spec.maxCardHeight * shape))
    : SHARE_SCREEN_BASIS;
  const film = getInstantFilmShareLayout({ ...basis, paddingHorizontal: marginX });
  // The size was settled by the basis above, so nothing is left to shrink and the scale is 1. The
  // vertical margin comes from the film layout, not from the style.
  return {
    ...film,
    scale: 1,
    compositeWidth: film.photoSize,
    compositeHeight: film.photoSize,
    marginY: film.paddingVertical,
  };
}

function fittedCard({ photo, photoAspect, spec, isFullPhoto, isBorderless, marginY }: CardStyle) {
  // A full photo on a fixed canvas takes the canvas's shape, such as 0.8 for 360 by 450, instead
  // of its own.
  const card = getFittedShareCardLayout({
    targetCardWidth: spec?.targetCardWidth ?? getShareCardWidths(SHARE_SCREEN_BASIS).cardWidth,
    maxCardHeight: spec?.maxCardHeight ?? Infinity,
    photoAspectRatio: isFullPhoto && spec ? spec.width / spec.height : photoAspect,
    isBorderless,
    ...insetsOf(photo.preset.borderWidth, isBorderless),
  });
  return { ...card, marginY };
}

function insetsOf(borderWidth: number, isBorderless: boolean): CardInsets {
  const signatureHeight = getPolaroidSignatureHeight(borderWidth);
  // Without a frame the insets vanish, but the signature still needs its room, and gets more of
  // it: 35 becomes 55.
  if (isBorderless)
    return {
      sideInset: 0,
      topInset: 0,
      bottomPadding: 0,
      signatureHeight: Math.round((signatureHeight + 15) * 1.1),
    };
  return {
    sideInset: getPolaroidSideInset(borderWidth, 0.56),
    topInset: Math.round(borderWidth * 0.5),
    signatureHeight,
    bottomPadding: borderWidth,
  };
}
