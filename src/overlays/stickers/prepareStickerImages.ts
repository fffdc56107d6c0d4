import { textKey } from '../../localization/translate.ts';
import type { PhotoOverlay } from '../../state/photoOverlay.ts';
import { ensureThemeAsset } from '../downloads/ensureThemeAsset.ts';
import { getBuiltinSticker } from './builtinStickers.ts';

/** So long a person waits for a file before hearing that it can't be made now. */
const PATIENCE_MS = 10_000;

/**
 * Await this before layers are drawn into a file: it fetches the pictures that the device doesn't have
 * yet. Rejects with an error whose message can be shown.
 */
export async function prepareStickerImages(overlays: readonly PhotoOverlay[] = []): Promise<void> {
  const downloads = overlays.flatMap((overlay) =>
    overlay.type === 'sticker' && !overlay.hidden
      ? (getBuiltinSticker(overlay.stickerId)?.download ?? [])
      : [],
  );
  if (downloads.length === 0) return;
  const patience = new Promise((_resolve, reject) => setTimeout(reject, PATIENCE_MS, 'Too slow'));
  try {
    await Promise.race([Promise.all(downloads.map(ensureThemeAsset)), patience]);
  } catch (cause) {
    throw new Error(
      textKey('A sticker could not be downloaded. Check your connection and retry.'),
      {
        cause,
      },
    );
  }
}
