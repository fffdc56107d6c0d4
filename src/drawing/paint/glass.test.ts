/*
 * Paints glass over a generated photo with refract and addMist, then compares the result with
 * colours worked out by separate formulas. For sampled pixels inside the glass box, the inverse
 * matrix leads from a pixel centre to units, referenceGlass picks the points that show there, and
 * the forward matrix with colorAt reads them from the photo. The rim, blur and mist numbers repeat
 * those of glass.ts by hand, so an intended change there must be made here too.
 */
import { expect, test } from 'vitest';
import type { Glass, XY } from '../drawing.ts';
import { invert, type Matrix } from './geometry.ts';
import { addMist, refract } from './glass.ts';

// An independent reference implementation of glass: slow, pixel by pixel, with its own constants.

type Color = readonly number[];

const smoothstep = (from: number, to: number, value: number) => {
  const t = Math.min(1, Math.max(0, (value - from) / (to - from)));
  return t * t * (3 - 2 * t);
};

function referenceGlass(glass: Glass, [x, y]: XY, photo: (point: XY) => Color): Color {
  const half = [glass.width / 2, glass.height / 2] as const;
  const center = [glass.x + half[0], glass.y + half[1]] as const;
  // Signed distance to the rounded outline, negative inside. For the 60 by 24 glass with radius
  // 12, the centre gives q = [-18, 0] and so -12.
  const distance = (px: number, py: number) => {
    const q = [Math.abs(px - center[0]), Math.abs(py - center[1])].map(
      (value, axis) => value - (half[axis] as number) + glass.radius,
    ) as [number, number];
    const outside = Math.hypot(Math.max(q[0], 0), Math.max(q[1], 0));
    return outside + Math.min(Math.max(...q), 0) - glass.radius;
  };
  const d = distance(x, y);
  // Differences across one unit give the direction in which the distance grows. They cancel at the
  // centre, where the small addition keeps the division below from being 0 / 0.
  const grows = [
    distance(x + 0.5, y) - distance(x - 0.5, y) + 0.0001,
    distance(x, y + 0.5) - distance(x, y - 0.5) + 0.0001,
  ] as const;
  // Dividing by the length makes the shift depend on depth alone: with strength 4 it is 4 units at
  // the outline, 2 at depth 4 and none from depth 8.
  const pull = ((1 - smoothstep(0, 8, -d)) * glass.strength) / Math.hypot(...grows);
  const u = [x - grows[0] * pull, y - grows[1] * pull] as const;

  const b = glass.frosted ? 3 : 0.9;
  const at = (dx: number, dy: number) => photo([u[0] + dx * b, u[1] + dy * b]);
  const corners = [at(1, 1), at(-1, 1), at(1, -1), at(-1, -1)];
  const sides = [at(1, 0), at(-1, 0), at(0, 1), at(0, -1)];
  const sum = (colors: Color[], channel: number) =>
    colors.reduce((total, color) => total + (color[channel] as number), 0);
  // Both sets of weights add up to 1, so an even area keeps its colour.
  const seen = [0, 1, 2].map((channel) =>
    glass.frosted
      ? 0.2 * sum([at(0, 0)], channel) + 0.1 * sum([...corners, ...sides], channel)
      : 0.4 * sum([at(0, 0)], channel) + 0.15 * sum(corners, channel),
  );

  if (!glass.mist) return seen;
  const end = smoothstep(0.3, 0.85, Math.abs(y - center[1]) / half[1]);
  const veil = (1 - smoothstep(0, glass.mist, Math.max(0, -d))) * (0.07 + 0.08 * end);
  return seen.map((value) => 255 * veil + value * (1 - veil));
}

const WIDTH = 250;
const HEIGHT = 200;

