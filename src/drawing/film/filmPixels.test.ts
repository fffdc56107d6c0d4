/*
 * Runs developPixels on every pairing of sample look and sample picture and holds the result
 * against filmReference, to within one step of 255.
 */
import { expect, test } from 'vitest';
import type { FilmLook } from '../drawing.ts';
import { developPixels } from './filmPixels.ts';
import { filmRecipe } from './filmRecipe.ts';
import { filmReference } from './filmReference.ts';
import { sampleLooks, samplePhoto, samplePictures } from './filmSamples.ts';

const width = 160;
const height = 120;

/** The largest difference of premultiplied channels: straight ones mean little where a pixel is faint. */
function largestDifference(straight: Uint8ClampedArray, reference: Float64Array): number {
  return reference.reduce((largest, expected, index) => {
    // `index | 3` is the place of the same pixel's alpha: 5 gives 7. Alpha itself is compared
    // unscaled.
    const alpha = index % 4 === 3 ? 1 : (straight[index | 3] as number) / 255;
    return Math.max(largest, Math.abs((straight[index] as number) * alpha - expected));
  }, 0);
}

const cases = Object.keys(sampleLooks).flatMap((look) =>
  Object.keys(samplePictures).map((picture) => ({ look, picture })),
);
test.each(cases)('the loop gives what the rules say: $look, $picture', ({ look, picture }) => {
  // Without a seed there are no leaks or dust, 0 still counts as a seed, and the last one passes
  // the generator's modulus once LEAK_SEED or DUST_SEED is added.
  for (const seed of [undefined, 0, -5, 737, 2147483646]) {
    const recipe = filmRecipe({ ...samplePhoto, look: sampleLooks[look] as FilmLook, seed }, 4 / 3);
    const pixels = samplePictures[picture]?.(width, height) as Uint8ClampedArray;
    // The reference comes first, because developPixels overwrites `pixels`.
    const reference = filmReference(recipe, pixels, width, height);
    developPixels(recipe, pixels, width, height);
    expect(largestDifference(pixels, reference), `seed ${seed}`).toBeLessThan(1);
  }
});
