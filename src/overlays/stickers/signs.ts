import { stickerSigns } from '../../../generated/artwork.ts';

/** Where the layer's colour goes. */
const TINT = /#000000/g;
const signs: Readonly<Record<string, string>> = stickerSigns;

const signOf = (glyph = '') => signs[glyph] ?? stickerSigns['★'];

/** A sticker without a picture, as SVG text; a star stands for those that are not known. */
export const signSvg = (glyph: string | undefined, tint: string) =>
  signOf(glyph).replace(TINT, tint);

/** Signs such as the fire have colours of their own. */
export const takesTint = (glyph: string | undefined) => signOf(glyph).search(TINT) >= 0;
