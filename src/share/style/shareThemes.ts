/*
 * Holds the colours of the backdrop behind a share card and the ways to look them up. A theme key
 * leads through `getShareTheme` to a theme, and `resolveBackdropBaseColor` picks that theme's
 * single base colour for the current platform. Gradients and decorations are only described here,
 * as colours and a name, and nothing is drawn. The list of options is shorter than the table:
 * NIGHT_CONFETTI isn't in the list, but a preset sets it.
 */
import { type StyleOption, styleOption } from '../../film/styleOption.ts';
import { textKey } from '../../localization/translate.ts';
import { device } from '../../platform/device.ts';

/** The name of a drawn scene that takes the place of a share theme's gradient. */
export type DecorationKey =
  | 'CORAL_KEEPSAKE'
  | 'BLUE_KEEPSAKE'
  | 'HAPPY_JOURNAL'
  | 'EDITORIAL_GRID'
  | 'SAGE_BOTANICAL'
  | 'NIGHT_CONFETTI';

/** How the backdrop is painted. "CLEAN" and "SOFT_GRADIENT" both paint the gradient alone. */
export type ShareBackgroundStyleKey = 'CLEAN' | 'SOFT_GRADIENT' | 'BLUR_PHOTO' | 'GRID' | 'PAPER';

/** The colours of the backdrop behind a share card. */
export interface ShareTheme {
  /**
   * The one colour that a theme must have. It isn't derived from the gradient and needn't be part
   * of it: NIGHT_CONFETTI has #272C43 here, between stops of #3A446C and #20243A. Changing one
   * therefore doesn't change the other.
   */
  backgroundColor: string;
  /** Replaces `backgroundColor` on every device but iPhones and iPads. */
  androidBackgroundColor?: string;
  /** Evenly spaced from the top left corner to the bottom right one. */
  gradientColors?: readonly string[];
  /**
   * In the table, each theme with a decoration names the one that shares its own key. These themes
   * have no separate Android colour, so their base colour is the same on every platform.
   */
  backgroundDecorationKey?: DecorationKey;
}

/**
 * `satisfies` checks each entry against `ShareTheme` but keeps the exact key names for
 * `ShareThemeKey`. Annotating the table as a record with string keys would turn that type into any
 * string, and a misspelled theme in a preset would compile. CLASSIC_GREY and CUSTOM have no
 * gradient, so readers must handle its absence. A new entry can't be picked until an option or a
 * preset names it.
 */
const THEMES = {
  VESK_LIGHT: {
    backgroundColor: '#C9C1CA',
    androidBackgroundColor: '#C6BEC7',
    gradientColors: ['#D8B9B5', '#C9C1CA', '#B9C7DC'],
  },
  CORAL_NOTE: {
    backgroundColor: '#D8A69A',
    androidBackgroundColor: '#D4A296',
    gradientColors: ['#DDAEA3', '#D8A69A', '#D2A095'],
  },
  BLUE_HOUR: {
    backgroundColor: '#B3C3D8',
    androidBackgroundColor: '#AFBFD4',
    gradientColors: ['#B8C8DD', '#B3C3D8', '#ADBDD2'],
  },
  PAPER_ARCHIVE: {
    backgroundColor: '#C5AD84',
    androidBackgroundColor: '#C1A980',
    gradientColors: ['#CBB58F', '#C5AD84', '#BFA67A'],
  },
  CORAL_KEEPSAKE: {
    backgroundColor: '#F7E8E1',
    gradientColors: ['#F7E8E1', '#F5E4DE'],
    backgroundDecorationKey: 'CORAL_KEEPSAKE',
  },
  BLUE_KEEPSAKE: {
    backgroundColor: '#ECF3FA',
    gradientColors: ['#ECF3FA', '#E6EEF8'],
    backgroundDecorationKey: 'BLUE_KEEPSAKE',
  },
  HAPPY_JOURNAL: {
    backgroundColor: '#FFF9EA',
    gradientColors: ['#FFF9EA', '#FFF5E1'],
    backgroundDecorationKey: 'HAPPY_JOURNAL',
  },
  EDITORIAL_GRID: {
    backgroundColor: '#F2F0EB',
    gradientColors: ['#FAF8F3', '#E8EDF4'],
    backgroundDecorationKey: 'EDITORIAL_GRID',
  },
  SAGE_BOTANICAL: {
    backgroundColor: '#F1F4EA',
    gradientColors: ['#FAF8EF', '#E7EFE3'],
    backgroundDecorationKey: 'SAGE_BOTANICAL',
  },
  NIGHT_CONFETTI: {
    backgroundColor: '#272C43',
    gradientColors: ['#3A446C', '#20243A'],
    backgroundDecorationKey: 'NIGHT_CONFETTI',
  },
  CLASSIC_GREY: { backgroundColor: '#DDE1E7', androidBackgroundColor: '#D7DCE3' },
  WARM_CREAM: {
    backgroundColor: '#E3D0D5',
    androidBackgroundColor: '#DDC9CE',
    gradientColors: ['#EBCFC5', '#E3D0D5', '#D4D9E7'],
  },
  DEEP_VELVET: {
    backgroundColor: '#1C1820',
    androidBackgroundColor: '#111111',
    gradientColors: ['#3C2B49', '#1C1822', '#0D1016'],
  },
  SUNSET_BLUSH: {
    backgroundColor: '#E3B2BD',
    androidBackgroundColor: '#DDAAB6',
    gradientColors: ['#E9BEC6', '#E3B2BD', '#DCA7B5'],
  },
  SEA_GLASS: {
    backgroundColor: '#B5D1CE',
    androidBackgroundColor: '#AECAC7',
    gradientColors: ['#C0D9D4', '#B5D1CE', '#AAC8CE'],
  },
  LILAC_HAZE: {
    backgroundColor: '#C5BEDB',
    androidBackgroundColor: '#BEB7D4',
    gradientColors: ['#D1C9E5', '#C5BEDB', '#BBC4DF'],
  },
  ROSE_MIST: {
    backgroundColor: '#D6BDB9',
    androidBackgroundColor: '#BAA29F',
    gradientColors: ['#DEC7C4', '#C9AFA9', '#B89C97'],
  },
  APRICOT_GLOW: {
    backgroundColor: '#E8BDA1',
    androidBackgroundColor: '#E1B598',
    gradientColors: ['#EFC9B1', '#E8BDA1', '#E1B295'],
  },
  SAGE_MIST: {
    backgroundColor: '#B2C2B5',
    androidBackgroundColor: '#97A69A',
    gradientColors: ['#BCCEC0', '#A3B4A6', '#92A195'],
  },
  SKY_PEARL: {
    backgroundColor: '#B6C9E0',
    androidBackgroundColor: '#AFC2D9',
    gradientColors: ['#C3D3E8', '#B6C9E0', '#ACBED7'],
  },
  HAPPY_DAY: {
    backgroundColor: '#EBD487',
    androidBackgroundColor: '#E3CC7E',
    gradientColors: ['#F0DEA0', '#EBD487', '#D7DFB4'],
  },
  PLAYROOM: {
    backgroundColor: '#C6D2E4',
    androidBackgroundColor: '#BECADB',
    gradientColors: ['#BFDCEB', '#D0CAE5', '#E9BDC6'],
  },
  MIDNIGHT: {
    backgroundColor: '#1A1A1B',
    androidBackgroundColor: '#121212',
    gradientColors: ['#2D2D30', '#1A1A1B', '#0F0F10'],
  },
  MATCHA: {
    backgroundColor: '#B9CAAF',
    androidBackgroundColor: '#B1C2A7',
    gradientColors: ['#C7D7BE', '#B9CAAF', '#ADBEA6'],
  },
  AMBER: {
    backgroundColor: '#E5AB84',
    androidBackgroundColor: '#DDA27C',
    gradientColors: ['#EDBE9D', '#E5AB84', '#DE9D7C'],
  },
  VELMOR: {
    backgroundColor: '#A5B9C4',
    androidBackgroundColor: '#8FA4AF',
    gradientColors: ['#B8CAD3', '#A5B9C4', '#8699A3'],
  },
  CUSTOM: { backgroundColor: '#FFFFFF' },
} satisfies Record<string, ShareTheme>;

