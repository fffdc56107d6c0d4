import type { Size } from '../../platform/geometry.ts';
import type { FilmRecipe } from './filmRecipe.ts';

/** Gaussian sigma of the light leaks, in units. */
export const LEAK_BLUR = 40;

/**
 * How much a blurred light leak covers each column and each row of pixels. A blurred rectangle is the
 * product of the two, so nothing has to be blurred.
 */
export function leakCoverage(
  { area }: FilmRecipe['leaks'][number],
  box: Size,
  width: number,
  height: number,
): { columns: Float32Array; rows: Float32Array } {
  return {
    columns: blurredSpan(area.x, area.width, width, box.width),
    rows: blurredSpan(area.y, area.height, height, box.height),
  };
}

function blurredSpan(start: number, length: number, pixels: number, units: number): Float32Array {
  const edge = (distance: number) => errorFunction(distance / (LEAK_BLUR * Math.SQRT2));
  return Float32Array.from({ length: pixels }, (_, index) => {
    const position = ((index + 0.5) * units) / pixels;
    return (edge(position - start) - edge(position - start - length)) / 2;
  });
}

/** The integral of the Gaussian, from -1 to 1: Abramowitz and Stegun 7.1.26, exact to 1.5e-7. */
function errorFunction(x: number): number {
  const t = 1 / (1 + 0.3275911 * Math.abs(x));
  const sum =
    ((((1.061405429 * t - 1.453152027) * t + 1.421413741) * t - 0.284496736) * t + 0.254829592) * t;
  return Math.sign(x) * (1 - sum * Math.exp(-x * x));
}
