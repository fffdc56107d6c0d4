import type { Rect } from '../drawing.ts';

/** A film look resolved for one photo in one box: plain numbers for shader, loop and reference. */
export interface FilmRecipe {
  /** The box in units. */
  width: number;
  height: number;
  /** Where the picture lies in the box, its crop applied. */
  picture: Rect;
  /** 4 x 5, row by row; channels and offsets from 0 to 1. */
  matrix: readonly number[];
  /** Red, green, blue, alpha from 0 to 1. */
  cast: readonly [number, number, number, number];
  grain: number;
  /** The grain's time input. */
  time: number;
  vignette: number;
  vignetteRadius: number;
  leaks: readonly { area: Rect; color: readonly [number, number, number, number] }[];
  dust: readonly { x: number; y: number; size: number; opacity: number }[];
}
