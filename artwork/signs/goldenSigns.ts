// Golden things: round faces with the mascots' eyes and cheeks, and little lights.

import { oval, resized, roundedPolygon, star } from '../kit/outlines.ts';
import { palette } from '../kit/palette.ts';
import {
  at,
  bothSides,
  flat,
  line,
  mirrored,
  type Parts,
  repeat,
  shaded,
  shape,
} from '../kit/parts.ts';
import { face } from '../mascot/face.ts';
import { DROP, HEART, shine, sparkOutline } from '../motifs.ts';

const { coral, butter, mustard } = palette;

const disc: Parts = [shaded(oval(0, 0, 340), palette.butter, 26), at(shine, -236, -212, -4, 1.3)];

const lens = shape('M0,0H210C214,110 180,158 110,158C36,158 -4,110 0,0Z', palette.ink);
const tear = shape(resized(DROP, 2.2), palette.water);
const loveHeart = (x: number, y: number, turn: number, size: number) =>
  at(shaded(resized(HEART, size), palette.coral, 10), x, y, turn);

const cheeks = bothSides((s) => flat(oval(s * 210, 96, 52, 33), palette.coral, { opacity: 0.55 }));

const FLAME =
  'M10,-380C40,-260 250,-150 270,70C286,250 150,350 0,350C-150,350 -286,250 -270,60C-262,-40 -200,-90 -170,-170C-120,-140 -100,-100 -96,-60C-40,-130 -30,-260 10,-380Z';
const BOLT = [
  [60, -390],
  [-250, 60],
  [-40, 60],
  [-90, 390],
  [250, -90],
  [30, -90],
  [150, -390],
] as const;

export const goldenSigns: Record<string, Parts> = {
  '😎': [
    disc,
    cheeks,
    line('M-70,134Q10,196 104,116', 18),
    line('M-290,-70H290', 26),
    bothSides((s) => [
      at(s < 0 ? mirrored(lens) : lens, s * 34, -72),
      line(`M${s * 150 - 36},-10l44,-40`, 17, palette.white, { opacity: 0.75 }),
    ]),
  ],
  '🥰': [
    disc,
    at(face('happy', 'smile'), 0, -60, 0, 1.5),
    loveHeart(-278, -214, -18, 1.3),
    loveHeart(290, -120, 16, 1.5),
    loveHeart(-236, 270, -12, 1.1),
  ],
  '😢': [
    disc,
    at(face('open', 'sad'), 0, -70, 0, 1.5),
    line('M-196,-120Q-150,-160 -96,-150M196,-120Q150,-160 96,-150', 17),
    at(tear, 170, 150, -6),
  ],
  '😂': [
    disc,
    at(face('happy', 'laugh'), 0, -90, 0, 1.6),
    bothSides((s) => at(tear, s * 300, 52, s * -48, 1)),
  ],
  '✨': [
    at(shaded(sparkOutline(300), butter, 18), -60, 40),
    at(shaded(sparkOutline(150), butter, 12), 250, -230),
    at(shaded(sparkOutline(110), butter, 10), 270, 230),
  ],
  '🔥': [
    shaded(FLAME, coral, 26),
    at(flat(resized(FLAME, 0.6), butter), 4, 130),
    at(face('happy', 'smile'), 4, 118, 0, 0.84),
  ],
  '🌟': [
    repeat(5, (i) => at(line('M0,-330V-392', 24, mustard), 0, 20, i * 72 + 36)),
    at(shaded(star(5, 350, 196, 90), butter, 22), 0, 20),
    at(shine, -50, -180, -14),
  ],
  '⚡': shaded(roundedPolygon(BOLT, 34), butter, 22),
};
