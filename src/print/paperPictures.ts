import type { Drawing } from '../drawing/drawing.ts';
import { renderBitmap } from '../drawing/renderDrawing.ts';

/** 24 MB, which holds a proof and all that are one tap away from it. */
const CACHED_PIXELS = 6_000_000;

/**
 * Paints drawings as pictures for the screen, in the worker, and caches the latest by their content.
 * Widths are in pixels. Draw a picture as soon as you get it: it is closed when it leaves the cache.
 */
export function createPaperPictures() {
  /** The least recently used comes first. */
  const cache = new Map<string, ImageBitmap>();
  const keyOf = (drawing: Drawing, width: number) => JSON.stringify([width, drawing]);

  function find(key: string) {
    const picture = cache.get(key);
    if (picture && cache.delete(key)) cache.set(key, picture);
    return picture;
  }

  /** Closes the oldest pictures until the rest fit, but never `kept`. */
  function trim(pixels: number, kept?: ImageBitmap) {
    let total = [...cache.values()].reduce((sum, { width, height }) => sum + width * height, 0);
    for (const [key, picture] of cache) {
      if (total <= pixels || picture === kept) return;
      total -= picture.width * picture.height;
      cache.delete(key);
      picture.close();
    }
  }

  return {
    cached: (drawing: Drawing, width: number) => find(keyOf(drawing, width)),

    async paint(drawing: Drawing, width: number, signal: AbortSignal) {
      const key = keyOf(drawing, width);
      const known = find(key);
      if (known) return known;
      const picture = await renderBitmap(drawing, { width, signal });
      cache.set(key, picture);
      trim(CACHED_PIXELS, picture);
      return picture;
    },

    clear: () => trim(0),
  };
}
