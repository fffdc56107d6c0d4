/*
 * Runs every preset through the film loop and compares the pixels with those of a separate
 * reference calculation.
 */
import { expect, test } from 'vitest';
import { createFilmLoop } from '../drawing/film/filmLoop.ts';
import { filmRecipe, isPlain } from '../drawing/film/filmRecipe.ts';
import { filmReference, largestDifference } from '../drawing/film/testing/filmReference.ts';
import { samplePhoto, samplePictures } from '../drawing/film/testing/filmSamples.ts';
import { FILM_PRESETS } from '../state/filmPresets.ts';
import { filmLook } from './filmLook.ts';

test.each(FILM_PRESETS)('$id develops as the rules say', (preset) => {
  // This size has the same 4 / 3 ratio that is passed to the recipe.
  const [width, height] = [96, 72];
  const recipe = filmRecipe({ ...samplePhoto, look: filmLook(preset), seed: 737 }, 4 / 3);
  expect(isPlain(recipe)).toBe(preset.id === 'plain');
  const pixels = samplePictures.opaque?.(width, height) as Uint8ClampedArray;
  // Must come before the loop, which overwrites `pixels` with its result. Afterwards the
  // unprocessed input would be gone.
  const reference = filmReference(recipe, pixels, width, height);
  createFilmLoop(recipe, width, height)(pixels, 0);
  expect(largestDifference(pixels, reference)).toBeLessThanOrEqual(1);
});
