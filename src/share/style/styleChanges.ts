// What each choice in the share panel does to the style. Every function returns a new selection.
import type { ShareCanvasRatioKey } from '../../card/canvasRatios.ts';
import { isSeriesThemeKey } from '../../themes/catalog/seriesKeys.ts';
import { suitableCollageStyle } from './collageStyles.ts';
import {
  isFullPhotoShareLayout,
  type ShareCardLayoutKey,
  withFullPhotoShareLayout,
} from './shareCardLayouts.ts';
import { getShareStylePresetConfig, type ShareStylePresetKey } from './shareStylePresets.ts';
import type { ShareStyleSelection } from './shareStyleSelection.ts';
import type { ShareThemeKey } from './shareThemes.ts';

export const OFFICIAL_SHARE_PRESET_KEYS: readonly ShareStylePresetKey[] = [
  'VESK_LIGHT',
  'PHOTO_BLUR',
  'CORAL_KEEPSAKE',
  'BLUE_KEEPSAKE',
  'HAPPY_JOURNAL',
  'EDITORIAL_GRID',
  'SAGE_BOTANICAL',
  'NIGHT_CONFETTI',
  'CORAL_NOTE',
  'BLUE_HOUR',
  'PAPER_ARCHIVE',
  'MILK_GLASS',
];

/**
 * Sets the card layout. A full-photo layout starts with the photo's own ratio. Leaving it returns to
 * `framedRatio`, the ratio from before, unless another ratio was picked in the meantime.
 */
export function changeCardLayout(
  style: ShareStyleSelection,
  shareCardLayoutKey: ShareCardLayoutKey,
  framedRatio: ShareCanvasRatioKey,
): ShareStyleSelection {
  const wasFull = isFullPhotoShareLayout(style.shareCardLayoutKey);
  const isFull = isFullPhotoShareLayout(shareCardLayoutKey);
  let { shareCanvasRatioKey } = style;
  if (isFull && !wasFull) shareCanvasRatioKey = 'ORIGINAL';
  else if (wasFull && !isFull && shareCanvasRatioKey === 'ORIGINAL')
    shareCanvasRatioKey = framedRatio;
  return { ...style, shareCardLayoutKey, shareCanvasRatioKey };
}

/** The layout that a layout button picks: glass and brand layouts start in their full-photo form. */
export const layoutOfButton = (key: ShareCardLayoutKey): ShareCardLayoutKey =>
  ['GLASS_BORDERLESS', 'BRAND_GLASS', 'BRAND_BORDERLESS'].includes(key)
    ? withFullPhotoShareLayout(key, true)
    : key;

/** Everything that a preset sets. It leaves the canvas ratio alone. */
function presetValues(key: ShareStylePresetKey) {
  const config = getShareStylePresetConfig(key);
  return {
    ...config,
    shareBackgroundStyleKey: config.shareBackgroundStyleKey ?? 'SOFT_GRADIENT',
    shareCardLayoutKey: config.shareCardLayoutKey ?? 'POLAROID',
    customBackgroundColor: undefined,
  };
}

export function applyOfficialPreset(
  style: ShareStyleSelection,
  key: ShareStylePresetKey,
  framedRatio: ShareCanvasRatioKey,
): ShareStyleSelection {
  const values = presetValues(key);
  return { ...changeCardLayout(style, values.shareCardLayoutKey, framedRatio), ...values };
}

/**
 * The first official preset that equals the style. The collage style counts only for several photos, and
 * a style that does not suit their number counts as the one that they get instead.
 */
export function activePreset(style: ShareStyleSelection, photoCount: number) {
  const comparable = <T extends Pick<ShareStyleSelection, 'collageStyleKey'>>(values: T) => ({
    ...values,
    collageStyleKey:
      photoCount > 1 ? suitableCollageStyle(values.collageStyleKey, photoCount) : undefined,
  });
  const current = comparable(style);
  return OFFICIAL_SHARE_PRESET_KEYS.find((key) =>
    Object.entries(comparable(presetValues(key))).every(
      ([name, value]) => current[name as keyof ShareStyleSelection] === value,
    ),
  );
}

/** Picks a plain backdrop, which ends the photo blur and any custom colour. */
export const chooseBackdrop = (
  style: ShareStyleSelection,
  shareThemeKey: ShareThemeKey,
): ShareStyleSelection => ({
  ...style,
  shareThemeKey,
  shareBackgroundStyleKey: 'SOFT_GRADIENT',
  customBackgroundColor: undefined,
});

/** Series themes and styles exclude each other, so a series theme starts from the default preset. */
export const chooseSeries = (
  style: ShareStyleSelection,
  shareCardLayoutKey: ShareCardLayoutKey,
): ShareStyleSelection =>
  withValidSeries({ ...style, ...presetValues('VESK_LIGHT'), shareCardLayoutKey }, 1);

/** A series theme needs exactly one photo and a fixed ratio. Returns `style` itself when it is valid. */
export function withValidSeries(
  style: ShareStyleSelection,
  photoCount: number,
): ShareStyleSelection {
  if (!isSeriesThemeKey(style.shareCardLayoutKey)) return style;
  if (photoCount !== 1) return { ...style, shareCardLayoutKey: 'POLAROID' };
  return style.shareCanvasRatioKey === 'ORIGINAL'
    ? { ...style, shareCanvasRatioKey: 'SQUARE_1_1' }
    : style;
}
