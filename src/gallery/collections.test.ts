/*
 * Checks how photos are divided into collections and how the film filter orders and narrows them.
 */
import { expect, test } from 'vitest';
import { idsOf, photo } from '../state/testing.ts';
import { collectionTabs, photosByCollection } from './collections.ts';
import { filmsOf, withFilm } from './filmFilter.ts';

test('each photo belongs to one collection; working copies belong to none', () => {
  const collections = photosByCollection(
    [
      photo('6', { source: 'temporary' }),
      photo('5'),
      photo('4', { assetRole: 'work' }),
      photo('3', { assetRole: 'original' }),
    ],
    [photo('2', { assetRole: 'draft' }), photo('1', { assetRole: 'draft', source: 'temporary' })],
  );
  const { originals, works, drafts } = collections;
  // Photos 6 and 1 are temporary and appear nowhere, neither in the lists nor in the counts of the
  // tabs.
  expect([originals, works, drafts].map(idsOf)).toEqual(['5,3', '4', '2']);
  expect(collectionTabs(collections).map(({ count }) => count)).toEqual([2, 1, 1]);
});

test('the films of a collection come in the order of its photos', () => {
  const photos = ['a', 'b', 'a', 'c'].map((film, index) =>
    photo(String(index), { preset: { id: film, grain: index } as never }),
  );
  // Film a occurs at index 0 and 2. A Map keeps the place of the first insertion but takes the
  // later value, hence grain 2 in first position.
  expect(filmsOf(photos)).toEqual([
    { id: 'a', grain: 2 },
    { id: 'b', grain: 1 },
    { id: 'c', grain: 3 },
  ]);
  expect(idsOf(withFilm(photos, 'a'))).toBe('0,2');
});
