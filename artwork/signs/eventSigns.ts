// Things of parties and great days.

import { box, oval, resized } from '../kit/outlines.ts';
import { palette } from '../kit/palette.ts';
import { at, bothSides, flat, line, type Parts, repeat, shape, solid } from '../kit/parts.ts';
import { face } from '../mascot/face.ts';
import { balloon, HEART, spark } from '../motifs.ts';
import { popper } from '../pictures/confetti.ts';

const { coral, coralDeep, coralSoft, butter, mustard, cream, white, indigo, indigoSoft } = palette;

export const eventSigns: Record<string, Parts> = {
  '🎂': birthdayCake(),
  '🎉': popper(indigo, butter),
  '🎈': [line('M0,190C-60,270 60,310 0,400', 16), at(balloon(coral), 0, -90, 4, 1.6)],
  '💍': [
    line(oval(0, 110, 210), 92),
    line(oval(0, 110, 210), 62, butter),
    line('M150,240A210,210 0 0 1 -40,316', 24, mustard),
    at(diamond(), 0, -190),
  ],
  '🥂': [
    at(glass(), -150, 40, 16),
    at(glass(), 150, 40, -16),
    at(spark(butter, 56), 0, -350),
    at(spark(butter, 36), -120, -360),
    at(spark(butter, 36), 120, -360),
  ],
  '📅': calendar(),
};

function birthdayCake(): Parts {
  const icing =
    'M-300,-70C-300,-120 -270,-140 -230,-140H230C270,-140 300,-120 300,-70V10C300,60 220,60 220,10C220,-20 150,-20 150,20C150,90 70,90 70,20C70,-10 0,-10 0,20C0,60 -80,60 -80,20C-80,-20 -150,-20 -150,20C-150,80 -230,80 -230,10C-230,-10 -300,50 -300,0Z';
  return [
    [-150, 0, 150].map((x, i) => [
      shape(box(x - 24, -280, 48, 160, 12), [butter, indigoSoft, butter][i] ?? butter),
      shape(
        `M${x},-392C${x + 40},-340 ${x + 34},-296 ${x},-296C${x - 34},-296 ${x - 40},-340 ${x},-392Z`,
        mustard,
      ),
    ]),
    shape(box(-390, 260, 780, 80, 40), indigoSoft),
    solid(box(-300, -130, 600, 420, 40), cream, [
      flat(box(200, -140, 120, 440), palette.sky),
      line('M-320,150H320', 34, coralSoft),
    ]),
    solid(icing, coral, flat('M-320,-160H320V-116H-320Z', coralSoft)),
    at(face('happy', 'smile'), 0, 94, 0, 0.9),
  ];
}

function diamond(): Parts {
  return [
    solid('M-110,-130H110L180,-40L0,140L-180,-40Z', indigoSoft, [
      flat('M60,-140H120L190,-40L0,150Z', indigo, { opacity: 0.55 }),
      line('M-190,-40H190M-60,-40L0,140L60,-40L0,-130L-60,-40', 11),
    ]),
  ];
}

function glass(): Parts {
  const bowl = 'M-130,-300H130C150,-110 110,20 0,30C-110,20 -150,-110 -130,-300Z';
  return [
    line('M0,20V270', 26),
    shape(box(-110, 250, 220, 46, 22), white),
    solid(bowl, white, [
      flat('M-160,-190H160V50H-160Z', butter),
      flat('M50,-190H160V50H-40C60,0 70,-100 50,-190Z', mustard),
      [
        [-50, -100],
        [20, -50],
        [-20, -150],
      ].map(([x = 0, y = 0]) => flat(oval(x, y, 14), white)),
    ]),
  ];
}

function calendar(): Parts {
  return [
    solid(box(-330, -280, 660, 630, 60), white, [
      flat(box(-340, -290, 680, 190), coral),
      flat('M-340,296H340V360H-340Z', cream),
    ]),
    line('M-322,-100H322'),
    bothSides((s) => [line(`M${s * 160},-350V-220`, 56), line(`M${s * 160},-350V-220`, 26, white)]),
    [0, 1, 2].map((row) =>
      repeat(4, (column) =>
        row === 1 && column === 2
          ? []
          : flat(box(-236 + column * 132, -36 + row * 112, 76, 62, 16), indigoSoft),
      ),
    ),
    at(flat(resized(HEART, 0.8), coralDeep), 66, 110),
  ];
}
