import type { StoredPhoto } from './storedPhoto.ts';

/** The fields that change what a card shows. */
export const CARD_CONTENT_KEYS = [
  'path',
  'secondaryPath',
  'renderedPath',
  'compositedPath',
  'preset',
  'effectSeed',
  'secondaryEffectSeed',
  'captureMode',
  'viewfinderMode',
  'customAspectRatio',
  'sourceAspectRatio',
  'cropScale',
  'cropOffsetX',
  'cropOffsetY',
  'dualLayout',
  'pipCorner',
  'pipShape',
  'pipSize',
  'pipOrientation',
  'dualSwapOrder',
  'overlays',
  'overlayCanvasWidth',
  'caption',
  'markStyle',
  'frameThemeKey',
  'frameTextureKey',
  'renderingMode',
  'watermark_isCustomWatermarkEnabled',
  'watermark_showMascot',
  'watermark_showAppName',
  'watermark_showDate',
  'watermark_customAppName',
] as const satisfies readonly (keyof StoredPhoto)[];

function isContentEqual(a: unknown, b: unknown): boolean {
  if (a === b) return true;
  if (!a || !b || typeof a !== 'object' || typeof b !== 'object') return false;
  return JSON.stringify(a) === JSON.stringify(b);
}

export const getContentRevision = ({ contentRevision }: Pick<StoredPhoto, 'contentRevision'>) =>
  Number.isFinite(contentRevision) ? (contentRevision as number) : 0;

export function shouldBumpContentRevision(photo: StoredPhoto, updates: Partial<StoredPhoto>) {
  return CARD_CONTENT_KEYS.some(
    (key) => Object.hasOwn(updates, key) && !isContentEqual(photo[key], updates[key]),
  );
}

/**
 * Returns the photo with the updates applied. Its revision increases when the card's content
 * changed.
 */
export function applyPhotoUpdates(photo: StoredPhoto, updates: Partial<StoredPhoto>): StoredPhoto {
  const current = getContentRevision(photo);
  const offered = Number.isFinite(updates.contentRevision) ? updates.contentRevision : undefined;
  const contentRevision = shouldBumpContentRevision(photo, updates)
    ? Math.max(offered ?? 0, current + 1)
    : (offered ?? current);
  return { ...photo, ...updates, contentRevision };
}
