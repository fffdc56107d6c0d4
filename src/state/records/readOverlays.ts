import type { Point } from '../../platform/geometry.ts';
import type {
  HandwriteInk,
  LayerPlace,
  PhotoOverlay,
  StickerOverlay,
  TextOverlay,
} from '../photoOverlay.ts';
import {
  clamped,
  color,
  type FieldReaders,
  flag,
  identifier,
  isObject,
  listOf,
  oneOf,
  readFields,
  tableKey,
  text,
  within,
  withUniqueIds,
} from './fields.ts';

/** The fields that only this kind of layer has. */
type Content<Layer> = Omit<Layer, keyof LayerPlace | 'type'>;

// The ranges are wider than what gestures produce: they only keep a layer drawable.
const PLACE: FieldReaders<LayerPlace> = {
  id: identifier,
  x: within(-10, 10),
  y: within(-10, 10),
  scale: within(0.01, 20),
  rotation: within(-3600, 3600),
  opacity: clamped(0, 1),
  zIndex: clamped(-1e9, 1e9),
  flipX: flag,
  flipY: flag,
  locked: flag,
  hidden: flag,
};

const TEXT: FieldReaders<Content<TextOverlay>> = {
  text,
  color,
  fontSize: within(1, 400),
  fontFamily: tableKey,
  fontWeight: oneOf('100', '200', '300', '400', '500', '600', '700', '800', '900'),
  align: oneOf('left', 'center', 'right'),
  strokeColor: color,
  strokeWidth: within(0, 50),
  backgroundColor: color,
  backgroundOpacity: clamped(0, 1),
};

const STICKER: FieldReaders<Content<StickerOverlay>> = {
  stickerId: tableKey,
  source: oneOf('builtin'),
  tintColor: color,
};

const coordinate = within(-100, 100);

const isPoint = (value: unknown): value is Point =>
  isObject(value) && coordinate(value.x) !== undefined && coordinate(value.y) !== undefined;

/** Whether the value is a point without any other field. */
function isPlainPoint(value: unknown) {
  if (!isPoint(value)) return false;
  for (const name in value) if (name !== 'x' && name !== 'y') return false;
  return true;
}

/**
 * Returns the points of a stroke. Nearly all of a decorated card's record is points, so a sound stroke is
 * not copied.
 */
function readStroke(value: unknown): Point[] | undefined {
  if (!Array.isArray(value)) return undefined;
  return value.every(isPlainPoint) ? value : value.filter(isPoint).map(({ x, y }) => ({ x, y }));
}

/** Records of an older form have a single stroke, in `points`. */
const INK: FieldReaders<HandwriteInk & { points: Point[] }> = {
  kind: oneOf('drawing', 'signature'),
  strokes: listOf(readStroke),
  points: readStroke,
  strokeColor: color,
  strokeWidth: within(0, 1),
  width: within(1e-9, 100),
  height: within(1e-9, 100),
};

const hasPoints = (strokes: Point[][]) => strokes.some((stroke) => stroke.length > 0);

/** Reads the drawing of a handwriting layer or a stamp. Without a size or any point it is unusable. */
export function readHandwriteInk(value: unknown): HandwriteInk | undefined {
  const { width, height, strokes: stored = [], points = [], ...ink } = readFields(value, INK);
  const strokes = hasPoints(stored) ? stored : [points];
  if (!width || !height || !hasPoints(strokes)) return undefined;
  return { strokeColor: '#1f2937', strokeWidth: 0.01, ...ink, width, height, strokes };
}

/** Repairs a layer's place and style. A layer that has lost its content is unusable. */
function readOverlay(value: unknown): PhotoOverlay | undefined {
  if (!isObject(value)) return undefined;
  const centred = { id: 'layer', x: 0.5, y: 0.5, scale: 1, rotation: 0, opacity: 1, zIndex: 0 };
  const place = { ...centred, ...readFields(value, PLACE) };
  switch (value.type) {
    case 'text': {
      const { text: words, ...style } = readFields(value, TEXT);
      if (words === undefined) return undefined;
      return { ...place, type: 'text', text: words, color: '#fffaf4', ...style };
    }
    case 'sticker': {
      const { stickerId, ...style } = readFields(value, STICKER);
      if (!stickerId) return undefined;
      return { ...place, type: 'sticker', stickerId, source: 'builtin', ...style };
    }
    case 'handwrite': {
      const ink = readHandwriteInk(value);
      return ink && { ...place, type: 'handwrite', ...ink };
    }
  }
}

/** Returns the usable layers of a stored list, or `undefined` when the value is not a list. */
export function readOverlays(value: unknown): PhotoOverlay[] | undefined {
  const layers = listOf(readOverlay)(value);
  return layers && withUniqueIds(layers);
}
