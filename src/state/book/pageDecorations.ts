import * as v from 'valibot';
import type { PhotoOverlay } from '../photoOverlay.ts';
import { readOverlays } from '../records/readOverlays.ts';

/**
 * The stickers and handwriting of a book, by content page number. They belong to the page's position,
 * so they stay there when photos move to other pages.
 */
export type PhotoBookPageDecorations = Readonly<Record<string, readonly PhotoOverlay[]>>;

export const photoBookDecorationKey = (contentPageNumber: number) => `page-${contentPageNumber}`;

const PAGE_KEY = /^page-[1-9][0-9]*$/;

const finite = v.pipe(v.number(), v.finite());
const positive = v.pipe(finite, v.gtValue(0));
const place = {
  id: v.string(),
  x: finite,
  y: finite,
  scale: positive,
  rotation: finite,
  opacity: finite,
  zIndex: finite,
};
const stroke = v.pipe(v.array(v.object({ x: finite, y: finite })), v.nonEmpty());
const handwriting = {
  ...place,
  type: v.literal('handwrite'),
  strokeColor: v.string(),
  strokeWidth: positive,
  width: positive,
  height: positive,
};

/** Books hold no text layers. */
const decoration = v.union([
  v.object({
    ...place,
    type: v.literal('sticker'),
    stickerId: v.string(),
    source: v.literal('builtin'),
  }),
  v.object({ ...handwriting, strokes: v.pipe(v.array(stroke), v.nonEmpty()) }),
  // The older form with a single stroke.
  v.object({ ...handwriting, strokes: v.nullish(v.never()), points: stroke }),
]);

/** Returns the pages and layers of a stored map that can be drawn; everything else is dropped. */
export function normalizePhotoBookDecorations(value: unknown): PhotoBookPageDecorations {
  if (typeof value !== 'object' || value === null) return {};
  return Object.fromEntries(
    Object.entries(value)
      .filter(([key, layers]) => PAGE_KEY.test(key) && Array.isArray(layers))
      .map(([key, layers]) => [key, readDecorations(layers)]),
  );
}

/** The layer reader then checks the colours, ranges and optional fields of those that are complete. */
const readDecorations = (layers: unknown[]) =>
  readOverlays(layers.filter((layer) => v.is(decoration, layer))) ?? [];
