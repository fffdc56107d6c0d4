// Sizes of a share canvas and of the card inside it, in drawing units.
import {
  getShareCanvasExportSize,
  SHARE_CANVAS_LOGICAL_WIDTH,
  type ShareCanvasRatioKey,
} from '../../card/canvasRatios.ts';
import type { Size } from '../../platform/geometry.ts';

const { round } = Math;

/** The width of a card whose canvas has no fixed ratio. The canvas then follows the card. */
export const FREE_CARD_WIDTH = 330;

export const getShareCanvasLayoutSize = (ratioKey: ShareCanvasRatioKey): Size =>
  getShareCanvasExportSize(ratioKey, SHARE_CANVAS_LOGICAL_WIDTH);

/** A canvas with a fixed ratio, and the room that it leaves for the card. */
export interface ShareCanvasCompositionSpec extends Size {
  /** The least space above and below the card. */
  safeMarginY: number;
  targetCardWidth: number;
  maxCardHeight: number;
}

export function getShareCanvasCompositionSpec(
  ratioKey: ShareCanvasRatioKey,
  fullPhoto: boolean,
): ShareCanvasCompositionSpec {
  const canvas = getShareCanvasLayoutSize(ratioKey);
  const safeMarginY = fullPhoto ? 0 : Math.max(18, round(canvas.height * 0.045));
  return {
    ...canvas,
    safeMarginY,
    targetCardWidth: fullPhoto ? canvas.width : round(canvas.width * 0.84),
    maxCardHeight: canvas.height - 2 * safeMarginY,
  };
}

/** The frame around a photo, from top to bottom: top inset, photo, signature strip, bottom padding. */
export interface CardInsets {
  sideInset: number;
  topInset: number;
  signatureHeight: number;
  bottomPadding: number;
}

export interface FittedShareCardLayout extends CardInsets {
  /** The factor by which the card was shrunk; at most 1. */
  scale: number;
  cardWidth: number;
  cardHeight: number;
  /** The photo. */
  compositeWidth: number;
  compositeHeight: number;
}

interface CardToFit extends CardInsets {
  targetCardWidth: number;
  maxCardHeight: number;
  photoAspectRatio: number;
  /** The signature lies over the photo and adds nothing to the height. */
  isBorderless: boolean;
}

/** Shrinks a card as a whole until it fits a height. It is never enlarged. */
export function getFittedShareCardLayout(card: CardToFit): FittedShareCardLayout {
  const heightWith = (insets: CardInsets, photoHeight: number) =>
    card.isBorderless
      ? photoHeight
      : insets.topInset + photoHeight + insets.signatureHeight + insets.bottomPadding;
  const photoWidth = Math.max(80, card.targetCardWidth - 2 * card.sideInset);
  const photoHeight = photoWidth / Math.max(0.1, card.photoAspectRatio);
  const scale = Number(Math.min(1, card.maxCardHeight / heightWith(card, photoHeight)).toFixed(4));
  const insets = {
    sideInset: round(card.sideInset * scale),
    topInset: round(card.topInset * scale),
    signatureHeight: Math.max(1, round(card.signatureHeight * scale)),
    bottomPadding: round(card.bottomPadding * scale),
  };
  const compositeWidth = round(photoWidth * scale);
  const compositeHeight = Math.max(1, round(photoHeight * scale));
  return {
    scale,
    ...insets,
    compositeWidth,
    compositeHeight,
    cardWidth: compositeWidth + 2 * insets.sideInset,
    cardHeight: heightWith(insets, compositeHeight),
  };
}

/** A sheet of instant film with a square window, in millimetres. */
export const INSTANT_FILM = { width: 88, height: 107, window: 79, border: 4.5 };

/** A card with the proportions of instant film. `marginY` gives its canvas the same shape. */
export function getInstantFilmShareLayout(
  cardWidth: number,
  marginX: number,
): FittedShareCardLayout & { marginY: number } {
  const unit = cardWidth / INSTANT_FILM.width;
  const cardHeight = round(INSTANT_FILM.height * unit);
  const photoSize = round(INSTANT_FILM.window * unit);
  const border = round(INSTANT_FILM.border * unit);
  const canvasWidth = cardWidth + 2 * marginX;
  const canvasHeight = round((canvasWidth * INSTANT_FILM.height) / INSTANT_FILM.width);
  return {
    scale: 1,
    cardWidth,
    cardHeight,
    compositeWidth: photoSize,
    compositeHeight: photoSize,
    sideInset: border,
    topInset: border,
    signatureHeight: Math.max(1, cardHeight - photoSize - 2 * border),
    bottomPadding: border,
    marginY: (canvasHeight - cardHeight) / 2,
  };
}
