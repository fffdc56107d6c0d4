// The nine series whose title and greeting are painted into the artwork, once for each language.
import artwork from '../../../generated/adaptiveSeries.json';
import type { SeriesTheme } from './seriesTheme.ts';

/**
 * Comes from the keys of the generated JSON, so a series added there fails the type check until
 * `LOOKS` has an entry for it.
 */
export type AdaptiveSeriesKey = keyof typeof artwork;

type Look = Required<
  Pick<SeriesTheme, 'ink' | 'background' | 'mount' | 'signatureInk' | 'fontStyle'>
>;

/** A `SeriesTheme` without the fields that the catalogue derives from these. */
export type AdaptiveSeriesTheme = Look &
  Required<
    Pick<
      SeriesTheme,
      | 'title'
      | 'greeting'
      | 'pro'
      | 'greetingInk'
      | 'locales'
      | 'adaptive'
      | 'frame'
      | 'thumbnail'
      | 'outputs'
    >
  >;

/**
 * The order of these keys is the order of `ADAPTIVE_SERIES_THEMES`, because building it from
 * entries keeps insertion order. Moving an entry therefore moves the series in the catalogue.
 */
const LOOKS: Record<AdaptiveSeriesKey, Look> = {
  SERIES_AUTUMN_CINEMA: {
    ink: '#F1DAB0',
    background: '#54190F',
    mount: '#3A0F09',
    signatureInk: '#442417',
    fontStyle: 'serif',
  },
  SERIES_LITTLE_EXPLORER: {
    ink: '#214B65',
    background: '#F5EEDF',
    mount: '#C6D0A2',
    signatureInk: '#563923',
    fontStyle: 'hand',
  },
  SERIES_POCKET_AUTUMN: {
    ink: '#57402B',
    background: '#E8DEC9',
    mount: '#C9AF86',
    signatureInk: '#57402B',
    fontStyle: 'hand',
  },
  SERIES_EVERYDAY_CINEMA: {
    ink: '#F2E6C7',
    background: '#183333',
    mount: '#22403E',
    signatureInk: '#23251F',
    fontStyle: 'serif',
  },
  SERIES_LITTLE_WORLD: {
    ink: '#163F68',
    background: '#F6F0DE',
    mount: '#F7E3A2',
    signatureInk: '#163F68',
    fontStyle: 'hand',
  },
  SERIES_POCKET_COLLECTION: {
    ink: '#38312B',
    background: '#EAE2D7',
    mount: '#D3BC98',
    signatureInk: '#425E7F',
    fontStyle: 'hand',
  },
  SERIES_NEON_SLICES: {
    ink: '#1035E6',
    background: '#F8F7EE',
    mount: '#1035E6',
    signatureInk: '#151515',
    fontStyle: 'bold',
  },
  SERIES_WHERE_LIGHT_LINGERS: {
    ink: '#655D51',
    background: '#EDE5D7',
    mount: '#E0D4C0',
    signatureInk: '#655D51',
    fontStyle: 'serif',
  },
  SERIES_COSMIC_PLAYGROUND: {
    ink: '#FFFFFF',
    background: '#95ABFC',
    mount: '#C9D2FB',
    signatureInk: '#183DB0',
    fontStyle: 'rounded',
  },
};

/** In the order in which the catalogue lists them. */
export const ADAPTIVE_SERIES_THEMES = Object.fromEntries(
  Object.entries(LOOKS).map(([key, look]): [string, AdaptiveSeriesTheme] => {
    // Later spreads win: the artwork's fields come first, then the English title and greeting,
    // then the look. The greeting shares the signature's ink, not the title's:
    // SERIES_COSMIC_PLAYGROUND has a white title and a greeting in #183DB0. `Object.entries` types
    // its keys as plain strings, hence the cast.
    const entry = artwork[key as AdaptiveSeriesKey];
    return [
      key,
      { ...entry, ...entry.locales.en, ...look, pro: false, greetingInk: look.signatureInk },
    ];
  }),
) as Record<AdaptiveSeriesKey, AdaptiveSeriesTheme>;
