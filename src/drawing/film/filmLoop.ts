import { type DustPixels, dustPixels } from './dustPixels.ts';
import type { ColorMatrix } from './filmMath.ts';
import type { FilmColor, FilmRecipe } from './filmRecipe.ts';
import { leakCoverage } from './leakCoverage.ts';

// The CPU implementation of the film look. Every pixel goes through the matrix and one curve for
// each channel, which holds the colour cast, and then under the vignette, light leaks and dust.
// Where the box shows through, such as beside a contained picture, the cast is a colour of its own
// and grain adds coverage.

/** The last index of a tone curve. This resolution keeps the error below 0.1 of an 8-bit step. */
const CURVE_END = 4096;

/** Processes full rows in place. Pixels are non-premultiplied RGBA, and the first row is `top`. */
export type DevelopRows = (pixels: Uint8ClampedArray, top: number) => void;

export function createFilmLoop(recipe: FilmRecipe, width: number, height: number): DevelopRows {
  const [redCast, greenCast, blueCast, castAlpha] = recipe.cast;
  const redCurve = toneCurve(redCast, castAlpha);
  const greenCurve = toneCurve(greenCast, castAlpha);
  const blueCurve = toneCurve(blueCast, castAlpha);
  // Maps channels of 0 to 255 to indexes of the curves. The extra 0.5 in the offsets rounds them.
  const [rr, rg, rb, , r0, gr, gg, gb, , g0, br, bg, bb, , b0] = recipe.matrix.map(
    (value, index) => (index % 5 === 4 ? value * CURVE_END + 0.5 : (value * CURVE_END) / 255),
  ) as unknown as ColorMatrix;
  const lights = createLights(recipe, width, height);
  const { keep, red: redLight, green: greenLight, blue: blueLight } = lights;

  return (pixels, top) => {
    for (let y = top, at = 0; at < pixels.length; y++) {
      lights.moveTo(y);
      for (let x = 0; x < width; x++, at += 4) {
        const red = pixels[at] as number;
        const green = pixels[at + 1] as number;
        const blue = pixels[at + 2] as number;
        const alpha = pixels[at + 3] as number;
        let r = redCurve[onCurve(rr * red + rg * green + rb * blue + r0)] as number;
        let g = greenCurve[onCurve(gr * red + gg * green + gb * blue + g0)] as number;
        let b = blueCurve[onCurve(br * red + bg * green + bb * blue + b0)] as number;
        const kept = keep[x] as number;
        if (alpha === 255) {
          pixels[at] = r * kept + (redLight[x] as number);
          pixels[at + 1] = g * kept + (greenLight[x] as number);
          pixels[at + 2] = b * kept + (blueLight[x] as number);
          continue;
        }
        const filled = alpha / 255;
        const tint = 255 * castAlpha * (1 - filled);
        r = r * filled + redCast * tint;
        g = g * filled + greenCast * tint;
        b = b * filled + blueCast * tint;
        const grain = recipe.grain * grainNoise(recipe, (x + 0.5) / width, (y + 0.5) / height);
        const cover = Math.min(1, castAlpha + filled * (1 - castAlpha) + grain);
        const covered = 1 - (1 - cover) * kept;
        const straight = covered > 0 ? 1 / covered : 0;
        pixels[at] = (r * kept + (redLight[x] as number)) * straight;
        pixels[at + 1] = (g * kept + (greenLight[x] as number)) * straight;
        pixels[at + 2] = (b * kept + (blueLight[x] as number)) * straight;
        pixels[at + 3] = 255 * covered;
      }
    }
  };
}

const onCurve = (place: number) => (place < 0 ? 0 : place > CURVE_END ? CURVE_END : place | 0);

/** Returns the colour cast's lookup table for one channel, from 0…CURVE_END to 0…255. */
function toneCurve(cast: number, alpha: number): Float32Array {
  return Float32Array.from({ length: CURVE_END + 1 }, (_, place) => {
    const channel = place / CURVE_END;
    return 255 * (channel + alpha * (softLight(channel, cast) - channel));
  });
}

