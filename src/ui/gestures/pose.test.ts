import { expect, test } from 'vitest';
import { follow } from './pose.ts';

const pose = { x: 10, y: 0, scale: 1, angle: 0 };
const quarter = Math.PI / 2;

test.each([
  ['one finger moves', [[1, 1]], [[4, 5]], [13, 4, 1, 0]],
  [
    'two fingers apart grow it about their middle',
    [
      [-5, 0],
      [5, 0],
    ],
    [
      [-10, 0],
      [10, 0],
    ],
    [20, 0, 2, 0],
  ],
  [
    'a quarter turn',
    [
      [-5, 0],
      [5, 0],
    ],
    [
      [0, -5],
      [0, 5],
    ],
    [0, 10, 1, quarter],
  ],
  [
    'no jump when a finger is lifted',
    [
      [-5, 0],
      [5, 0],
    ],
    [[-5, 0]],
    [10, 0, 1, 0],
  ],
] as const)('%s', (_, from, to, [x, y, scale, angle]) => {
  const points = (list: readonly (readonly [number, number])[]) => list.map(([x, y]) => ({ x, y }));
  const next = follow(pose, points(from), points(to));
  expect(next.x).toBeCloseTo(x);
  expect(next.y).toBeCloseTo(y);
  expect(next.scale).toBeCloseTo(scale);
  expect(next.angle).toBeCloseTo(angle);
});
