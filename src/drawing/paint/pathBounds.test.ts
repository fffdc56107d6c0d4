/*
 * Checks the boxes that `pathBounds` returns for path strings, with rows for the command syntax
 * and for the geometry. Curve rows expect the control points inside the box and arc rows the whole
 * ellipse, so several boxes are larger than the line that would be drawn.
 */
import { expect, test } from 'vitest';
import { pathBounds } from './pathBounds.ts';

// The quarter turn runs from (0, 0) to (10, 10) around (0, 10). Its whole circle of radius 10
// gives [-10, 0, 10, 20].
test.each([
  ['lines, absolute and relative', 'M10 10H30V20L5-5m10 10h10v40', [5, -5, 30, 45]],
  ['a move that draws nothing', 'M99 99M10 10h5v5z', [10, 10, 15, 15]],
  ['a second contour after a close', 'M10 10h10v10zl-5 5', [5, 10, 20, 20]],
  ['more numbers than the command takes', 'm10 10 10 0 0 10', [10, 10, 20, 20]],
  ['control points, mirrored ones too', 'M0 0Q10 10 20 0T40 0', [0, -10, 40, 10]],
  ['smooth cubic curves', 'M0 0C0 10 10 10 10 0S20-30 20 0', [0, -30, 20, 10]],
  ['a circle of two arcs', 'M10 20a10 10 0 1 0 20 0a10 10 0 1 0-20 0Z', [10, 10, 30, 30]],
  ['the circle of a quarter turn', 'M0 0A10 10 0 0 1 10 10', [-10, 0, 10, 20]],
  ['the circle of the long way round', 'M0 0A10 10 0 1 1 10 10', [0, -10, 20, 10]],
  ['arc flags without blanks', 'M10 20a10 10 0 1020 0', [10, 10, 30, 30]],
  ['an arc whose radii are too short', 'M0 0A1 1 0 0 1 20 0', [0, -10, 20, 10]],
  ['a turned ellipse', 'M0-20A20 10 90 0 1 0 20A20 10 90 0 1 0-20', [-10, -20, 10, 20]],
  ['everything before a mistake', 'M0 0H10 K20 20', [0, 0, 10, 0]],
])('%s', (_, d, [left, top, right, bottom]) => {
  const bounds = pathBounds(d);
  // Arcs go through cosines and square roots, so exact equality could fail on rounding.
  expect(bounds.left).toBeCloseTo(left as number);
  expect(bounds.top).toBeCloseTo(top as number);
  expect(bounds.right).toBeCloseTo(right as number);
  expect(bounds.bottom).toBeCloseTo(bottom as number);
});
