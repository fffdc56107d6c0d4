import { expect, test } from 'vitest';
import { layOutGrid, tileAfterKey } from './gridLayout.ts';

test('tiles fill the width in whole pixels', () => {
  expect(layOutGrid(350, 2, 1)).toMatchObject({ tileWidth: 171, tileHeight: 171, columnStep: 179 });
  expect(layOutGrid(1154, 5, 0.82)).toMatchObject({ tileWidth: 224, tileHeight: 273 });
});

// 0 1 2
// 3 4 5
// 6 7
test.each([
  ['ArrowRight', 2, 3],
  ['ArrowRight', 7, 7],
  ['ArrowLeft', 0, 0],
  ['ArrowDown', 1, 4],
  ['ArrowDown', 5, 7],
  ['ArrowDown', 6, 6],
  ['ArrowUp', 4, 1],
  ['ArrowUp', 1, 1],
  ['PageDown', 1, 7],
  ['PageUp', 5, 2],
  ['End', 1, 7],
  ['Home', 7, 0],
  ['Tab', 1, undefined],
])('%s leads from tile %i to %s', (key, from, to) => {
  expect(tileAfterKey(key, from, 8, 3, 2)).toBe(to);
});
