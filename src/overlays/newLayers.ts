import type { PolaroidGeometry } from '../film/polaroidGeometry.ts';
import type { PhotoOverlay, StickerOverlay, TextOverlay } from '../state/photoOverlay.ts';
import { newLayerId, zIndexAbove } from './layerStack.ts';
import { getBuiltinSticker } from './stickers/builtinStickers.ts';
import { takesTint } from './stickers/signs.ts';

const place = { rotation: 0, opacity: 1 };
const TEXT_SIZE = 36;

/** Creates an empty text layer in the middle of the card. */
export const newText = (others: readonly PhotoOverlay[]): TextOverlay => ({
  ...place,
  id: newLayerId('text', others),
  type: 'text',
  text: '',
  color: '#fffaf4',
  fontSize: TEXT_SIZE,
  fontWeight: '500',
  align: 'center',
  x: 0.5,
  y: 0.5,
  scale: 1,
  zIndex: zIndexAbove(others),
});

/**
 * Returns the `y` of a new text on a card: the card's middle. Below a panorama that is white paper, on which
 * the light letters could not be read, so there it is the photo's middle.
 */
export function textStart({ height, photo }: PolaroidGeometry): number {
  const isOnPhoto = height / 2 + TEXT_SIZE / 2 <= photo.y + photo.height;
  return isOnPhoto ? 0.5 : (photo.y + photo.height / 2) / height;
}

export const newSticker = (stickerId: string, others: readonly PhotoOverlay[]): StickerOverlay => ({
  ...place,
  id: newLayerId('sticker', others),
  type: 'sticker',
  stickerId,
  source: 'builtin',
  tintColor: '#fffaf4',
  x: 0.5,
  y: 0.34,
  scale: 2.3,
  flipX: getBuiltinSticker(stickerId)?.defaultFlipX,
  zIndex: zIndexAbove(others),
});

/**
 * The colour of a new sign on a share card or a book page, where ivory could hardly be seen. Returns nothing
 * for stickers with colours of their own.
 */
export function signTintOnPaper(stickerId: string): string | undefined {
  const { imageUri, glyph } = getBuiltinSticker(stickerId) ?? {};
  return !imageUri && takesTint(glyph) ? '#FF625C' : undefined;
}
