import type { Rect } from '../../drawing/drawing.ts';

/** Of pictures with a more extreme aspect ratio, thumbnails show only the middle. */
export const LONGEST = 2.5;

/** Returns the part of a photo's box that its thumbnail shows. */
export function thumbnailPart({ x, y, width, height }: Rect): Rect {
  const across = Math.min(width, height * LONGEST);
  const down = Math.min(height, width * LONGEST);
  return { x: x + (width - across) / 2, y: y + (height - down) / 2, width: across, height: down };
}
