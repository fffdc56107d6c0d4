import type { Color } from '../color.ts';

// Canvas blurs differ between browsers, and one has none. These loops give the same pixels in all.

/**
 * In pixels. A stronger blur is computed at a lower resolution, which makes no visible difference.
 */
const FINEST_SIGMA = 4;

/** Returns the fraction of the full resolution that is enough for a Gaussian blur of this sigma. */
export const densityFor = (sigma: number): number =>
  Math.min(1, FINEST_SIGMA / Math.max(sigma, FINEST_SIGMA));

/**
 * Blurs in place. Colours are weighted by alpha, so that transparent pixels do not darken the
 * edges.
 */
export function blurPicture({ data, width, height }: ImageData, sigma: number): void {
  const pixels = width * height;
  const [red, green, blue, alpha] = [0, 1, 2, 3].map((channel) => {
    const plane = new Float32Array(pixels);
    for (let index = 0, at = 0; index < pixels; index++, at += 4)
      plane[index] =
        channel === 3
          ? (data[at + 3] as number)
          : ((data[at + channel] as number) * (data[at + 3] as number)) / 255;
    return blurPlane(plane, width, height, sigma);
  }) as [Float32Array, Float32Array, Float32Array, Float32Array];
  for (let index = 0, at = 0; index < pixels; index++, at += 4) {
    const coverage = alpha[index] as number;
    const straight = coverage > 0 ? 255 / coverage : 0;
    data[at] = (red[index] as number) * straight;
    data[at + 1] = (green[index] as number) * straight;
    data[at + 2] = (blue[index] as number) * straight;
    data[at + 3] = coverage;
  }
}

/** Turns a picture into its shadow: the blurred coverage in one colour. */
export function castShadow(
  { data, width, height }: ImageData,
  sigma: number,
  [red, green, blue, opacity]: Color,
): void {
  const pixels = width * height;
  const coverage = new Float32Array(pixels);
  for (let index = 0; index < pixels; index++) coverage[index] = data[index * 4 + 3] as number;
  const blurred = blurPlane(coverage, width, height, sigma);
  for (let index = 0, at = 0; index < pixels; index++, at += 4) {
    data[at] = red;
    data[at + 1] = green;
    data[at + 2] = blue;
    // The array rounds by itself: adding a half would leave a faint frame around every shadow.
    data[at + 3] = (blurred[index] as number) * opacity;
  }
}

/** One channel, blurred along rows and then along columns. */
function blurPlane(plane: Float32Array, width: number, height: number, sigma: number) {
  if (!(sigma > 0)) return plane;
  const weights = gaussian(sigma);
  const turned = new Float32Array(plane.length);
  blurRows(plane, turned, width, height, weights);
  blurRows(turned, plane, height, width, weights);
  return plane;
}

/** Weights from the middle outwards. Together with their mirror image they add up to 1. */
function gaussian(sigma: number): Float32Array {
  const weights = Float32Array.from({ length: Math.ceil(sigma * 3) + 1 }, (_, distance) =>
    Math.exp((-distance * distance) / (2 * sigma * sigma)),
  );
  const sum = weights.reduce((total, weight) => total + 2 * weight, -(weights[0] as number));
  return weights.map((weight) => weight / sum);
}

/**
 * Blurs the rows and transposes the result. Two passes blur both axes and restore the orientation.
 */
function blurRows(
  source: Float32Array,
  target: Float32Array,
  width: number,
  height: number,
  weights: Float32Array,
): void {
  const reach = weights.length - 1;
  // Pixels beyond the edges count as zero.
  const row = new Float32Array(width + 2 * reach);
  for (let y = 0; y < height; y++) {
    row.set(source.subarray(y * width, (y + 1) * width), reach);
    for (let x = 0; x < width; x++) {
      const middle = x + reach;
      let sum = (row[middle] as number) * (weights[0] as number);
      for (let distance = 1; distance <= reach; distance++)
        sum +=
          ((row[middle - distance] as number) + (row[middle + distance] as number)) *
          (weights[distance] as number);
      target[x * height + y] = sum;
    }
  }
}
