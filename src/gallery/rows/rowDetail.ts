import { THUMBNAIL_SIZES, type ThumbnailSize } from '../../card/thumbnails/thumbnailPath.ts';
import type { RowVisibility } from '../../ui/Grid.tsx';

/** A thumbnail may be enlarged this much before it looks blurred. */
const UNSEEN_ENLARGEMENT = 1.15;

const FROM_LEAST_VISIBLE: readonly RowVisibility[] = ['passing', 'near', 'visible'];

export const isMoreVisible = (visibility: RowVisibility, than: RowVisibility) =>
  FROM_LEAST_VISIBLE.indexOf(visibility) > FROM_LEAST_VISIBLE.indexOf(than);

/**
 * Which thumbnails a row is painted from, the best first, and with how many pixels per CSS pixel. Every
 * photo has a `large` one; bigger ones are made only for rows that are looked at.
 */
export function rowDetail(
  visibility: RowVisibility,
  tileWidth: number,
  pixelRatio: number,
): { sizes: ThumbnailSize[]; density: number } {
  const suffices = (size: ThumbnailSize) =>
    THUMBNAIL_SIZES[size] * UNSEEN_ENLARGEMENT >= tileWidth * pixelRatio;
  if (visibility === 'visible' && !suffices('large'))
    return { sizes: [suffices('sharp') ? 'sharp' : 'huge', 'large'], density: pixelRatio };
  // More pixels than the thumbnail has, or than are seen in passing, would only take time.
  const useful = visibility === 'passing' ? 1 : pixelRatio;
  return { sizes: ['large'], density: Math.min(useful, THUMBNAIL_SIZES.large / tileWidth) };
}

/** The order in which missing thumbnails are made: fill the window, sharpen it, then fill the rows around it. */
export function thumbnailPriority(visibility: RowVisibility, size: ThumbnailSize): number {
  if (visibility !== 'visible') return 0;
  return size === 'large' ? 2 : 1;
}
