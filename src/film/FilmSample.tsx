import type { FilmPreset } from '../state/filmPreset.ts';
import { FilmEffect } from './FilmEffect.tsx';
// "Coffee" by Rachel Michetti, CC0.
import samplePicture from './filter-preview-template.jpg?no-inline';

/** All samples have the same leaks and dust, so that they differ by their look alone. */
const SAMPLE_SEED = 737;

/** The sample picture through a film look: a square, `size` in CSS pixels. */
export const FilmSample = ({ preset, size }: { preset: FilmPreset; size: number }) => (
  <FilmEffect
    imageUri={samplePicture}
    preset={preset}
    width={size}
    height={size}
    effectSeed={SAMPLE_SEED}
    label=""
  />
);
