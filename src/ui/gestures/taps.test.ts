import { expect, test } from 'vitest';
import { createTaps } from './taps.ts';

/** Each tap as [x, down at, up at]. */
test.each([
  [
    'two quick taps',
    [
      [0, 0, 80],
      [5, 200, 290],
    ],
    ['tap', 'double tap'],
  ],
  [
    'three make one double tap',
    [
      [0, 0, 50],
      [0, 150, 200],
      [0, 300, 350],
    ],
    ['tap', 'double tap', 'tap'],
  ],
  [
    'too late',
    [
      [0, 0, 80],
      [0, 400, 480],
    ],
    ['tap', 'tap'],
  ],
  [
    'elsewhere',
    [
      [0, 0, 80],
      [20, 150, 200],
    ],
    ['tap', 'tap'],
  ],
  ['held too long', [[0, 0, 400]], [undefined]],
] as const)('%s', (_, touches, expected) => {
  const taps = createTaps();
  const seen = touches.map(([x, down, up]) => {
    taps.down({ x, y: 0, time: down });
    return taps.up({ x, y: 0, time: up });
  });
  expect(seen).toEqual(expected);
});
