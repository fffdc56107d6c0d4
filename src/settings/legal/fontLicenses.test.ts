/*
 * Compares the credited families with those in the font table that have a package; sorting makes
 * the order irrelevant, but duplicates fail.
 */
import { expect, test } from 'vitest';
import { fontTable } from '../../drawing/fonts/fontTable.ts';
import { FONT_LICENSE_CREDITS } from './fontLicenses.ts';

test('credits every font that the app ships, with its license', () => {
  const shipped = Object.keys(fontTable).filter((family) => fontTable[family]?.package);
  expect(FONT_LICENSE_CREDITS.map(({ family }) => family).sort()).toEqual(shipped.sort());
});
