import type { Cover } from '../covers/cover.ts';

const plain: Cover = ({ width, height }) => ({ width, height, paper: '#FBF7EF', plates: [] });

export const paperDesigns: Record<string, Cover> = {
  'official-journal': plain,
  'official-journal-coral': plain,
  'official-journal-blue': plain,
  'official-gallery': plain,
  'official-gift': plain,
  'official-proof': plain,
  'neutral-paper': plain,
  'editorial-blush': plain,
  'postcard-blue': plain,
  'botanical-quiet': plain,
  'modern-grid': plain,
  'youth-pop': plain,
  'family-happy': plain,
  'kids-adventure': plain,
  'chinese-editorial': plain,
  'four-seasons': plain,
  'family-home': plain,
  'city-night': plain,
};
