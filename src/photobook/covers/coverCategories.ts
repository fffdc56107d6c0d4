/*
 * Finds the categories of an artwork cover. A table lists the covers of each category, and the
 * lookup reads it backwards, from one cover to all the lists that name it. A key that no list
 * names falls to MODERN, so the result is never empty.
 */
import type { PhotoBookArtworkCoverKey } from '../../state/book/coverKeys.ts';

/**
 * A cover may stand in several lists, as ART_FAMILY_HAPPY_CN does in FAMILY and CHINESE. A cover
 * left out of them all is not an error: it moves to MODERN.
 */
const MEMBERS = {
  SERIES: ['ART_MOON_ARCHIVE', 'ART_OSMANTHUS_LETTER'],
  BRAND: [
    'ART_DEFAULT_SIGNATURE',
    'ART_DEFAULT_CORAL',
    'ART_DEFAULT_BLUE_SOLID',
    'ART_DEFAULT_CORAL_SOLID',
    'ART_OFFICIAL_GALLERY',
    'ART_OFFICIAL_GALLERY_CORAL',
    'ART_OFFICIAL_GIFT',
    'ART_OFFICIAL_GIFT_BLUE',
    'ART_OFFICIAL_PROOF',
    'ART_OFFICIAL_PROOF_CORAL',
  ],
  JOURNAL: ['ART_DEFAULT_BRAND'],
  FAMILY: [
    'ART_FAMILY_HAPPY',
    'ART_FAMILY_HAPPY_CN',
    'ART_KIDS_ADVENTURE',
    'ART_KIDS_ADVENTURE_CN',
    'ART_CN_FAMILY_HOME',
  ],
  CHINESE: [
    'ART_FAMILY_HAPPY_CN',
    'ART_KIDS_ADVENTURE_CN',
    'ART_CN_EDITORIAL_RED',
    'ART_CN_FOUR_SEASONS',
    'ART_CN_FAMILY_HOME',
    'ART_CN_CITY_NIGHT',
  ],
} satisfies Record<string, PhotoBookArtworkCoverKey[]>;

export type PhotoBookCoverCategory = keyof typeof MEMBERS | 'MODERN';

/** The chips of the cover picker under which a cover is listed. `MODERN` takes all the rest. */
export function getPhotoBookCoverCategories(key: string): PhotoBookCoverCategory[] {
  // The result follows the order of the table, so ART_FAMILY_HAPPY_CN gives FAMILY, then CHINESE.
  const categories = (Object.keys(MEMBERS) as (keyof typeof MEMBERS)[]).filter((category) =>
    MEMBERS[category].some((member) => member === key),
  );
  return categories.length ? categories : ['MODERN'];
}
