// The nine series whose title and greeting are painted into the artwork, once for each language.
import artwork from '../../../generated/adaptiveSeries.json';
import { textKey } from '../../localization/translate.ts';
import type { SeriesTheme } from './seriesTheme.ts';

export type AdaptiveSeriesKey = keyof typeof artwork;

type Details = Required<
  Pick<SeriesTheme, 'title' | 'greeting' | 'ink' | 'background' | 'signatureInk' | 'fontStyle'>
>;

/** A `SeriesTheme` without the fields that the catalogue derives from these. */
export type AdaptiveSeriesTheme = Details &
  Required<
    Pick<
      SeriesTheme,
      'pro' | 'greetingInk' | 'locales' | 'adaptive' | 'frame' | 'thumbnail' | 'outputs'
    >
  >;

const DETAILS: Record<AdaptiveSeriesKey, Details> = {
  SERIES_AUTUMN_CINEMA: {
    title: textKey('Autumn Cinema'),
    greeting: textKey('Ordinary days, worth a replay.'),
    ink: '#F1DAB0',
    background: '#54190F',
    signatureInk: '#442417',
    fontStyle: 'serif',
  },
  SERIES_LITTLE_EXPLORER: {
    title: textKey('Little Explorer'),
    greeting: textKey('Small steps, new discoveries.'),
    ink: '#214B65',
    background: '#F5EEDF',
    signatureInk: '#563923',
    fontStyle: 'hand',
  },
  SERIES_POCKET_AUTUMN: {
    title: textKey('Pocket Autumn'),
    greeting: textKey('Keep a little autumn with you.'),
    ink: '#57402B',
    background: '#E8DEC9',
    signatureInk: '#57402B',
    fontStyle: 'hand',
  },
  SERIES_EVERYDAY_CINEMA: {
    title: textKey('Everyday Cinema'),
    greeting: textKey('Every little moment deserves a replay.'),
    ink: '#F2E6C7',
    background: '#183333',
    signatureInk: '#23251F',
    fontStyle: 'serif',
  },
  SERIES_LITTLE_WORLD: {
    title: textKey('My Little World'),
    greeting: textKey('Little you, big everyday adventures.'),
    ink: '#163F68',
    background: '#F6F0DE',
    signatureInk: '#163F68',
    fontStyle: 'hand',
  },
  SERIES_POCKET_COLLECTION: {
    title: textKey('Pocket Collection'),
    greeting: textKey('Keep the moments you love.'),
    ink: '#38312B',
    background: '#EAE2D7',
    signatureInk: '#425E7F',
    fontStyle: 'hand',
  },
  SERIES_NEON_SLICES: {
    title: textKey('Neon Slices'),
    greeting: textKey('A little different, a little more you.'),
    ink: '#1035E6',
    background: '#F8F7EE',
    signatureInk: '#151515',
    fontStyle: 'bold',
  },
  SERIES_WHERE_LIGHT_LINGERS: {
    title: textKey('Where Light Lingers'),
    greeting: textKey('Let this moment linger.'),
    ink: '#655D51',
    background: '#EDE5D7',
    signatureInk: '#655D51',
    fontStyle: 'serif',
  },
  SERIES_COSMIC_PLAYGROUND: {
    title: textKey('Cosmic Playground'),
    greeting: textKey('A whole universe of imagination.'),
    ink: '#FFFFFF',
    background: '#95ABFC',
    signatureInk: '#183DB0',
    fontStyle: 'rounded',
  },
};

/** In the order in which the catalogue lists them. */
export const ADAPTIVE_SERIES_THEMES = Object.fromEntries(
  Object.entries(DETAILS).map(([key, details]): [string, AdaptiveSeriesTheme] => [
    key,
    {
      ...details,
      pro: false,
      greetingInk: details.signatureInk,
      ...artwork[key as AdaptiveSeriesKey],
    },
  ]),
) as Record<AdaptiveSeriesKey, AdaptiveSeriesTheme>;
