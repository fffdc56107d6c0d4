import { expect, test } from 'vitest';
import type { PhotoOverlay } from '../state/photoOverlay.ts';
import { stepOverlay } from './layerStack.ts';

const layer = (id: string, zIndex: number) => ({ id, zIndex }) as PhotoOverlay;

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
