// A pose is a row of numbers, not a drawing. Hands and things are measured from the neck.
import { box, oval } from '../kit/outlines.ts';
import { palette } from '../kit/palette.ts';
import { at, flat, inside, line, type Parts, shape, tube } from '../kit/parts.ts';
import { camera, DROP, heart, print, spark } from '../motifs.ts';
import type { Feet, Hand } from './body.ts';
import { type Eye, type Mouth, paw } from './face.ts';
import type { Kid } from './kids.ts';

/**
 * The figure paints `before`, the arms and `held` in that order, under the head, or over it with
 * `high`. A hand more than 168 from the middle is the exception: its arm goes behind the body,
 * whatever `high` says. `air` comes last of all.
 */
export interface Pose {
  /** Of the head, in degrees. Never 0 but for a shock. */
  tilt: number;
  /** Of the body. */
  lean?: number;
  eyes: Eye | readonly [left: Eye, right: Eye];
  mouth: Mouth;
  /**
   * Without a hand there is no arm on that side.
   */
  left?: Hand;
  right?: Hand;
  /**
   * Given before the lean, which turns the feet with the body. Left out, the child stands
   * straight.
   */
  feet?: Feet;
  /** Arms and what they hold pass over the face. */
  high?: boolean;
  /** Stands between body and arms. */
  before?: Parts;
  /** Lies over the hands. */
  held?: Parts;
  /** Around the figure. Stays within 305 to both sides and 300 above, clear of the hat. */
  air?: Parts;
}

/**
 * Both hands in front of the body. The bends are equal, not opposite, because `arm` mirrors them
 * itself. `as const` keeps the rows as tuples of three, which `Hand` requires.
 */
const HOLDING = { left: [-84, 116, -44], right: [84, 116, -44] } as const;

const drop = shape(DROP, palette.water);
/**
 * The thumb comes first, so that the fist covers its root; the finger lines go on top.
 */
const thumbUp: Parts = [
  tube('M0,0L-4,-44', 36, palette.skin),
  shape(box(-38, -28, 76, 62, 28), palette.skin),
  line('M6,-8H30M6,12H28', 10),
];
const exclamation: Parts = [line('M0,-34L4,6', 20), flat(oval(6, 38, 11), palette.ink)];

const paperBit = (fill: string) => shape(box(-16, -11, 32, 22, 5), fill, 10);
const dotBit = (fill: string) => shape(oval(0, 0, 13), fill, 10);
const streamerBit = (colour: string) => line('M-16,0Q-8,-16 0,0T16,0', 13, colour);

/** A print that shows what its camera saw. */
function landscape(kid: Kid): Parts {
  // The hills run from -150 to 160 and down to 200, past the window on every side but the top; the
  // clip trims them, and the line is drawn again over the cut.
  const window = box(-142, 42, 284, 146, 10);
  return [
    shape(box(-182, 2, 364, 266, 20), palette.white),
    shape(window, kid.soft),
    inside(window, [
      flat('M-150,190L-60,96L0,150L50,110L160,200Z', kid.main),
      flat(oval(6, 84, 20), palette.butter),
    ]),
    line(window),
  ];
}

/**
 * Each pose is a function, so that its things can take the child's colours. `satisfies` checks
 * every entry but keeps the exact keys, from which `PoseName` is made.
 */
