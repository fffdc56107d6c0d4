/*
 * Holds the settings that come with each artwork cover. Every entry starts from the preset of a
 * kind of book and overrides only what differs, so a change to a kind's preset reaches all its
 * covers that do not override that setting. The table is built once, when the module loads, and
 * the getter hands out its entries. Titles are therefore kept as keys: a text translated here
 * would stay in the language of that moment.
 */
import { textKey } from '../../localization/translate.ts';
import { PHOTO_BOOK_KIND_PRESETS } from '../../state/book/bookKinds.ts';
import type { PhotoBookKind, PhotoBookSettings } from '../../state/book/bookSettings.ts';
import type { PhotoBookArtworkCoverKey } from '../../state/book/coverKeys.ts';
import type { PhotoBookInteriorThemeKey } from './interiorThemes.ts';

/** The settings that a book takes when one of the artwork covers is chosen for it. */
export interface PhotoBookThemePreset
  extends Omit<PhotoBookSettings, 'coverLayout' | 'includeCover'> {
  /**
   * Filled by preset from its first argument, so it names the kind that the other settings started
   * from.
   */
  bookKind: PhotoBookKind;
  /** English; translated when it is shown. */
  defaultTitleKey: string;
  /**
   * Its type comes from the table of interior themes, so a theme that is not listed there does not
   * compile.
   */
  pageThemeKey: PhotoBookInteriorThemeKey;
}

/** The settings of a kind of book, with the changes that one cover makes to them. */
function preset(
  bookKind: PhotoBookKind,
  changes?: Partial<PhotoBookThemePreset>,
): PhotoBookThemePreset {
  // These two are named only to keep them out of the rest. The preset type omits them, but a type
  // removes nothing at run time: without this step, spreading a preset over a book's settings
  // would also replace its cover layout and its choice of including a cover.
  const { coverLayout, includeCover, ...settings } = PHOTO_BOOK_KIND_PRESETS[bookKind];
  // The later spread wins. ART_MODERN_GRID, for example, takes its title, template, page theme,
  // margin and date range from the changes and keeps the style of GALLERY. Missing changes add
  // nothing, but a key that is present with the value undefined would still overwrite the kind's
  // value, so leave such a key out.
  return { bookKind, ...settings, ...changes };
}

/**
 * The Record type demands an entry for each artwork cover key, so a new key does not compile until
 * it has a preset here. Different covers may have equal presets, as ART_DEFAULT_SIGNATURE and
 * ART_DEFAULT_BLUE_SOLID do, so the cover cannot be worked out from the settings.
 */
export const PHOTO_BOOK_THEME_PRESETS: Readonly<
  Record<PhotoBookArtworkCoverKey, Readonly<PhotoBookThemePreset>>
