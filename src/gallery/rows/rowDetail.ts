import { THUMBNAIL_SIZES, type ThumbnailSize } from '../../card/thumbnails/thumbnailPath.ts';
import type { Attention } from '../../ui/Grid.tsx';

/** A thumbnail may be enlarged this much before it looks blurred. */
const UNSEEN_ENLARGEMENT = 1.15;

const RISING: readonly Attention[] = ['glance', 'near', 'look'];

export const isMore = (attention: Attention, than: Attention) =>
  RISING.indexOf(attention) > RISING.indexOf(than);

/**
 * Which thumbnails a row is painted from, the best first, and with how many pixels per CSS pixel. Every
 * photo has a `large` one; bigger ones are made only for rows that are looked at.
 */
export function rowDetail(
  attention: Attention,
  tileWidth: number,
  pixelRatio: number,
): { sizes: ThumbnailSize[]; density: number } {
  const suffices = (size: ThumbnailSize) =>
    THUMBNAIL_SIZES[size] * UNSEEN_ENLARGEMENT >= tileWidth * pixelRatio;
  if (attention === 'look' && !suffices('large'))
    return { sizes: [suffices('sharp') ? 'sharp' : 'huge', 'large'], density: pixelRatio };
  // More pixels than the thumbnail has, or than are seen in passing, would only take time.
  const useful = attention === 'glance' ? 1 : pixelRatio;
  return { sizes: ['large'], density: Math.min(useful, THUMBNAIL_SIZES.large / tileWidth) };
}

/** The order in which missing thumbnails are made: fill the window, sharpen it, then fill the rows around it. */
export function thumbnailPriority(attention: Attention, size: ThumbnailSize): number {
  if (attention !== 'look') return 0;
  return size === 'large' ? 2 : 1;
}
