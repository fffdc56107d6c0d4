/*
 * Checks two layout rules against tables of window sizes and expected results, without rendering
 * anything.
 */
import { expect, test } from 'vitest';
import { galleryColumns, isExpandedWorkspace } from './layoutMetrics.ts';

test.each([
  ['tablet', 1180, 820, true],
  ['a phone held sideways is too low', 844, 390, false],
  ['small window', 650, 500, false],
  ['square', 800, 800, false],
  ['upright tablet', 834, 1194, false],
])('expanded workspace: %s', (_, width, height, expanded) => {
  expect(isExpandedWorkspace(width, height)).toBe(expanded);
});

// 1180 / 230 rounds down to 5 columns, while 800 does not exceed its minimum of 800 and gets 2.
test.each([
  [1180, 820, 5],
  [750, 390, 3],
  [800, 800, 2],
  [1000, 700, 4],
  [1300, 700, 5],
  [720, 500, 3],
])('gallery %i wide, at least %i: %i columns', (width, minimum, columns) => {
  expect(galleryColumns(width, minimum)).toBe(columns);
});
