import type { Point } from '../../platform/geometry.ts';
import type {
  HandwriteInk,
  HandwriteOverlay,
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
  withDefaults,
  within,
  withUniqueIds,
} from './fields.ts';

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

const TEXT: FieldReaders<TextOverlay> = {
  ...PLACE,
  type: oneOf('text'),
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

const STICKER: FieldReaders<StickerOverlay> = {
  ...PLACE,
  type: oneOf('sticker'),
  stickerId: tableKey,
  source: oneOf('builtin'),
  tintColor: color,
};

/** Not a reader: to return a number from a function, the engine allocates memory for it, and there are many points. */
const isCoordinate = (value: unknown) => typeof value === 'number' && value >= -100 && value <= 100;

const isPoint = (value: unknown): value is Point =>
  isObject(value) && isCoordinate(value.x) && isCoordinate(value.y);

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
type StoredInk<Ink> = Ink & { points: Point[] };

const INK: FieldReaders<StoredInk<HandwriteInk>> = {
  kind: oneOf('drawing', 'signature'),
  strokes: listOf(readStroke),
  points: readStroke,
  strokeColor: color,
  strokeWidth: within(0, 1),
  width: within(1e-9, 100),
  height: within(1e-9, 100),
};

const HANDWRITE: FieldReaders<StoredInk<HandwriteOverlay>> = {
  ...PLACE,
  type: oneOf('handwrite'),
  ...INK,
};

const hasPoints = (strokes: Point[][] = []) => strokes.some((stroke) => stroke.length > 0);

/** The strokes are in the list or, in records of an older form, the only one is in `points`. */
function inStrokes<Ink extends HandwriteInk>({ points, ...ink }: Partial<StoredInk<Ink>>) {
  return (hasPoints(ink.strokes) ? ink : { ...ink, strokes: [points] }) as Partial<Ink>;
}

/** Without a size or any point, a drawing is unusable. */
function readInk<Ink extends HandwriteInk>(
  value: unknown,
  readers: FieldReaders<StoredInk<Ink>>,
  defaults: Partial<Ink>,
): Ink | undefined {
  const stored = readFields(value, readers);
  const ink = 'points' in stored ? inStrokes(stored) : (stored as Partial<Ink>);
  if (!ink.width || !ink.height || !hasPoints(ink.strokes)) return undefined;
  return withDefaults(defaults, ink);
}

const PLAIN_INK = { strokeColor: '#1f2937', strokeWidth: 0.01 };

/** Reads the drawing of a handwriting layer or a stamp. */
export const readHandwriteInk = (value: unknown) => readInk<HandwriteInk>(value, INK, PLAIN_INK);

const CENTRED = { id: 'layer', x: 0.5, y: 0.5, scale: 1, rotation: 0, opacity: 1, zIndex: 0 };
const PLAIN_TEXT = { ...CENTRED, color: '#fffaf4' };
const PLAIN_STICKER = { ...CENTRED, source: 'builtin' } as const;
const PLAIN_HANDWRITE = { ...CENTRED, ...PLAIN_INK };

/** Repairs a layer's place and style. A layer that has lost its content is unusable. */
function readOverlay(value: unknown): PhotoOverlay | undefined {
  if (!isObject(value)) return undefined;
  switch (value.type) {
    case 'text': {
      const layer = readFields(value, TEXT);
      return layer.text === undefined ? undefined : withDefaults(PLAIN_TEXT, layer);
    }
    case 'sticker': {
      const layer = readFields(value, STICKER);
      return layer.stickerId ? withDefaults(PLAIN_STICKER, layer) : undefined;
    }
    case 'handwrite':
      return readInk<HandwriteOverlay>(value, HANDWRITE, PLAIN_HANDWRITE);
  }
}

/** Returns the usable layers of a stored list, or `undefined` when the value is not a list. */
export function readOverlays(value: unknown): PhotoOverlay[] | undefined {
  const layers = listOf(readOverlay)(value);
  return layers && withUniqueIds(layers);
}
