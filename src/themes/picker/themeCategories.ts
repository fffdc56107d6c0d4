import { textKey } from '../../localization/translate.ts';
import { getAvailableSeriesThemes } from '../catalog/seriesCatalog.ts';
import type { SeriesThemeKey } from '../catalog/seriesKeys.ts';
import type { SeriesTheme } from '../catalog/seriesTheme.ts';

/** The picker's tabs. Translate a label where it is shown. */
export const THEME_CATEGORIES = [
  { key: 'all', label: textKey('All') },
  { key: 'daily', label: textKey('Everyday') },
  { key: 'travel', label: textKey('Travel') },
  { key: 'festive', label: textKey('Celebrations') },
] as const;

export type ThemeCategoryKey = (typeof THEME_CATEGORIES)[number]['key'];

const CATEGORIES: Partial<Record<SeriesThemeKey, ThemeCategoryKey>> = {
  SERIES_LITTLE_EXPLORER: 'travel',
  SERIES_POCKET_AUTUMN: 'travel',
  SERIES_COSMIC_PLAYGROUND: 'travel',
  SERIES_SEA_LETTER: 'travel',
  SERIES_MOON_ARCHIVE: 'festive',
  SERIES_OSMANTHUS_LETTER: 'festive',
  SERIES_JOY_STRIDE: 'festive',
};

const themeCategory = (key: SeriesThemeKey) => CATEGORIES[key] ?? 'daily';

/** The series of a category in catalogue order, which puts the framed series first. */
export const themesOfCategory = (category: ThemeCategoryKey): SeriesTheme[] =>
  getAvailableSeriesThemes().filter(
    ({ key }) => category === 'all' || themeCategory(key) === category,
  );
