import type { FilmCharacteristics, FilmPreset } from '../filmPreset.ts';
import { FILM_PRESETS } from '../filmPresets.ts';
import { color, type FieldReaders, flag, readFields, tableKey, text, within } from './fields.ts';

const [PLAIN] = FILM_PRESETS;

const CHARACTERISTICS: FieldReaders<FilmCharacteristics> = {
  hasLightLeak: flag,
  hasDust: flag,
  tilt: within(-45, 45),
  colorCast: color,
};

const LOOK: FieldReaders<FilmPreset> = {
  id: tableKey,
  name: text,
  displayName: text,
  collection: text,
  description: text,
  saturation: within(0, 4),
  contrast: within(0, 4),
  brightness: within(0, 2),
  warmth: within(-255, 255),
  fade: within(0, 1),
  grain: within(0, 1),
  vignette: within(0, 1),
  borderColor: color,
  borderWidth: within(1, 100),
  previewColor: color,
  developTime: within(0, 60),
  characteristics: (value) => ({ ...PLAIN.characteristics, ...readFields(value, CHARACTERISTICS) }),
};

/** Returns a complete film look. The plain look supplies every value that is missing or damaged. */
export function readFilmPreset(value: unknown): FilmPreset {
  const look = readFields(value, LOOK);
  // Copying the plain look translates its name, which is too slow to do for every photo.
  const isComplete = Object.keys(PLAIN).every((field) => field in look);
  return isComplete ? (look as FilmPreset) : { ...PLAIN, ...look };
}
