import { expect, test } from 'vitest';
import { getShareCanvasCompositionSpec } from './shareGeometry.ts';

test.each([
  ['PORTRAIT_3_4', false, 480, 22, 302, 436],
  ['SQUARE_1_1', false, 360, 18, 302, 324],
  ['STORY_9_16', true, 640, 0, 360, 640],
] as const)(
  'the room for a card on the canvas %s, with a full photo: %s',
  (ratio, isFullPhoto, height, safeMarginY, targetCardWidth, maxCardHeight) => {
    expect(getShareCanvasCompositionSpec(ratio, isFullPhoto)).toEqual({
      width: 360,
      height,
      safeMarginY,
      targetCardWidth,
      maxCardHeight,
    });
  },
);
