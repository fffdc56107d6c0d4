// Simpler and bolder than the festival stickers, because signs are met small.

import { box, oval, resized, roundedPolygon, scallop, star } from '../kit/outlines.ts';
import { palette } from '../kit/palette.ts';
import {
  at,
  bothSides,
  flat,
  inside,
  line,
  mirrored,
  type Parts,
  repeat,
  shaded,
  shape,
  solid,
  tube,
} from '../kit/parts.ts';
import { face } from '../mascot/face.ts';
import { HEART, leaf, shine } from '../motifs.ts';

const {
  coral,
  coralDeep,
  coralSoft,
  butter,
  mustard,
  cream,
  white,
  ink,
  sage,
  indigo,
  indigoDeep,
  indigoSoft,
  bark,
} = palette;

export const holidaySigns: Record<string, Parts> = {
  '🏮': [
    line('M0,-390V-300', 20),
    solid('M-150,-260H150C300,-200 300,200 150,260H-150C-300,200 -300,-200 -150,-260Z', coralDeep, [
      flat('M-90,-280H60C150,-200 150,200 60,280H-90C-200,200 -200,-200 -90,-280Z', coral),
      [-130, 0, 130].map((y) => line(`M-320,${y}Q0,${y + 40} 320,${y}`, 12, palette.coralLine)),
    ]),
    shape(box(-150, -310, 300, 64, 18), ink),
    shape(box(-150, 246, 300, 64, 18), ink),
    line('M-50,320V390M0,320V390M50,320V390', 17, mustard),
  ],
  '🧧': [
    solid(
      box(-260, -350, 520, 700, 50),
      coralDeep,
      flat(box(190, -360, 90, 720), palette.coralLine),
    ),
    solid(
      'M-260,-300C-260,-330 -240,-350 -210,-350H210C240,-350 260,-330 260,-300V-190Q0,40 -260,-190Z',
      coral,
    ),
    shaded(oval(0, -60, 116), butter, 14),
    shape(box(-34, -94, 68, 68, 10), coralDeep, 12),
  ],
  '🐉': dragon(),
  '🥮': mooncake(),
  '🧨': at(
    [
      line('M0,-250C10,-330 90,-330 100,-400', 20),
      at(shaded(star(8, 92, 46, 16), butter, 8), 104, -400),
      solid(box(-120, -240, 240, 590, 40), coralDeep, [
        flat(box(-130, -250, 170, 620), coral),
        flat(box(-130, -190, 260, 62), butter),
        flat(box(-130, 240, 260, 62), butter),
      ]),
      at(
        flat(
          roundedPolygon(
            [
              [0, -90],
              [80, 0],
              [0, 90],
              [-80, 0],
            ],
            14,
          ),
          butter,
        ),
        0,
        56,
      ),
    ],
    0,
    0,
    24,
  ),
  '🎄': christmasTree(),
  '🎅': santa(),
  '🎁': [
    solid(box(-270, -80, 540, 430, 40), indigo, flat(box(190, -90, 90, 460), indigoDeep)),
    solid(box(-58, -80, 116, 430, 4), butter, flat(box(20, -90, 60, 460), mustard)),
    solid(box(-320, -180, 640, 140, 36), indigo, flat('M-330,-78H330V-30H-330Z', indigoDeep)),
    solid(box(-66, -180, 132, 140, 4), butter, flat('M-80,-78H80V-30H-80Z', mustard)),
    bothSides((s) =>
      shape(
        `M0,-180C${s * 40},-330 ${s * 190},-400 ${s * 240},-310C${s * 270},-230 ${s * 110},-170 0,-180Z`,
        butter,
      ),
    ),
    shape(box(-46, -230, 92, 76, 30), butter),
  ],
  '🎃': pumpkin(),
  '👻': ghost(),
  '🌹': rose(),
  '💝': [
    shaded(resized(HEART, 4.4), coral, 24),
    inside(resized(HEART, 4.4), [
      line('M-380,60L380,-200', 108),
      line('M-380,60L380,-200', 78, butter),
    ]),
    line(resized(HEART, 4.4)),
    at(bow(butter, mustard), 20, -76, -19, 1),
  ],
};

