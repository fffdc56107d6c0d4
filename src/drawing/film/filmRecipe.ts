import { clamp } from '../../platform/clamp.ts';
import { parseColor } from '../color.ts';
import type { FilmPhoto, Rect } from '../drawing.ts';
import {
  type ColorMatrix,
  createFilmColorMatrix,
  generateStableDustSpots,
  generateStableLightLeaks,
} from './filmMath.ts';
import { getPhotoImageRect } from './photoImageRect.ts';

/** Red, green, blue, alpha from 0 to 1. */
export type FilmColor = readonly [number, number, number, number];

/** A film look resolved for one photo in one box: plain numbers for shader, loop and reference. */
export interface FilmRecipe {
  /** The box in units. */
  width: number;
  height: number;
  /** Where the picture lies in the box, its crop applied. */
  picture: Rect;
  matrix: ColorMatrix;
  /** Laid over the whole box with soft light. */
  cast: FilmColor;
  /** The greatest coverage that a grain adds; it shows only where the picture leaves the box open. */
  grain: number;
  /** The grain's time input. */
  time: number;
  /** Darkness at `vignetteRadius` from the middle of the box, and beyond. */
  vignette: number;
  vignetteRadius: number;
  /** At most two. */
  leaks: readonly { area: Rect; color: FilmColor }[];
  dust: readonly { x: number; y: number; size: number; opacity: number }[];
}

const GRAIN_STRENGTH = 0.15;
const VIGNETTE_STRENGTH = 0.8;
export const DUST_SPOTS = 15;
/** Leaks and dust each use their own random sequence. */
const LEAK_SEED = 101;
const DUST_SEED = 202;

/** `aspect` is width over height of the upright picture. */
export function filmRecipe(photo: FilmPhoto, aspect: number): FilmRecipe {
  const { look, seed, width, height } = photo;
  const seeded = seed !== undefined;
  return {
    width,
    height,
    picture: placePicture(photo, aspect),
    matrix: createFilmColorMatrix(look),
    cast: filmColor(look.colorCast),
    grain: look.grain * GRAIN_STRENGTH,
    time: (seed ?? 0) / 1000,
    vignette: look.vignette * VIGNETTE_STRENGTH,
    vignetteRadius: 0.9 * width,
    leaks:
      seeded && look.hasLightLeak
        ? generateStableLightLeaks(seed + LEAK_SEED).map((leak) => ({
            area: {
              x: leak.x * width,
              y: leak.y * height,
              width: leak.width * width,
              height: leak.height * height,
            },
            color: filmColor(leak.color, leak.opacity),
          }))
        : [],
    dust:
      seeded && look.hasDust
        ? generateStableDustSpots(seed + DUST_SEED, DUST_SPOTS).map(({ x, y, size, opacity }) => ({
            x: x * width,
            y: y * height,
            size,
            opacity,
          }))
        : [],
  };
}

/** Whether the look leaves every picture as it is. */
export function isPlain(recipe: FilmRecipe): boolean {
  return (
    recipe.matrix.every((value, index) => value === (index % 6 === 0 ? 1 : 0)) &&
    recipe.cast[3] === 0 &&
    recipe.grain === 0 &&
    recipe.vignette === 0 &&
    recipe.leaks.length === 0 &&
    recipe.dust.length === 0
  );
}

/** People zoom in up to 4 times. A box of quite another shape than their crop needs more. */
const MAX_ZOOM = 16;

/** Zooms about the middle of the box, then shifts. */
function placePicture(photo: FilmPhoto, aspect: number): Rect {
  const { width, height, fit = 'cover', zoom = 1, shift = [0, 0] } = photo;
  const rect = getPhotoImageRect(width, height, aspect, fit);
  const scale = Number.isFinite(zoom) ? clamp(zoom, 1, MAX_ZOOM) : 1;
  const [dx, dy] = shift.map((fraction) => (Number.isFinite(fraction) ? fraction : 0)) as [
    number,
    number,
  ];
  return {
    x: width / 2 + (rect.left - width / 2) * scale + dx * width,
    y: height / 2 + (rect.top - height / 2) * scale + dy * height,
    width: rect.width * scale,
    height: rect.height * scale,
  };
}

function filmColor(text: string, opacity = 1): FilmColor {
  const [red, green, blue, alpha] = parseColor(text);
  return [red / 255, green / 255, blue / 255, alpha * opacity];
}
