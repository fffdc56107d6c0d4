// The keys alone, so that code which only has to recognise a series doesn't load the artwork tables.

export const SERIES_THEME_KEYS = [
  'SERIES_MOON_ARCHIVE',
  'SERIES_OSMANTHUS_LETTER',
  'SERIES_JOY_STRIDE',
  'SERIES_SEA_LETTER',
  'SERIES_AUTUMN_CINEMA',
  'SERIES_LITTLE_EXPLORER',
  'SERIES_POCKET_AUTUMN',
  'SERIES_EVERYDAY_CINEMA',
  'SERIES_LITTLE_WORLD',
  'SERIES_POCKET_COLLECTION',
  'SERIES_NEON_SLICES',
  'SERIES_WHERE_LIGHT_LINGERS',
  'SERIES_COSMIC_PLAYGROUND',
] as const;

export type SeriesThemeKey = (typeof SERIES_THEME_KEYS)[number];

export const isSeriesThemeKey = (key: unknown): key is SeriesThemeKey =>
  SERIES_THEME_KEYS.includes(key as SeriesThemeKey);
