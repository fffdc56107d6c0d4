import { stickerSigns } from '../../../generated/artwork.ts';

/** This colour in the SVG text is replaced by the layer's colour. */
const TINT = /#000000/g;
const signs: Readonly<Record<string, string>> = stickerSigns;

const signOf = (glyph = '') => signs[glyph] ?? stickerSigns['★'];

/** Returns the SVG text of a sticker that has no picture. An unknown glyph gives a star. */
export const signSvg = (glyph: string | undefined, tint: string) =>
  signOf(glyph).replace(TINT, tint);

/** Signs such as the fire have colours of their own. */
export const takesTint = (glyph: string | undefined) => signOf(glyph).search(TINT) >= 0;
