import { BOY_CLEANER_SVG, GIRL_3_CLEANER_SVG } from '../../generated/mascots.ts';
import type { Group, Rect } from '../drawing/drawing.ts';
import { svgPicture } from '../drawing/svgPicture.ts';

export type MascotVariant = 'girl' | 'boy';

/** Returns the mascot as single-colour SVG text that fills its container. */
export const getBrandIconSvg = (color: string, variant: MascotVariant = 'girl'): string =>
  (variant === 'boy' ? BOY_CLEANER_SVG : GIRL_3_CLEANER_SVG)
    .replace(/<\?xml.*?\?>\s*/i, '')
    .replace(/\swidth="[^"]*"/, '')
    .replace(/\sheight="[^"]*"/, '')
    .replace(/#000000/gi, color);

/**
 * Centres the mascot in a box. With an invalid colour the mascot is left out, and the card still
 * draws.
 */
export function mascotPicture(color: string, variant: MascotVariant, box: Rect): Group | undefined {
  try {
    return svgPicture(getBrandIconSvg(color, variant), box);
  } catch (error) {
    console.warn('Failed to parse brand icon SVG:', error);
    return undefined;
  }
}
