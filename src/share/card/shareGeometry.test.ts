/*
 * Pins the sizes of share canvases and cards to exact numbers, so a changed margin, factor or
 * rounding in the geometry fails here.
 */
import { expect, test } from 'vitest';
import {
  getShareCanvasCompositionSpec,
  getShareCardWidths,
  getSharePolaroidLayout,
} from './shareGeometry.ts';

// The last row asks for less than the 240 minimum, so the canvas is 240 wide; 4.5% of its height
// 300 is about 14, so the margin rises to its floor of 18.
test.each([
  [
    'PORTRAIT_3_4',
    360,
    { width: 360, height: 480, safeMarginY: 22, targetCardWidth: 302, maxCardHeight: 436 },
  ],
  [
    'PORTRAIT_4_5',
    720,
    { width: 720, height: 900, safeMarginY: 41, targetCardWidth: 605, maxCardHeight: 818 },
  ],
  [
    'ORIGINAL',
    200,
    { width: 240, height: 300, safeMarginY: 18, targetCardWidth: 202, maxCardHeight: 264 },
  ],
] as const)('the %s canvas asked for at width %d', (ratio, width, spec) => {
  expect(getShareCanvasCompositionSpec(ratio, width)).toEqual(spec);
});

test('a card follows the width of an upright screen and the height of a lying one', () => {
  const upright = {
    screenWidth: 390,
    screenHeight: 844,
    borderWidth: 32,
    photoAspectRatio: 0.75,
    padding: 16,
  };
  expect(getSharePolaroidLayout(upright)).toMatchObject({
    cardWidth: 330,
    cardHeight: 479,
    sideInset: 23,
    canvasWidth: 362,
    canvasHeight: 511,
  });
  expect(getShareCardWidths({ screenWidth: 1000, screenHeight: 600 }).cardWidth).toBeCloseTo(408);
  // 68% of 1024 is about 696, which the upper limit cuts to 500.
  expect(getShareCardWidths({ screenWidth: 1366, screenHeight: 1024 })).toEqual({
    panelWidth: 560,
    cardWidth: 500,
  });
});