const pixelsOf = (colorAt: (x: number, y: number) => Color): ImageData => {
  const data = new Uint8ClampedArray(WIDTH * HEIGHT * 4);
  for (let y = 0; y < HEIGHT; y++)
    for (let x = 0; x < WIDTH; x++) data.set([...colorAt(x, y), 255], (y * WIDTH + x) * 4);
  return { data, width: WIDTH, height: HEIGHT } as unknown as ImageData;
};

/** The colour at any point: mixed from four pixels, those at the edges repeated. */
function colorAt({ data }: ImageData, x: number, y: number): Color {
  // Pixel centres lie at halves: x = 10.75 gives left = 10 and right = 0.25, so pixel 10 counts
  // for 0.75 and pixel 11 for 0.25.
  const [left, top] = [Math.floor(x - 0.5), Math.floor(y - 0.5)];
  const [right, bottom] = [x - 0.5 - left, y - 0.5 - top];
  const pixel = (px: number, py: number, channel: number) =>
    data[
      (Math.min(HEIGHT - 1, Math.max(0, py)) * WIDTH + Math.min(WIDTH - 1, Math.max(0, px))) * 4 +
        channel
    ] as number;
  return [0, 1, 2].map(
    (channel) =>
      pixel(left, top, channel) * (1 - right) * (1 - bottom) +
      pixel(left + 1, top, channel) * right * (1 - bottom) +
      pixel(left, top + 1, channel) * (1 - right) * bottom +
      pixel(left + 1, top + 1, channel) * right * bottom,
  );
}

test.each<[string, Partial<Glass>, Matrix]>([
  ['clear glass', {}, [2, 0, 0, 2, 0, 0]],
  ['frosted glass at the edge of the picture', { frosted: true }, [2, 0, 0, 2, 85, 120]],
  ['glass with mist', { mist: 4 }, [3, 0, 0, 3, -20, -10]],
  ['a turned bar', { mist: 3 }, [1.2, 1.6, -1.6, 1.2, 60, 10]],
])('%s keeps to the rule', (_, changes, matrix) => {
  const glass: Glass = {
    kind: 'glass',
    x: 20,
    y: 14,
    width: 60,
    height: 24,
    radius: 12,
    strength: 4,
    ...changes,
  };
  const waves = (x: number, y: number) => [
    127 + 120 * Math.sin(x / 3),
    127 + 120 * Math.cos(y / 4),
    (x * 7 + y * 13) % 256,
  ];
  // Must be opaque: refract premultiplies this data in place, and only full alpha leaves it
  // unchanged for the reference to read afterwards.
  const photo = pixelsOf(waves);
  const painted = pixelsOf(() => [0, 0, 0]);
  const place = { left: 0, top: 0 };
  const back = invert(matrix) as Matrix;
  refract(glass, { ...place, pixels: photo }, { ...place, pixels: painted }, matrix, back);
  if (glass.mist) addMist(glass, { ...place, pixels: painted }, back);

  const map = ([a, b, c, d, e, f]: Matrix, [x, y]: XY): XY => [
    a * x + c * y + e,
    b * x + d * y + f,
  ];
  let compared = 0;
  let largest = 0;
  for (let row = 0; row < HEIGHT; row += 3)
    for (let column = 0; column < WIDTH; column += 3) {
      const [x, y] = map(back, [column + 0.5, row + 0.5]);
      // The rounded corners are compared too, because refract does not cut them off.
      if (x < 20 || x > 80 || y < 14 || y > 38) continue;
      compared++;
      const expected = referenceGlass(glass, [x, y], (point) =>
        colorAt(photo, ...map(matrix, point)),
      );
      expected.forEach((value, channel) => {
        const result = painted.data[(row * WIDTH + column) * 4 + channel] as number;
        largest = Math.max(largest, Math.abs(result - value));
      });
    }
  // Guards against a pass that compared next to nothing. At scale 2 the box covers 120 by 48
  // pixels, of which every third each way gives 640.
  expect(compared).toBeGreaterThan(500);
  // Glass and mist both round to whole values.
  expect(largest).toBeLessThanOrEqual(1);
});
