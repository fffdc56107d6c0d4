// From a drawing to a finished sticker: fitted into its picture, with a white paper border and a
// hard little shadow. No blur and no filter, so it looks the same everywhere.
import { outlineOf } from './curves.ts';
import { boundsOf, grow, silhouette } from './geometry.ts';
import { palette } from './palette.ts';
import { at, flat, LINE, type Parts } from './parts.ts';
import { svgDocument } from './svg.ts';

const BORDER = 24;
const SHADOW = 9;
/** Room for border, shadow and a little air. */
export const STICKER_MARGIN = 38;

export interface Size {
  width: number;
  height: number;
}

/** All pictures have an area of one million, so one line weight suits every proportion. */
export function pictureSize(aspectRatio: number): Size {
  return {
    width: Math.round(1000 * Math.sqrt(aspectRatio)),
    height: Math.round(1000 / Math.sqrt(aspectRatio)),
  };
}

/** Centres a drawing and makes it fill its picture. */
export function fitInto({ width, height }: Size, parts: Parts, margin = STICKER_MARGIN) {
  const box = boundsOf(parts);
  const scale = Math.min((width - 2 * margin) / box.width, (height - 2 * margin) / box.height);
  return at(
    parts,
    width / 2 - (scale * (box.left + box.right)) / 2,
    height / 2 - (scale * (box.top + box.bottom)) / 2,
    0,
    scale,
  );
}

/** The ink line of a fitted drawing must stay near 18, or the sticker looks foreign beside the others. */
export function lineWeightFault(scale: number): string | undefined {
  if (scale >= 1.08 && scale <= 1.36) return undefined;
  const weight = (scale * LINE).toFixed(1);
  return `its line is ${weight} wide: draw it ${(scale / 1.2).toFixed(2)} times as large`;
}

export function stickerSvg({ width, height }: Size, parts: Parts): string {
  return svgDocument(width, height, [paperUnder(parts, BORDER, SHADOW), parts]);
}

/** White paper that reaches `border` beyond the drawing, and its shadow. */
export function paperUnder(parts: Parts, border: number, shadow: number): Parts {
  const outline = outlineOf(grow(silhouette(parts), border), {
    tolerance: 0.8,
    holes: false,
  });
  return [
    at(flat(outline, palette.ink, { opacity: 0.2 }), 0, shadow),
    flat(outline, palette.white),
  ];
}
