/*
 * Turns frame rates, one for each second, into frame times and checks whether the slowness check
 * ever reports true.
 */
import { expect, test } from 'vitest';
import { createSlownessCheck } from './slownessCheck.ts';

test.each([
  ['power-saving mode', [30, 30, 30, 30, 30], false],
  ['a stall at each shot', [60, 10, 60, 60, 10, 60, 60, 10], false],
  ['a slow device', [60, 20, 20, 20, 20], true],
])('%s', (_, rates, expected) => {
  const isSlow = createSlownessCheck();
  // The first frame of a second closes the one before, so three slow seconds need a fourth to
  // follow.
  const times = rates.flatMap((rate, second) =>
    Array.from({ length: rate }, (_, frame) => (second + frame / rate) * 1000),
  );
  expect(times.some((time) => isSlow(time))).toBe(expected);
});
