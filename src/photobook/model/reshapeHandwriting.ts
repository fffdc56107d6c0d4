import { compactHandwriteOverlay } from '../../overlays/compactHandwriteOverlay.ts';
import type { Point, Size } from '../../platform/geometry.ts';
import type { HandwriteOverlay, PhotoOverlay } from '../../state/photoOverlay.ts';

type Layers = readonly PhotoOverlay[];

interface Bounds {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

/** Strokes that belong together, such as those of a word. */
interface Writing {
  strokes: readonly HandwriteOverlay[];
  bounds: Bounds;
}

/** Strokes that are nearer to each other belong together. A share of the page's shorter side. */
const WORD_GAP = 0.04;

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

function writingsOf(layers: Layers, page: Size): Writing[] {
  let writings: Writing[] = [];
  for (const layer of layers) {
    if (layer.type !== 'handwrite') continue;
    const stroke = compactHandwriteOverlay(layer, page.width, page.height);
    const bounds = boundsOf(stroke, page);
    const near = writings.filter((writing) => areNear(writing.bounds, bounds));
    const joined = {
      strokes: [...near.flatMap(({ strokes }) => strokes), stroke],
      bounds: near.reduce((all, writing) => join(all, writing.bounds), bounds),
    };
    writings = [...writings.filter((writing) => !near.includes(writing)), joined];
  }
  return writings;
}

function moveWriting({ strokes, bounds }: Writing, from: Size, to: Size) {
  const [width, height] = [bounds.right - bounds.left, bounds.bottom - bounds.top];
  const scale = Math.min(1, to.width / width, to.height / height);
  const middle: Point = { x: bounds.left + width / 2, y: bounds.top + height / 2 };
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

function boundsOf({ x, y, rotation, scale, ...layer }: HandwriteOverlay, page: Size): Bounds {
  const angle = (rotation * Math.PI) / 180;
  const [cos, sin] = [Math.abs(Math.cos(angle)), Math.abs(Math.sin(angle))];
  const [width, height] = [layer.width * page.width * scale, layer.height * page.height * scale];
  const across = (width * cos + height * sin) / 2;
  const down = (width * sin + height * cos) / 2;
  return {
    left: x * page.width - across,
    top: y * page.height - down,
    right: x * page.width + across,
    bottom: y * page.height + down,
  };
}

const areNear = (a: Bounds, b: Bounds) =>
  a.left - b.right < WORD_GAP &&
  b.left - a.right < WORD_GAP &&
  a.top - b.bottom < WORD_GAP &&
  b.top - a.bottom < WORD_GAP;

const join = (a: Bounds, b: Bounds): Bounds => ({
  left: Math.min(a.left, b.left),
  top: Math.min(a.top, b.top),
  right: Math.max(a.right, b.right),
  bottom: Math.max(a.bottom, b.bottom),
});
