/*
 * Checks that shrinking a drawing's box to its ink does not move the ink. The points are converted
 * to card pixels before and after the change and compared, for turned, scaled and mirrored layers
 * too. Further cases cover a single dot, broken points and drawings that must come back as the
 * same object.
 */
import { expect, test } from 'vitest';
import type { HandwriteOverlay } from '../state/photoOverlay.ts';
import { compactHandwriteOverlay } from './compactHandwriteOverlay.ts';

/**
 * The sides differ so that a mix-up of width and height shows. Ink is measured by the shorter
 * side: 0.02 × 300 = 6 pixels.
 */
const [WIDTH, HEIGHT] = [300, 400];

/** A line in the right half of a box that covers the card. */
const drawing: HandwriteOverlay = {
  id: 'handwrite-1',
  type: 'handwrite',
  strokes: [
    [
      { x: 0.6, y: 0.5 },
      { x: 0.9, y: 0.7 },
    ],
  ],
  strokeColor: '#1f2937',
  strokeWidth: 0.02,
  width: 1,
  height: 1,
  x: 0.5,
  y: 0.5,
  scale: 1,
  rotation: 0,
  opacity: 1,
  zIndex: 1,
};
const compact = (overlay: HandwriteOverlay) => compactHandwriteOverlay(overlay, WIDTH, HEIGHT);

/** Where a layer's points lie on the card. */
function onCard({ strokes, ...layer }: HandwriteOverlay) {
  const angle = (layer.rotation * Math.PI) / 180;
  return strokes.flat().flatMap(({ x, y }) => {
    // Mirroring and scaling happen along the layer's own axes, before the rotation; the other
    // order would turn a mirrored layer the wrong way.
    const across = (x - 0.5) * layer.width * WIDTH * layer.scale * (layer.flipX ? -1 : 1);
    const down = (y - 0.5) * layer.height * HEIGHT * layer.scale * (layer.flipY ? -1 : 1);
    // Rounding to hundredths of a pixel hides the floating-point differences between the two
    // boxes.
    return [
      layer.x * WIDTH + across * Math.cos(angle) - down * Math.sin(angle),
      layer.y * HEIGHT + across * Math.sin(angle) + down * Math.cos(angle),
    ].map((value) => Math.round(value * 100) / 100);
  });
}

test.each([
  ['upright', {}],
  ['turned and enlarged', { rotation: 90, scale: 1.7 }],
  ['mirrored', { rotation: 30, flipX: true }],
  ['upside down', { rotation: -120, flipY: true, scale: 0.6 }],
])('a drawing keeps its place on the card: %s', (_, change) => {
  const before = { ...drawing, ...change };
  const after = compact(before);
  expect(onCard(after)).toEqual(onCard(before));
  // The line spans 0.3 of 300 pixels, and half an ink width is added at each end: 90 + 6 = 96. In
  // height it is 80 + 6 = 86. The layer's scale plays no part, since the width is stored unscaled.
  expect(after.width * WIDTH).toBeCloseTo(0.3 * WIDTH + 0.02 * 300);
  expect(after.height * HEIGHT).toBeCloseTo(0.2 * HEIGHT + 0.02 * 300);
  // A box that already fits is returned as the same object, so compacting again changes nothing.
  expect(compact(after)).toBe(after);
});

test('a dot gets a box of one ink width', () => {
  const dot = compact({ ...drawing, strokes: [[{ x: 0.2, y: 0.3 }]] });
  expect(dot.width * WIDTH).toBeCloseTo(6);
  expect(dot.height * HEIGHT).toBeCloseTo(6);
});

test('broken points count for nothing', () => {
  const line = drawing.strokes[0] ?? [];
  const broken = { x: Number.NaN, y: 0 };
  // The broken point has a valid y of 0, but it is dropped as a whole.
  const cleaned = compact({ ...drawing, strokes: [[...line, broken]] });
  expect(cleaned.width).toBe(compact(drawing).width);
  // With no usable point or no width there is no box to compute, and the drawing is returned
  // untouched.
  for (const odd of [{ strokes: [[broken]] }, { strokes: [] }, { width: 0 }]) {
    const overlay = { ...drawing, ...odd };
    expect(compact(overlay)).toBe(overlay);
  }
});
