import type { DrawingNode } from '../../drawing/drawing.ts';
import { svgPicture } from '../../drawing/svgPicture.ts';
import { getBuiltinSticker } from './builtinStickers.ts';
import { signSvg } from './signs.ts';

/** Returns a sticker's node, `height` high and centred on 0, 0. Only vector signs take the tint. */
export function stickerNode(stickerId: string, tint: string, height: number): DrawingNode {
  const { imageUri, aspectRatio = 1, glyph } = getBuiltinSticker(stickerId) ?? {};
  const width = imageUri ? height * aspectRatio : height;
  const box = { x: -width / 2, y: -height / 2, width, height };
  if (imageUri) return { kind: 'image', source: imageUri, ...box };
  return svgPicture(signSvg(glyph, tint), box);
}
