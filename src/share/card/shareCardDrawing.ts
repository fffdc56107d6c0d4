import type { Drawing } from '../../drawing/drawing.ts';
import type { Size } from '../../platform/geometry.ts';
import { findPhotoVariant } from '../../themes/card/photoVariant.ts';
import { themeSeriesDrawing } from '../../themes/card/themeSeriesDrawing.ts';
import { getSeriesTheme } from '../../themes/catalog/seriesCatalog.ts';
import type { SeriesTheme } from '../../themes/catalog/seriesTheme.ts';
import type { CollageCell } from '../collage/collageCard.ts';
import type { ShareCardOptions } from './shareCardOptions.ts';
import { getShareCanvasLayoutSize } from './shareGeometry.ts';
import { standardShareCard } from './standardShareCard.ts';

/**
 * A share image, for the screen and for files alike: a card, a collage or a series card on its canvas.
 * Throws when there is no photo, or when a series has no variant for it.
 */
export function shareCardDrawing(options: ShareCardOptions): Drawing {
  const { drawing } = shareCard(options);
  if (!drawing) throw new Error(`Missing theme variant: ${options.shareCardLayoutKey}`);
  return drawing;
}

/** A share card as `SharePolaroidCard` shows it. Its size is that of the canvas, in drawing units. */
export interface ShareCard extends Size {
  /** Missing only for a series that has no variant for the photo. */
  drawing?: Drawing;
  photoIds: string[];
  /** For a collage: where each photo lies on the canvas. */
  cells?: CollageCell[];
  /** For a series card. */
  series?: { theme: SeriesTheme; variantId?: string };
}

export function shareCard(options: ShareCardOptions): ShareCard {
  const { photos, shareCardLayoutKey = '', shareCanvasRatioKey: ratio, appearance } = options;
  const [photo] = photos;
  if (!photo) throw new Error('A share card needs a photo');
  const photoIds = photos.map(({ id }) => id);

  const theme = photos.length === 1 && !options.stripCard && getSeriesTheme(shareCardLayoutKey);
  if (!theme) {
    const { drawing, cells } = standardShareCard(options, photo);
    return { drawing, cells, width: drawing.width, height: drawing.height, photoIds };
  }

  const variant = findPhotoVariant(theme, photo, ratio);
  const drawing =
    variant &&
    themeSeriesDrawing({ theme, variant, photo, appearance, overlays: options.shareOverlays });
  const { width, height } = drawing ?? getShareCanvasLayoutSize(ratio ?? 'SQUARE_1_1');
  return { drawing, width, height, photoIds, series: { theme, variantId: variant?.id } };
}
