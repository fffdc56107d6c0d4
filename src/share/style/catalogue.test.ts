/*
 * Checks the layout key rules, the style a screen starts with and the labels of the option lists.
 * The last test switches the active language and doesn't switch it back, so a test here that
 * expects English labels has to stand before it.
 */
import { expect, test } from 'vitest';
import { getShareCanvasRatioOptions } from '../../card/canvasRatios.ts';
import { loadDictionary } from '../../localization/dictionaries.ts';
import { setActiveLanguagePreference } from '../../localization/languages.ts';
import { COLLAGE_STYLES } from './collageStyles.ts';
import {
  isFullPhotoShareLayout,
  isGlassShareLayout,
  withFullPhotoShareLayout,
} from './shareCardLayouts.ts';
import { SHARE_STYLE_PRESET_OPTIONS } from './shareStylePresets.ts';
import { initialShareStyle } from './shareStyleSelection.ts';

// After the key come: is it full-photo, is it glass, and its form with full photo on and off.
// BRAND_BORDERLESS counts as full-photo even without the suffix.
test.each([
  ['POLAROID', false, false, 'POLAROID', 'POLAROID'],
  ['PHOTO_STRIP_FULL', true, false, 'PHOTO_STRIP_FULL', 'PHOTO_STRIP'],
  ['GLASS_BORDERLESS', false, true, 'GLASS_BORDERLESS_FULL', 'GLASS_BORDERLESS'],
  ['BRAND_BORDERLESS', true, false, 'BRAND_BORDERLESS_FULL', 'BRAND_BORDERLESS'],
  ['BRAND_FROSTED_GLASS_FULL', true, true, 'BRAND_FROSTED_GLASS_FULL', 'BRAND_FROSTED_GLASS'],
  ['SERIES_SEA_LETTER', false, false, 'SERIES_SEA_LETTER', 'SERIES_SEA_LETTER'],
] as const)('the layout %s', (key, ...expected) => {
  expect([
    isFullPhotoShareLayout(key),
    isGlassShareLayout(key),
    withFullPhotoShareLayout(key, true),
    withFullPhotoShareLayout(key, false),
  ]).toEqual(expected);
});

// Plain objects inherit "constructor", so a lookup that accepted inherited names would take it for
// a texture. It has to fall back to SMOOTH.
test("a screen starts with the photo's own frame and paper, if they exist", () => {
  expect(
    initialShareStyle({ frameThemeKey: 'WARM_PAPER', frameTextureKey: 'constructor' }),
  ).toMatchObject({ frameThemeKey: 'WARM_PAPER', frameTextureKey: 'SMOOTH' });
});

// The options are picked out before the switch, and `labels` reads them again after it.
test('lists that were built at the start read in the current language', async () => {
  const [original, portrait] = getShareCanvasRatioOptions(true);
  const labels = () =>
    [original, portrait, SHARE_STYLE_PRESET_OPTIONS[1], COLLAGE_STYLES.PIP].map(
      (option) => option?.label,
    );
  expect(labels()).toEqual(['Original Ratio', '4:5', 'Photo Blur', 'PiP']);
  await loadDictionary('ja');
  setActiveLanguagePreference('ja');
  expect(labels()).toEqual(['元の比率', '4:5', '写真ぼかし', 'PiP']);
});
