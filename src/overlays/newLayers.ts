import type { PhotoOverlay, StickerOverlay, TextOverlay } from '../state/photoOverlay.ts';
import { newLayerId, zIndexAbove } from './layerStack.ts';
import { getBuiltinSticker } from './stickers/builtinStickers.ts';

const place = { rotation: 0, opacity: 1 };

/** Creates an empty text layer in the middle of the card. */
export const newText = (others: readonly PhotoOverlay[]): TextOverlay => ({
  ...place,
  id: newLayerId('text', others),
  type: 'text',
  text: '',
  color: '#fffaf4',
  fontSize: 36,
  fontWeight: '500',
  align: 'center',
  x: 0.5,
  y: 0.5,
  scale: 1,
  zIndex: zIndexAbove(others),
});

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
