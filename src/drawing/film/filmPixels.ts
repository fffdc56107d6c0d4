import { type FilmColor, type FilmRecipe, LEAK_BLUR } from './filmRecipe.ts';

// The film look on the processor. Opaque pixels take a short road: matrix, one curve for each channel,
// and the lights over the picture. The others, such as the bars beside a contained picture, are worked
// out layer by layer.

/** Last place of a tone curve: fine enough for an error of a tenth of a step of 255. */
const CURVE_END = 4096;

/** Develops a picture that already lies at its place in the box: straight RGBA, changed in place. */
export function developPixels(
  recipe: FilmRecipe,
  pixels: Uint8ClampedArray,
  width: number,
  height: number,
): void {
  const [redCast, greenCast, blueCast, castAlpha] = recipe.cast;
  const redCurve = toneCurve(redCast, castAlpha);
  const greenCurve = toneCurve(greenCast, castAlpha);
  const blueCurve = toneCurve(blueCast, castAlpha);
  // From channels of 0 to 255 to places on the curves. The half step in the offsets rounds.
  const [rr, rg, rb, , r0, gr, gg, gb, , g0, br, bg, bb, , b0] = recipe.matrix.map(
    (value, index) => (index % 5 === 4 ? value * CURVE_END + 0.5 : (value * CURVE_END) / 255),
  ) as MatrixNumbers;
  const lights = createLights(recipe, width, height);

  for (let y = 0, at = 0; y < height; y++) {
    lights.moveTo(y);
    for (let x = 0; x < width; x++, at += 4) {
      const red = pixels[at] as number;
      const green = pixels[at + 1] as number;
      const blue = pixels[at + 2] as number;
      const alpha = pixels[at + 3] as number;
      let r = redCurve[onCurve(rr * red + rg * green + rb * blue + r0)] as number;
      let g = greenCurve[onCurve(gr * red + gg * green + gb * blue + g0)] as number;
      let b = blueCurve[onCurve(br * red + bg * green + bb * blue + b0)] as number;
      const keep = lights.keep[x] as number;
      if (alpha === 255) {
        pixels[at] = r * keep + (lights.red[x] as number);
        pixels[at + 1] = g * keep + (lights.green[x] as number);
        pixels[at + 2] = b * keep + (lights.blue[x] as number);
        continue;
      }
      // Where the box shows through, the cast is a colour of its own and grain adds coverage.
      const filled = alpha / 255;
      const open = 255 * castAlpha * (1 - filled);
      let cover = castAlpha + filled * (1 - castAlpha);
      if (recipe.grain > 0) {
        const grain = recipe.grain * filmNoise(recipe, (x + 0.5) / width, (y + 0.5) / height);
        cover = Math.min(1, cover + grain);
      }
      cover = 1 - (1 - cover) * keep;
      r = r * filled + redCast * open;
      g = g * filled + greenCast * open;
      b = b * filled + blueCast * open;
      const straight = cover > 0 ? 1 / cover : 0;
      pixels[at] = (r * keep + (lights.red[x] as number)) * straight;
      pixels[at + 1] = (g * keep + (lights.green[x] as number)) * straight;
      pixels[at + 2] = (b * keep + (lights.blue[x] as number)) * straight;
      pixels[at + 3] = 255 * cover;
    }
  }
}

type Row = [number, number, number, number, number];
type MatrixNumbers = [...Row, ...Row, ...Row];

const onCurve = (place: number) => (place < 0 ? 0 : place > CURVE_END ? CURVE_END : place | 0);

/** What the colour cast makes of an opaque channel: from 0…CURVE_END to 0…255. */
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

function createLights(recipe: FilmRecipe, width: number, height: number): Lights {
  const { vignette, vignetteRadius } = recipe;
  const keep = new Float32Array(width);
  const red = new Float32Array(width);
  const green = new Float32Array(width);
  const blue = new Float32Array(width);
  const leaks = recipe.leaks.map(({ area, color }) => ({
    color,
    columns: blurredSpan(width, recipe.width, area.x, area.width),
    rows: blurredSpan(height, recipe.height, area.y, area.height),
  }));

  function layVignette(y: number) {
    const dy = ((y + 0.5) / height - 0.5) * recipe.height;
    for (let x = 0; x < width; x++) {
      const dx = ((x + 0.5) / width - 0.5) * recipe.width;
      const distance = Math.sqrt(dx * dx + dy * dy) / vignetteRadius;
      keep[x] = 1 - vignette * Math.min(distance, 1);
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

  /** A black square; its edges cover the pixels that they cross in part. */
  function layDust({ x, y, size, opacity }: FilmRecipe['dust'][number], row: number) {
    const perUnit = width / recipe.width;
    const rows = overlap(row, (y * height) / recipe.height, (size * height) / recipe.height);
    if (rows === 0) return;
    for (let at = Math.floor(x * perUnit); at < Math.min(width, (x + size) * perUnit); at++) {
      const open = 1 - opacity * rows * overlap(at, x * perUnit, size * perUnit);
      for (const values of [keep, red, green, blue]) values[at] = (values[at] as number) * open;
    }
  }

  return {
    keep,
    red,
    green,
    blue,
    moveTo(y) {
      keep.fill(1);
      for (const channel of [red, green, blue]) channel.fill(0);
      if (vignette > 0) layVignette(y);
      for (const { color, columns, rows } of leaks) {
        const alpha = color[3] * (rows[y] as number);
        if (alpha > LEAST_LEAK) layLeak(color, alpha, columns);
      }
      for (const speck of recipe.dust) layDust(speck, y);
    },
  };
}

/** The share of the pixel from `pixel` to `pixel + 1` that a span covers. */
const overlap = (pixel: number, start: number, length: number) =>
  Math.max(0, Math.min(pixel + 1, start + length) - Math.max(pixel, start));

/** A leak that covers less can't be seen: a fiftieth of a step of 255. */
const LEAST_LEAK = 1e-4;

/** How much of each pixel a blurred span covers, along one axis. */
function blurredSpan(pixels: number, units: number, start: number, length: number): Float32Array {
  const edge = (distance: number) => errorFunction(distance / (LEAK_BLUR * Math.SQRT2));
  return Float32Array.from({ length: pixels }, (_, index) => {
    const position = ((index + 0.5) * units) / pixels;
    return (edge(position - start) - edge(position - start - length)) / 2;
  });
}

/** The integral of the Gaussian, from -1 to 1; Abramowitz and Stegun's formula 7.1.26, exact to 1.5e-7. */
function errorFunction(x: number): number {
  const t = 1 / (1 + 0.3275911 * Math.abs(x));
  const sum =
    ((((1.061405429 * t - 1.453152027) * t + 1.421413741) * t - 0.284496736) * t + 0.254829592) * t;
  return Math.sign(x) * (1 - sum * Math.exp(-x * x));
}

/** From 0 up to 1, for a place in the box in fractions. */
function filmNoise(recipe: FilmRecipe, x: number, y: number): number {
  const across = (x * recipe.width + recipe.time) * 12.9898;
  const down = (y * recipe.height + recipe.time) * 78.233;
  const wave = Math.sin(across + down) * 43758.5453;
  return wave - Math.floor(wave);
}
