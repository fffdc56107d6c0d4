/*
 * Checks how cameras are assigned to sides and extra lenses from their labels alone, using lists
 * shaped like those of phones and computers.
 */
import { expect, test } from 'vitest';
import { cameraSides, extraLenses, facing } from './cameraSides.ts';

/**
 * The id is the label's index, so expected numbers below point into the label list. Without
 * `modes`, the side comes from the label.
 */
const listed = (labels: string[]) =>
  labels.map((label, i) => ({ id: String(i), label, side: facing({ label }) }));

const IPHONE = [
  'Front Camera',
  'Back Triple Camera',
  'Back Dual Wide Camera',
  'Back Ultra Wide Camera',
  'Back Camera',
  'Back Telephoto Camera',
];
const ANDROID = [
  'camera2 3, facing front',
  'camera2 1, facing front',
  'camera2 10, facing back',
  'camera2 2, facing back',
  'camera2 0, facing back',
];

// Each pair is back, then front. With two unknown cameras, the last becomes the front one, hence 0
// and 1.
test.each([
  ['an Android phone that lists its main lenses last', ANDROID, [4, 1]],
  ['an iPhone', IPHONE, [4, 0]],
  ['the front camera first', ['Front Camera', 'Back Triple Camera'], [1, 0]],
  ['one webcam', ['FaceTime HD Camera'], [0]],
  ['two unknown ones', ['HD Webcam', 'USB Camera'], [0, 1]],
  ['a laptop with a second camera', ['Integrated Front Camera', 'USB Camera'], [1, 0]],
  ['two behind and none in front', ['Back Camera', 'Back Telephoto Camera'], [0]],
  ['none', [], []],
])('%s', (_, labels, [back, front]) => {
  expect(cameraSides(listed(labels))).toEqual({
    ...(back !== undefined && { back: String(back) }),
    ...(front !== undefined && { front: String(front) }),
  });
});

test('extra lenses are offered only where their labels identify them', () => {
  expect(extraLenses(listed(IPHONE))).toEqual({ 'ultra-wide': '3', telephoto: '5' });
  // These labels give only a number and a side, so neither lens pattern matches.
  expect(extraLenses(listed(ANDROID))).toEqual({});
});
