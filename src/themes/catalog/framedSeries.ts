// The two series whose artwork has no text. This file is small, so the photo book can import it for
// its covers without loading the tables of the other series.
import artwork from '../../../generated/framedSeries.json';
import { textKey } from '../../localization/translate.ts';
import { translateOnRead } from '../../localization/translateOnRead.ts';
import type { SeriesTheme } from './seriesTheme.ts';

export type FramedSeriesKey = keyof typeof artwork;

type Details = Pick<
  SeriesTheme,
  'title' | 'greeting' | 'ink' | 'background' | 'mount' | 'signatureY'
>;

function framedSeries(key: FramedSeriesKey, details: Details): SeriesTheme {
  const { cards, ...pictures } = artwork[key];
  const { photo, frame } = cards['square-square'];
  const theme = { key, ...details, pro: true, signatureInk: '#6D583E', photo, frame, ...pictures };
  return translateOnRead(theme, 'title');
}

export const FRAMED_SERIES: readonly SeriesTheme[] = [
  framedSeries('SERIES_MOON_ARCHIVE', {
    title: textKey('Moonlight Archive'),
    greeting: textKey('Together under the same moon'),
    ink: '#F4DEAE',
    background: '#14263F',
    mount: '#2C4468',
    signatureY: 874,
  }),
  framedSeries('SERIES_OSMANTHUS_LETTER', {
    title: textKey('Osmanthus Memories'),
    greeting: textKey('A season of warmth and reunion'),
    ink: '#886039',
    background: '#F8F3E9',
    mount: '#DCCBA6',
    signatureY: 867,
  }),
];
