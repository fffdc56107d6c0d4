/*
 * Checks the selection's list operations on a grid of five photos, a to e, mostly for the order
 * they leave.
 */
import { expect, test } from 'vitest';
import { idsOf, photo } from '../state/testing.ts';
import { photosOf, rotated, stillIn, toggled, withRange } from './pickedIds.ts';

const photos = ['a', 'b', 'c', 'd', 'e'].map((id) => photo(id));

test('photos stand in the order in which they were picked', () => {
  const picked = ['a', 'c', 'b'].reduce(toggled, [] as readonly string[]);
  expect(picked).toEqual(['a', 'c', 'b']);
  // Toggling c off and on again appends it, so it loses its place before b.
  expect(toggled(toggled(picked, 'c'), 'c')).toEqual(['a', 'b', 'c']);
  expect(idsOf(photosOf(picked, photos))).toBe('a,c,b');
  expect(rotated(picked)).toEqual(['c', 'b', 'a']);
});

// The missing x falls back to the range's end, which adds c alone.
test.each([
  ['down', 'b', 'd', ['e', 'b', 'c', 'd']],
  ['up, the nearest first', 'd', 'b', ['e', 'd', 'c', 'b']],
  ['from a photo that has gone', 'x', 'c', ['e', 'c']],
  ['over one that is selected', 'd', 'e', ['e', 'd']],
])('a range %s', (_, from, to, picked) => {
  expect(withRange(['e'], photos, from, to)).toEqual(picked);
});

test('what has left the grid leaves the selection', () => {
  const picked = ['c', 'x', 'a'];
  expect(stillIn(picked, photos)).toEqual(['c', 'a']);
  const all = ['c', 'a'];
  // Identity matters here: useGallerySelection sets state during render whenever it gets a
  // different array.
  expect(stillIn(all, photos)).toBe(all);
});
