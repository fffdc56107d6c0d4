/*
 * Checks that `pixelSize` accepts the width from `largestWidth` unchanged and refuses one percent
 * more.
 */
import { expect, test } from 'vitest';
import { largestWidth, pixelSize } from './pixelSize.ts';

test.each([
  [360, 450],
  [360, 7200],
  [7200, 360],
  [1, 1],
])(
  'a drawing of %d x %d fits a canvas at its largest width, and not much beyond',
  (width, height) => {
    const drawing = { width, height, children: [] };
    const largest = largestWidth(drawing);
    expect(pixelSize(drawing, largest).columns).toBe(largest);
    // For 1 x 1 the largest is 4096, and 4137 squared exceeds 16,777,216.
    expect(() => pixelSize(drawing, largest * 1.01)).toThrow('size');
  },
);
