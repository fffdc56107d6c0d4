import { type StyleOption, styleOption } from '../../film/styleOption.ts';
import { textKey } from '../../localization/translate.ts';

/** The ways to arrange several photos on one card. "PiP" reads the same in every language. */
export const COLLAGE_STYLES = {
  GRID: styleOption('GRID', textKey('Grid'), textKey('Classic tiled layout')),
  HERO_STACK: styleOption(
    'HERO_STACK',
    textKey('Hero'),
    textKey('One lead photo with supporting frames'),
  ),
  FILM_STRIP: styleOption('FILM_STRIP', textKey('Strip'), textKey('Sequential contact strip')),
  ASYMMETRIC: styleOption('ASYMMETRIC', textKey('Asymmetric'), textKey('Mixed panel collage')),
  TRIPTYCH: styleOption('TRIPTYCH', textKey('Triptych'), textKey('Editorial multi-panel spread')),
  CENTERPIECE: styleOption(
    'CENTERPIECE',
    textKey('Centerpiece'),
    textKey('Focused hero with surrounding accents'),
  ),
  SCRAPBOOK: styleOption('SCRAPBOOK', textKey('Scrapbook'), textKey('Casual overlapping layout')),
  PIP: styleOption('PIP', 'PiP', textKey('Picture-in-picture layout')),
} as const;

export type CollageStyleKey = keyof typeof COLLAGE_STYLES;

/** Returns the styles that suit a number of photos, in the order in which they are offered. */
export function getAvailableCollageStyleOptions(
  photoCount: number,
): StyleOption<CollageStyleKey>[] {
  const { GRID, PIP, HERO_STACK, CENTERPIECE, TRIPTYCH, FILM_STRIP } = COLLAGE_STYLES;
  if (photoCount <= 2) return [GRID, PIP];
  if (photoCount <= 4) return [GRID, HERO_STACK, CENTERPIECE, TRIPTYCH, FILM_STRIP];
  return [GRID, FILM_STRIP, TRIPTYCH, CENTERPIECE];
}

/** Returns the style itself if it is offered for this number of photos, and "GRID" otherwise. */
export const suitableCollageStyle = (key: CollageStyleKey, photoCount: number): CollageStyleKey =>
  getAvailableCollageStyleOptions(photoCount).find((option) => option.key === key)?.key ?? 'GRID';
