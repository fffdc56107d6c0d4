import { FILM_PRESETS } from '../state/filmPresets.ts';
import type { PhotoImages } from '../state/storedPhoto.ts';

/** For tests. */
export const dualPhoto = {
  path: 'data:rear',
  secondaryPath: 'data:front',
  preset: FILM_PRESETS[0],
  effectSeed: 500,
  captureMode: 'dual',
  viewfinderMode: 'wide',
  dualLayout: 'split-vertical',
} as PhotoImages;
