// Adds strokes to a handwriting layer and takes them away, without moving those that stay.
import { compactHandwriteOverlay } from '../../overlays/compactHandwriteOverlay.ts';
import type { Point, Size } from '../../platform/geometry.ts';
import type { HandwriteOverlay } from '../../state/photoOverlay.ts';

/** Returns where a point of the layer's own box lies on the card, in the card's units. */
function layerToCard(layer: HandwriteOverlay, { x, y }: Point, card: Size): Point {
  const { across, down, cos, sin } = axesOf(layer, card);
  const [u, v] = [(x - 0.5) * across, (y - 0.5) * down];
  return {
    x: layer.x * card.width + u * cos - v * sin,
    y: layer.y * card.height + u * sin + v * cos,
  };
}

/** The inverse of `layerToCard`. */
function cardToLayer(layer: HandwriteOverlay, { x, y }: Point, card: Size): Point {
  const { across, down, cos, sin } = axesOf(layer, card);
  const [dx, dy] = [x - layer.x * card.width, y - layer.y * card.height];
  return { x: (dx * cos + dy * sin) / across + 0.5, y: (dy * cos - dx * sin) / down + 0.5 };
}

/** The size of the layer's box on the card, negative where it is flipped, and its rotation. */
function axesOf({ width, height, scale, rotation, flipX, flipY }: HandwriteOverlay, card: Size) {
  const angle = (rotation * Math.PI) / 180;
  return {
    across: width * card.width * scale * (flipX ? -1 : 1),
    down: height * card.height * scale * (flipY ? -1 : 1),
    cos: Math.cos(angle),
    sin: Math.sin(angle),
  };
}

function withStrokes(layer: HandwriteOverlay, strokes: Point[][], card: Size): HandwriteOverlay {
  return compactHandwriteOverlay({ ...layer, strokes }, card.width, card.height);
}

/** Returns `drawing` with the strokes of `added`, which has the same ink. */
export function mergeHandwriteOverlay(
  drawing: HandwriteOverlay,
  added: HandwriteOverlay,
  card: Size,
): HandwriteOverlay {
  const strokes = added.strokes.map((stroke) =>
    stroke.map((point) => cardToLayer(drawing, layerToCard(added, point, card), card)),
  );
  return withStrokes({ ...drawing, kind: 'drawing' }, [...drawing.strokes, ...strokes], card);
}

/** Returns the layer without its last stroke, or nothing if that was its only one. */
export function trimLastHandwriteStroke(layer: HandwriteOverlay, card: Size) {
  const strokes = layer.strokes.filter((stroke) => stroke.length > 0).slice(0, -1);
  return strokes.length > 0 ? withStrokes(layer, strokes, card) : undefined;
}
