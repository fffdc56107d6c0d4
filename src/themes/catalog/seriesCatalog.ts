import { ADAPTIVE_SERIES_THEMES, type AdaptiveSeriesTheme } from './adaptiveSeries.ts';
import { COMPLETE_COLLECTION_THEMES, type CompleteCollectionTheme } from './completeCollections.ts';
import { FRAMED_SERIES } from './framedSeries.ts';
import type { SeriesThemeKey } from './seriesKeys.ts';
import type { SeriesTheme } from './seriesTheme.ts';

/** These follow the framed series, in this order. Most of the keys reserve a place for a later collection. */
export const SERIES_THEME_PRIORITY: readonly string[] = [
  'SERIES_HEADPHONES',
  'SERIES_BEACH',
  'SERIES_MOUNTAIN',
  'SERIES_PARK',
  'SERIES_JOY_STRIDE',
  'SERIES_SEA_LETTER',
  'SERIES_POCKET_ADVENTURE',
  'SERIES_PAPER_THEATRE',
  'SERIES_LETTER_TO_FUTURE',
  'SERIES_JOY_SCRIBBLES',
];

/** This collection is not offered, even when the table holds it. */
const UNLISTED_COLLECTION = 'SERIES_FIELD_COORDINATES';

export const SERIES_THEMES: readonly SeriesTheme[] = buildSeriesCatalog(COMPLETE_COLLECTION_THEMES);

/** Returns undefined for any text that is no series key, such as an ordinary card layout key. */
export const getSeriesTheme = (key: string) => SERIES_THEMES.find((theme) => theme.key === key);

/** Returns a new list, which the caller may filter or sort. */
export const getAvailableSeriesThemes = (): SeriesTheme[] => [...SERIES_THEMES];

/** Returns the framed and adaptive series together with the given collections, in catalogue order. */
export function buildSeriesCatalog(collections: Record<string, CompleteCollectionTheme>) {
  return [
    ...FRAMED_SERIES,
    ...Object.entries(ADAPTIVE_SERIES_THEMES).map(adaptiveSeries),
    ...Object.entries(collections)
      .filter(([key]) => key !== UNLISTED_COLLECTION)
      .map(collectionSeries),
  ].sort((a, b) => Number(b.pro) - Number(a.pro) || priorityOf(a) - priorityOf(b));
}

function priorityOf({ key }: SeriesTheme) {
  const index = SERIES_THEME_PRIORITY.indexOf(key);
  return index < 0 ? SERIES_THEME_PRIORITY.length : index;
}

function adaptiveSeries([key, entry]: [string, AdaptiveSeriesTheme]): SeriesTheme {
  return {
    ...entry,
    key: key as SeriesThemeKey,
    photo: entry.adaptive.photo,
    signatureY: entry.adaptive.brand.y,
    cover: entry.frame,
    coverThumbnail: entry.thumbnail,
  };
}

function collectionSeries([key, entry]: [string, CompleteCollectionTheme]): SeriesTheme {
  const { variants, ...details } = entry;
  const { photo, signatureY, frame } = variants['portrait-portrait'];
  return {
    ...details,
    key: key as SeriesThemeKey,
    greeting: '',
    pro: false,
    completeCollection: true,
    signatureInk: entry.ink,
    photo,
    signatureY,
    frame,
    thumbnail: entry.preview ?? variants['square-square'].frame,
    cover: frame,
    coverThumbnail: entry.preview ?? frame,
  };
}
