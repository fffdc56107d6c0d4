// Deep coral as the festive red, gold, and a face where the thing is food.

import { centred } from '../kit/geometry.ts';
import { text } from '../kit/lettering.ts';
import { box, oval, roundedPolygon, scallop } from '../kit/outlines.ts';
import { palette } from '../kit/palette.ts';
import { at, flat, line, type Parts, repeat, shaded, shape, solid } from '../kit/parts.ts';
import { type Eye, face } from '../mascot/face.ts';
import { shine } from '../motifs.ts';
import type { StickerPicture } from './picture.ts';

const festival = (id: string, draw: () => Parts): StickerPicture => ({
  file: id,
  aspectRatio: 1,
  finish: 'border',
  download: true,
  draw,
});

export const festivalPictures: Record<string, StickerPicture> = {
  festival_mooncake: festival('festival_mooncake', mooncake),
  festival_tangyuan: festival('festival_tangyuan', tangyuan),
  festival_dumplings: festival('festival_dumplings', dumplings),
  festival_lantern: festival('festival_lantern', lantern),
  festival_zongzi: festival('festival_zongzi', zongzi),
  festival_red_envelope: festival('festival_red_envelope', redEnvelope),
  festival_couplets: festival('festival_couplets', couplets),
};

/** The side of a thick flat thing seen from above: its outline moved down in four steps. */
function thickness(d: string, height: number, fill: string): Parts {
  const steps = [0.25, 0.5, 0.75, 1];
  return [
    steps.map((t) => at(shape(d, palette.ink), 0, height * t)),
    steps.map((t) => at(flat(d, fill), 0, height * t)),
  ];
}

function mooncake(): Parts {
  const outline = scallop(12, 300, 38);
  return [
    thickness(outline, 64, palette.bark),
    solid(outline, palette.crust, flat(oval(0, 0, 236), palette.crustSoft)),
    line(oval(0, 0, 240), 13, palette.crustLine),
    repeat(12, (i) => at(line('M0,-262V-300', 13, palette.crustLine), 0, 0, i * 30 + 15)),
    at(face('happy', 'smile'), 0, -6, 0, 1.12),
  ];
}

function lantern(): Parts {
  const cap = (y: number, shadeY: number, shadeHeight: number) =>
    solid(
      box(-150, y, 300, 62, 20),
      palette.butter,
      flat(`M-160,${shadeY}H160v${shadeHeight}H-160Z`, palette.mustard),
    );
  return [
    line('M0,-372V-270', 17),
    line('M0,200V300', 17),
    [-44, -15, 15, 44].map((x) => line(`M${x * 0.5},292L${x},384`, 15, palette.mustard)),
    shape(box(-46, 250, 92, 50, 16), palette.butter),
    solid(
      'M0,-236C230,-236 340,-150 340,-16C340,118 230,204 0,204C-230,204 -340,118 -340,-16C-340,-150 -230,-236 0,-236Z',
      palette.coralDeep,
      [
        flat(oval(0, -16, 214, 240), palette.coral),
        flat(oval(0, -16, 92, 240), palette.coralLight),
      ],
    ),
    [-214, -92, 92, 214].map((x) =>
      line(
        `M${x * 0.5},-232C${x * 1.16},-150 ${x * 1.16},120 ${x * 0.5},200`,
        10,
        palette.coralLine,
      ),
    ),
    cap(-274, -236, 36),
    cap(180, 216, 44),
    at(shine, -262, -112, 0, 1.2),
  ];
}

function zongzi(): Parts {
  const leaves =
    'M-70,-262C-34,-330 34,-330 70,-262L330,170C372,246 330,306 256,306H-256C-330,306 -372,246 -330,170Z';
  const string = 'M-186,-70Q0,-10 186,-70';
  return [
    solid(leaves, palette.sage, [
      flat('M-400,340V-400H30C-40,-200 -150,60 -330,330Z', palette.leaf),
      flat('M30,-330C110,-220 260,40 300,330H420V-340Z', palette.sageSoft),
      line('M30,-330C-40,-200 -150,60 -330,330M30,-330C110,-220 260,40 300,330', 11, palette.ink, {
        opacity: 0.8,
      }),
    ]),
    line(string, 24),
    line(string, 10, palette.butter),
    at(
      shape(
        'M0,0C-60,-62 -118,-36 -106,10C-96,50 -40,40 0,0C40,40 96,50 106,10C118,-36 60,-62 0,0Z',
        palette.butter,
      ),
      8,
      -44,
    ),
    shape(oval(8, -42, 22), palette.mustard),
    at(face('open', 'smile'), 0, 96, 0, 1.1),
  ];
}

