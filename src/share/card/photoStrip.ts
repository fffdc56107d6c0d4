// A card without a frame: a photo or a collage across its whole width, above a white signature strip.
import type { DrawingNode } from '../../drawing/drawing.ts';
import type { CardPicture } from './cardPicture.ts';
import type { CardStyle } from './cardStyle.ts';
import {
  basisForCardWidth,
  getPhotoStripShareLayout,
  SHARE_SCREEN_BASIS,
} from './shareGeometry.ts';
import { classicStrip } from './signature/classicStrip.ts';

interface PhotoStripGeometry {
  /** The factor by which the card was shrunk to fit its canvas. */
  scale: number;
  width: number;
  photoHeight: number;
  signatureHeight: number;
}

/** Fits the card into its canvas. `aspect` is that of the photo or the collage. */
export function photoStripGeometry(
  { photo, spec, isFullPhoto }: CardStyle,
  aspect: number,
): PhotoStripGeometry {
  const { cardWidth, photoHeight, signatureHeight, canvasHeight } = getPhotoStripShareLayout({
    ...(spec ? basisForCardWidth(spec.targetCardWidth) : SHARE_SCREEN_BASIS),
    borderWidth: photo.preset.borderWidth,
    photoAspectRatio: aspect,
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

/** Returns the card's sizes and its white strip with the compact signature. */
export function photoStrip(
  { spec, signature }: CardStyle,
  { scale, width, photoHeight, signatureHeight }: PhotoStripGeometry,
): Omit<CardPicture, 'children'> & { signature: DrawingNode[] } {
  const card = { width, height: photoHeight + signatureHeight };
  const inset = Math.round(16 * scale);
  const middle = Math.round(signatureHeight / 2);
  const mascotSize = 28 * scale;
  const textBaseline = middle + 4 * scale;
  return {
    canvas: spec ? { width: spec.width, height: spec.height } : card,
    card,
    signature: [
      { kind: 'rect', x: 0, y: photoHeight, width, height: signatureHeight, fill: '#FFFFFF' },
      classicStrip(signature, {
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
      }),
    ],
  };
}
