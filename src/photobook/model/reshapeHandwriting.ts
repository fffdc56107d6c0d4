import type { Rect } from '../../drawing/drawing.ts';
import { compactHandwriteOverlay } from '../../overlays/compactHandwriteOverlay.ts';
import { groupStrokes, type Writing } from '../../overlays/groupStrokes.ts';
import type { Point, Size } from '../../platform/geometry.ts';
import type { HandwriteOverlay, PhotoOverlay } from '../../state/photoOverlay.ts';

type Layers = readonly PhotoOverlay[];

/** The layers that a result was made from, so that turning a book back restores them exactly. */
const sources = new WeakMap<Layers, { layers: Layers; page: Size }>();

/**
 * Moves a page's layers to a page of another shape. Handwriting is stored in fractions of its page and
 * would be stretched with it. Here each word or drawing keeps its proportions and the place of its middle.
 * It shrinks only when it would not fit.
 */
export function reshapeHandwriting(layers: Layers, from: Size, to: Size): Layers {
  const source = sources.get(layers);
  if (source && isAlike(source.page, to)) return source.layers;

  const [before, after] = [withShortSideOne(from), withShortSideOne(to)];
  const moved = new Map(
    writingsOf(layers, before).flatMap((writing) => moveWriting(writing, before, after)),
  );
  const result = layers.map((layer) => moved.get(layer.id) ?? layer);
  sources.set(result, { layers, page: from });
  return result;
}

const isAlike = (a: Size, b: Size) => a.width / a.height === b.width / b.height;

function withShortSideOne({ width, height }: Size): Size {
  const short = Math.min(width, height);
  return { width: width / short, height: height / short };
}

/** `page` has a shorter side of one. */
function writingsOf(layers: Layers, page: Size) {
  const strokes = layers
    .filter((layer) => layer.type === 'handwrite')
    .map((layer) => compactHandwriteOverlay(layer, page.width, page.height));
  return groupStrokes(strokes, (stroke) => boxOf(stroke, page));
}

function moveWriting({ strokes, box }: Writing<HandwriteOverlay>, from: Size, to: Size) {
  const { width, height } = box;
  const scale = Math.min(1, to.width / width, to.height / height);
  const middle: Point = { x: box.x + width / 2, y: box.y + height / 2 };
  const newMiddle: Point = {
    x: keepWithin((middle.x / from.width) * to.width, width * scale, to.width),
    y: keepWithin((middle.y / from.height) * to.height, height * scale, to.height),
  };
  return strokes.map((stroke): [id: string, HandwriteOverlay] => [
    stroke.id,
    {
      ...stroke,
      x: (newMiddle.x + (stroke.x * from.width - middle.x) * scale) / to.width,
      y: (newMiddle.y + (stroke.y * from.height - middle.y) * scale) / to.height,
      width: (stroke.width * from.width * scale) / to.width,
      height: (stroke.height * from.height * scale) / to.height,
      strokeWidth: stroke.strokeWidth * scale,
    },
  ]);
}

/** Moves the middle of something this long to where both of its ends are on the page. */
const keepWithin = (middle: number, length: number, room: number) =>
  Math.min(Math.max(middle, length / 2), room - length / 2);

function boxOf({ x, y, rotation, scale, ...layer }: HandwriteOverlay, page: Size): Rect {
  const angle = (rotation * Math.PI) / 180;
  const [cos, sin] = [Math.abs(Math.cos(angle)), Math.abs(Math.sin(angle))];
  const [width, height] = [layer.width * page.width * scale, layer.height * page.height * scale];
  const across = width * cos + height * sin;
  const down = width * sin + height * cos;
  return {
    x: x * page.width - across / 2,
    y: y * page.height - down / 2,
    width: across,
    height: down,
  };
}