function dragon(): Parts {
  const body = 'M-130,-120C60,-20 330,-80 300,90C260,230 -70,90 -170,210C-250,340 -60,400 110,350';
  const horn =
    'M-10,0C-30,-60 -20,-130 30,-190C60,-180 60,-150 44,-120C70,-130 100,-130 110,-110C100,-80 60,-70 50,-60L54,0Z';
  return [
    shape(
      'M60,300C130,300 170,240 270,250C236,280 250,300 310,310C260,340 270,370 300,410C210,430 130,410 60,390Z',
      coral,
    ),
    line(body, 186, ink, { dash: '1 84' }),
    line(body, 156, butter, { dash: '1 84' }),
    tube(body, 122, sage),
    line(body, 24, cream, { dash: '1 70' }),
    at([dragonHead(horn)], -150, -150, -8, 1),
  ];
}

function dragonHead(horn: string): Parts {
  return [
    at(shape(horn, butter), 60, -130, 10),
    at(mirrored(shape(horn, butter)), -60, -130, -10),
    bothSides((s) =>
      shape(
        `M${s * 120},-90C${s * 200},-140 ${s * 250},-130 ${s * 260},-90C${s * 230},-70 ${s * 250},-30 ${s * 260},0C${s * 230},0 ${s * 220},30 ${s * 220},60L${s * 120},60Z`,
        coral,
      ),
    ),
    shaded(
      'M0,-170C130,-170 186,-90 180,0C178,130 110,180 0,180C-110,180 -178,130 -180,0C-186,-90 -130,-170 0,-170Z',
      sage,
      18,
    ),
    shape(box(-150, 30, 300, 150, 75), cream),
    bothSides((s) => [
      flat(oval(s * 46, 76, 12, 15), ink),
      flat(oval(s * 82, -40, 28, 38), ink),
      flat(oval(s * 82 - 8, -56, 10), white),
      line(`M${s * 150},110C${s * 210},90 ${s * 220},150 ${s * 270},120`, 15),
    ]),
    line('M-50,122Q0,160 50,122', 15),
  ];
}

function mooncake(): Parts {
  const outline = scallop(10, 310, 44);
  return [
    repeat(4, (i) => at(shape(outline, ink), 0, 18 * (i + 1))),
    repeat(4, (i) => at(flat(outline, bark), 0, 18 * (i + 1))),
    solid(outline, palette.crust, flat(oval(0, 0, 236), palette.crustSoft)),
    line(oval(0, 0, 238), 14, palette.crustLine),
    repeat(6, (i) =>
      at(
        line('M0,-66C-54,-110 -44,-180 0,-196C44,-180 54,-110 0,-66Z', 14, palette.crustLine),
        0,
        0,
        i * 60,
      ),
    ),
    shape(oval(0, 0, 44), mustard, 14),
  ];
}

function christmasTree(): Parts {
  const tier = (y: number, half: number, height: number) =>
    shaded(
      roundedPolygon(
        [
          [0, y - height],
          [half, y],
          [-half, y],
        ],
        70,
      ),
      sage,
      26,
    );
  const ball = (x: number, y: number, colour: string) => shape(oval(x, y, 28), colour, 13);
  return [
    shape(box(-48, 250, 96, 120, 14), bark),
    tier(290, 300, 310),
    tier(110, 240, 280),
    tier(-60, 176, 240),
    ball(-130, 222, coral),
    ball(40, 200, butter),
    ball(170, 236, indigo),
    ball(-60, 52, butter),
    ball(90, 46, coral),
    ball(0, -120, coralSoft),
    at(shaded(star(5, 96, 52, 20), butter, 8), 0, -306),
  ];
}

function santa(): Parts {
  return [
    shaded('M-280,-20C-330,180 -220,360 0,370C220,360 330,180 280,-20Z', white, 26),
    shape(
      'M0,-200C160,-200 240,-110 240,10C240,110 150,150 0,150C-150,150 -240,110 -240,10C-240,-110 -160,-200 0,-200Z',
      palette.skin,
    ),
    at(face('happy', 'smile'), 0, -40, 0, 1.1),
    shape(
      'M0,60C-40,20 -150,40 -170,110C-110,150 -40,140 0,100C40,140 110,150 170,110C150,40 40,20 0,60Z',
      white,
    ),
    shape(oval(0, 56, 34, 28), palette.skinShade),
    solid(
      'M-250,-130C-230,-330 -60,-400 90,-370C230,-340 320,-230 330,-90C280,-130 250,-140 240,-130Z',
      coralDeep,
      [flat('M-260,-130C-200,-300 -40,-370 120,-330C20,-260 120,-180 200,-130Z', coral)],
    ),
    shape(box(-290, -180, 580, 100, 50), white),
    shape(oval(334, -70, 62), white),
  ];
}

