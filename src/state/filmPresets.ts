import { translateOnRead } from '../localization/translateOnRead.ts';
import type { FilmPreset } from './filmPreset.ts';
import { filmPresetTable } from './filmPresetTable.ts';

/** Every film look, in display order. Entries are shared: copy one before you change it. */
export const FILM_PRESETS = filmPresetTable.map((look) =>
  translateOnRead<FilmPreset>({ ...look, name: look.id }, 'displayName', 'description'),
) as [FilmPreset, ...FilmPreset[]];

/**
 * The looks that the filter trays offer: at present, all of them.
 * @alias
 */
export const SELECTABLE_FILM_PRESETS = FILM_PRESETS;

/**
 * Returns the look's name in the current language. A photo's own copy may hold another language.
 */
export function getFilmPresetDisplayName(preset: FilmPreset): string {
  return (FILM_PRESETS.find(({ id }) => id === preset.id) ?? preset).displayName;
}
