import type { Glass } from './drawing.ts';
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

/** Pixels of a surface, with the place of the first of them. */
export interface Cutting {
  pixels: ImageData;
  left: number;
  top: number;
}

/** How far beyond its own box glass can look, in units. */
export const glassReach = ({ strength }: Glass): number => strength + FROSTED_SPREAD;

/** Paints what shows through the glass, its whole box without rounded corners. `toSurface` leads from units to pixels, `toUnits` back. */
export function refract(
  glass: Glass,
  behind: Cutting,
  target: Cutting,
  toSurface: Matrix,
  toUnits: Matrix,
): void {
  const distance = distanceTo(glass);
  const samples = samplesOf(glass, toSurface);
  const [a, b, c, d, e, f] = toSurface;
  const mix = createMixer(behind);
  const { data } = target.pixels;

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
    mix(a * fromX + c * fromY + e, b * fromX + d * fromY + f, samples, data, at);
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
  const t = Math.min(1, Math.max(0, (value - from) / (to - from)));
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

/** Offset in pixels and weight of each sample. */
type Sample = readonly [dx: number, dy: number, weight: number];

/** The middle and its diagonal neighbours; frosted glass also takes the four beside it, all further apart. */
function samplesOf({ frosted }: Glass, [a, b, c, d]: Matrix): Sample[] {
  const spread = frosted ? FROSTED_SPREAD : CLEAR_SPREAD;
  const steps = [-1, 0, 1].flatMap((dx) => [-1, 0, 1].map((dy) => [dx, dy] as const));
  return steps.flatMap(([dx, dy]): Sample[] => {
    const across = (a * dx + c * dy) * spread;
    const down = (b * dx + d * dy) * spread;
    if (frosted) return [[across, down, dx || dy ? 0.1 : 0.2]];
    if (!dx !== !dy) return [];
    return [[across, down, dx ? 0.15 : 0.4]];
  });
}

/** Mixes samples around a point of the picture behind the glass, whose edge pixels go on for ever. */
function createMixer({ pixels: { data, width, height }, left, top }: Cutting) {
  return (
    x: number,
    y: number,
    samples: readonly Sample[],
    result: Uint8ClampedArray,
    at: number,
  ): void => {
    let red = 0;
    let green = 0;
    let blue = 0;
    let alpha = 0;
    for (const [dx, dy, weight] of samples) {
      const u = Math.min(width - 1, Math.max(0, x + dx - left - 0.5));
      const v = Math.min(height - 1, Math.max(0, y + dy - top - 0.5));
      const column = Math.floor(u);
      const row = Math.floor(v);
      const fromColumn = u - column;
      const fromRow = v - row;
      for (let corner = 0; corner < 4; corner++) {
        const px = corner & 1 ? Math.min(column + 1, width - 1) : column;
        const py = corner & 2 ? Math.min(row + 1, height - 1) : row;
        const from = (py * width + px) * 4;
        const share =
          weight *
          (corner & 1 ? fromColumn : 1 - fromColumn) *
          (corner & 2 ? fromRow : 1 - fromRow) *
          (data[from + 3] as number);
        red += share * (data[from] as number);
        green += share * (data[from + 1] as number);
        blue += share * (data[from + 2] as number);
        alpha += share;
      }
    }
    if (alpha === 0) return;
    result[at] = red / alpha;
    result[at + 1] = green / alpha;
    result[at + 2] = blue / alpha;
    result[at + 3] = alpha;
  };
}
