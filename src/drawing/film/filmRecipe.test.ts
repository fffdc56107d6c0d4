/*
 * Checks where a picture lies in its box, first by fit alone and then with zoom and shift, and
 * which looks resolve to a recipe that changes nothing.
 */
import { expect, test } from 'vitest';
import { filmRecipe, isPlain } from './filmRecipe.ts';
import { getPhotoImageRect } from './photoImageRect.ts';
import { sampleLooks, samplePhoto } from './testing/filmSamples.ts';

// Ratio is width over height. At 1.5, cover keeps the height of 300 and widens to 450, so 75 hangs
// over on each side; a ratio of 0 or NaN fills the box.
test.each([
  { fit: 'cover', ratio: 1.5, rect: { left: -75, top: 0, width: 450, height: 300 } },
  { fit: 'contain', ratio: 1.5, rect: { left: 0, top: 50, width: 300, height: 200 } },
  { fit: 'cover', ratio: 0.5, rect: { left: 0, top: -150, width: 300, height: 600 } },
  { fit: 'contain', ratio: 0.5, rect: { left: 75, top: 0, width: 150, height: 300 } },
  { fit: 'cover', ratio: 0, rect: { left: 0, top: 0, width: 300, height: 300 } },
  { fit: 'contain', ratio: Number.NaN, rect: { left: 0, top: 0, width: 300, height: 300 } },
] as const)('a picture of ratio $ratio in a square, $fit', ({ fit, ratio, rect }) => {
  expect(getPhotoImageRect(300, 300, ratio, fit)).toEqual(rect);
});

// With zoom 2 and shift 0.1, x is 100 + (0 - 100) * 2 + 0.1 * 200 = -80. Zoom is held between 1
// and 16; a zoom or shift that isn't finite has no effect.
test.each([
  { crop: {}, picture: { x: 0, y: 0, width: 200, height: 100 } },
  { crop: { zoom: 2 }, picture: { x: -100, y: -50, width: 400, height: 200 } },
  { crop: { zoom: 2, shift: [0.1, -0.2] }, picture: { x: -80, y: -70, width: 400, height: 200 } },
  { crop: { zoom: 0.5 }, picture: { x: 0, y: 0, width: 200, height: 100 } },
  { crop: { zoom: 99 }, picture: { x: -1500, y: -750, width: 3200, height: 1600 } },
  {
    crop: { zoom: Number.NaN, shift: [Number.NaN, Number.POSITIVE_INFINITY] },
    picture: { x: 0, y: 0, width: 200, height: 100 },
  },
] as const)('crop $crop zooms about the middle, then shifts', ({ crop, picture }) => {
  const recipe = filmRecipe({ ...samplePhoto, width: 200, height: 100, ...crop }, 2);
  expect(recipe.picture).toEqual(picture);
});

test('only the plain look is plain, and a photo without a seed has no leaks and no dust', () => {
  const recipes = Object.entries(sampleLooks).map(([name, look]) => [
    name,
    filmRecipe({ ...samplePhoto, look }, 1),
  ]) as [string, ReturnType<typeof filmRecipe>][];
  // Leaks and dust are empty without a seed, so each other sample must differ in its matrix, cast,
  // grain or vignette.
  expect(recipes.filter(([, recipe]) => isPlain(recipe)).map(([name]) => name)).toEqual(['plain']);
  for (const [, { leaks, dust }] of recipes) expect([...leaks, ...dust]).toEqual([]);
});
