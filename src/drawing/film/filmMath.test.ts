/*
 * Pins the numbers of the colour matrix and of the seeded leaks and dust, so a changed formula or
 * a reordered random draw fails here.
 */
import { describe, expect, test } from 'vitest';
import {
  createFilmColorMatrix,
  generateStableDustSpots,
  generateStableLightLeaks,
} from './filmMath.ts';

/**
 * These values give the identity matrix, so a test that spreads them sees only what it overrides.
 */
const look = { saturation: 1, contrast: 1, brightness: 1, warmth: 0, fade: 0 };
const rounded = (values: readonly number[]) => values.map((value) => Number(value.toFixed(6)));

describe('colour matrix', () => {
  test('grey film weighs all channels alike', () => {
    const matrix = createFilmColorMatrix({
      ...look,
      saturation: 0,
      contrast: 1.35,
      brightness: 1.05,
      fade: 0.2,
    });
    // Red weighs 0.3086 * 1.35 = 0.41661; the offset is 0.05 - 0.175 + 0.2 * 0.117647 = -0.101471.
    const row = [0.41661, 0.82269, 0.1107, 0, -0.101471];
    expect(rounded(matrix)).toEqual([...row, ...row, ...row, 0, 0, 0, 1, 0]);
  });

  test('warmth lifts red and lowers blue', () => {
    const matrix = createFilmColorMatrix({
      saturation: 1.1,
      contrast: 1.05,
      brightness: 1.05,
      warmth: 35,
      fade: 0.35,
    });
    // Places 4, 9 and 14 are the offsets. All start from 0.066176; red gains 35 / 255 and blue
    // loses 0.6 of that.
    expect(rounded([4, 9, 14].map((place) => matrix[place] as number))).toEqual([
      0.203431, 0.066176, -0.016176,
    ]);
  });
});

describe('seeded patterns', () => {
  test('a seed gives the leaks that it always gave', () => {
    const [leak, ...others] = generateStableLightLeaks(838);
    expect(others).toEqual([]);
    expect(leak).toEqual({
      x: expect.closeTo(0.1578, 4),
      y: 0.7,
      width: expect.closeTo(0.4046, 4),
      height: expect.closeTo(0.2918, 4),
      opacity: expect.closeTo(0.2732, 4),
      color: 'rgba(255, 180, 120, 0.25)',
    });
  });

  // A state of 0 would stay 0 for ever, so seeds 0 and 2147483647 both start from 2147483646, and
  // -5 from 2147483641.
  test.each([
    { seed: 1, first: 16806 / 2147483646 },
    { seed: 0, first: (2147466840 - 1) / 2147483646 },
    { seed: 2147483647, first: (2147466840 - 1) / 2147483646 },
    { seed: -5, first: (2147382805 - 1) / 2147483646 },
  ])('seed $seed starts its own sequence', ({ seed, first }) => {
    expect(generateStableDustSpots(seed, 1)[0]?.x).toBe(first);
  });
});
