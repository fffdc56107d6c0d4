/*
 * Checks the ratio that the sheet opens with, the limits of zoom and shift, and the fields that a
 * crop stores.
 */
import { expect, test } from 'vitest';
import { clampCrop, getInitialRatioKey, importedPhotoCrop, NO_CROP } from './crop.ts';

// A custom ratio wins over the viewfinder mode, but 0 counts as none.
test.each([
  [{ viewfinderMode: 'full' }, 'original'],
  [{ viewfinderMode: 'wide', customAspectRatio: 1.5 }, 'original'],
  [{ viewfinderMode: 'mini', customAspectRatio: 0 }, 'mini'],
  [{}, 'square'],
] as const)('a photo with %o opens on %s', (photo, key) => {
  expect(getInitialRatioKey(photo)).toBe(key);
});

// The shift of 10 and -10 is far too large, so the results are the limits themselves. At zoom 4 a
// 2:1 photo is 8 windows wide and 4 high, which leaves (8 - 1) / 2 = 3.5 and (4 - 1) / 2 = 1.5.
test.each([
  ['a wide photo moves sideways only', 'square', 2, 1, { scale: 1, x: 0.5, y: 0 }],
  ['a tall photo moves up and down only', 'square', 0.5, 1, { scale: 1, x: 0, y: -0.5 }],
  ['a photo of the same shape cannot move', 'original', 1.5, 1, NO_CROP],
  ['zooming stops at 4', 'square', 2, 9, { scale: 4, x: 3.5, y: -1.5 }],
  ['zooming out stops at 1 and pulls the photo back', 'wide', 0.8, 0.3, NO_CROP],
] as const)('%s', (_, key, sourceRatio, scale, expected) => {
  expect(clampCrop({ scale, x: 10, y: -10 }, key, sourceRatio)).toEqual(expected);
});

test('a fixed ratio clears the custom ratio of an earlier crop, and stores a shift that fits', () => {
  const original = importedPhotoCrop(NO_CROP, 'original', 2);
  expect(original).toMatchObject({ viewfinderMode: 'full', customAspectRatio: 2 });

  const merged = { ...original, ...importedPhotoCrop({ scale: 1, x: 3, y: 1 }, 'square', 2) };
  // `toEqual` ignores keys that are undefined, so this passes only if the earlier custom ratio of
  // 2 was overwritten.
  expect(merged).toEqual({
    viewfinderMode: 'square',
    sourceAspectRatio: 2,
    cropScale: 1,
    cropOffsetX: 0.5,
    cropOffsetY: 0,
  });
});
