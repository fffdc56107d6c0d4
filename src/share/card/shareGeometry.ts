// Sizes of a share canvas and of the card inside it, in drawing units.
import {
  getShareCanvasExportSize,
  SHARE_CANVAS_LOGICAL_WIDTH,
  type ShareCanvasRatioKey,
} from '../../card/canvasRatios.ts';
import { getPolaroidSideInset, getPolaroidSignatureHeight } from '../../film/polaroidGeometry.ts';
import { clamp } from '../../platform/clamp.ts';
import type { Size } from '../../platform/geometry.ts';

const { round } = Math;

/** The space that a card is laid out for. */
export interface ScreenBasis {
  screenWidth: number;
  screenHeight: number;
}

/** Every share card is laid out for this window, so that a file never depends on the real one. */
export const SHARE_SCREEN_BASIS: ScreenBasis = { screenWidth: 390, screenHeight: 844 };

/** In portrait, a card is this much narrower than its screen. */
const PORTRAIT_MARGINS = 60;

/** Returns the basis on which a card comes out at the given width. */
export const basisForCardWidth = (cardWidth: number): ScreenBasis => ({
  ...SHARE_SCREEN_BASIS,
  screenWidth: cardWidth + PORTRAIT_MARGINS,
});

/** The width of a card on a screen, and of the panel that holds it. */
export function getShareCardWidths({ screenWidth, screenHeight }: ScreenBasis) {
  if (screenWidth <= screenHeight)
    return { panelWidth: screenWidth - 40, cardWidth: screenWidth - PORTRAIT_MARGINS };
  const panelWidth = Math.min(screenWidth - 40, clamp(screenHeight * 0.84, 420, 560));
  return { panelWidth, cardWidth: Math.min(panelWidth - 20, clamp(screenHeight * 0.68, 320, 500)) };
}

interface PhotoOnScreen extends ScreenBasis {
  /** The film preset's border width. */
  borderWidth: number;
  photoAspectRatio: number;
}

/** The on-screen card of one photo, with `padding` around it. */
export function getSharePolaroidLayout({
  borderWidth,
  photoAspectRatio,
  padding,
  ...screen
}: PhotoOnScreen & { padding: number }) {
  const { panelWidth, cardWidth } = getShareCardWidths(screen);
  const sideInset = getPolaroidSideInset(borderWidth);
  const signatureHeight = getPolaroidSignatureHeight(borderWidth);
  const compositeWidth = cardWidth - 2 * sideInset;
  const compositeHeight = round(compositeWidth / photoAspectRatio);
  const cardHeight = sideInset + compositeHeight + signatureHeight + borderWidth;
  return {
    panelWidth,
    cardWidth,
    cardHeight,
    sideInset,
    signatureHeight,
    compositeWidth,
    compositeHeight,
    canvasWidth: cardWidth + 2 * padding,
    canvasHeight: cardHeight + 2 * padding,
  };
}

const MIN_CANVAS_WIDTH = 240;

export const getShareCanvasLayoutSize = (
  ratioKey: ShareCanvasRatioKey,
  width = SHARE_CANVAS_LOGICAL_WIDTH,
): Size => getShareCanvasExportSize(ratioKey, Math.max(MIN_CANVAS_WIDTH, width));

/** A canvas with a fixed ratio, and the room that it leaves for the card. */
export interface ShareCanvasCompositionSpec extends Size {
  /** The least space above and below the card. */
  safeMarginY: number;
  targetCardWidth: number;
  maxCardHeight: number;
}

export function getShareCanvasCompositionSpec(
  ratioKey: ShareCanvasRatioKey,
  width = SHARE_CANVAS_LOGICAL_WIDTH,
  fullPhoto = false,
): ShareCanvasCompositionSpec {
  const canvas = getShareCanvasLayoutSize(ratioKey, width);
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

/** A card with the proportions of instant film, on a canvas of the same shape. */
export function getInstantFilmShareLayout({
  paddingHorizontal,
  ...screen
}: ScreenBasis & { paddingHorizontal: number }) {
  const { cardWidth } = getShareCardWidths(screen);
  const unit = cardWidth / INSTANT_FILM.width;
  const cardHeight = round(INSTANT_FILM.height * unit);
  const photoSize = round(INSTANT_FILM.window * unit);
  const border = round(INSTANT_FILM.border * unit);
  const canvasWidth = cardWidth + 2 * paddingHorizontal;
  const canvasHeight = round((canvasWidth * INSTANT_FILM.height) / INSTANT_FILM.width);
  return {
    cardWidth,
    cardHeight,
    photoSize,
    sideInset: border,
    topInset: border,
    bottomPadding: border,
    signatureHeight: Math.max(1, cardHeight - photoSize - 2 * border),
    paddingHorizontal,
    paddingVertical: (canvasHeight - cardHeight) / 2,
    canvasWidth,
    canvasHeight,
  };
}

/** A photo across the whole card, above a white signature strip. */
export function getPhotoStripShareLayout(photo: PhotoOnScreen) {
  const { cardWidth, signatureHeight: framed } = getSharePolaroidLayout({ ...photo, padding: 0 });
  const signatureHeight = Math.max(48, round(framed * 0.62));
  const photoHeight = Math.max(1, round(cardWidth / photo.photoAspectRatio));
  return {
    cardWidth,
    photoHeight,
    signatureHeight,
    canvasWidth: cardWidth,
    canvasHeight: photoHeight + signatureHeight,
  };
}
