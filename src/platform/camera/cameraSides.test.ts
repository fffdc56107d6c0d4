import { expect, test } from 'vitest';
import { cameraSides, facing } from './cameraSides.ts';

test.each([
  [
    'a phone',
    ['camera2 0, facing back', 'camera2 1, facing front', 'camera2 2, facing back'],
    [0, 1],
  ],
  ['the front camera first', ['Front Camera', 'Back Triple Camera'], [1, 0]],
  ['one webcam', ['FaceTime HD Camera'], [0]],
  ['two unknown ones', ['HD Webcam', 'USB Camera'], [0, 1]],
  ['a laptop with a second camera', ['Integrated Front Camera', 'USB Camera'], [1, 0]],
  ['two behind and none in front', ['Back Camera', 'Back Telephoto Camera'], [0]],
  ['none', [], []],
])('%s', (_, labels, [back, front]) => {
  const cameras = labels.map((label, i) => ({ id: String(i), side: facing({ label }) }));
  expect(cameraSides(cameras)).toEqual({
    ...(back !== undefined && { back: String(back) }),
    ...(front !== undefined && { front: String(front) }),
  });
});
