/*
 * Picks a name by the layer's type, with a translated word where the layer offers none of its own.
 */
import { t } from '../localization/translate.ts';
import type { PhotoOverlay } from '../state/photoOverlay.ts';
import { getBuiltinSticker } from './stickers/builtinStickers.ts';

/** Returns a layer's name for lists and screen readers. */
export function layerName(overlay: PhotoOverlay): string {
  // A text of spaces only trims to an empty string, which `||` replaces.
  if (overlay.type === 'text') return overlay.text.trim() || t('Empty text');
  if (overlay.type === 'handwrite') return t('Handwriting');
  return getBuiltinSticker(overlay.stickerId)?.label ?? t('Sticker');
}
