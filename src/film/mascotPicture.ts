import { BOY_CLEANER_SVG, GIRL_3_CLEANER_SVG } from '../../generated/mascots.ts';
import type { Group, Rect } from '../drawing/drawing.ts';
import { svgPicture } from '../drawing/svgPicture.ts';

export type MascotVariant = 'girl' | 'boy';

/** The mascot as SVG text in one colour, as large as the place where it is put. */
export const getBrandIconSvg = (color: string, variant: MascotVariant = 'girl'): string =>
  (variant === 'boy' ? BOY_CLEANER_SVG : GIRL_3_CLEANER_SVG)
    .replace(/<\?xml.*?\?>\s*/i, '')
    .replace(/\swidth="[^"]*"/, '')
    .replace(/\sheight="[^"]*"/, '')
    .replace(/#000000/gi, color);

/** The mascot in the middle of a box. A colour that no drawing knows costs the mascot, not the card. */
export function mascotPicture(color: string, variant: MascotVariant, box: Rect): Group | undefined {
  try {
    return svgPicture(getBrandIconSvg(color, variant), box);
  } catch (error) {
    console.warn('Failed to parse brand icon SVG:', error);
    return undefined;
  }
}
