import { SHARE_CANVAS_LOGICAL_WIDTH } from '../../card/canvasRatios.ts';
import { themeAssetSource } from '../../downloads/ensureThemeAsset.ts';
import type { Drawing, DrawingNode, Rect } from '../../drawing/drawing.ts';
import { overlayNodes } from '../../overlays/overlayNodes.ts';
import type { Size } from '../../platform/geometry.ts';
import type { PhotoOverlay } from '../../state/photoOverlay.ts';
import type { StoredPhoto } from '../../state/storedPhoto.ts';
import type { SeriesTheme } from '../catalog/seriesTheme.ts';
import type { ThemeDecoration, ThemeVariant } from '../catalog/themeVariant.ts';
import { scaleRect } from './scaleRect.ts';
import { themePhotoLayer } from './themePhoto.ts';
import { type CardAppearance, themeSignature, themeTypography } from './themeTypography.ts';

export interface ThemeSeriesCardOptions {
  theme: SeriesTheme;
  variant: ThemeVariant;
  photo: StoredPhoto;
  appearance: CardAppearance;
  /** Layers over the whole card that belong to this share only. */
  overlays?: readonly PhotoOverlay[];
  /** Crops the photo to its slot, for a small sample whose slot may have another shape. */
  fillsSlot?: boolean;
}

/**
 * A photo on a series card. Whoever paints the drawing downloads its artwork first, or fails: there is
 * never a card without it.
 */
export function themeSeriesDrawing(options: ThemeSeriesCardOptions): Drawing {
  const { theme, variant, photo } = options;
  const scale = SHARE_CANVAS_LOGICAL_WIDTH / variant.width;
  const size = { width: SHARE_CANVAS_LOGICAL_WIDTH, height: variant.height * scale };
  const { decoration, photoAboveArtwork } = variant;
  const artwork = themeArtwork(variant, size, scale);
  const ornament = decoration ? [decorationNode(decoration, scale)] : [];
  return {
    ...size,
    background: theme.background,
    children: [
      ...(photoAboveArtwork ? artwork : []),
      ...(decoration?.behindPhoto ? ornament : []),
      themePhotoLayer(options, scale),
      ...(photoAboveArtwork ? [] : artwork),
      ...(decoration?.behindPhoto ? [] : ornament),
      ...themeTypography(theme, variant, scale, themeSignature(photo, options.appearance)),
      ...overlayNodes(options.overlays, size),
    ],
  };
}

function themeArtwork(variant: ThemeVariant, card: Size, scale: number): DrawingNode[] {
  const { slices, sourceWidth = variant.width, sourceHeight = variant.height } = variant;
  const source = themeAssetSource(variant.frame);
  if (!slices)
    return [{ kind: 'image', source, x: 0, y: 0, ...card, fit: variant.artworkFit ?? 'stretch' }];
  const whole = { width: sourceWidth, height: sourceHeight };
  return slices.map((slice) =>
    picturePart(source, whole, slice.source, scaleRect(slice.dest, scale)),
  );
}

function decorationNode(
  { asset, rect, crop, sourceWidth, sourceHeight }: ThemeDecoration,
  scale: number,
): DrawingNode {
  const { x, y, width } = crop ?? { x: 0, y: 0, width: sourceWidth };
  // The width sets the scale in both directions, so the picture is never distorted.
  const part = { x, y, width, height: (width * rect.height) / rect.width };
  return picturePart(
    themeAssetSource(asset),
    { width: sourceWidth, height: sourceHeight },
    part,
    scaleRect(rect, scale),
  );
}

/** Stretches `part` of a picture over `box`. `part` is measured against `whole`; the file may have fewer pixels. */
function picturePart(source: string, whole: Size, part: Rect, box: Rect): DrawingNode {
  const across = box.width / part.width;
  const down = box.height / part.height;
  const place = {
    x: box.x - part.x * across,
    y: box.y - part.y * down,
    width: whole.width * across,
    height: whole.height * down,
  };
  return {
    kind: 'group',
    clip: { kind: 'rect', ...box },
    children: [{ kind: 'image', source, ...place, fit: 'stretch' }],
  };
}
