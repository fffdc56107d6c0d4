import type { Size } from '../../platform/geometry.ts';
import type { PhotoBookOrientation } from '../../state/book/bookSettings.ts';

/** A square page counts as portrait. */
export const orientationOf = ({ width, height }: Size): PhotoBookOrientation =>
  width > height ? 'LANDSCAPE' : 'PORTRAIT';