> = {
  ART_DEFAULT_SIGNATURE: preset('JOURNAL', { pageThemeKey: 'OFFICIAL_JOURNAL_BLUE' }),
  ART_DEFAULT_CORAL: preset('JOURNAL', { pageThemeKey: 'OFFICIAL_JOURNAL_CORAL' }),
  ART_DEFAULT_BLUE_SOLID: preset('JOURNAL', { pageThemeKey: 'OFFICIAL_JOURNAL_BLUE' }),
  ART_DEFAULT_CORAL_SOLID: preset('JOURNAL', { pageThemeKey: 'OFFICIAL_JOURNAL_CORAL' }),
  ART_DEFAULT_BRAND: preset('JOURNAL'),
  ART_DEFAULT_NEUTRAL: preset('JOURNAL', {
    styleKey: 'CLASSIC',
    templateKey: 'NONE',
    pageThemeKey: 'NEUTRAL_PAPER',
    marginKey: 'AIRY',
  }),
  ART_OFFICIAL_GALLERY: preset('GALLERY'),
  ART_OFFICIAL_GALLERY_CORAL: preset('GALLERY', { pageThemeKey: 'OFFICIAL_JOURNAL_CORAL' }),
  ART_OFFICIAL_GIFT: preset('GIFT'),
  ART_OFFICIAL_GIFT_BLUE: preset('GIFT', { pageThemeKey: 'OFFICIAL_JOURNAL_BLUE' }),
  ART_OFFICIAL_PROOF: preset('PROOF'),
  ART_OFFICIAL_PROOF_CORAL: preset('PROOF', { pageThemeKey: 'OFFICIAL_JOURNAL_CORAL' }),
  ART_EDITORIAL_BLUSH: preset('JOURNAL', {
    defaultTitleKey: textKey('Editorial Blush'),
    styleKey: 'CLASSIC',
    pageThemeKey: 'EDITORIAL_BLUSH',
  }),
  ART_POSTCARD_BLUE: preset('GALLERY', {
    defaultTitleKey: textKey('Blue Postcard'),
    templateKey: 'TRAVEL',
    pageThemeKey: 'POSTCARD_BLUE',
    marginKey: 'BALANCED',
    showDateRange: true,
  }),
  ART_BOTANICAL_QUIET: preset('JOURNAL', {
    defaultTitleKey: textKey('Quiet Botanical'),
    styleKey: 'CLASSIC',
    templateKey: 'BOTANICAL',
    pageThemeKey: 'BOTANICAL_QUIET',
    marginKey: 'AIRY',
  }),
  ART_MODERN_GRID: preset('GALLERY', {
    defaultTitleKey: textKey('Modern Grid'),
    templateKey: 'MINIMAL_DOT',
    pageThemeKey: 'MODERN_GRID',
    marginKey: 'COMPACT',
    showDateRange: true,
  }),
  ART_YOUTH_POP: preset('JOURNAL', {
    defaultTitleKey: textKey('Youth Pop'),
    styleKey: 'MIDNIGHT',
    pageThemeKey: 'YOUTH_POP',
    marginKey: 'COMPACT',
    showDateRange: false,
  }),
  ART_FAMILY_HAPPY: preset('JOURNAL', {
    defaultTitleKey: textKey('Happy Family · English'),
    styleKey: 'CLASSIC',
    templateKey: 'DAILY_GRID',
    pageThemeKey: 'FAMILY_HAPPY',
  }),
  ART_FAMILY_HAPPY_CN: preset('JOURNAL', {
    defaultTitleKey: textKey('Family Time · Chinese'),
    styleKey: 'CLASSIC',
    templateKey: 'DAILY_GRID',
    pageThemeKey: 'FAMILY_HAPPY',
  }),
  ART_KIDS_ADVENTURE: preset('JOURNAL', {
    defaultTitleKey: textKey('Little Adventures · English'),
    styleKey: 'CLASSIC',
    pageThemeKey: 'KIDS_ADVENTURE',
    marginKey: 'COMPACT',
  }),
  ART_KIDS_ADVENTURE_CN: preset('JOURNAL', {
    defaultTitleKey: textKey('Playful Adventure · Chinese'),
    styleKey: 'CLASSIC',
    pageThemeKey: 'KIDS_ADVENTURE',
    marginKey: 'COMPACT',
  }),
  ART_CN_EDITORIAL_RED: preset('JOURNAL', {
    defaultTitleKey: textKey('Chinese Editorial'),
    styleKey: 'CLASSIC',
    templateKey: 'VINTAGE_TICKET',
    pageThemeKey: 'CHINESE_EDITORIAL',
  }),
  ART_CN_FOUR_SEASONS: preset('GALLERY', {
    defaultTitleKey: textKey('Four Seasons'),
    templateKey: 'BOTANICAL',
    pageThemeKey: 'FOUR_SEASONS',
    showDateRange: true,
  }),
  ART_CN_FAMILY_HOME: preset('JOURNAL', {
    defaultTitleKey: textKey('Family Story'),
    styleKey: 'CLASSIC',
    templateKey: 'DAILY_GRID',
    pageThemeKey: 'FAMILY_HOME',
  }),
  ART_CN_CITY_NIGHT: preset('GALLERY', {
    defaultTitleKey: textKey('City Fragments'),
    styleKey: 'MIDNIGHT',
    templateKey: 'MINIMAL_DOT',
    pageThemeKey: 'CITY_NIGHT',
    marginKey: 'COMPACT',
    showDateRange: true,
  }),
  ART_MOON_ARCHIVE: preset('GALLERY', {
    defaultTitleKey: textKey('Moonlight Archive'),
    styleKey: 'MIDNIGHT',
    templateKey: 'MINIMAL_DOT',
    pageThemeKey: 'CITY_NIGHT',
    marginKey: 'BALANCED',
    showDateRange: true,
  }),
  ART_OSMANTHUS_LETTER: preset('GALLERY', {
    defaultTitleKey: textKey('Osmanthus Memories'),
    styleKey: 'CLASSIC',
    templateKey: 'BOTANICAL',
    pageThemeKey: 'BOTANICAL_QUIET',
    marginKey: 'BALANCED',
    showDateRange: true,
  }),
};

/**
 * Returns the shared entry of the table and not a copy, so spread it into a new object before
 * changing anything. Readonly is checked by the compiler only.
 */
export const getPhotoBookThemePreset = (key: PhotoBookArtworkCoverKey) =>
  PHOTO_BOOK_THEME_PRESETS[key];
