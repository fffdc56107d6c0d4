/*
 * Draws paper patterns as vector shapes. `framePaperTexture` looks up the variant's function in
 * `patterns`, which returns the nodes for the given size, and clips them to the rounded paper. The
 * positions come from fixed steps or from remainders of the index, never from random numbers, so
 * repaints do not make the marks jump.
 */
import type { DrawingNode, Group } from '../drawing/drawing.ts';
import { clamp } from '../platform/clamp.ts';

export type FrameTextureVariant =
  | 'smooth'
  | 'matte'
  | 'linen'
  | 'dot'
  | 'speckle'
  | 'sticker_grid'
  | 'botanical'
  | 'sticker_diagonal';

/**
 * Returns the faint pattern that is drawn over a card's paper colour. The same size always gives
 * the same marks. Smooth paper has none.
 */
export function framePaperTexture(
  variant: FrameTextureVariant,
  width: number,
  height: number,
  radius = 0,
): Group | undefined {
  // The negated comparison also turns away NaN, which `width <= 0` would let through.
  if (variant === 'smooth' || !(width > 0 && height > 0)) return undefined;
  // The clip is needed because lines and leaves can reach past the edge of the paper.
  return {
    kind: 'group',
    clip: { kind: 'rect', x: 0, y: 0, width, height, radius },
    children: patterns[variant](width, height),
  };
}

type Pattern = (width: number, height: number) => DrawingNode[];

/**
 * A new variant does not compile until it has a pattern here.
 */
const patterns: Record<Exclude<FrameTextureVariant, 'smooth'>, Pattern> = {
  matte: (width, height) => [
    { kind: 'rect', x: 0, y: 0, width, height, fill: 'rgba(49,55,65,0.025)' },
  ],
  linen: (width, height) => [
    marks('rgba(76,84,96,0.065)', verticalLines(width, height, 9, 0.55)),
    marks('rgba(76,84,96,0.05)', horizontalLines(width, height, 11, 0.55)),
  ],
  dot: (width, height) => [marks('rgba(70,79,92,0.14)', dots(width, height))],
  speckle: (width, height) => [marks('rgba(70,79,92,0.11)', specks(width, height))],
  sticker_grid: (width, height) => [
    marks('rgba(70,79,92,0.08)', verticalLines(width, height, 18, 0.6)),
    marks('rgba(70,79,92,0.08)', horizontalLines(width, height, 18, 0.6)),
  ],
  // On 358 by 425 the second leaf is at 8 + 43 = 51 and 10 + 61 = 71. The lower limit of 12 in
  // `scattered` keeps the remainder defined on small paper: at a width of 20 the divisor would
  // otherwise be 0 and x NaN.
  botanical: (width, height) => scattered(width, height, 5, 13),
  sticker_diagonal: (width, height) => scattered(width, height, 14, 5),
};

/** One path for all marks of a colour: a card has up to a thousand. */
const marks = (fill: string, shapes: readonly string[]): DrawingNode => ({
  kind: 'path',
  d: shapes.join(''),
  fill,
});

const bar = (x: number, y: number, width: number, height: number) =>
  `M${x} ${y}h${width}v${height}h${-width}z`;

/**
 * Two half arcs, because an arc that ends where it starts draws nothing.
 */
const circle = (x: number, y: number, radius: number) => {
  const half = `a${radius} ${radius} 0 1 1`;
  return `M${x - radius} ${y}${half} ${2 * radius} 0${half} ${-2 * radius} 0z`;
};

const times = <T>(count: number, make: (index: number) => T) =>
  Array.from({ length: count }, (_, index) => make(index));

/**
 * The extra line covers the far edge when the width is a multiple of the step. Otherwise it falls
 * outside: 358 with a step of 9 gives 41 lines, the last at 360.
 */
const verticalLines = (width: number, height: number, step: number, thickness: number) =>
  times(Math.ceil(width / step) + 1, (index) => bar(index * step, 0, thickness, height));

const horizontalLines = (width: number, height: number, step: number, thickness: number) =>
  times(Math.ceil(height / step) + 1, (index) => bar(0, index * step, width, thickness));

/**
 * Each dot sits in the middle of a 13-unit cell, hence the offset of 6.5.
 */
const dots = (width: number, height: number) =>
  times(Math.ceil(height / 13), (row) =>
    times(Math.ceil(width / 13), (column) => circle(6.5 + 13 * column, 6.5 + 13 * row, 0.72)),
  ).flat();

function specks(width: number, height: number) {
  // One speck for every 900 square units, within limits: 358 by 425 would give 169 and gets 120,
  // while 100 by 100 would give 11 and gets 24.
  const count = clamp(Math.round((width * height) / 900), 24, 120);
  // The divisors 101 and 103 are different primes, so x and y repeat at different intervals and no
  // two of the at most 120 specks coincide.
  return times(count, (index) =>
    circle(
      (((47 * index) % 101) / 101) * width,
      (((73 * index) % 103) / 103) * height,
      index % 3 === 0 ? 0.75 : 0.45,
    ),
  );
}

/** A few leaves or chips. */
const scattered = (width: number, height: number, across: number, down: number): DrawingNode[] =>
  times(7, (index) => ({
    kind: 'rect',
    x: 8 + ((43 * index) % Math.max(12, width - 20)),
    y: 10 + ((61 * index) % Math.max(12, height - 24)),
    width: across,
    height: down,
    radius: 4,
    fill: 'rgba(96,123,108,0.12)',
  }));
