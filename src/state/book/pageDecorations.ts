import type { PhotoOverlay } from '../photoOverlay.ts';
import { finite, isObject, oneOf, type Reader, text, within } from '../records/fields.ts';
import { readOverlays } from '../records/readOverlays.ts';

/**
 * The stickers and handwriting of a book, by content page number. They belong to the page's position,
 * so they stay there when photos move to other pages.
 */
export type PhotoBookPageDecorations = Readonly<Record<string, readonly PhotoOverlay[]>>;

export const photoBookDecorationKey = (contentPageNumber: number) => `page-${contentPageNumber}`;

const PAGE_KEY = /^page-[1-9][0-9]*$/;

/** A finite number above zero. */
const positive = within(Number.MIN_VALUE, Number.MAX_VALUE);
const point = { x: finite, y: finite };
const place = {
  ...point,
  id: text,
  scale: positive,
  rotation: finite,
  opacity: finite,
  zIndex: finite,
};
const sticker = { ...place, stickerId: text, source: oneOf('builtin') };
const ink = {
  ...place,
  strokeColor: text,
  strokeWidth: positive,
  width: positive,
  height: positive,
};

/** Whether the value has all these fields, each with a usable value. */
const isComplete = (value: unknown, fields: Record<string, Reader<unknown>>) =>
  isObject(value) && Object.keys(fields).every((name) => fields[name]?.(value[name]) !== undefined);

const isListOf = (value: unknown, isEntry: (entry: unknown) => boolean) =>
  Array.isArray(value) && value.length > 0 && value.every(isEntry);

const isStroke = (value: unknown) => isListOf(value, (entry) => isComplete(entry, point));

/** Books hold no text layers. */
function isDecoration(layer: unknown) {
  if (!isObject(layer)) return false;
  if (layer.type === 'sticker') return isComplete(layer, sticker);
  if (layer.type !== 'handwrite' || !isComplete(layer, ink)) return false;
  // The older form has a single stroke, in `points`.
  return layer.strokes == null ? isStroke(layer.points) : isListOf(layer.strokes, isStroke);
}

/** Returns the pages and layers of a stored map that can be drawn; everything else is dropped. */
export function normalizePhotoBookDecorations(value: unknown): PhotoBookPageDecorations {
  if (!isObject(value)) return {};
  return Object.fromEntries(
    Object.entries(value)
      .filter(([key, layers]) => PAGE_KEY.test(key) && Array.isArray(layers))
      .map(([key, layers]) => [key, readDecorations(layers as unknown[])]),
  );
}

/** The layer reader then checks the colours, ranges and optional fields of those that are complete. */
const readDecorations = (layers: unknown[]) => readOverlays(layers.filter(isDecoration)) ?? [];
