/*
 * Pins down how many marks each tested pattern has, or where they lie, and when there is no
 * pattern at all.
 */
import { expect, test } from 'vitest';
import { type FrameTextureVariant, framePaperTexture } from './framePaperTexture.ts';

/** Where each mark of a pattern begins, by its colour. */
const marksOf = (variant: FrameTextureVariant, width: number, height: number) =>
  framePaperTexture(variant, width, height, 10)?.children.map((node) => {
    if (node.kind !== 'path') return node.kind === 'rect' ? [node.x, node.y].join(' ') : '';
    // Each mark starts with one M, so splitting gives one piece more than there are marks.
    return node.d.split('M').length - 1;
  });

// For dots on 358 by 425, 28 columns times 33 rows make 924. The 20 by 20 row covers paper smaller
// than the leaves' usual spread.
test.each([
  ['matte', 358, 425, ['0 0']],
  ['linen', 358, 425, [41, 40]],
  ['dot', 358, 425, [924]],
  ['sticker_grid', 358, 425, [21, 25]],
  ['speckle', 358, 425, [120]],
  ['speckle', 100, 100, [24]],
  ['botanical', 358, 425, ['8 10', '51 71', '94 132', '137 193', '180 254', '223 315', '266 376']],
  ['botanical', 20, 20, ['8 10', '15 11', '10 12', '17 13', '12 14', '19 15', '14 16']],
] as const)('%s on %d by %d', (variant, width, height, marks) => {
  expect(marksOf(variant, width, height)).toEqual(marks);
});

test('smooth paper and paper without a size have no pattern', () => {
  expect(framePaperTexture('smooth', 100, 100)).toBeUndefined();
  expect(framePaperTexture('dot', 0, 100)).toBeUndefined();
  expect(framePaperTexture('dot', 100, -1)).toBeUndefined();
});
