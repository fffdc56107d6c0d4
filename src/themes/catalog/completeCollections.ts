// Series with one finished artwork for each of the twelve shapes, the same in every language.
import artwork from '../../../generated/collections.json';
import type { SeriesLocales, SeriesTheme } from './seriesTheme.ts';
import { THEME_WIDTH, type ThemeShapeKey } from './themeShapes.ts';
import { type ThemeRect, type ThemeVariant, ZERO_RECT } from './themeVariant.ts';

/**
 * The id is left out because the tables here do not set one.
 */
type CollectionVariant = Omit<ThemeVariant, 'id'>;

export interface CompleteCollectionTheme
  extends Pick<SeriesTheme, 'title' | 'ink' | 'background' | 'preview' | 'previewAspect'> {
  locales: SeriesLocales;
  variants: Record<ThemeShapeKey, CollectionVariant>;
}

interface Card extends Pick<ThemeVariant, 'height' | 'photo' | 'frame'> {
  date: ThemeRect;
  /** Only on a card whose artwork leaves the app's name to the app. */
  brand?: ThemeRect;
}

/**
 * `dynamicBrand` tells whether the card has a brand box, since `brand` itself is always filled.
 * Leaving `brand` undefined would make `themeTypography` fall back to a slot under the photo.
 * `signatureY` repeats the date's top, so the two must change together.
 */
const variantOf = (
  { height, photo, frame, date, brand }: Card,
  matte: string,
): CollectionVariant => ({
  width: THEME_WIDTH,
  height,
  photo,
  aperture: photo,
  photoMatte: matte,
  frame,
  thumbnail: frame,
  date,
  brand: brand ?? ZERO_RECT,
  stamp: ZERO_RECT,
  artworkFit: 'contain',
  photoAboveArtwork: false,
  bakedText: true,
  hideMascot: true,
  dynamicBrand: brand !== undefined,
  title: ZERO_RECT,
  greeting: ZERO_RECT,
  signatureY: date.y,
});

/**
 * The background colour also becomes the matte behind the photo on each card. The greetings are
 * empty because the artwork already carries its texts.
 */
function collection(
  cards: Record<string, Card>,
  titles: Record<keyof SeriesLocales, string>,
  colors: Pick<SeriesTheme, 'ink' | 'background'>,
): CompleteCollectionTheme {
  // The keys of `cards` are used unchanged as shape keys, and the compiler does not compare them
  // with `ThemeShapeKey` here, so the JSON must have an entry for each shape.
  const variants = Object.entries(cards).map(([shape, card]) => [
    shape,
    variantOf(card, colors.background),
  ]);
  return {
    title: titles.en,
    locales: {
      en: { title: titles.en, greeting: '' },
      'zh-CN': { title: titles['zh-CN'], greeting: '' },
      ja: { title: titles.ja, greeting: '' },
    },
    ...colors,
    variants: Object.fromEntries(variants),
  };
}

export const COMPLETE_COLLECTION_THEMES: Record<string, CompleteCollectionTheme> = {
  SERIES_JOY_STRIDE: collection(
    artwork.SERIES_JOY_STRIDE,
    { en: 'Joyful Stride', 'zh-CN': '喜乐跃步', ja: '喜びのステップ' },
    { ink: '#244DA0', background: '#FFF0B9' },
  ),
  SERIES_SEA_LETTER: collection(
    artwork.SERIES_SEA_LETTER,
    { en: 'Letters from the Sea', 'zh-CN': '海风来信', ja: '海風の便り' },
    { ink: '#4969B0', background: '#DCEFE7' },
  ),
};