function tangyuan(): Parts {
  const ball = (look: Eye) => [
    shaded(oval(0, 0, 158), palette.white, 20),
    at(face(look, 'smile'), 0, -56, 0, 0.8),
  ];
  const bowl = 'M-370,-20H370C366,150 250,270 130,280H-130C-250,270 -366,150 -370,-20Z';
  return [
    at(ball('happy'), 0, -282, 5),
    at(ball('open'), -186, -116, -9),
    at(ball('open'), 186, -116, 9),
    shape(box(-150, 256, 300, 60, 22), palette.indigoDeep),
    solid(bowl, palette.indigoSoft, [
      flat('M400,-40C380,180 240,290 60,300H400Z', palette.indigo),
      line('M-400,66H400', 26, palette.indigoDeep),
      [-270, -135, 0, 135, 270].map((x) => flat(oval(x, 146, 22), palette.indigoDeep)),
    ]),
    shape(box(-396, -52, 792, 66, 33), palette.white),
  ];
}

/** Two half-moons with a pinched edge, on a plate. */
function dumplings(): Parts {
  const belly = 'M-350,50A350,226 0 0 1 350,50C262,150 140,190 0,190C-140,190 -262,150 -350,50Z';
  const pleats = 7;
  /** A point `distance` above the belly's upper edge, from its left tip (0) to its right one (1). */
  const along = (place: number, distance: number) => {
    const angle = Math.PI * (1 + place);
    const x = (350 + distance) * Math.cos(angle);
    const y = 50 + (226 + distance) * Math.sin(angle);
    return `${Math.round(x)},${Math.round(y)}`;
  };
  const folds = Array.from({ length: pleats - 1 }, (_, i) => (i + 1) / pleats);
  const bumps = folds.map((end) => `Q${along(end - 0.5 / pleats, 96)} ${along(end, 34)}`);
  const dumpling = (look: Eye) => [
    shape(
      `M${along(0, 0)}${bumps.join('')}Q${along(1 - 0.5 / pleats, 96)} ${along(1, 0)}Z`,
      palette.cream,
    ),
    shaded(belly, palette.white, 26),
    folds.map((place) => line(`M${along(place, 34)}L${along(place, -36)}`, 13)),
    at(face(look, 'smile'), 0, -30, 0, 1.1),
  ];
  return [
    at(dumpling('happy'), 40, -300, 8, 0.84),
    solid(
      'M-400,170H400C390,250 300,290 160,290H-160C-300,290 -390,250 -400,170Z',
      palette.indigoSoft,
      flat('M-420,234H420V300H-420Z', palette.indigo),
    ),
    at(dumpling('open'), -6, 20, -4),
  ];
}

function redEnvelope(): Parts {
  const coin = (x: number, y: number) =>
    at(
      [
        shaded(oval(0, 0, 92), palette.butter, 14),
        shape(box(-26, -26, 52, 52, 8), palette.cream, 12),
      ],
      x,
      y,
    );
  return at(
    [
      coin(-120, -330),
      coin(80, -350),
      solid(box(-270, -290, 540, 640, 44), palette.coralDeep, [
        flat('M200,-300H290V400H-290V350H120C170,350 200,330 200,280Z', palette.coralLine),
      ]),
      solid(
        'M-270,-246C-270,-274 -254,-290 -226,-290H226C254,-290 270,-274 270,-246V-150Q0,30 -270,-150Z',
        palette.coral,
      ),
      shaded(oval(0, -50, 104), palette.butter, 14),
      at(centred(text('福', 'chinese', 130, palette.coralDeep)), 0, -50),
      at(face('happy', 'smile'), 0, 120, 0, 0.96),
    ],
    0,
    0,
    6,
  );
}

/** Wishes around a door, and luck in the middle. */
function couplets(): Parts {
  const strip = (wish: string) => [
    solid(box(-92, -300, 184, 600, 10), palette.coralDeep),
    [...wish].map((character, i) =>
      at(centred(text(character, 'ink', 140, palette.butter)), 0, -216 + i * 144),
    ),
  ];
  const lintel = [...'新春大吉'].map((character, i) =>
    at(centred(text(character, 'ink', 140, palette.butter)), (i - 1.5) * 168, 0),
  );
  const square = roundedPolygon(
    [
      [0, -176],
      [176, 0],
      [0, 176],
      [-176, 0],
    ],
    24,
  );
  return [
    at(strip('平安喜乐'), -290, 96),
    at(strip('万事如意'), 290, 96),
    at(shaded(square, palette.coral, 14), 0, 60),
    at(centred(text('福', 'ink', 196, palette.cream)), 0, 60),
    at([solid(box(-390, -84, 780, 168, 10), palette.coralDeep), lintel], 0, -300),
  ];
}
