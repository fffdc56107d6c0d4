import { expect, test } from 'vitest';
import { framedPart } from './framedPart.ts';

const phone = { x: 0, y: 142, width: 390, height: 520 };
const square = { x: 6, y: 213, width: 378, height: 378 };

test.each([
  ['upright 3:4', 1200, 1600, phone, square, [19, 219, 1163, 1163]],
  ['upright 9:16 loses its ends first', 1080, 1920, phone, square, [17, 437, 1047, 1047]],
  ['lying webcam', 1920, 1080, phone, square, [568, 148, 785, 785]],
  ['all of the view', 1920, 1080, square, square, [420, 0, 1080, 1080]],
])('%s', (_, width, height, cameraView, viewfinder, [x, y, w, h]) => {
  const framing = { cameraView, viewfinder, lying: false };
  expect(framedPart({ width, height }, framing)).toEqual({ x, y, width: w, height: h });
});

test('beside the middle of a mirrored view lies the other side of the picture', () => {
  const cameraView = { x: 0, y: 0, width: 200, height: 100 };
  const framing = { cameraView, viewfinder: { x: 0, y: 0, width: 50, height: 100 }, lying: true };
  expect(framedPart({ width: 400, height: 200 }, framing).x).toBe(0);
  expect(framedPart({ width: 400, height: 200 }, framing, true).x).toBe(300);
});
