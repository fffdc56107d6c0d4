import type { ThemeAsset } from '../../downloads/themeAsset.ts';
import type { AppLanguage } from '../../localization/languages.ts';
import type { AdaptiveThemeLayout } from './layoutAdaptiveTheme.ts';
import type { ThemeLayeredMascot, ThemeMascotOutput, ThemeMascotScene } from './mascotLayouts.ts';
import type { SeriesThemeKey } from './seriesKeys.ts';
import type { ThemeOutputShape } from './themeShapes.ts';
import type { ThemeRect } from './themeVariant.ts';

export type SeriesLocales = Record<AppLanguage, { title: string; greeting: string }>;

export interface AdaptiveThemeOutput {
  frame: ThemeAsset;
  adaptive: AdaptiveThemeLayout;
}

/**
 * A set of illustrated cards for one photo. The fields tell the three kinds apart: a framed series
 * has `pro`, an adaptive series has `adaptive`, and a complete collection has `completeCollection`.
 */
export interface SeriesTheme {
  key: SeriesThemeKey;
  /** In English. A framed series returns the translation for the current language on each read. */
  title: string;
  /** In English; empty for a complete collection. */
  greeting: string;
  /** Preferred to translating `title` and `greeting`. */
  locales?: SeriesLocales;
  /** Marks a framed series, whose texts are all drawn live. It has nothing to do with payment. */
  pro: boolean;
  completeCollection?: boolean;
  /** The colour of the title, of the loading panel and of the lettering on a book cover. */
  ink: string;
  background: string;
  /** The colour of the ground beside a photo that doesn't fill its slot. The default is `background`. */
  mount?: string;
  /** The colour of the brand, the date and the mascot stamp. */
  signatureInk: string;
  /** Defaults to `ink`. */
  greetingInk?: string;
  fontStyle?: 'serif' | 'hand' | 'bold' | 'rounded';
  /** The photo slot of the series' main layout, to which `signatureY` and `frame` also belong. */
  photo: ThemeRect;
  signatureY: number;
  frame: ThemeAsset;
  thumbnail: ThemeAsset;
  /** The picture of a photo book cover made from the series. */
  cover: ThemeAsset;
  coverThumbnail: ThemeAsset;
  /** The layout of the square artwork. It is used only when a baked variant is missing. */
  adaptive?: AdaptiveThemeLayout;
  outputs?: Partial<Record<ThemeOutputShape, AdaptiveThemeOutput>>;
  /** Shown in the full-screen preview instead of the variant's artwork. */
  preview?: ThemeAsset;
  /** Width over height of `preview`. */
  previewAspect?: number;
  /** Input for the builders in `mascotLayouts.ts`. No shipped series has either field. */
  mascotScenes?: Partial<Record<ThemeOutputShape, ThemeMascotScene>>;
  mascotCollection?:
    | { layered: ThemeLayeredMascot }
    | { outputs: Record<ThemeOutputShape, ThemeMascotOutput> };
}
