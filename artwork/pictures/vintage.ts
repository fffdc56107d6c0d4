// Kraft, mustard, sage and cream; coral only as a spot.
import { text } from '../kit/lettering.ts';
import { box, oval, perforated } from '../kit/outlines.ts';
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
  solid,
  tube,
} from '../kit/parts.ts';
import { HEART, heart } from '../motifs.ts';
import type { StickerPicture } from './picture.ts';

const vintage = (id: string, aspectRatio: number, draw: () => Parts): StickerPicture => ({
  file: `ai_generated/${id}`,
  aspectRatio,
  finish: id.startsWith('washi') ? 'bare' : 'border',
  draw,
});

export const vintagePictures: Record<string, StickerPicture> = {
  retro_stamp: vintage('retro_stamp', 1, retroStamp),
  washi_1: vintage('washi_1', 3, ginghamTape),
  polaroid_doodle: vintage('polaroid_doodle', 0.97, instantCamera),
  frog_doodle: vintage('frog_doodle', 1.13, frog),
};

function instantCamera(): Parts {
  return [
    solid(box(-150, 60, 300, 310, 16), palette.white),
    solid(box(-112, 60, 224, 226, 8), palette.sage, [
      flat('M-120,300V214L-44,146L20,204L66,166L130,226V300Z', palette.leaf),
      flat(oval(62, 128, 26), palette.butter),
    ]),
    solid(box(-170, -372, 120, 60, 18), palette.coralDeep),
    solid(box(-350, -330, 700, 440, 88), palette.cream, [
      flat('M-360,-20H360V130H-360Z', palette.kraft),
      flat('M-360,-44H360V-20H-360Z', palette.mustard),
    ]),
    solid(oval(0, -120, 140), palette.white),
    solid(oval(0, -120, 96), palette.glass, flat(oval(20, -100, 96), palette.ink)),
    flat(oval(-34, -154, 22), palette.white),
    flat(oval(30, -90, 10), palette.white, { opacity: 0.6 }),
    solid(
      box(170, -282, 124, 74, 20),
      palette.butter,
      line('M190,-226L230,-268', 13, palette.white),
    ),
    solid(oval(-236, -240, 30), palette.ink),
    line('M-180,66H180', 22),
  ];
}

function retroStamp(): Parts {
  const postmark = [
    line(oval(0, 0, 118), 13, palette.indigoDeep),
    line(oval(0, 0, 82), 9, palette.indigoDeep),
    [-36, -12, 12, 36].map((y) => line(`M104,${y}q26,-18 52,0t52,0t52,0`, 12, palette.indigoDeep)),
  ];
  return [
    at(
      [
        solid(perforated(640, 740, 8, 9), palette.cream),
        solid(box(-236, -286, 472, 500, 10), palette.sky, [
          flat(oval(70, -86, 104), palette.coral),
          flat('M-250,220V40Q-130,-60 -20,40T250,20V220Z', palette.sage),
          flat('M-250,230V130Q-90,40 60,130T250,110V230Z', palette.leaf),
          line('M-150,-190Q-124,-214 -104,-186Q-84,-214 -58,-190', 13),
          line('M-40,-232Q-22,-248 -8,-230Q6,-248 24,-232', 11),
        ]),
        at(text('POST', 'round', 78, palette.ink, 10), -130, 300),
        at(text('25', 'round', 84, palette.coralDeep), 180, 302),
      ],
      0,
      0,
      -6,
    ),
    at(postmark, 232, -276, -14, 0.92),
  ];
}

function frog(): Parts {
  return [
    bothSides((s) =>
      shape(
        `M${s * 150},250C${s * 260},130 ${s * 420},190 ${s * 392},290C${s * 380},340 ${s * 190},340 ${s * 120},330Z`,
        palette.sage,
      ),
    ),
    solid(
      'M0,-190C190,-190 300,-60 300,90C300,250 190,330 0,330C-190,330 -300,250 -300,90C-300,-60 -190,-190 0,-190Z',
      palette.sage,
      flat(oval(0, 300, 190, 170), palette.cream),
    ),
    bothSides((s) => shape(oval(s * 158, -176, 92, 88), palette.sage)),
    flat('M-240,-100C-200,-190 200,-190 240,-100V-20H-240Z', palette.sage),
    line('M-72,-182Q0,-196 72,-182'),
    bothSides((s) => [
      flat(oval(s * 158, -166, 34, 44), palette.ink),
      flat(oval(s * 158 - 10, -184, 12), palette.white),
    ]),
    bothSides((s) => flat(oval(s * 204, 14, 44, 27), palette.coral, { opacity: 0.6 })),
    line('M-64,-20Q0,44 64,-20', 18),
    bothSides((s) => tube(`M${s * 96},170Q${s * 104},250 ${s * 66},300`, 62, palette.sage)),
    at(heart(palette.coralDeep), 0, 214, 0, 1.1),
  ];
}

/** Tape has neither line nor border, but toothed ends, and lets a little of the card through. */
function ginghamTape(): Parts {
  const half = 690;
  const height = 460;
  const outline = tape(half, height);
  const step = (2 * half) / 12;
  const check = { opacity: 0.22 };
  return [
    flat(outline, palette.washi, { opacity: 0.93 }),
    inside(outline, [
      repeat(12, (i) =>
        flat(`M${-half + i * step},0h${step / 2}v${height}h${-step / 2}Z`, palette.coral, check),
      ),
      [0, 2, 4].map((i) =>
        flat(
          `M${-half - 20},${(i * height) / 5}H${half + 20}v${height / 5}H${-half - 20}Z`,
          palette.coral,
          check,
        ),
      ),
    ]),
    repeat(6, (i) =>
      at(
        flat(HEART, palette.white),
        -half + (i * 2 + 0.75) * step,
        height / 2,
        i % 2 ? 9 : -9,
        0.62,
      ),
    ),
  ];
}

function tape(half: number, height: number) {
  const teeth = (x: number, down: boolean) =>
    repeatText(9, (i) => {
      const y = ((i + 0.5) * height) / 9;
      return `L${x + (i % 2 ? 0 : 24)},${down ? y : height - y}`;
    });
  return `M${-half},0H${half}${teeth(half - 12, true)}V${height}H${-half}${teeth(-half - 12, false)}Z`;
}

const repeatText = (count: number, write: (index: number) => string) =>
  Array.from({ length: count }, (_, index) => write(index)).join('');
