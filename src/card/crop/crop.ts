import { textKey } from '../../localization/translate.ts';
import { clamp } from '../../platform/clamp.ts';
import type { StoredPhoto, ViewfinderMode } from '../../state/storedPhoto.ts';

const MIN_CROP_SCALE = 1;
const MAX_CROP_SCALE = 4;

export type CropRatioKey = 'original' | 'square' | 'wide' | 'mini';

export const CROP_RATIO_OPTIONS: readonly { key: CropRatioKey; label: string }[] = [
  { key: 'original', label: textKey('Original') },
  { key: 'square', label: '1:1' },
  { key: 'wide', label: '4:5' },
  { key: 'mini', label: '3:4' },
];

/** The fields that the crop sheet changes. Merge it into the photo. */
export interface ImportedPhotoCrop {
  viewfinderMode: ViewfinderMode;
  /** Always present, so that merging clears the custom ratio of an earlier crop. */
  customAspectRatio: number | undefined;
  sourceAspectRatio: number;
  cropScale: number;
  cropOffsetX: number;
  cropOffsetY: number;
}

/**
 * How the picture lies in its window: it covers the window, is zoomed about its centre, and is then
 * shifted. The shift is in fractions of the window, so it holds at every window size.
 */
export interface CropTransform {
  scale: number;
  x: number;
  y: number;
}

export const NO_CROP: CropTransform = { scale: 1, x: 0, y: 0 };

export function getInitialRatioKey({
  customAspectRatio,
  viewfinderMode,
}: Pick<StoredPhoto, 'customAspectRatio' | 'viewfinderMode'>): CropRatioKey {
  if (customAspectRatio || viewfinderMode === 'full') return 'original';
  return viewfinderMode === 'wide' || viewfinderMode === 'mini' ? viewfinderMode : 'square';
}

/** Returns the window's width divided by its height. */
export const getTargetAspectRatio = (key: CropRatioKey, sourceRatio: number) =>
  ({ original: sourceRatio, square: 1, wide: 0.8, mini: 0.75 })[key];

/** The size of the unzoomed picture, in multiples of the window that it covers. */
export function coverSize(key: CropRatioKey, sourceRatio: number) {
  const excess = sourceRatio / getTargetAspectRatio(key, sourceRatio);
  return { width: Math.max(1, excess), height: Math.max(1, 1 / excess) };
}

/** Limits the zoom, and the shift so that the picture still covers the whole window. */
export function clampCrop(
  crop: CropTransform,
  key: CropRatioKey,
  sourceRatio: number,
): CropTransform {
  const scale = clamp(crop.scale, MIN_CROP_SCALE, MAX_CROP_SCALE);
  const { width, height } = coverSize(key, sourceRatio);
  const limit = (shift: number, length: number) => {
    const largest = (length * scale - 1) / 2;
    return clamp(shift, -largest, largest) || 0;
  };
  return { scale, x: limit(crop.x, width), y: limit(crop.y, height) };
}

export function importedPhotoCrop(
  crop: CropTransform,
  key: CropRatioKey,
  sourceRatio: number,
): ImportedPhotoCrop {
  const { scale, x, y } = clampCrop(crop, key, sourceRatio);
  return {
    viewfinderMode: key === 'original' ? 'full' : key,
    customAspectRatio: key === 'original' ? sourceRatio : undefined,
    sourceAspectRatio: sourceRatio,
    cropScale: scale,
    cropOffsetX: x,
    cropOffsetY: y,
  };
}
