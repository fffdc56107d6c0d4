/*
 * Checks how one share style turns into the next when a layout, preset, backdrop or series theme
 * is chosen. Most expectations compare whole selections, so a key that changes by accident fails
 * too.
 */
import { expect, test } from 'vitest';
import type { ShareCanvasRatioKey } from '../../card/canvasRatios.ts';
import type { ShareCardLayoutKey } from './shareCardLayouts.ts';
import { DEFAULT_SHARE_STYLE, type ShareStyleSelection } from './shareStyleSelection.ts';
import {
  activePreset,
  applyOfficialPreset,
  changeCardLayout,
  chooseBackdrop,
  chooseSeries,
  layoutOfButton,
  OFFICIAL_SHARE_PRESET_KEYS,
  withValidSeries,
} from './styleChanges.ts';

const style = (
  shareCardLayoutKey: ShareCardLayoutKey,
  shareCanvasRatioKey: ShareCanvasRatioKey,
): ShareStyleSelection => ({
  ...DEFAULT_SHARE_STYLE,
  shareCardLayoutKey,
  shareCanvasRatioKey,
});

// PORTRAIT_3_4 is the ratio to come back to. It is used only when a card leaves a full-photo
// layout at ORIGINAL, and STORY_9_16 survives the same step.
test.each([
  ['POLAROID', 'SQUARE_1_1', 'BRAND_GLASS', 'BRAND_GLASS_FULL', 'ORIGINAL'],
  ['POLAROID', 'SQUARE_1_1', 'BRAND_FROSTED_GLASS', 'BRAND_FROSTED_GLASS', 'ORIGINAL'],
  ['POLAROID', 'SQUARE_1_1', 'PHOTO_STRIP', 'PHOTO_STRIP', 'SQUARE_1_1'],
  ['BRAND_GLASS_FULL', 'ORIGINAL', 'POLAROID', 'POLAROID', 'PORTRAIT_3_4'],
  ['BRAND_GLASS_FULL', 'STORY_9_16', 'POLAROID', 'POLAROID', 'STORY_9_16'],
  ['PHOTO_STRIP_FULL', 'STORY_9_16', 'BRAND_BORDERLESS', 'BRAND_BORDERLESS_FULL', 'STORY_9_16'],
] as const)(
  'from %s at %s, the button %s gives %s at %s',
  (from, fromRatio, button, to, toRatio) => {
    expect(
      changeCardLayout(style(from, fromRatio), layoutOfButton(button), 'PORTRAIT_3_4'),
    ).toEqual(style(to, toRatio));
  },
);

test.each(OFFICIAL_SHARE_PRESET_KEYS)(
  '%s replaces every earlier choice and is then the active preset',
  (key) => {
    // No preset sets a custom colour, so it has to be removed for the preset to count as active.
    const before = {
      ...style('BRAND_GLASS_FULL', 'ORIGINAL'),
      customBackgroundColor: '#123456',
      collageStyleKey: 'PIP',
    } as const;
    const after = applyOfficialPreset(before, key, 'STORY_9_16');
    expect(activePreset(after, 4)).toBe(key);
    expect(after.shareCanvasRatioKey).toBe('STORY_9_16');
    // Two photos can't have most presets' collage styles, and get a grid.
    expect(activePreset({ ...after, collageStyleKey: 'GRID' }, 2)).toBe(key);
  },
);

// One photo has nothing to arrange, so PIP doesn't end the preset there, but with two photos it
// does.
test.each([
  [{ customBackgroundColor: '#123456' }, 1, undefined],
  [{ frameTextureKey: 'DOT' }, 1, undefined],
  [{ collageStyleKey: 'PIP' }, 1, 'VESK_LIGHT'],
  [{ collageStyleKey: 'PIP' }, 2, undefined],
] as const)('with %o and %i photos, the active preset is %s', (change, photoCount, preset) => {
  expect(activePreset({ ...DEFAULT_SHARE_STYLE, ...change }, photoCount)).toBe(preset);
});

test('a backdrop ends the photo blur', () => {
  // PHOTO_BLUR differs from the default style only in theme and background, so the new backdrop
  // must also bring back SOFT_GRADIENT.
  const blurred = applyOfficialPreset(DEFAULT_SHARE_STYLE, 'PHOTO_BLUR', 'PORTRAIT_4_5');
  expect(chooseBackdrop(blurred, 'MATCHA')).toEqual({
    ...DEFAULT_SHARE_STYLE,
    shareThemeKey: 'MATCHA',
  });
});

test.each([
  ['ORIGINAL', 'SQUARE_1_1'],
  ['STORY_9_16', 'STORY_9_16'],
] as const)('a series theme drops the style, and turns the ratio %s into %s', (before, after) => {
  const styled = {
    ...style('BRAND_GLASS_FULL', before),
    shareThemeKey: 'MATCHA',
    frameTextureKey: 'DOT',
  } as const;
  // The expected style is built from the defaults, so MATCHA and DOT must be gone.
  expect(chooseSeries(styled, 'SERIES_MOON_ARCHIVE')).toEqual(style('SERIES_MOON_ARCHIVE', after));
});

test('a series theme stays with one photo only', () => {
  const series = style('SERIES_MOON_ARCHIVE', 'SQUARE_1_1');
  // The same object must come back, not an equal one. `useStyleActions` compares by identity after
  // every render, and a new object each time would make it report changes without end.
  expect(withValidSeries(series, 1)).toBe(series);
  expect(withValidSeries(series, 2).shareCardLayoutKey).toBe('POLAROID');
});
