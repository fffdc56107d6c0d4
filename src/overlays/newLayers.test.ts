/*
 * Checks where textStart puts a new text as photos get wider, on cards measured by
 * polaroidGeometry.
 */
import { expect, test } from 'vitest';
import { polaroidGeometry } from '../film/polaroidGeometry.ts';
import { textStart } from './newLayers.ts';

test.each([
  ['a square', 1, 'card'],
  ['three times as wide as high', 3, 'card'],
  ['four times as wide as high', 4, 'photo'],
  ['eight times as wide as high', 8, 'photo'],
])('on a photo that is %s, a text begins in the middle of the %s', (_, ratio, where) => {
  const preset = { borderWidth: 32 };
  const card = polaroidGeometry({ preset, photoWidth: 314, photoAspectRatio: ratio });
  const { photo, height } = card;
  const middle = where === 'card' ? height / 2 : photo.y + photo.height / 2;
  // textStart returns a fraction of the card's height, so it is multiplied back to compare with
  // `middle`.
  expect(textStart(card) * height).toBeCloseTo(middle);
});
