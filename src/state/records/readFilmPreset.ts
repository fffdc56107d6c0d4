import type { FilmCharacteristics, FilmPreset } from '../filmPreset.ts';
import { FILM_PRESETS } from '../filmPresets.ts';
import {
  color,
  type FieldReaders,
  flag,
  isObject,
  readFields,
  tableKey,
  text,
  withDefaults,
  within,
} from './fields.ts';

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

type Stored = Record<string, unknown>;

/** The look that was read last for each id, with the stored values that it was read from. */
const lastRead = new Map<unknown, { stored: Stored; look: FilmPreset }>();

function hasSameValues(a: Stored, b: Stored) {
  for (const name in a) if (!isSame(a[name], b[name])) return false;
  for (const name in b) if (!(name in a)) return false;
  return true;
}

const isSame = (a: unknown, b: unknown): boolean =>
  a === b || (isObject(a) && isObject(b) && hasSameValues(a, b));

/**
 * Returns a complete film look. The plain look supplies every value that is missing or damaged. Photos whose
 * stored looks are equal share one object, because checking each copy takes much of the start.
 */
export function readFilmPreset(value: unknown): FilmPreset {
  const stored = isObject(value) ? value : {};
  const last = lastRead.get(stored.id);
  if (last && hasSameValues(stored, last.stored)) return last.look;
  const look = withDefaults(PLAIN, readFields(stored, LOOK));
  lastRead.set(stored.id, { stored, look });
  return look;
}
