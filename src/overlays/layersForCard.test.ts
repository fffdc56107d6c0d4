/*
 * Checks how handwriting made on a screen of one shape is placed on a card of another. Drawings
 * that lie apart keep their size and their relative places, strokes close together and signatures
 * move as one, and the order of strokes stays. The helpers build squares that measure 30 by 30 on
 * the screen, so the expected distances can be worked out by hand.
 */
import { expect, test } from 'vitest';
import type { Point } from '../platform/geometry.ts';
import type { HandwriteOverlay } from '../state/photoOverlay.ts';
import { layersForCard } from './layersForCard.ts';

const SCREEN = { width: 300, height: 400 };

/** Three corners of a square as wide as a tenth of the card, with its middle at x, y. */
const square = (x: number, y: number): Point[] =>
  [
    [-1, -1],
    [1, -1],
    [1, 1],
  ].map(([across = 0, down = 0]) => ({ x: x + across * 0.05, y: y + down * 0.05 * 0.75 }));

/**
 * The layer covers the whole card, so the points of its strokes are also fractions of the card.
 */
const drawing = (...strokes: Point[][]): HandwriteOverlay => ({
  ...{ id: 'a', type: 'handwrite', strokes, width: 1, height: 1, x: 0.5, y: 0.5 },
  ...{ strokeColor: '#000', strokeWidth: 0.01, scale: 1, rotation: 0, opacity: 1, zIndex: 1 },
});

test.each([
  ['wide', { width: 600, height: 400 }],
  ['tall', { width: 300, height: 600 }],
])('on a %s card each drawing keeps its shape and its place', (_, card) => {
  const layer = drawing(square(0.1, 0.1), square(0.9, 0.8));
  const [placed] = layersForCard([layer], SCREEN, card) as [HandwriteOverlay];
  const middles = placed.strokes.map(([a, b, c]) => {
    if (!a || !b || !c) throw new Error('A point is missing');
    // The side is 0.1 * 300 = 30 on the screen. On the card 600 wide it has to shrink to a
    // fraction of 0.05 to remain 30.
    expect((b.x - a.x) * card.width).toBeCloseTo(30);
    expect((c.y - b.y) * card.height).toBeCloseTo(30);
    return [(a.x + b.x) / 2, (b.y + c.y) / 2].map((at) => Number(at.toFixed(3)));
  });
  expect(middles).toEqual([
    [0.1, 0.1],
    [0.9, 0.8],
  ]);
});

test('strokes close to each other are squeezed together, and so is a whole signature', () => {
  const gapOf = (layer: HandwriteOverlay) => {
    const [placed] = layersForCard([layer], SCREEN, { width: 600, height: 400 });
    const [a, b] = (placed as HandwriteOverlay).strokes;
    // From the right corner of the first square to the left corner of the second, in units of the
    // card.
    return ((b?.[0]?.x ?? 0) - (a?.[1]?.x ?? 0)) * 600;
  };
  // The squares end at 0.25 and start at 0.27, and 0.02 * 300 = 6.
  expect(gapOf(drawing(square(0.2, 0.5), square(0.32, 0.5)))).toBeCloseTo(6);
  const far = drawing(square(0.2, 0.5), square(0.8, 0.5));
  // The gap on the screen is 0.5 * 300 = 150. Placed apart, the squares would have their middles
  // at 120 and 480, with a gap of 330.
  expect(gapOf({ ...far, kind: 'signature' })).toBeCloseTo(150);
});

// `groupStrokes` would list the second stroke before the joined first and third, so an order by
// groups would give true, false, false.
test('the strokes keep their order', () => {
  const strokes = [square(0.2, 0.5), square(0.8, 0.5), square(0.22, 0.5)];
  const [placed] = layersForCard([drawing(...strokes)], SCREEN, { width: 600, height: 400 });
  expect((placed as HandwriteOverlay).strokes.map(([a]) => (a?.x ?? 0) > 0.5)).toEqual([
    false,
    true,
    false,
  ]);
});

test('a card of the same shape keeps the layers as they are', () => {
  const layers = [drawing(square(0.5, 0.5))];
  // 300 to 401 is almost the shape of the screen, and `toBe` asks for the very same array, not an
  // equal copy.
  expect(layersForCard(layers, SCREEN, { width: 300, height: 401 })).toBe(layers);
});
