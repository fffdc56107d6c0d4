import { clamp } from '../../platform/clamp.ts';
import type { Glass } from '../drawing.ts';
import type { Matrix } from './geometry.ts';

// Liquid glass bends what lies behind it: near its rim every point shows what lies a little further in,
// slightly blurred. Lengths are in units, so that a bar looks alike on screens and in print.
//
//        rim                          d = distance to the outline, negative inside
//      (  >>>>   what you see         n = direction in which d grows
//      (  ...<<< comes from here      the sample moves by -n, most at the outline, not at all 8 units in

/** How far in the rim bends the picture. */
const RIM = 8;
/** How far apart the samples of the blur lie. */
const CLEAR_SPREAD = 0.9;
const FROSTED_SPREAD = 3;
/** The mist's opacity along the middle of the rim, and at its upper and lower end. */
const MIST_MIDDLE = 0.07;
const MIST_ENDS = 0.15;

/** A region of a surface's pixels, with the position of its first pixel. */
export interface Cutting {
  pixels: ImageData;
  left: number;
  top: number;
}

/** Returns how far beyond its own box glass samples the background, in units. */
export const glassReach = ({ strength, width, height }: Glass): number =>
  Math.min(strength, width + height) + FROSTED_SPREAD;

/**
 * Paints what shows through the glass, without its rounded corners. `toSurface` maps units to
 * pixels, `toUnits` back.
 */
export function refract(
  glass: Glass,
  behind: Cutting,
  target: Cutting,
  toSurface: Matrix,
  toUnits: Matrix,
): void {
  const distance = distanceTo(glass);
  const [a, b, c, d, e, f] = toSurface;
  const mix = createMixer(behind, samplesOf(glass, toSurface), target.pixels.data);

  eachPixel(target, toUnits, (x, y, at) => {
    const depth = -distance(x, y);
    let fromX = x;
    let fromY = y;
    if (depth < RIM) {
      const nx = distance(x + 0.5, y) - distance(x - 0.5, y) + 1e-4;
      const ny = distance(x, y + 0.5) - distance(x, y - 0.5) + 1e-4;
      const pull =
        ((1 - smoothstep(0, RIM, depth)) * glass.strength) / Math.sqrt(nx * nx + ny * ny);
      fromX -= nx * pull;
      fromY -= ny * pull;
    }
    mix(a * fromX + c * fromY + e, b * fromX + d * fromY + f, at);
  });
}

/** Lays a white veil over the rim, `mist` units deep. */
export function addMist(glass: Glass, target: Cutting, toUnits: Matrix): void {
  const { y: top, height, mist = 0 } = glass;
  const distance = distanceTo(glass);
  const { data } = target.pixels;
  eachPixel(target, toUnits, (x, y, at) => {
    const rim = 1 - smoothstep(0, mist, Math.max(0, -distance(x, y)));
    if (rim === 0) return;
    const end = smoothstep(0.3, 0.85, Math.abs(y - top - height / 2) / (height / 2));
    const veil = rim * (MIST_MIDDLE + (MIST_ENDS - MIST_MIDDLE) * end);
    const below = ((data[at + 3] as number) / 255) * (1 - veil);
    const alpha = veil + below;
    for (let channel = at; channel < at + 3; channel++)
      data[channel] = (255 * veil + (data[channel] as number) * below) / alpha;
    data[at + 3] = alpha * 255;
  });
}

/** Distance from a point to the outline of the glass, negative inside. */
function distanceTo({ x, y, width, height, radius }: Glass) {
  const halfWidth = width / 2;
  const halfHeight = height / 2;
  const corner = Math.max(0, Math.min(radius, halfWidth, halfHeight));
  return (px: number, py: number): number => {
    const dx = Math.abs(px - x - halfWidth) - halfWidth + corner;
    const dy = Math.abs(py - y - halfHeight) - halfHeight + corner;
    const outsideX = Math.max(dx, 0);
    const outsideY = Math.max(dy, 0);
    const outside = Math.sqrt(outsideX * outsideX + outsideY * outsideY);
    return outside + Math.min(Math.max(dx, dy), 0) - corner;
  };
}

function smoothstep(from: number, to: number, value: number): number {
  const t = clamp((value - from) / (to - from), 0, 1);
  return t * t * (3 - 2 * t);
}

function eachPixel(
  { pixels: { width, height }, left, top }: Cutting,
  [a, b, c, d, e, f]: Matrix,
  visit: (x: number, y: number, at: number) => void,
): void {
  let at = 0;
  for (let row = 0; row < height; row++)
    for (let column = 0; column < width; column++, at += 4) {
      const px = left + column + 0.5;
      const py = top + row + 0.5;
      visit(a * px + c * py + e, b * px + d * py + f, at);
    }
}

/** Offset in pixels, and weight. */
interface Sample {
  dx: number;
  dy: number;
  weight: number;
}

/** The middle and its diagonal neighbours; frosted glass also takes the four beside it, all further apart. */
function samplesOf({ frosted }: Glass, [a, b, c, d]: Matrix): Sample[] {
  const spread = frosted ? FROSTED_SPREAD : CLEAR_SPREAD;
  const steps = [-1, 0, 1].flatMap((x) => [-1, 0, 1].map((y) => ({ x, y })));
  return steps
    .map(({ x, y }) => ({
      dx: (a * x + c * y) * spread,
      dy: (b * x + d * y) * spread,
      weight: frosted ? (x || y ? 0.1 : 0.2) : x && y ? 0.15 : x || y ? 0 : 0.4,
    }))
    .filter(({ weight }) => weight > 0);
}

/**
 * Mixes samples around a point of the picture behind the glass, whose edge pixels are repeated
 * outwards.
 */
function createMixer(
  { pixels, left, top }: Cutting,
  samples: readonly Sample[],
  result: Uint8ClampedArray,
) {
  const { data, width, height } = pixels;
  const stride = width * 4;
  premultiply(data);
  const mixed = new Float32Array(4);
  return (x: number, y: number, at: number): void => {
    mixed.fill(0);
    for (const { dx, dy, weight } of samples) {
      const u = clamp(x + dx - left - 0.5, 0, width - 1);
      const v = clamp(y + dy - top - 0.5, 0, height - 1);
      const column = Math.floor(u);
      const row = Math.floor(v);
      // The four pixels around the point, and how much each of them counts.
      const a = row * stride + column * 4;
      const b = column < width - 1 ? a + 4 : a;
      const c = row < height - 1 ? a + stride : a;
      const d = c + b - a;
      const shareD = (u - column) * (v - row) * weight;
      const shareC = (v - row) * weight - shareD;
      const shareB = (u - column) * weight - shareD;
      const shareA = weight - shareB - shareC - shareD;
      for (let channel = 0; channel < 4; channel++)
        (mixed[channel] as number) +=
          shareA * (data[a + channel] as number) +
          shareB * (data[b + channel] as number) +
          shareC * (data[c + channel] as number) +
          shareD * (data[d + channel] as number);
    }
    const alpha = mixed[3] as number;
    const straight = alpha > 0 ? 255 / alpha : 0;
    for (let channel = 0; channel < 3; channel++)
      result[at + channel] = (mixed[channel] as number) * straight;
    result[at + 3] = alpha;
  };
}

/** Premultiplies by alpha, so that transparent pixels add no colour. */
function premultiply(data: Uint8ClampedArray): void {
  for (let at = 0; at < data.length; at += 4) {
    const alpha = data[at + 3] as number;
    if (alpha === 255) continue;
    for (let channel = at; channel < at + 3; channel++)
      data[channel] = ((data[channel] as number) * alpha) / 255;
  }
}
