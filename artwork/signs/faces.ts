// Round faces: the mascots' eyes and cheeks on a golden disc.

import { oval, resized } from '../kit/outlines.ts';
import { palette } from '../kit/palette.ts';
import { at, bothSides, flat, line, type Parts, shaded, shape } from '../kit/parts.ts';
import { face } from '../mascot/face.ts';
import { HEART, shine } from '../motifs.ts';

const disc: Parts = [
  shaded(oval(0, 0, 340), palette.butter, palette.mustard, 26),
  at(shine, -236, -212, -4, 1.3),
];

const GLASS = 'M0,0H210C214,110 180,158 110,158C36,158 -4,110 0,0Z';
const TEAR = resized('M0,-36C22,-4 26,8 24,18C20,40 -20,40 -24,18C-26,8 -22,-4 0,-36Z', 2.2);
const loveHeart = (x: number, y: number, turn: number, size: number) =>
  at(shaded(resized(HEART, size), palette.coral, palette.coralDeep, 10), x, y, turn);

const cheeks = bothSides((s) => flat(oval(s * 210, 96, 52, 33), palette.coral, { opacity: 0.55 }));

export const faceSigns: Record<string, Parts> = {
  '😎': [
    disc,
    cheeks,
    line('M-70,134Q10,196 104,116', 18),
    line('M-290,-70H290', 26),
    bothSides((s) => [
      at({ ...at(shape(GLASS, palette.ink), 0, 0), flip: s < 0 }, s * 34, -72),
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
    at(shape(TEAR, palette.water), 170, 150, -6),
  ],
  '😂': [
    disc,
    at(face('happy', 'laugh'), 0, -90, 0, 1.6),
    bothSides((s) => at(shape(TEAR, palette.water), s * 300, 52, s * -48, 1)),
  ],
};
