/*
 * Checks which zoom steps a back camera offers, with their factors, and which of them open a
 * separate lens.
 */
import { expect, test } from 'vitest';
import { zoomOptions } from './zoomOptions.ts';

// The label stays 0.5x even if the lens stops earlier: with a minimum of 0.6 the value is max(0.6,
// 0.5) = 0.6.
test.each([
  ['wide and tele', 0.5, 8, 1, { '0.5x': 0.5, '1x': 1, '2x': 2 }],
  ['not quite as wide', 0.6, 8, 1, { '0.5x': 0.6, '1x': 1, '2x': 2 }],
  ['one lens', 1, 2, 1, { '1x': 1, '2x': 2 }],
  ['counts in percent', 100, 400, 100, { '1x': 100, '2x': 200 }],
  ['no zoom at all', 1, 1, 1, { '1x': 1 }],
])('%s', (_, minZoom, maxZoom, neutralZoom, expected) => {
  const options = zoomOptions({
    id: '',
    position: 'back',
    hasFlash: false,
    canLockExposure: false,
    minZoom,
    maxZoom,
    neutralZoom,
  });
  expect(Object.fromEntries(options.map(({ label, value }) => [label, value]))).toEqual(expected);
});

// An undefined entry is a step that the main lens takes by zooming. With a minimum of 0.6 the
// Android camera does this for all three.
test.each([
  ['ios', 1, ['ultra-wide', undefined, undefined]],
  ['android', 1, ['ultra-wide', undefined, 'telephoto']],
  ['android', 0.6, [undefined, undefined, undefined]],
] as const)('separate lenses on %s with a minimum zoom of %d', (os, minZoom, lenses) => {
  const device = { id: '', hasFlash: false, canLockExposure: false, maxZoom: 8, neutralZoom: 1 };
  const options = zoomOptions(
    { ...device, position: 'back', minZoom, extraLenses: ['ultra-wide', 'telephoto'] },
    os,
  );
  expect(options.map(({ lens }) => lens)).toEqual(lenses);
});
