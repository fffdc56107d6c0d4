/*
 * Pins the arithmetic behind layer gestures with hand-worked numbers: first the limits on scale,
 * angle and position, then handle placement, and last the moves built on them. Everything tested
 * is a pure function of its arguments, so no rendering or gesture set-up is needed, and the cases
 * share only a few constants.
 */
import { expect, test } from 'vitest';
import { getOverlayHandleGestureVector, handleOffset } from './layerHandles.ts';
import {
  clampOverlayGestureScale,
  getShortestOverlayRotationDelta,
  normalizeOverlayRotation,
} from './layerLimits.ts';
import { moveLayer, pinchLayer, rotateByHandle, scaleByHandle, snapLayer } from './layerMoves.ts';

const card = { width: 400, height: 500 };
const layer = { x: 0.5, y: 0.4, scale: 1, rotation: 0 };

test.each([
  [0.3, 'text', 0.45],
  [1.234, 'text', 1.23],
  [7, 'handwrite', 5],
  [7, 'sticker', 7],
  [12, 'sticker', 10],
] as const)('scale %d of a %s becomes %d', (scale, type, expected) => {
  expect(clampOverlayGestureScale(scale, type)).toBe(expected);
});

// A half turn has no shorter way round; it comes out negative, since (180 - 0 + 540) % 360 - 180
// is -180.
test.each([
  [170, -170, 20],
  [-170, 170, -20],
  [0, 180, -180],
])('from %d to %d degrees it is %d', (from, to, expected) => {
  expect(getShortestOverlayRotationDelta(from, to)).toBe(expected);
});

// Wrapping comes before rounding, so 179.96 can still become 180 although 540 wraps to -180.
// Halves round away from zero, hence -10.3.
test.each([
  [190, -170],
  [-190, 170],
  [540, -180],
  [179.96, 180],
  [-10.25, -10.3],
])('%d degrees are kept as %d', (angle, expected) => {
  expect(normalizeOverlayRotation(angle)).toBe(expected);
});

// Sideways offset needs both sides under 96, downward offset only the height. With less than 24
// free, the offset that points across the screen is dropped: x when upright, y at -90.
test.each([
  [95, 95, 0, 24, { x: 24, y: 24 }],
  [300, 50, 0, 24, { x: 0, y: 24 }],
  [50, 300, 0, 24, { x: 0, y: 0 }],
  [96, 96, 0, 24, { x: 0, y: 0 }],
  [95, 95, 10, 23, { x: 0, y: 24 }],
  [95, 95, -90, 23, { x: 24, y: 0 }],
])(
  'the handles of a layer of %d x %d, turned by %d, with %d free beside it, stand %o further out',
  (width, height, rotation, room, expected) => {
    expect(handleOffset({ width, height }, rotation, room)).toEqual(expected);
  },
);

test('one finger moves, to the edges at most', () => {
  expect(moveLayer(layer, { x: 40, y: -50 }, card)).toEqual({ x: 0.6, y: 0.30000000000000004 });
  expect(moveLayer(layer, { x: 900, y: -900 }, card)).toEqual({ x: 0.99, y: 0.01 });
});

// The pull works on each axis alone, within 0.025: 0.52 is 0.02 away and snaps, 0.53 is not.
test.each([
  [0.52, 0.47, { x: 0.5, y: 0.47 }, { x: true, y: false }],
  [0.53, 0.49, { x: 0.53, y: 0.5 }, { x: false, y: true }],
  [0.49, 0.51, { x: 0.5, y: 0.5 }, { x: true, y: true }],
])('at %d, %d the middle lines pull', (x, y, place, guide) => {
  expect(snapLayer({ x, y })).toEqual({ place, guide });
});

test('two fingers move, scale and turn at once', () => {
  const before = [
    { x: 100, y: 200 },
    { x: 200, y: 200 },
  ] as const;
  // Twice as far apart, a quarter turned, their middle 40 to the right.
  const now = [
    { x: 190, y: 100 },
    { x: 190, y: 300 },
  ] as const;
  // The turn gives 100 + 90 = 190, which wraps to -170.
  expect(pinchLayer({ ...layer, rotation: 100 }, 'text', before, now, card)).toEqual({
    x: 0.6,
    y: 0.4,
    scale: 2,
    rotation: -170,
  });
});

const size = { width: 120, height: 160 }; // its corners are 100 from the middle
const none = { x: 0, y: 0 };

test('the scale handle', () => {
  const handle = getOverlayHandleGestureVector('scale', size, 0, none);
  expect(handle).toMatchObject({ x: 60, y: 80, distance: 100 });
  const scaled = (x: number, y: number) => scaleByHandle(layer, 'text', handle, { x, y }).scale;
  // Moving 100 outward over a distance of 100 gives 1 + 1.3.
  expect(scaled(60, 80)).toBe(2.3);
  expect(scaled(80, -60)).toBe(1); // along the edge of its circle
  expect(scaled(-120, -160)).toBe(0.45);
});

test('the rotate handle', () => {
  const handle = getOverlayHandleGestureVector('rotate', size, 90, none);
  expect(handle.x).toBeCloseTo(80);
  expect(handle.y).toBeCloseTo(60);
  // A quarter turn further on, it lies at -60, 80.
  const by = { x: -140, y: 20 };
  // 90 degrees times 1.15.
  expect(rotateByHandle(layer, handle, by).rotation).toBe(103.5);
});

test('the handles of a small layer stand further out, however it is turned', () => {
  const offset = { x: 24, y: 24 };
  const handle = getOverlayHandleGestureVector('scale', { width: 40, height: 20 }, 180, offset);
  expect(handle.x).toBeCloseTo(-44);
  expect(handle.y).toBeCloseTo(-34);
});
