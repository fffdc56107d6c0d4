import { expect, test } from 'vitest';
import { compactCardWidth, galleryColumns, isExpandedWorkspace } from './layoutMetrics.ts';

test.each([
  ['tablet', 1180, 820, true, true],
  ['a phone held sideways is too low', 844, 390, false, false],
  ['small window, called wide by the system', 650, 500, true, true],
  ['the same otherwise', 650, 500, false, false],
  ['square', 800, 800, false, false],
  ['upright tablet', 834, 1194, false, false],
])('expanded workspace: %s', (_, width, height, regularWidth, expanded) => {
  expect(isExpandedWorkspace(width, height, regularWidth)).toBe(expanded);
});

test.each([
  [390, 844, 0.75, 350],
  [390, 844, 1, 350],
  [320, 568, 0.75, 280],
  [844, 390, 0.75, 280],
])('a card in a window of %i x %i, aspect %f, is %i wide', (width, height, aspect, card) => {
  expect(compactCardWidth(width, height, aspect)).toBe(card);
});

test.each([
  [1180, true, 820, 5],
  [750, false, 390, 3],
  [800, false, 800, 2],
  [1000, false, 700, 4],
  [1300, false, 700, 5],
  [720, false, 500, 3],
])('gallery %i wide (%s, at least %i): %i columns', (width, regularWidth, minimum, columns) => {
  expect(galleryColumns(width, regularWidth, minimum)).toBe(columns);
});
