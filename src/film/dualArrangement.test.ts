/*
 * Checks the geometry of dual shots with worked numbers: first the inset for several styles, then
 * the halves of a split box.
 */
import { expect, test } from 'vitest';
import { dualArrangement } from './dualArrangement.ts';

const pip = { dualLayout: 'picture-in-picture', viewfinderMode: 'mini' } as const;

// At a width of 393 one unit is 1. The medium circle measures 0.34 * 393 = 133.62, so with the
// margin of 12 its x is 393 - 133.62 - 12 = 247.38.
test.each([
  [{}, { x: 247.38, y: 12, width: 133.62, height: 133.62, radius: 66.81 }],
  [
    { pipSize: 'large', pipCorner: 'bottom-left' },
    { x: 12, y: 354.3284, width: 157.6716 },
  ],
  [{ pipShape: 'rectangle' }, { width: 110.04, height: 147.4536, radius: 14 }],
  [
    { pipShape: 'rectangle', pipOrientation: 'landscape' },
    { width: 149.34, height: 107.5248 },
  ],
  [{ pipCorner: 'center' }, { x: 129.69, y: 195.19 }],
  [{ viewfinderMode: 'square' }, { radius: 12 }],
] as const)('the inset of a phone-wide box with %o', (style, expected) => {
  const { second } = dualArrangement(393, 524, { ...pip, ...style });
  // Only the listed fields are compared, so a row can name just what its style changes.
  for (const [name, value] of Object.entries(expected))
    expect(second[name as keyof typeof second], name).toBeCloseTo(value, 3);
});

test('split pictures share the box without a gap', () => {
  expect(dualArrangement(300, 200, { dualLayout: 'split-vertical' }).second).toMatchObject({
    x: 150,
    width: 150,
    height: 200,
  });
  expect(dualArrangement(300, 200, { dualLayout: 'split-horizontal' }).second).toMatchObject({
    y: 100,
    width: 300,
    height: 100,
  });
});
