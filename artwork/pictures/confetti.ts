// Paper rain, the same on every run.

import { box, oval, resized, star } from '../kit/outlines.ts';
import { palette, shadeOf } from '../kit/palette.ts';
import { at, flat, inside, line, type Parts, shape, solid, tube } from '../kit/parts.ts';
import { HEART } from '../motifs.ts';

export interface Place {
  x: number;
  y: number;
  turn: number;
}

const colours = [palette.coral, palette.butter, palette.indigo, palette.sage];

const outlines = {
  paper: box(-36, -23, 72, 46, 9),
  dot: oval(0, 0, 23),
  star: star(5, 52, 28, 14),
  heart: resized(HEART, 0.52),
};
const CURL = 'M-84,14Q-56,-42 -28,0T28,0T84,-14';

const kinds = ['curl', 'paper', 'star', 'dot', 'paper', 'heart', 'dot'] as const;

/** One bit on each place, in turn of kind and colour. */
export const confetti = (places: readonly Place[], style: 'inked' | 'plain'): Parts =>
  places.map(({ x, y, turn }, i) => {
    const kind = kinds[i % kinds.length] ?? 'dot';
    const colour = colours[(i * 3 + Math.floor(i / 4)) % colours.length] ?? palette.coral;
    return at(style === 'inked' ? inkedBit(kind, colour) : plainBit(kind, colour), x, y, turn);
  });

const inkedBit = (kind: (typeof kinds)[number], colour: string): Parts =>
  kind === 'curl' ? tube(CURL, 34, colour) : shape(outlines[kind], colour);

function plainBit(kind: (typeof kinds)[number], colour: string): Parts {
  if (kind === 'curl') return [at(line(CURL, 24, shadeOf(colour)), 3, 9), line(CURL, 24, colour)];
  const outline = outlines[kind];
  return [flat(outline, colour), inside(outline, flat(box(4, -80, 100, 160), shadeOf(colour)))];
}

/** Rows and columns in a box around 0,0, each place pushed a little out of line. */
export function scattered(width: number, height: number, columns: number, rows: number): Place[] {
  const random = fixedRandom(7);
  const across = width / columns;
  const down = height / rows;
  return Array.from({ length: columns * rows }, (_, i) => {
    const row = Math.floor(i / columns);
    const shift = row % 2 ? 0.25 : -0.25;
    return {
      x: ((i % columns) - (columns - 1) / 2 + shift + (random() - 0.5) * 0.3) * across,
      y: (row - (rows - 1) / 2 + (random() - 0.5) * 0.4) * down,
      turn: random() * 180 - 90,
    };
  });
}

/** Flies apart from 0,0, upwards and wider and wider: one arc of places for each number in `arcs`. */
export function bursting(arcs: readonly number[], near: number, step: number): Place[] {
  const random = fixedRandom(11);
  const halfSpread = 0.66;
  return arcs.flatMap((count, arc) =>
    Array.from({ length: count }, (_, i) => {
      const side = ((i + 0.5 + (random() - 0.5) * 0.4) / count) * 2 - 1;
      const distance = near + (arc + (random() - 0.5) * 0.4) * step;
      return {
        x: Math.sin(side * halfSpread) * distance,
        y: -Math.cos(side * halfSpread) * distance,
        turn: random() * 180 - 90,
      };
    }),
  );
}

function fixedRandom(start: number) {
  let seed = start;
  return () => {
    seed = (seed * 16807) % 2147483647;
    return seed / 2147483647;
  };
}

/** Laid by hand, because inked bits with their borders must not touch. */
const burst: Place[] = [
  [-96, -216, 76],
  [36, -196, 15],
  [150, -236, 10],
  [-6, -318, 0],
  [-214, -292, 40],
  [100, -352, 12],
  [246, -316, 0],
  [-110, -420, 34],
  [16, -452, -24],
  [-256, -424, -12],
  [154, -478, 0],
  [284, -436, 62],
  [-190, -530, -16],
  [-66, -534, 0],
  [82, -560, -38],
].map(([x = 0, y = 0, turn = 0]) => ({ x, y, turn }));

/** A paper cone that has just gone off. */
export function popper(cone: string, stripes: string): Parts {
  const paper = 'M-130,-70Q0,-16 130,-70L36,262C26,296 -26,296 -36,262Z';
  return at(
    [
      confetti(burst, 'inked'),
      solid(paper, cone, [
        [0, 120, 240].map((y) => line(`M-160,${y + 40}L160,${y - 50}`, 44, stripes)),
        flat('M40,-90L150,-90L40,340H0Z', palette.ink, { opacity: 0.12 }),
      ]),
      shape(oval(0, -72, 132, 36), palette.mouth),
    ],
    0,
    0,
    36,
  );
}
