import { textKey } from '../../localization/translate.ts';
import {
  PHOTO_BOOK_KIND_ORDER,
  type PhotoBookKind,
  type PhotoBookSettings,
} from './bookSettings.ts';
import { getDefaultPhotoBookCoverKey, type PhotoBookArtworkCoverKey } from './coverKeys.ts';

/** The settings that a book of one kind starts from. */
export interface PhotoBookKindPreset extends PhotoBookSettings {
  coverLayout: PhotoBookArtworkCoverKey;
  /** The interior paper of a book of this kind that has a photo cover. */
  pageThemeKey: `OFFICIAL_${PhotoBookKind}`;
  /** English; translated when it is shown. */
  defaultTitleKey: string;
}

export const PHOTO_BOOK_KIND_PRESETS: Readonly<Record<PhotoBookKind, PhotoBookKindPreset>> = {
  JOURNAL: {
    layout: 'MAGAZINE',
    paperKey: 'A4',
    orientation: 'PORTRAIT',
    styleKey: 'CLEAN',
    templateKey: 'MINIMAL_DOT',
    pageThemeKey: 'OFFICIAL_JOURNAL',
    coverLayout: 'ART_DEFAULT_SIGNATURE',
    marginKey: 'BALANCED',
    includeCover: true,
    showPageNumbers: true,
    showDateRange: true,
    defaultTitleKey: textKey('Journal photo book'),
  },
  GALLERY: {
    layout: 'ONE_PER_PAGE',
    paperKey: 'A4',
    orientation: 'PORTRAIT',
    styleKey: 'CLEAN',
    templateKey: 'NONE',
    pageThemeKey: 'OFFICIAL_GALLERY',
    coverLayout: 'ART_OFFICIAL_GALLERY',
    marginKey: 'AIRY',
    includeCover: true,
    showPageNumbers: true,
    showDateRange: false,
    defaultTitleKey: textKey('Gallery photo book'),
  },
  GIFT: {
    layout: 'ONE_PER_PAGE',
    paperKey: 'SIX_BY_EIGHT',
    orientation: 'PORTRAIT',
    styleKey: 'CLASSIC',
    templateKey: 'NONE',
    pageThemeKey: 'OFFICIAL_GIFT',
    coverLayout: 'ART_OFFICIAL_GIFT',
    marginKey: 'BALANCED',
    includeCover: true,
    showPageNumbers: false,
    showDateRange: true,
    defaultTitleKey: textKey('Gift photo book'),
  },
  PROOF: {
    layout: 'TWO_UP',
    paperKey: 'A4',
    orientation: 'PORTRAIT',
    styleKey: 'CLEAN',
    templateKey: 'NONE',
    pageThemeKey: 'OFFICIAL_PROOF',
    coverLayout: 'ART_OFFICIAL_PROOF',
    marginKey: 'COMPACT',
    includeCover: true,
    showPageNumbers: true,
    showDateRange: true,
    defaultTitleKey: textKey('Contact sheet'),
  },
};

const COMPARED_SETTINGS: readonly (keyof PhotoBookSettings)[] = [
  'layout',
  'paperKey',
  'orientation',
  'styleKey',
  'templateKey',
  'coverLayout',
  'marginKey',
  'includeCover',
  'showPageNumbers',
  'showDateRange',
];

/** Returns the kind whose preset equals the settings, for drafts that name no kind. */
export const inferPhotoBookKind = (settings: PhotoBookSettings): PhotoBookKind =>
  PHOTO_BOOK_KIND_ORDER.find((kind) =>
    COMPARED_SETTINGS.every((name) => PHOTO_BOOK_KIND_PRESETS[kind][name] === settings[name]),
  ) ?? 'JOURNAL';

/** A journal's cover follows the app theme; the other kinds have one cover each. */
export const getDefaultPhotoBookCoverForKind = (kind: PhotoBookKind, paletteId: string) =>
  kind === 'JOURNAL'
    ? getDefaultPhotoBookCoverKey(paletteId)
    : PHOTO_BOOK_KIND_PRESETS[kind].coverLayout;