/**
 * Taken from the table, so removing an entry makes the presets and options that still name it fail
 * to type-check.
 */
export type ShareThemeKey = keyof typeof THEMES;

/**
 * The same objects under a wider type, in which every theme may have the optional fields. `THEMES`
 * itself knows exactly which fields each entry has, so reading a gradient by a variable key
 * wouldn't compile there. `Readonly` stops an entry from being replaced, but not a field inside a
 * theme from being set, and `getShareTheme` hands out these shared objects rather than copies.
 */
export const SHARE_THEMES: Readonly<Record<ShareThemeKey, ShareTheme>> = THEMES;

/** Returns "CLASSIC_GREY" for a missing or unknown key. */
export const getShareTheme = (key: ShareThemeKey = 'CLASSIC_GREY'): ShareTheme =>
  SHARE_THEMES[key] ?? SHARE_THEMES.CLASSIC_GREY;

/**
 * VESK_LIGHT gives #C6BEC7 on Android and #C9C1CA elsewhere, and BLUE_KEEPSAKE gives #ECF3FA on
 * both. The `||` matters: off Android the left side is false, which `??` would return as the
 * result.
 */
export const resolveBackdropBaseColor = (theme: ShareTheme): string =>
  (device.os === 'android' && theme.androidBackgroundColor) || theme.backgroundColor;

/** The backdrops that can be picked directly. The others are reached through style presets. */
export const SHARE_THEME_OPTIONS: readonly StyleOption<ShareThemeKey>[] = [
  styleOption('CLASSIC_GREY', textKey('Classic'), textKey('Soft studio neutral')),
  styleOption('WARM_CREAM', textKey('Dawn'), textKey('Warm peach editorial fade')),
  styleOption('SUNSET_BLUSH', textKey('Bloom'), textKey('Rosy magazine wash')),
  styleOption('SEA_GLASS', textKey('Sea Glass'), textKey('Mint to sky glow')),
  styleOption('LILAC_HAZE', textKey('Lilac'), textKey('Violet pastel glow')),
  styleOption('APRICOT_GLOW', textKey('Apricot'), textKey('Apricot editorial haze')),
  styleOption('SKY_PEARL', textKey('Sky Pearl'), textKey('Blue pearl pastel fade')),
  styleOption('HAPPY_DAY', textKey('Happy Day'), textKey('Sunny child-friendly pastel')),
  styleOption('PLAYROOM', textKey('Playroom'), textKey('Soft blue and coral wash')),
  styleOption('MATCHA', textKey('Matcha'), textKey('Vintage olive film')),
  styleOption('AMBER', textKey('Amber'), textKey('Warm sunset glow')),
];
