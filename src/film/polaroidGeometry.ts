import type { Rect } from '../drawing/drawing.ts';

export const getPolaroidSideInset = (borderWidth: number, factor = 0.72) =>
  Math.round(borderWidth * factor);

export const getPolaroidSignatureHeight = (borderWidth: number, factor = 1.4) =>
  Math.round(borderWidth * factor);

/** The inputs that determine a card's size. Borders that aren't given come from the film. */
export interface PolaroidMeasures {
  preset: { borderWidth: number };
  photoWidth: number;
  /** The photo's width divided by its height. Defaults to 1. */
  photoAspectRatio?: number;
  /** Left and right. */
  sideInset?: number;
  /** Defaults to the side inset. */
  topInset?: number;
  /** The height of the strip below the photo. */
  signatureHeight?: number;
  /** Below the strip. */
  bottomPadding?: number;
  /** The card is the photo alone, and the strip lies over its lower edge. */
  isBorderless?: boolean;
  /** The scale of the strip's texts and mascot. */
  textScale?: number;
}

export interface PolaroidGeometry {
  width: number;
  height: number;
  photo: Rect;
  strip: Rect;
  /** The scale of the strip's content, which is a little larger over a photo. */
  textScale: number;
}

/** Places photo and strip on the card. The card begins at 0, 0. */
export function polaroidGeometry(measures: PolaroidMeasures): PolaroidGeometry {
  const { preset, photoAspectRatio = 1, isBorderless = false, textScale = 1 } = measures;
  const { borderWidth } = preset;
  const {
    sideInset = getPolaroidSideInset(borderWidth),
    topInset = sideInset,
    signatureHeight = getPolaroidSignatureHeight(borderWidth),
    bottomPadding = borderWidth,
  } = measures;
  const width = Math.round(measures.photoWidth);
  const height = Math.round(measures.photoWidth / photoAspectRatio);
  if (isBorderless) {
    const scale = 1.1 * textScale;
    const stripHeight = Math.round((signatureHeight + 15) * scale);
    return {
      width,
      height,
      photo: { x: 0, y: 0, width, height },
      strip: { x: 0, y: height - stripHeight, width, height: stripHeight },
      textScale: scale,
    };
  }
  const cardWidth = Math.round(measures.photoWidth + 2 * sideInset);
  return {
    width: cardWidth,
    height: Math.round(topInset + height + signatureHeight + bottomPadding),
    photo: { x: sideInset, y: topInset, width, height },
    strip: {
      x: sideInset,
      y: topInset + height,
      width: Math.max(0, cardWidth - 2 * sideInset),
      height: signatureHeight,
    },
    textScale,
  };
}

/**
 * Returns the scale for text and stickers. Their sizes are stored in points of the card on which
 * they were placed, which may have had another width.
 */
export const layerScale = (cardWidth: number, overlayCanvasWidth: number | undefined) =>
  overlayCanvasWidth ? cardWidth / overlayCanvasWidth : 1;
