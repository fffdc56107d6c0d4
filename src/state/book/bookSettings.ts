import type { PhotoBookCoverLayout } from './coverKeys.ts';

// Drafts store these texts as they are written here.
export const PHOTO_BOOK_KIND_ORDER = ['JOURNAL', 'GALLERY', 'GIFT', 'PROOF'] as const;
export const PHOTO_BOOK_LAYOUTS = ['MAGAZINE', 'ONE_PER_PAGE', 'TWO_UP'] as const;
export const PHOTO_BOOK_PAGE_LAYOUTS = [
  'SINGLE',
  'DUO_STACK',
  'DUO_ROW',
  'TRIO_TOP',
  'TRIO_BOTTOM',
  'FOUR_GRID',
] as const;
export const PHOTO_BOOK_ORIENTATIONS = ['PORTRAIT', 'LANDSCAPE'] as const;
export const PHOTO_BOOK_PAPER_KEYS = ['A4', 'LETTER', 'SIX_BY_EIGHT'] as const;
export const PHOTO_BOOK_STYLE_KEYS = ['CLASSIC', 'CLEAN', 'MIDNIGHT'] as const;
export const PHOTO_BOOK_MARGIN_KEYS = ['BALANCED', 'COMPACT', 'AIRY'] as const;
export const PHOTO_BOOK_TEMPLATE_KEYS = [
  'NONE',
  'DAILY_GRID',
  'TRAVEL',
  'BOTANICAL',
  'VINTAGE_TICKET',
  'MINIMAL_DOT',
] as const;

export type PhotoBookKind = (typeof PHOTO_BOOK_KIND_ORDER)[number];
/** The rule that fills the content pages of the whole book. */
export type PhotoBookLayout = (typeof PHOTO_BOOK_LAYOUTS)[number];
/** A layout that was chosen for one content page. */
export type PhotoBookPageLayout = (typeof PHOTO_BOOK_PAGE_LAYOUTS)[number];
export type PhotoBookOrientation = (typeof PHOTO_BOOK_ORIENTATIONS)[number];
export type PhotoBookPaperKey = (typeof PHOTO_BOOK_PAPER_KEYS)[number];
export type PhotoBookStyleKey = (typeof PHOTO_BOOK_STYLE_KEYS)[number];
export type PhotoBookMarginKey = (typeof PHOTO_BOOK_MARGIN_KEYS)[number];
export type PhotoBookTemplateKey = (typeof PHOTO_BOOK_TEMPLATE_KEYS)[number];

/** The settings of a book that a kind preset sets and a draft stores. */
export interface PhotoBookSettings {
  layout: PhotoBookLayout;
  paperKey: PhotoBookPaperKey;
  orientation: PhotoBookOrientation;
  /** The palette of the pages. */
  styleKey: PhotoBookStyleKey;
  /** Stored and compared when the kind is inferred. No drawing depends on it. */
  templateKey: PhotoBookTemplateKey;
  coverLayout: PhotoBookCoverLayout;
  marginKey: PhotoBookMarginKey;
  includeCover: boolean;
  showPageNumbers: boolean;
  showDateRange: boolean;
}
