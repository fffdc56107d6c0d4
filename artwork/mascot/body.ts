// Bodies hang from the neck at 0,0 and are one head high.
import { palette } from '../kit/palette.ts';
import {
  at,
  bothSides,
  flat,
  inside,
  line,
  type Parts,
  repeat,
  shape,
  tube,
} from '../kit/parts.ts';
import type { Kid, Who } from './kids.ts';

/** Where a foot stands, and how it is turned. */
export type Foot = readonly [x: number, y: number, turn: number];
export type Feet = readonly [left: Foot, right: Foot];

/** Where a hand is, and how far its arm bends. */
export type Hand = readonly [x: number, y: number, bend: number];

const STANDING: Feet = [
  [-44, 232, 0],
  [44, 232, 0],
];

const SHOE = 'M-40,22C-48,-34 40,-34 42,22C42,30 -40,30 -40,22Z';
const DRESS = 'M-64,0C-82,56 -122,108 -134,164C-138,190 138,190 134,164C122,108 82,56 64,0Z';
const COLLAR = 'M-64,-10C-82,30 -52,44 -32,42L0,24L32,42C52,44 82,30 64,-10Z';
const SHIRT = 'M-68,0C-96,50 -104,110 -100,160H100C104,110 96,50 68,0Z';
const DUNGAREES = 'M-58,60H58V104H101C104,126 104,150 100,172H-100C-104,150 -104,126 -101,104H-58Z';

/**
 * Each leg runs from y 140, where the clothes later cover its top, to 24 above the foot point,
 * where the shoe covers its end. Standing, the left one is `M-44,140L-44,208`.
 */
const legs = (width: number, fill: string, shoe: string, feet: Feet) =>
  bothSides((side) => {
    const [x, y, turn] = feet[side < 0 ? 0 : 1];
    return [
      tube(`M${side * 44},140L${x},${y - 24}`, width, fill),
      at(shape(SHOE, shoe), x, y, turn),
    ];
  });

export const bodies: Record<Who, (kid: Kid, feet?: Feet) => Parts> = {
  girl: ({ main, deep }, feet = STANDING) => [
    legs(50, palette.white, deep, feet),
    shape(DRESS, main),
    inside(DRESS, flat('M-160,142C-60,170 60,170 160,142V210H-160Z', deep)),
    line(DRESS),
    shape(COLLAR, palette.white),
  ],
  // The stripes lie at y 32, 64 and 96 and run past the shirt; the clip cuts them at its outline.
  // The dungarees come last, so their bib hides the middle of the lower two.
  boy: ({ main, deep }, feet = STANDING) => [
    legs(76, deep, palette.white, feet),
    shape(SHIRT, palette.cream),
    inside(
      SHIRT,
      repeat(3, (i) => line(`M-120,${32 + i * 32}H120`, 13, main)),
    ),
    line(SHIRT),
    shape(DUNGAREES, deep),
  ],
};

/** An arm is one curve; the sleeve is the first half of the same curve, the hand its round end. */
export function arm(side: -1 | 1, [x, y, bend]: Hand, sleeve: string): Parts {
  const shoulderX = side * (y > 80 ? 74 : 60);
  const shoulderY = 46;
  // A hand exactly on the shoulder has length 0; the 1 keeps the division below from giving NaN.
  const length = Math.hypot(x - shoulderX, y - shoulderY) || 1;
  // The control point is the middle between shoulder and hand, moved sideways by `bend`; `side`
  // mirrors it, so both arms take the same sign. For side 1 and hand 84,116 with bend -44 it is
  // about 123,75: outwards.
  const elbowX = (shoulderX + x) / 2 - ((y - shoulderY) / length) * bend * side;
  const elbowY = (shoulderY + y) / 2 + ((x - shoulderX) / length) * bend * side;
  // Halves the curve by taking midpoints, so the sleeve lies exactly on the arm. In the same
  // example the cuff lands at about 101,78.
  const cuffBendX = (shoulderX + elbowX) / 2;
  const cuffBendY = (shoulderY + elbowY) / 2;
  const cuffX = (cuffBendX + (elbowX + x) / 2) / 2;
  const cuffY = (cuffBendY + (elbowY + y) / 2) / 2;
  const start = `M${shoulderX},${shoulderY}`;
  return [
    tube(`${start}Q${elbowX},${elbowY} ${x},${y}`, 60, palette.skin),
    tube(`${start}Q${cuffBendX},${cuffBendY} ${cuffX},${cuffY}`, 70, sleeve),
  ];
}
