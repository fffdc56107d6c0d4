import type { FilmLook } from '../drawing.ts';

// Everything random in a film look comes from a generator that the photo's seed starts, so a photo
// shows the same leaks and the same dust on every screen and in every file.

/** One light leak: a blurred patch of colour. Lengths are fractions of the photo's box. */
export interface FilmLightLeak {
  x: number;
  /** 0 along the top, 0.7 near the bottom. */
  y: number;
  width: number;
  height: number;
  opacity: number;
  color: string;
}

/** One speck of dust: a small square. `x` and `y` are fractions of the photo's box. */
export interface FilmDustSpot {
  x: number;
  y: number;
  /** The side in points, whatever the size of the photo. */
  size: number;
  opacity: number;
}

type Row = readonly [red: number, green: number, blue: number, alpha: number, offset: number];
/** A 4 x 5 matrix in row order: each channel's weights and an offset, on a scale of 0 to 1. */
export type ColorMatrix = readonly [...Row, ...Row, ...Row, ...Row];

const LUMINANCE = { red: 0.3086, green: 0.6094, blue: 0.082 };
/** The offset of a full fade: 30 steps of 255. */
const FULL_FADE = 0.11764705882352941;

const LEAK_COLORS = [
  'rgba(255, 200, 150, 0.3)',
  'rgba(255, 180, 120, 0.25)',
  'rgba(255, 220, 180, 0.2)',
] as const;

/** Combines the colour values of a look into one matrix. */
export function createFilmColorMatrix(
  look: Pick<FilmLook, 'saturation' | 'contrast' | 'brightness' | 'warmth' | 'fade'>,
): ColorMatrix {
  const { saturation, contrast, warmth } = look;
  const red = (1 - saturation) * LUMINANCE.red;
  const green = (1 - saturation) * LUMINANCE.green;
  const blue = (1 - saturation) * LUMINANCE.blue;
  const lift = look.brightness - 1 + 0.5 * (1 - contrast);
  const row = (r: number, g: number, b: number, warming: number): Row => [
    contrast * r,
    contrast * g,
    contrast * b,
    0,
    lift + warming / 255 + look.fade * FULL_FADE,
  ];
  return [
    ...row(red + saturation, green, blue, warmth),
    ...row(red, green + saturation, blue, 0),
    ...row(red, green, blue + saturation, -0.6 * warmth),
    0,
    0,
    0,
    1,
    0,
  ];
}

/** The Park-Miller generator: each call gives the next number from 0 up to 1. */
function createSeededRandom(seed: number): () => number {
  const modulus = 2147483647;
  let state = seed % modulus;
  if (state <= 0) state += modulus - 1;
  return () => {
    state = (state * 16807) % modulus;
    return (state - 1) / (modulus - 1);
  };
}

/** Returns one or two leaks. Never reorder the `random` calls: stored photos would change. */
export function generateStableLightLeaks(seed: number): FilmLightLeak[] {
  const random = createSeededRandom(seed);
  const count = Math.floor(random() * 2) + 1;
  return Array.from({ length: count }, () => ({
    y: random() > 0.5 ? 0 : 0.7,
    x: random() * 0.8,
    width: 0.3 + random() * 0.3,
    height: 0.2 + random() * 0.2,
    opacity: 0.2 + random() * 0.15,
    color: LEAK_COLORS[Math.floor(random() * 3)] ?? LEAK_COLORS[2],
  }));
}

/** Never reorder the `random` calls: stored photos would change. */
export function generateStableDustSpots(seed: number, count = 20): FilmDustSpot[] {
  const random = createSeededRandom(seed);
  return Array.from({ length: count }, () => ({
    x: random(),
    y: random(),
    size: 1 + random() * 3,
    opacity: 0.1 + random() * 0.2,
  }));
}
