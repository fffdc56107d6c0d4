import type { Point, Size } from '../platform/geometry.ts';
import type { HandwriteOverlay, PhotoOverlay } from '../state/photoOverlay.ts';
import { groupStrokes } from './groupStrokes.ts';
import { boundsOfPoints } from './handwriteStrokes.ts';

type Strokes = readonly Point[][];

/**
 * Returns a photo's layers for its card after a crop, which may have another shape. Handwriting is stored in
 * fractions of its card and would be stretched with it. Here each word or drawing keeps its size and the
 * place of its middle.
 */
export function layersForCard(
  overlays: readonly PhotoOverlay[] = [],
  placedOn: Size,
  card: Size,
): readonly PhotoOverlay[] {
  // These take back the stretching.
  const across = placedOn.width / card.width;
  const down = placedOn.height / card.height;
  if (Math.abs(across - 1) < 0.01 && Math.abs(down - 1) < 0.01) return overlays;

  const penScale = shorterSide(placedOn) / shorterSide(card);
  return overlays.map((layer) => {
    if (layer.type !== 'handwrite') return layer;
    const writings = writingsOf(layer, placedOn);
    const scaled = new Map(writings.flatMap((writing) => scaleStrokes(writing, across, down)));
    // The strokes stay in their order, so that an undo still finds the last one.
    const strokes = layer.strokes.map((stroke) => scaled.get(stroke) ?? stroke);
    return { ...layer, strokes, strokeWidth: layer.strokeWidth * penScale };
  });
}

/** Returns a layer of its own for each word or drawing of a handwriting layer. Other layers stay whole. */
export const separateWritings = (layer: PhotoOverlay, card: Size): PhotoOverlay[] =>
  layer.type === 'handwrite'
    ? writingsOf(layer, card).map((strokes) => ({ ...layer, strokes: [...strokes] }))
    : [layer];

const shorterSide = ({ width, height }: Size) => Math.min(width, height);

/** Groups a layer's strokes into words and drawings. A signature is one. */
function writingsOf(layer: HandwriteOverlay, card: Size): Strokes[] {
  const strokes = layer.strokes.filter((stroke) => stroke.length > 0);
  if (layer.kind === 'signature') return strokes.length > 0 ? [strokes] : [];
  const across = (layer.width * layer.scale * card.width) / shorterSide(card);
  const down = (layer.height * layer.scale * card.height) / shorterSide(card);
  const boxOf = (stroke: Point[]) =>
    boundsOfPoints(stroke.map(({ x, y }) => ({ x: x * across, y: y * down })));
  return groupStrokes(strokes, boxOf).map((writing) => writing.strokes);
}

/** Scales a writing about its middle. Returns each stroke with its new points. */
function scaleStrokes(writing: Strokes, across: number, down: number): [Point[], Point[]][] {
  const { x, y, width, height } = boundsOfPoints(writing.flat());
  const [middleX, middleY] = [x + width / 2, y + height / 2];
  return writing.map((stroke) => [
    stroke,
    stroke.map((point) => ({
      x: middleX + (point.x - middleX) * across,
      y: middleY + (point.y - middleY) * down,
    })),
  ]);
}
