// Small things that return in many pictures, each around its own centre.

import { box, oval } from './kit/outlines.ts';
import { palette, shadeOf } from './kit/palette.ts';
import { at, flat, inside, line, type Parts, shape, solid } from './kit/parts.ts';

export const HEART =
  'M0,72C-78,22 -94,-10 -84,-42C-72,-80 -20,-80 0,-40C20,-80 72,-80 84,-42C94,-10 78,22 0,72Z';

export const heart = (fill: string): Parts => [
  shape(HEART, fill),
  line('M-56,-30C-56,-42 -48,-50 -38,-50', 12, palette.white, { oneColour: 'left out' }),
];

/** A star with four points, drawn in at the waist. */
export function sparkOutline(radius: number) {
  const waist = radius * 0.2;
  return (
    `M0,${-radius}Q${waist},${-waist} ${radius},0Q${waist},${waist} 0,${radius}` +
    `Q${-waist},${waist} ${-radius},0Q${-waist},${-waist} 0,${-radius}Z`
  );
}

export const spark = (fill: string, radius = 40) => shape(sparkOutline(radius), fill);

/** The children's camera, in the colours of its owner. */
export function camera({ main, deep }: { main: string; deep: string }): Parts {
  const body = box(-94, -62, 188, 134, 32);
  return [
    shape(box(-66, -82, 42, 30, 9), deep),
    shape(body, palette.white),
    inside(body, flat(box(-100, 26, 200, 60), main)),
    line(body),
    shape(oval(0, 4, 43), palette.cream),
    flat(oval(0, 4, 25), palette.ink),
    flat(oval(-8, -5, 8), palette.white, { oneColour: 'light' }),
    shape(box(42, -46, 34, 20, 8), palette.butter, 10),
  ];
}

/** An instant print, with things drawn in its window of 88 x 92. */
export const print = (tint: string, scene: Parts): Parts => [
  shape(box(-62, -76, 124, 152, 12), palette.white),
  shape(box(-42, -56, 84, 88, 6), tint, 10),
  scene,
];

/** A tear, or sweat. */
export const DROP = 'M0,-36C22,-4 26,8 24,18C20,40 -20,40 -24,18C-26,8 -22,-4 0,-36Z';

/** A leaf that grows from 0,0 to the upper right. */
export const leaf: Parts = solid(
  'M0,0C20,-110 150,-190 290,-140C270,-20 130,50 0,0Z',
  palette.sage,
  flat('M0,0C60,-20 200,-60 300,-130V40H0Z', palette.leaf),
);

/** The short white stroke at the top left of something round. */
export const shine = line('M0,44C2,18 16,4 40,0', 17, palette.white, { opacity: 0.75 });

/** Without its string, which starts at 0,160. */
export function balloon(colour: string): Parts {
  const shade = shadeOf(colour);
  return [
    shape('M-20,172L0,146L20,172Z', shade),
    solid(
      'M0,-170C104,-170 142,-84 136,-6C128,86 56,154 0,154C-56,154 -128,86 -136,-6C-142,-84 -104,-170 0,-170Z',
      colour,
      flat('M150,-190V170H-80C60,140 118,60 96,-130Z', shade, { opacity: 0.55 }),
    ),
    at(shine, -88, -104),
  ];
}
