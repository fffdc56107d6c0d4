/** The covers that are made of artwork. Drafts store these keys, so none of them may change. */
export const PHOTO_BOOK_ARTWORK_COVER_KEYS = [
  'ART_MOON_ARCHIVE',
  'ART_OSMANTHUS_LETTER',
  'ART_DEFAULT_SIGNATURE',
  'ART_DEFAULT_CORAL',
  'ART_DEFAULT_BLUE_SOLID',
  'ART_DEFAULT_CORAL_SOLID',
  'ART_DEFAULT_BRAND',
  'ART_DEFAULT_NEUTRAL',
  'ART_OFFICIAL_GALLERY',
  'ART_OFFICIAL_GALLERY_CORAL',
  'ART_OFFICIAL_GIFT',
  'ART_OFFICIAL_GIFT_BLUE',
  'ART_OFFICIAL_PROOF',
  'ART_OFFICIAL_PROOF_CORAL',
  'ART_EDITORIAL_BLUSH',
  'ART_POSTCARD_BLUE',
  'ART_BOTANICAL_QUIET',
  'ART_MODERN_GRID',
  'ART_YOUTH_POP',
  'ART_FAMILY_HAPPY',
  'ART_FAMILY_HAPPY_CN',
  'ART_KIDS_ADVENTURE',
  'ART_KIDS_ADVENTURE_CN',
  'ART_CN_EDITORIAL_RED',
  'ART_CN_FOUR_SEASONS',
  'ART_CN_FAMILY_HOME',
  'ART_CN_CITY_NIGHT',
] as const;

/** The covers that are made of the book's own photos. */
export const PHOTO_BOOK_PHOTO_COVER_KEYS = ['STACK', 'HERO', 'JOURNAL'] as const;

export type PhotoBookArtworkCoverKey = (typeof PHOTO_BOOK_ARTWORK_COVER_KEYS)[number];
export type PhotoBookPhotoCoverKey = (typeof PHOTO_BOOK_PHOTO_COVER_KEYS)[number];
export type PhotoBookCoverLayout = PhotoBookPhotoCoverKey | PhotoBookArtworkCoverKey;

export const isPhotoBookArtworkCover = (key: string): key is PhotoBookArtworkCoverKey =>
  PHOTO_BOOK_ARTWORK_COVER_KEYS.some((artwork) => artwork === key);

/** The cover of a new book, in the colour of the app theme. */
export const getDefaultPhotoBookCoverKey = (paletteId: string): PhotoBookArtworkCoverKey =>
  paletteId === 'girl' ? 'ART_DEFAULT_CORAL' : 'ART_DEFAULT_SIGNATURE';
