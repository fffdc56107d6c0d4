/*
 * Checks that stepping swaps a layer with its neighbour and renumbers the stack, and that copies
 * get free ids and places.
 */
import { expect, test } from 'vitest';
import type { PhotoOverlay } from '../state/photoOverlay.ts';
import { duplicateOverlay, stepOverlay } from './layerStack.ts';

const layer = (id: string, zIndex: number) => ({ id, zIndex }) as PhotoOverlay;

// Sorted by `zIndex` the stack is a, b, c, so b forward gives acb, while c has nothing above it
// and a nothing below.
test.each([
  ['b', 'forward', 'acb'],
  ['b', 'backward', 'bac'],
  ['c', 'forward', undefined],
  ['a', 'backward', undefined],
  ['nowhere', 'forward', undefined],
] as const)('%s steps %s: %s', (id, direction, expected) => {
  // Equal numbers keep the order of the list.
  const stack = stepOverlay([layer('c', 9), layer('a', 2), layer('b', 2)], id, direction);
  expect(stack?.map(({ id }) => id).join('')).toBe(expected);
  if (stack) expect(stack.map(({ zIndex }) => zIndex)).toEqual([1, 2, 3]);
});

test('copies made in the same instant have ids of their own, lie on top and stay on the card', () => {
  const stack = [
    { ...layer('a', 1), type: 'text', x: 0.95, y: 0.5 } as PhotoOverlay,
    layer('b', 9),
  ];
  // Copies within one millisecond would share an id if `newLayerId` did not count the time up.
  for (let copies = 0; copies < 3; copies++)
    stack.push(duplicateOverlay(stack[0] as PhotoOverlay, stack));
  expect(new Set(stack.map(({ id }) => id)).size).toBe(5);
  // 0.95 + 0.04 is cut to 0.96, and the copies are numbered 10, 11 and 12, above the 9 of b.
  expect(stack.at(-1)).toMatchObject({ x: 0.96, y: 0.54, zIndex: 12 });
});