/** The soft-light blend of the web's compositing rules. */
function softLight(backdrop: number, source: number): number {
  if (source <= 0.5) return backdrop - (1 - 2 * source) * backdrop * (1 - backdrop);
  const lit =
    backdrop <= 0.25 ? ((16 * backdrop - 12) * backdrop + 4) * backdrop : Math.sqrt(backdrop);
  return backdrop + (2 * source - 1) * (lit - backdrop);
}

/** Returns noise from 0 up to 1 for a position given in fractions of the box. */
function grainNoise(recipe: FilmRecipe, x: number, y: number): number {
  const across = (x * recipe.width + recipe.time) * 12.9898;
  const down = (y * recipe.height + recipe.time) * 78.233;
  const wave = Math.sin(across + down) * 43758.5453;
  return wave - Math.floor(wave);
}

/** Vignette, light leaks and dust as one layer, held a row at a time. */
interface Lights {
  moveTo(y: number): void;
  /** The share of the picture that shows through. */
  keep: Float32Array;
  /** What the layer adds, up to 255. */
  red: Float32Array;
  green: Float32Array;
  blue: Float32Array;
}

/** Coverage below this is invisible: it is a fortieth of an 8-bit step. */
const LEAST_COVERAGE = 1e-4;

function createLights(recipe: FilmRecipe, width: number, height: number): Lights {
  const keep = new Float32Array(width);
  const red = new Float32Array(width);
  const green = new Float32Array(width);
  const blue = new Float32Array(width);
  const leaks = recipe.leaks.map((leak) => ({
    color: leak.color,
    ...leakCoverage(leak, recipe, width, height),
  }));
  const dust = dustPixels(recipe, width, height);
  // Squares of the distances from the middle, in radii of the vignette.
  const squares = (length: number, units: number) =>
    Float32Array.from(
      { length },
      (_, index) => ((((index + 0.5) / length - 0.5) * units) / recipe.vignetteRadius) ** 2,
    );
  const across = squares(width, recipe.width);
  const down = squares(height, recipe.height);

  function layVignette(square: number) {
    for (let x = 0; x < width; x++) {
      const distance = Math.sqrt((across[x] as number) + square);
      keep[x] = 1 - recipe.vignette * Math.min(1, distance);
    }
  }

  function layLeak([r, g, b]: FilmColor, alpha: number, columns: Float32Array) {
    for (let x = 0; x < width; x++) {
      const cover = alpha * (columns[x] as number);
      const open = 1 - cover;
      keep[x] = (keep[x] as number) * open;
      red[x] = (red[x] as number) * open + 255 * r * cover;
      green[x] = (green[x] as number) * open + 255 * g * cover;
      blue[x] = (blue[x] as number) * open + 255 * b * cover;
    }
  }

  function layDust({ left, top, right, bottom, opacity }: DustPixels, y: number) {
    const rows = Math.min(y + 1, bottom) - Math.max(y, top);
    if (rows <= 0) return;
    for (let x = Math.floor(left); x < Math.min(right, width); x++) {
      const columns = Math.min(x + 1, right) - Math.max(x, left);
      const open = 1 - opacity * rows * columns;
      for (const values of [keep, red, green, blue]) values[x] = (values[x] as number) * open;
    }
  }

  return {
    keep,
    red,
    green,
    blue,
    moveTo(y) {
      for (const channel of [red, green, blue]) channel.fill(0);
      layVignette(down[y] as number);
      for (const { color, columns, rows } of leaks) {
        const alpha = color[3] * (rows[y] as number);
        if (alpha > LEAST_COVERAGE) layLeak(color, alpha, columns);
      }
      for (const speck of dust) layDust(speck, y);
    },
  };
}
