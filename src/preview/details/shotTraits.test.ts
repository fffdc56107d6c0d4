/*
 * Checks the exact wording and order of the chips for three made-up photos, joined with commas.
 */
import { expect, test } from 'vitest';
import type { StoredPhoto } from '../../state/storedPhoto.ts';
import { photo } from '../../state/testing.ts';
import { shotTraits } from './shotTraits.ts';

/**
 * Spreads copy the preset and its characteristics, so the fixture's own objects stay unchanged.
 * One flag sets light leaks and dust together.
 */
function look(grain: number, hasFlaws: boolean) {
  const { preset } = photo('1');
  const characteristics = { ...preset.characteristics, hasLightLeak: hasFlaws, hasDust: hasFlaws };
  return { ...preset, grain, characteristics };
}

test.each<[Partial<StoredPhoto>, string]>([
  [
    { preset: look(0.17, false), dualSwapOrder: true, markStyle: 'none', caption: '' },
    'Single lens, Ratio 1:1, Clean edges, Clear finish, Soft grain',
  ],
  [
    {
      preset: look(0.3, true),
      captureMode: 'dual',
      dualLayout: 'picture-in-picture',
      viewfinderMode: 'full',
      dualSwapOrder: true,
      caption: 'Hello',
      markStyle: 'stamp',
    },
    'Dual PiP BR, Ratio Full, Swapped order, Custom caption, stamp mark, Light leaks, Dust texture, Heavy grain',
  ],
  [
    { preset: look(0.18, false), captureMode: 'dual', viewfinderMode: 'mini' },
    'Dual Split V, Ratio 3:4, Clean edges, Clear finish, Balanced grain',
  ],
])('the chips of a shot, case %#', (fields, chips) => {
  expect(shotTraits(photo('1', fields)).join(', ')).toBe(chips);
});
