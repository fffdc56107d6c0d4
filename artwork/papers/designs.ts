import type { Cover } from '../covers/cover.ts';
import * as house from './housePapers.ts';
import * as modern from './modernPapers.ts';
import * as story from './storyPapers.ts';

/** The interior papers, by the stem of their file names. */
export const paperDesigns: Record<string, Cover> = {
  'official-journal': house.officialJournal,
  'official-journal-coral': house.officialJournalCoral,
  'official-journal-blue': house.officialJournalBlue,
  'official-gallery': house.officialGallery,
  'official-gift': house.officialGift,
  'official-proof': house.officialProof,
  'neutral-paper': modern.neutralPaper,
  'editorial-blush': modern.editorialBlush,
  'postcard-blue': modern.postcardBlue,
  'botanical-quiet': modern.botanicalQuiet,
  'modern-grid': modern.modernGrid,
  'youth-pop': modern.youthPop,
  'family-happy': story.familyHappy,
  'kids-adventure': story.kidsAdventure,
  'chinese-editorial': story.chineseEditorial,
  'four-seasons': story.fourSeasons,
  'family-home': story.familyHome,
  'city-night': story.cityNight,
};
