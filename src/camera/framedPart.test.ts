/*
 * Checks that the part cut from a picture is centred and has the box's shape.
 */
import { expect, test } from 'vitest';
import { framedPart } from './framedPart.ts';

const square = { width: 378, height: 378 };
const upright = { width: 378, height: 504 };

// For 9:16, the width limits the scale: 504 * 1080 / 378 = 1440 rows stay, and (1920 - 1440) / 2 =
// 240 go at either end.
test.each([
  ['upright 3:4', 1200, 1600, square, [0, 200, 1200, 1200]],
  ['upright 3:4 in its own shape', 1200, 1600, upright, [0, 0, 1200, 1600]],
  ['upright 9:16 loses its ends', 1080, 1920, upright, [0, 240, 1080, 1440]],
  ['landscape webcam loses its sides', 1920, 1080, square, [420, 0, 1080, 1080]],
])('%s', (_, width, height, box, [x, y, w, h]) => {
  expect(framedPart({ width, height }, box)).toEqual({ x, y, width: w, height: h });
});
