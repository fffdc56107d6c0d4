import { interiorPapers } from '../../../generated/bookArtwork.ts';
import type { PhotoBookOrientation } from '../../state/book/bookSettings.ts';

interface InteriorTheme {
  /** The name of its two pictures. */
  paper?: keyof typeof interiorPapers;
  brand: string;
  date: string;
}

/** The papers that the pages of a book lie on, each with the inks that suit it. */
const INTERIOR_THEMES = {
  NONE: { brand: '#6f6862', date: '#625d58' },
  OFFICIAL_JOURNAL: { paper: 'official-journal', brand: '#5367a4', date: '#4b5d94' },
  OFFICIAL_JOURNAL_CORAL: { paper: 'official-journal-coral', brand: '#df655e', date: '#b9534d' },
  OFFICIAL_JOURNAL_BLUE: { paper: 'official-journal-blue', brand: '#5367a4', date: '#46598f' },
  OFFICIAL_GALLERY: { paper: 'official-gallery', brand: '#282828', date: '#55514e' },
  OFFICIAL_GIFT: { paper: 'official-gift', brand: '#9a625b', date: '#7c514c' },
  OFFICIAL_PROOF: { paper: 'official-proof', brand: '#525252', date: '#4f4c49' },
  NEUTRAL_PAPER: { paper: 'neutral-paper', brand: '#75675c', date: '#655c54' },
  EDITORIAL_BLUSH: { paper: 'editorial-blush', brand: '#9c6e67', date: '#7d5a55' },
  POSTCARD_BLUE: { paper: 'postcard-blue', brand: '#315f86', date: '#294f70' },
  BOTANICAL_QUIET: { paper: 'botanical-quiet', brand: '#6f7c6e', date: '#596457' },
  MODERN_GRID: { paper: 'modern-grid', brand: '#2d2d2d', date: '#4c4946' },
  YOUTH_POP: { paper: 'youth-pop', brand: '#8c58b4', date: '#654779' },
  FAMILY_HAPPY: { paper: 'family-happy', brand: '#4d7f61', date: '#466f58' },
  KIDS_ADVENTURE: { paper: 'kids-adventure', brand: '#7653a5', date: '#64478e' },
  CHINESE_EDITORIAL: { paper: 'chinese-editorial', brand: '#b23b34', date: '#91352f' },
  FOUR_SEASONS: { paper: 'four-seasons', brand: '#a85a4f', date: '#82483f' },
  FAMILY_HOME: { paper: 'family-home', brand: '#617a65', date: '#526857' },
  CITY_NIGHT: { paper: 'city-night', brand: '#426c9b', date: '#365b83' },
} satisfies Record<string, InteriorTheme>;

export type PhotoBookInteriorThemeKey = keyof typeof INTERIOR_THEMES;

export interface PhotoBookInkPalette {
  /** The app's name, page numbers, and the ornament and message of the back cover. */
  brand: string;
  /** The lines of header and footer. */
  rule: string;
  /** The date under each photo. */
  date: string;
}

/** Returns the address of the paper's picture. The theme `NONE` has none. */
export function getPhotoBookInteriorSource(
  themeKey: PhotoBookInteriorThemeKey,
  orientation: PhotoBookOrientation,
): string | undefined {
  const { paper }: InteriorTheme = INTERIOR_THEMES[themeKey];
  return paper && interiorPapers[paper][orientation === 'LANDSCAPE' ? 'landscape' : 'portrait'];
}

export function getPhotoBookInteriorInkPalette(
  themeKey: PhotoBookInteriorThemeKey,
): PhotoBookInkPalette {
  const { brand, date } = INTERIOR_THEMES[themeKey];
  return { brand, rule: `${brand}66`, date };
}
