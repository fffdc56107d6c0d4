/*
 * Checks that converting strokes between board, layer and card leaves the ink where it was drawn.
 * The expected positions are not taken from the conversion code: `painted` reads them from the
 * nodes that the painter gets, so an error in the layer's maths cannot cancel itself out. The
 * drawing tests add and remove a stroke under several poses, and the signature tests go from board
 * to layer and back.
 */
import { expect, test } from 'vitest';
import { newDrawing } from '../../overlays/newDrawing.ts';
import { overlayNodes } from '../../overlays/overlayNodes.ts';
import type { Point, Size } from '../../platform/geometry.ts';
import type { HandwriteOverlay } from '../../state/photoOverlay.ts';
import { mergeHandwriteOverlay, trimLastHandwriteStroke } from './drawingStrokes.ts';
import { boardStrokes, signatureInk } from './signature.ts';

const CARD = { width: 360, height: 520 };
const PEN = { strokeColor: '#000', strokeWidth: 0.012 };
const points = (...pairs: [number, number][]) => pairs.map(([x, y]) => ({ x, y }));
const stroke = (...pairs: [number, number][]) => newDrawing(points(...pairs), PEN, [], CARD);

/** Where the painter puts a layer's points on the card, read from the layer's drawing. */
function painted(layer: HandwriteOverlay | undefined, card: Size = CARD): Point[] {
  const [{ x = 0, y = 0, rotation = 0, scale, children } = { children: [] }] = overlayNodes(
    layer && [layer],
    card,
  );
  const [across, down] = scale as [number, number];
  const [cos, sin] = [Math.cos((rotation * Math.PI) / 180), Math.sin((rotation * Math.PI) / 180)];
  const { d } = children[0] as { d: string };
  // Each move or line command in the path yields one point in the layer's own coordinates. It is
  // then scaled, rotated and shifted, in that order, as a different order would give another
  // place.
  return [...d.matchAll(/[ML](\S+) ([-\d.]+)/g)].map((match) => {
    const [u, v] = [Number(match[1]) * across, Number(match[2]) * down];
    return { x: x + u * cos - v * sin, y: y + u * sin + v * cos };
  });
}

/**
 * With one digit, `closeTo` accepts differences below 0.05. Exact equality would fail, because
 * signature coordinates are rounded to four decimals.
 */
const near = (expected: Point[]) =>
  expected.map(({ x, y }) => ({ x: expect.closeTo(x, 1), y: expect.closeTo(y, 1) }));

test.each<Partial<HandwriteOverlay>>([
  {},
  { scale: 2 },
  { rotation: 50 },
  { flipX: true },
  { scale: 0.6, rotation: -120, flipY: true },
])('no stroke jumps when one is added to or taken from a drawing with %o', (pose) => {
  // Only the existing drawing gets the pose. The added stroke stays unposed, so merging has to
  // convert between two different frames.
  const drawing = { ...stroke([0.3, 0.3], [0.5, 0.35], [0.4, 0.5]), ...pose };
  const added = stroke([0.7, 0.8], [0.9, 0.6]);
  const merged = mergeHandwriteOverlay(drawing, added, CARD);
  expect(painted(merged)).toEqual(near([...painted(drawing), ...painted(added)]));
  expect(painted(trimLastHandwriteStroke(merged, CARD))).toEqual(near(painted(drawing)));
  expect(trimLastHandwriteStroke(drawing, CARD)).toBeUndefined();
});

/**
 * The longer side, 460, corresponds to the card's shorter side. One pixel is thus 360 / 460, about
 * 0.78 units, on `CARD`, and 250 / 460, about 0.54, on the flatter card.
 */
const BOARD = { width: 354, height: 460 };
const signature = (strokes: Point[][], card: Size): HandwriteOverlay => ({
  ...stroke([0, 0], [1, 1]),
  ...signatureInk(strokes, { color: '#000', width: 0.012 }, BOARD, card),
});

test.each([CARD, { width: 360, height: 250 }])(
  'a signature keeps its shape on a card of %o, and comes back to the board as it was drawn',
  (card) => {
    // Two legs of 100 pixels each, one across and one down. Their ratio on the card stays 1 only
    // if both axes share one scale.
    const square = points([-50, -50], [50, -50], [50, 50]);
    const layer = signature([square], card);
    const [a, b, c] = painted(layer, card) as [Point, Point, Point];
    expect((b.x - a.x) / (c.y - b.y)).toBeCloseTo(1);
    expect(boardStrokes(layer, BOARD, card)).toEqual([near(square)]);
  },
);

test('a dot is drawn', () => {
  const layer = signature([points([0, 0], [100, 0]), points([50, -30])], CARD);
  // Three points are expected: two from the line and one from the dot, which has no length.
  expect(painted(layer)).toHaveLength(3);
  expect(painted(signature([points([5, 5])], CARD))).toEqual(near(points([180, 260])));
});
