import { stickerPictures, stickerSigns } from '../../../generated/artwork.ts';
import type { DrawingNode } from '../../drawing/drawing.ts';
import { svgPicture } from '../../drawing/svgPicture.ts';

const pictures: Readonly<Record<string, { uri: string; width: number; height: number }>> =
  stickerPictures;

/** A sticker as it lies on a card: `height` high, its middle at 0, 0. Only signs take the tint. */
export function stickerNode(stickerId: string, tint: string, height: number): DrawingNode {
  const picture = pictures[stickerId];
  if (picture) {
    const width = (height * picture.width) / picture.height;
    return {
      kind: 'image',
      source: picture.uri,
      x: -width / 2,
      y: -height / 2,
      width,
      height,
    };
  }
  const box = { x: -height / 2, y: -height / 2, width: height, height };
  return svgPicture(stickerSigns['★'].replaceAll('#000000', tint), box);
}
