import type { FilmRecipe } from '../filmRecipe.ts';
import { LEAK_BLUR } from '../leakCoverage.ts';

// A direct implementation of the film look, layer by layer in full precision. It is slow, and
// serves only as the reference in tests of the fast implementations.

/** Premultiplied, from 0 to 1. */
type Color = [red: number, green: number, blue: number, alpha: number];

/** Converts non-premultiplied RGBA of a picture in its box to premultiplied RGBA, both 0 to 255. */
export function filmReference(
  recipe: FilmRecipe,
  pixels: Uint8ClampedArray,
  width: number,
  height: number,
): Float64Array {
  const developed = new Float64Array(pixels.length);
  const toX = recipe.width / width;
  const toY = recipe.height / height;
  const leaks = recipe.leaks.map(({ area, color }) => {
    const across = Array.from({ length: width }, (_, x) =>
      blurred((x + 0.5) * toX, area.x, area.width),
    );
    const down = Array.from({ length: height }, (_, y) =>
      blurred((y + 0.5) * toY, area.y, area.height),
    );
    return { across, down, color };
  });

  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      const at = (y * width + x) * 4;
      const [red = 0, green = 0, blue = 0, alpha = 0] = Array.from(
        pixels.subarray(at, at + 4),
        (value) => value / 255,
      );
      const unitX = (x + 0.5) * toX;
      const unitY = (y + 0.5) * toY;

      let color = filter(recipe.matrix, red, green, blue, alpha);
      color = softLight(color, recipe.cast);
      color[3] = Math.min(1, color[3] + recipe.grain * noise(unitX, unitY, recipe.time));
      const distance = Math.hypot(unitX - recipe.width / 2, unitY - recipe.height / 2);
      const shade = recipe.vignette * Math.min(1, distance / recipe.vignetteRadius);
      color = over(color, [0, 0, 0], shade);
      for (const { across, down, color: leak } of leaks) {
        const cover = (across[x] ?? 0) * (down[y] ?? 0);
        color = over(color, [leak[0], leak[1], leak[2]], leak[3] * cover);
      }
      for (const speck of recipe.dust) {
        const cover =
          overlap(x, speck.x / toX, speck.size / toX) * overlap(y, speck.y / toY, speck.size / toY);
        color = over(color, [0, 0, 0], speck.opacity * cover);
      }
      developed.set(
        color.map((value) => value * 255),
        at,
      );
    }
  }
  return developed;
}

/**
 * Returns the largest difference in any channel between non-premultiplied pixels and the reference.
 */
export function largestDifference(pixels: Uint8ClampedArray, reference: Float64Array): number {
  return reference.reduce((largest, expected, index) => {
    const alpha = index % 4 === 3 ? 1 : (pixels[index | 3] ?? 0) / 255;
    const found = Math.round((pixels[index] ?? 0) * alpha);
    return Math.max(largest, Math.abs(found - Math.round(expected)));
  }, 0);
}

function filter(matrix: readonly number[], r: number, g: number, b: number, alpha: number): Color {
  const row = (start: number) => {
    const [red = 0, green = 0, blue = 0, weight = 0, offset = 0] = matrix.slice(start, start + 5);
    const value = red * r + green * g + blue * b + weight * alpha + offset;
    return Math.min(1, Math.max(0, value)) * alpha;
  };
  return [row(0), row(5), row(10), alpha];
}

function over(below: Color, [red, green, blue]: [number, number, number], alpha: number): Color {
  const rest = 1 - alpha;
  return [
    red * alpha + below[0] * rest,
    green * alpha + below[1] * rest,
    blue * alpha + below[2] * rest,
    alpha + below[3] * rest,
  ];
}

/** W3C compositing, with its soft-light blend where both layers are present. */
function softLight(below: Color, source: readonly [number, number, number, number]): Color {
  const [, , , alpha] = below;
  const [, , , cover] = source;
  const channel = (index: 0 | 1 | 2) => {
    const backdrop = alpha > 0 ? below[index] / alpha : 0;
    const tint = source[index];
    const root =
      backdrop <= 0.25 ? ((16 * backdrop - 12) * backdrop + 4) * backdrop : Math.sqrt(backdrop);
    const blend =
      tint <= 0.5
        ? backdrop - (1 - 2 * tint) * backdrop * (1 - backdrop)
        : backdrop + (2 * tint - 1) * (root - backdrop);
    return cover * (1 - alpha) * tint + cover * alpha * blend + (1 - cover) * alpha * backdrop;
  };
  return [channel(0), channel(1), channel(2), cover + alpha * (1 - cover)];
}

function noise(x: number, y: number, time: number): number {
  const wave = Math.sin((x + time) * 12.9898 + (y + time) * 78.233) * 43758.5453;
  return wave - Math.floor(wave);
}

/** The share of the pixel from `pixel` to `pixel + 1` that a span covers. */
const overlap = (pixel: number, start: number, length: number) =>
  Math.max(0, Math.min(pixel + 1, start + length) - Math.max(pixel, start));

/** A span of full coverage after the leaks' Gaussian blur. */
function blurred(position: number, start: number, length: number): number {
  const below = (limit: number) => errorFunction((limit - position) / (LEAK_BLUR * Math.SQRT2));
  return (below(start + length) - below(start)) / 2;
}

/** Computed by its power series. Beyond 4 it equals 1 to seven decimal places. */
function errorFunction(x: number): number {
  if (Math.abs(x) > 4) return Math.sign(x);
  let power = x;
  let sum = x;
  for (let n = 1; n < 100; n++) {
    power *= (-x * x) / n;
    sum += power / (2 * n + 1);
  }
  return (2 / Math.sqrt(Math.PI)) * sum;
}