export const poses = {
  photo_party: (kid) => ({
    tilt: -5,
    eyes: 'happy',
    mouth: 'laugh',
    left: [-222, -4, 34],
    right: [222, -4, 34],
    high: true,
    held: at(camera(kid), 250, -50, 12, 0.84),
    air: [
      at(paperBit(palette.sage), -292, -110, 20),
      at(dotBit(palette.butter), -300, -206, 3),
      at(paperBit(palette.butter), 280, -196, -24),
      at(dotBit(kid.main), 296, -282, 4),
      at(streamerBit(kid.deep), -270, 110, 2),
      at(dotBit(palette.butter), 276, 100, 30),
    ],
  }),
  perfect_shot: (kid) => ({
    tilt: 6,
    eyes: ['wink', 'open'],
    mouth: 'cat',
    ...HOLDING,
    held: at(camera(kid), 0, 104),
    air: [at(spark(palette.butter, 50), 226, 70), at(spark(palette.butter, 30), 276, 140)],
  }),
  // At 166 the hands stay just within the limit of 168, so `high` brings the arms over the face.
  // Three units further out they would go behind the body.
  shocked: () => ({
    tilt: 0,
    eyes: 'wide',
    mouth: 'o',
    left: [-166, -44, 54],
    right: [166, -44, 54],
    high: true,
    air: [
      at(exclamation, 262, -262, 14),
      at(exclamation, 300, -226, 30, 0.8),
      at(exclamation, -282, -240, -16),
    ],
  }),
  love: () => ({
    tilt: -4,
    eyes: 'happy',
    mouth: 'smile',
    ...HOLDING,
    held: at(heart(palette.coralDeep), 0, 93, 0, 1.2),
    air: [
      at(heart(palette.coral), 228, 66, 14, 0.5),
      at(heart(palette.coral), -232, 100, -12, 0.4),
    ],
  }),
  developing: (kid) => ({
    tilt: 5,
    eyes: 'open',
    mouth: 'cat',
    left: [-118, 130, 8],
    right: [176, 60, 30],
    held: at(print(kid.soft, line('M-26,14L-6,-10L10,8L22,-4', 9, kid.main)), 206, 34, 14),
    air: line('M288,-32Q306,4 296,42M316,-28Q332,6 324,42', 12),
  }),
  photo_fail: () => ({
    tilt: 4,
    eyes: 'tight',
    mouth: 'wavy',
    ...HOLDING,
    held: at(
      print(palette.night, line('M-16,-28L16,4M16,-28L-16,4', 11, palette.cream)),
      0,
      92,
      -6,
    ),
    air: at(drop, 296, -190, -16),
  }),
  // `lean` turns body and feet around the neck, but not head or arms. The right foot at 74,232
  // therefore ends near 49,239, and its turn of -14 becomes -8.
  lets_go: () => ({
    tilt: -6,
    lean: 6,
    eyes: 'open',
    mouth: 'laugh',
    left: [-170, 96, 30],
    right: [226, -10, 30],
    high: true,
    feet: [
      [-108, 206, 42],
      [74, 232, -14],
    ],
    air: line('M-240,40H-304M-230,92H-278M-240,144H-296', 13),
  }),
  // No hands are given, so no arms are drawn and the two paws stand for them. They reach from y
  // -22 to 34, over the print's upper edge at 2. `high` puts print and paws over the chin, which
  // ends near y 20.
  peek: (kid) => ({
    tilt: -8,
    eyes: 'open',
    mouth: 'smile',
    high: true,
    before: landscape(kid),
    held: [paw(-118, -22), paw(118, -22)],
  }),
  exhausted: () => ({
    tilt: 11,
    eyes: 'tired',
    mouth: 'wavy',
    left: [-118, 132, 8],
    right: [118, 132, 8],
    air: [
      at(drop, -298, -190, 16),
      line('M244,-244H280L244,-202H280', 13),
      line('M292,-298H316L292,-270H316', 10),
    ],
  }),
  approved: () => ({
    tilt: -5,
    eyes: ['open', 'wink'],
    mouth: 'smile',
    left: [-118, 130, 8],
    right: [190, 44, 40],
    held: at(thumbUp, 204, 28, 6),
    air: [at(spark(palette.butter, 38), 278, -64), at(spark(palette.butter, 24), 304, 0)],
  }),
} satisfies Record<string, (kid: Kid) => Pose>;

export type PoseName = keyof typeof poses;

/** For the one-colour drawings only: quiet, on both feet, camera in front. */
export const portraitPose = (kid: Kid): Pose => ({
  tilt: -5,
  eyes: 'open',
  mouth: 'smile',
  ...HOLDING,
  feet: [
    [-44, 252, 0],
    [44, 252, 0],
  ],
  held: at(camera(kid), 0, 112),
});
