import { afterEach, expect, test } from 'vitest';
import { device } from '../../platform/device.ts';
import { type SheetFrameGeometry, sheetFrameGeometry } from './sheetFrameGeometry.ts';

const { os } = device;
afterEach(() => {
  device.os = os;
});

const insets = (top = 0, right = 0, bottom = 0, left = 0) => ({ top, right, bottom, left });

test.each<[string, Parameters<typeof sheetFrameGeometry>, SheetFrameGeometry]>([
  [
    'upright phone: across, above the home indicator',
    [390, 844, insets(47, 0, 34, 0)],
    { expanded: false, left: 0, right: 0, maxHeight: 763 },
  ],
  [
    'tablet: a card in the middle',
    [1024, 768, insets()],
    { expanded: true, left: 232, right: 232, maxHeight: 720 },
  ],
  [
    'its own width',
    [1194, 834, insets(24, 0, 20, 0), 680],
    { expanded: true, left: 257, right: 257, maxHeight: 742 },
  ],
  [
    'off centre beside a one-sided inset',
    [1024, 768, insets(0, 0, 0, 100)],
    { expanded: true, left: 282, right: 182, maxHeight: 720 },
  ],
  [
    'centred on the whole screen all the same',
    [1024, 768, insets(0, 0, 0, 100), 560, true],
    { expanded: true, left: 232, right: 232, maxHeight: 720 },
  ],
  [
    'phone held sideways: between the insets',
    [844, 390, insets(0, 70, 21, 47)],
    { expanded: false, left: 47, right: 70, maxHeight: 369 },
  ],
])('%s', (_, window, geometry) => {
  device.os = 'android';
  expect(sheetFrameGeometry(...window)).toEqual(geometry);
});

test('an iPhone with a wide cut-out gets the whole width', () => {
  device.os = 'ios';
  const { left, right } = sheetFrameGeometry(844, 390, insets(0, 70, 21, 47));
  expect([left, right]).toEqual([0, 0]);
});