function pumpkin(): Parts {
  const eye = roundedPolygon(
    [
      [0, -62],
      [62, 44],
      [-62, 44],
    ],
    20,
  );
  return [
    shape('M-34,-200C-40,-280 -10,-340 70,-350C90,-320 60,-280 50,-200Z', palette.leaf),
    bothSides((s) => shape(oval(s * 200, 60, 180, 250), mustard)),
    shape(oval(0, 60, 210, 268), mustard),
    bothSides((s) => flat(oval(s * 130, 60, 150, 236), mustard)),
    line(
      'M-120,-150C-170,-40 -170,170 -120,270M120,-150C170,-40 170,170 120,270',
      12,
      palette.crustLine,
    ),
    at(shine, -330, -80, 0, 1.2),
    bothSides((s) => at(flat(eye, ink), s * 120, 0)),
    flat(
      'M-190,110Q-60,150 -40,150V190H30V156Q130,146 190,110C180,230 100,270 0,270C-100,270 -180,230 -190,110Z',
      ink,
    ),
  ];
}

function ghost(): Parts {
  const sheet =
    'M0,-370C170,-370 250,-250 256,-90C300,-130 370,-130 380,-70C384,0 310,50 262,70C266,160 290,220 330,290C350,340 290,360 220,320C180,300 150,320 130,344C90,380 40,370 10,336C-20,310 -60,320 -90,344C-130,376 -190,360 -210,300C-230,230 -250,160 -256,70C-310,50 -390,10 -384,-60C-376,-126 -300,-130 -256,-90C-250,-250 -170,-370 0,-370Z';
  return [
    shaded(sheet, white, 26, [], indigoSoft),
    bothSides((s) => flat(oval(s * 100, -130, 36, 52), ink)),
    bothSides((s) => flat(oval(s * 100 - 10, -152, 13), white)),
    bothSides((s) => flat(oval(s * 164, -50, 42, 26), coral, { opacity: 0.55 })),
    shape('M-60,-50Q0,-34 60,-50C64,30 36,60 0,60C-36,60 -64,30 -60,-50Z', palette.mouth, 14),
    flat('M-34,34Q0,0 34,34Q0,64 -34,34Z', coral),
  ];
}

function rose(): Parts {
  return [
    tube('M0,0C-20,150 20,260 0,390', 40, palette.leaf),
    at(leaf, 4, 320, 0, 0.86),
    at(mirrored(leaf), 4, 250, 0, 0.86),
    shaded(
      'M-250,-250C-220,-190 -200,-160 -210,-90C-200,40 -110,100 0,100C110,100 200,40 210,-90C200,-160 220,-190 250,-250C180,-270 140,-300 100,-330Q0,-400 -100,-330C-140,-300 -180,-270 -250,-250Z',
      coralDeep,
      24,
    ),
    line('M-206,-120C-130,-130 -40,-60 0,100M206,-120C130,-130 60,-70 20,20', 15),
    line(
      'M-100,-170C-110,-260 90,-290 100,-190C104,-120 10,-110 -6,-170C-10,-200 20,-216 40,-200',
      15,
    ),
  ];
}

/** Around its knot. */
function bow(main: string, shade: string): Parts {
  return [
    bothSides((s) =>
      solid(
        `M0,0C${s * 40},-110 ${s * 190},-130 ${s * 200},-30C${s * 206},70 ${s * 50},80 0,0Z`,
        main,
        flat(
          `M0,0C${s * 80},-40 ${s * 120},-50 ${s * 150},-30C${s * 150},10 ${s * 60},30 0,0Z`,
          shade,
        ),
      ),
    ),
    shape(oval(0, 0, 44), main),
  ];
}
