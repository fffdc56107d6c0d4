/*
 * Checks the CPU film loop against a reference computed from the same recipe and pixels, for each
 * pairing of sample look and sample picture.
 */
import { expect, test } from 'vitest';
import type { FilmLook } from '../drawing.ts';
import { createFilmLoop } from './filmLoop.ts';
import { filmRecipe } from './filmRecipe.ts';
import { filmReference, largestDifference } from './testing/filmReference.ts';
import { sampleLooks, samplePhoto, samplePictures } from './testing/filmSamples.ts';

/**
 * 120 / 90 equals the 4 / 3 given to `filmRecipe`, so change them together.
 */
const width = 120;
const height = 90;

const cases = Object.keys(sampleLooks).flatMap((look) =>
  Object.keys(samplePictures).map((picture) => ({ look, picture })),
);
test.each(cases)('the loop gives what the rules say: $look, $picture', ({ look, picture }) => {
  for (const seed of [undefined, 0, -5, 737, 2147483646]) {
    const recipe = filmRecipe({ ...samplePhoto, look: sampleLooks[look] as FilmLook, seed }, 4 / 3);
    const pixels = samplePictures[picture]?.(width, height) as Uint8ClampedArray;
    const reference = filmReference(recipe, pixels, width, height);
    // Overwrites `pixels`, so the reference must be computed before this call.
    createFilmLoop(recipe, width, height)(pixels, 0);
    expect(largestDifference(pixels, reference), `seed ${seed}`).toBeLessThanOrEqual(1);
  }
});
