/*
 * Builds exact or approximate rectangles and a minimal asset record, so that tests can state their
 * expected layouts and inputs in few words.
 */
import { expect } from 'vitest';
import type { ThemeAsset } from '../../downloads/themeAsset.ts';

export const rect = (x: number, y: number, width: number, height: number) => ({
  x,
  y,
  width,
  height,
});

/** Matches a rectangle to within about 0.01. */
export const nearRect = (...values: Parameters<typeof rect>) =>
  rect(...(values.map((value) => expect.closeTo(value, 1.6)) as typeof values));

export const fakeAsset = (file: string): ThemeAsset => ({ file, bytes: 1, sha256: '0'.repeat(64) });
