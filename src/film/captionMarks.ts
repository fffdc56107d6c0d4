import type { Font, Text } from '../drawing/drawing.ts';
import type { MarkStyle } from '../state/storedPhoto.ts';

/** How a caption looks, and the badge below it. Lengths are points of a strip at scale 1. */
interface CaptionMark {
  font: Font;
  /** Overrides the card's caption colour. */
  color?: string;
  inCapitals?: boolean;
  badge?: Badge;
}

interface Badge {
  /** Never translated, because it is part of the design. */
  text: string;
  font: Font;
  color: string;
  plate: Omit<NonNullable<Text['plate']>, 'padding'>;
  /** Degrees. */
  rotation?: number;
}

const family = 'system';

export const captionMarks: Record<MarkStyle, CaptionMark> = {
  none: { font: { family, size: 11 } },
  script: { font: { family, size: 11, italic: true } },
  stamp: {
    font: { family, size: 13, weight: 700, letterSpacing: 1.1 },
    color: '#9b2c2c',
    inCapitals: true,
    badge: {
      text: 'POLAROID CLUB',
      font: { family, size: 9, weight: 800, letterSpacing: 1.2 },
      color: '#FF5A45',
      plate: { stroke: { paint: '#FF5A45', width: 1.5 }, radius: 4 },
      rotation: -6,
    },
  },
  label: {
    font: { family, size: 13, weight: 700, letterSpacing: 0.8 },
    color: '#1f2937',
    badge: {
      text: 'ARCHIVE',
      font: { family, size: 9, weight: 800, letterSpacing: 1 },
      color: '#ffffff',
      plate: { fill: '#111827', radius: 999 },
    },
  },
};
