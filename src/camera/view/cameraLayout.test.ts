/*
 * Checks `cameraLayout` in two ways. Fixed windows pin exact positions for the three layouts, so a
 * changed margin shows up as a changed number. A sweep over many windows, ratios and dual shapes
 * then checks rules that hold whatever the numbers are: parts stay inside the window and do not
 * cover each other.
 */
import { expect, test } from 'vitest';
import type { Rect } from '../../drawing/drawing.ts';
import { type CameraLayout, cameraLayout } from './cameraLayout.ts';

const none = { top: 0, right: 0, bottom: 0, left: 0 };
const iPhone = { width: 390, height: 844, insets: { ...none, top: 47, bottom: 34 } };
const tablet = { width: 1194, height: 834, insets: { ...none, top: 24, bottom: 20 } };
const single = { mode: 'square' } as const;

// For the square, centring gives (844 - 378) / 2 - 20 = 213. The taller pictures are pushed up by
// the panel, whose top is at 636: 636 - 8 - 473 = 155 and 636 - 8 - 504 = 124.
test.each([
  ['square', { x: 6, y: 213, width: 378, height: 378 }],
  ['wide', { x: 6, y: 155, width: 378, height: 473 }],
  ['mini', { x: 6, y: 124, width: 378, height: 504 }],
] as const)('on a phone the %s viewfinder stands above the tools', (mode, viewfinder) => {
  const layout = cameraLayout(iPhone, { mode });
  expect(layout.viewfinder).toEqual(viewfinder);
  expect(layout.toolbar.y).toBe(57);
  // Below the square, which ends at 591, the zoom fits at 598. The other two end at 628 and are
  // upright, so it floats 52 above their lower edge.
  expect(layout.zoom.y).toBe(mode === 'square' ? 598 : 576);
});

// The height left after insets and controls is 834 - 24 - 20 - 148 = 642, less than the width on
// offer, so it sets the side of the square. Its left edge is (1194 - 642 - 112) / 2 = 220.
test('on a tablet the tools stand around a square', () => {
  const { viewfinder, mascot, toolbar, filters, tools, capture } = cameraLayout(tablet, single);
  expect(viewfinder).toEqual({ x: 220, y: 104, width: 642, height: 642 });
  expect(mascot).toMatchObject({ x: 58, y: 389 });
  expect(toolbar).toMatchObject({ x: 220, y: 36, width: 642 });
  expect(filters).toMatchObject({ x: 902, y: 104, height: 642 });
  expect(tools.y).toBe(757);
  expect(capture).toMatchObject({ x: 1078, y: 104, height: 642 });
  const upright = cameraLayout(tablet, { ...single, mode: 'mini' }).viewfinder;
  // The upright picture is centred in the same square without rounding, hence the fractions: 220 +
  // (642 - 481.62) / 2 = 300.19.
  expect(upright.x).toBeCloseTo(300.19, 2);
  expect(upright.width).toBeCloseTo(481.62, 2);
  expect(upright).toMatchObject({ y: 104, height: 642 });
});

test('a phone on its side has a landscape picture as high as the window less its margins', () => {
  const { kind, viewfinder } = cameraLayout(
    { width: 844, height: 390, insets: none },
    { ...single, mode: 'mini' },
  );
  expect(kind).toBe('landscape');
  expect(viewfinder).toMatchObject({ y: 12, width: 488, height: 366 });
});

// One pixel less in either direction leaves the expanded layout, and which one is lost decides
// between compact and landscape.
test.each([
  [700, 450, 'expanded'],
  [699, 450, 'compact'],
  [700, 449, 'landscape'],
])('a window of %i x %i is %s', (width, height, kind) => {
  expect(cameraLayout({ width, height, insets: none }, single).kind).toBe(kind);
});

test.each([
  ['phone', iPhone, 378],
  ['low phone', { width: 360, height: 640, insets: none }, 349],
  ['tablet', tablet, 642],
])('two pictures side by side take the whole width on a %s', (_, window, width) => {
  const { viewfinder } = cameraLayout(window, { mode: 'mini', dualAspect: 1.5 });
  expect(viewfinder.width).toBe(width);
  // Compared to one decimal because width and height are rounded to whole pixels: 349 by 233 is
  // about 1.498.
  expect(viewfinder.width / viewfinder.height).toBeCloseTo(1.5, 1);
});

const notched = { top: 0, right: 47, bottom: 21, left: 47 };
const windows = [
  [320, 568, none],
  [360, 640, none],
  [390, 664, none],
  iPhone,
  [568, 320, none],
  [667, 375, none],
  [740, 300, none],
  [844, 390, notched],
  [700, 450, none],
  [1024, 600, none],
  tablet,
  [1920, 1080, none],
].map((window) =>
  Array.isArray(window)
    ? { width: window[0] as number, height: window[1] as number, insets: window[2] as typeof none }
    : window,
);

test.each(windows)('nothing overlaps or leaves a window of $width x $height', (window) => {
  for (const mode of ['square', 'wide', 'mini'] as const)
    for (const dualAspect of [undefined, 0.375, 0.75, 2]) {
      // These parts are taken out because they may share space with others: the zoom can float on
      // the picture, the filters take the place of the tools, and `back` often equals `mascot`.
      // Only the zoom returns below, for the check against the window edges.
      const { kind, zoom, filters, lookName, back, mascot, ...places } = cameraLayout(window, {
        mode,
        dualAspect,
      });
      if (lookName) {
        // One of the two distances is negative, depending on which part is higher, so the larger
        // one is the real gap. On the phone with a square picture it is 598 - (561 + 18) = 19.
        const above = zoom.y - (lookName.y + lookName.height);
        const below = lookName.y - (zoom.y + zoom.height);
        expect(Math.max(above, below), `name of the look, ${mode}`).toBeGreaterThanOrEqual(8);
      }
      const apart: Partial<CameraLayout> = places;
      // The compact layout returns this rectangle even without dual mode, so it is dropped here
      // and not tested against the picture.
      if (!dualAspect) delete apart.dualControls;
      const rects = Object.entries(apart).filter(([, rect]) => rect) as [string, Rect][];
      for (const [name, { x, y, width, height }] of [...rects, ['zoom', zoom] as const]) {
        const note = `${name}, ${mode}, dual ${dualAspect}`;
        expect(Math.min(x, y), note).toBeGreaterThanOrEqual(0);
        expect(x + width, note).toBeLessThanOrEqual(window.width);
        expect(y + height, note).toBeLessThanOrEqual(window.height);
      }
      for (const [i, [name, a]] of rects.entries())
        for (const [other, b] of rects.slice(i + 1)) {
          // Both values are lengths of overlap, and a negative one is a gap. Rectangles are apart
          // if either is at most 0, so touching edges pass. On the tablet, toolbar and viewfinder
          // share 642 across but have 92 - 104 = -12 down.
          const across = Math.min(a.x + a.width, b.x + b.width) - Math.max(a.x, b.x);
          const down = Math.min(a.y + a.height, b.y + b.height) - Math.max(a.y, b.y);
          expect(
            Math.min(across, down),
            `${name} on ${other}, ${mode}, dual ${dualAspect}`,
          ).toBeLessThanOrEqual(0);
        }
    }
});

// Here the minimum of 96 takes precedence over fitting, so only the height is checked and not
// whether the parts overlap.
test('the lowest windows still show a picture', () => {
  for (const [width, height] of [
    [320, 330],
    [300, 180],
  ] as const)
    expect(
      cameraLayout({ width, height, insets: none }, single).viewfinder.height,
    ).toBeGreaterThanOrEqual(96);
});
