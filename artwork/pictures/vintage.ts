// Kraft, mustard, sage and cream; coral only as a spot.

import { text } from '../kit/lettering.ts';
import { box, oval, perforated, resized, roundedPolygon, star } from '../kit/outlines.ts';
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
  solid,
  tube,
} from '../kit/parts.ts';
import { face } from '../mascot/face.ts';
import { HEART, heart, leaf, shine, spark } from '../motifs.ts';
import type { StickerPicture } from './picture.ts';

/**
 * Each key in the table below repeats the id given here, and the id becomes the file name. A
 * renamed picture has to be changed in both places.
 */
const vintage = (id: string, aspectRatio: number, draw: () => Parts): StickerPicture => ({
  file: `ai_generated/${id}`,
  aspectRatio,
  finish: 'border',
  draw,
});

export const vintagePictures: Record<string, StickerPicture> = {
  retro_stamp: vintage('retro_stamp', 1, retroStamp),
  polaroid_doodle: vintage('polaroid_doodle', 0.97, instantCamera),
  rainbow_arc: vintage('rainbow_arc', 1.57, rainbow),
  vintage_butterfly: vintage('vintage_butterfly', 1.28, butterfly),
  torn_paper: vintage('torn_paper', 1, tornPage),
  pine_stamp: vintage('pine_stamp', 0.76, pineStamp),
  doodle_star: vintage('doodle_star', 1.04, doodleStar),
  doodle_ghost: vintage('doodle_ghost', 1.01, shyGhost),
  doodle_heart: vintage('doodle_heart', 1.06, patchHeart),
  doodle_flower: vintage('doodle_flower', 0.75, flower),
  frog_doodle: vintage('frog_doodle', 1.13, frog),
};

function instantCamera(): Parts {
  // Order makes the camera. The print starts at y = 60 and the body reaches down to 110, so the
  // print's top 50 units are hidden and it seems to slide out under the slot line at 66. The
  // button on top is tucked behind the body in the same way. In the lens, the ink disc is as large
  // as the glass but moved by 20,20, which leaves a crescent of glass at the upper left.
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
  // The three wave lines start at x = 104, just inside the outer ring of 118, and run on for three
  // arcs of 52 to 260. Each `t` mirrors the bend before it, so the arcs go up and down in turn.
  const postmark = [
    line(oval(0, 0, 118), 13, palette.indigoDeep),
    line(oval(0, 0, 82), 9, palette.indigoDeep),
    [-36, -12, 12, 36].map((y) => line(`M104,${y}q26,-18 52,0t52,0t52,0`, 12, palette.indigoDeep)),
  ];
  // The postmark stands outside the stamp's group and comes after it. It keeps its own tilt of -14
  // instead of the stamp's -6, and it runs out over the right edge.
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
  // The eye bumps are outlined shapes laid over the head, so their lower lines would cut across
  // the face. The flat sage patch paints over them, and the short line after it puts back the top
  // of the head between the eyes. The white glints are moved by -10 without `s`, so both sit on
  // the left of their pupils, as if lit from one side.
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

/** Plump and pleased with itself. */
function doodleStar(): Parts {
  // The sparks are centred about 417 and 412 from the middle, just beyond the star's outer radius
  // of 410, so they stand beside it and not on it.
  return [
    shaded(star(5, 410, 232, 120), palette.butter, 24),
    at(shine, -58, -236, -14),
    at(face('happy', 'laugh'), 0, -20, 0, 0.94),
    at(spark(palette.coral, 46), 290, -300),
    at(spark(palette.cream, 32), -344, 226),
  ];
}

function rainbow(): Parts {
  // Each band is a whole half disc, not a ring, so the larger ones must come first. The next disc
  // leaves 72 units of the one before it in view: 372 - 300, 300 - 228, and 228 - 156 for the
  // white opening.
  const bands = [
    [372, palette.coral],
    [300, palette.butter],
    [228, palette.sage],
  ] as const;
  const cloud =
    'M-150,70C-222,70 -222,-26 -146,-28C-136,-104 -40,-112 -14,-60C22,-100 104,-76 98,-16C160,-22 172,70 104,70Z';
  // The white shape reaches down to y = 170 to cover the straight line that closes the bands at
  // 140. The open arc then gives the inside of the rainbow its line again, and the clouds hide the
  // feet of the bands.
  return [
    bands.map(([radius, colour]) =>
      shape(`M${-radius},140A${radius},${radius} 0 0 1 ${radius},140Z`, colour),
    ),
    flat('M-156,140A156,156 0 0 1 156,140V170H-156Z', palette.white),
    line('M-156,140A156,156 0 0 1 156,140'),
    at(shine, -318, -40, 18, 1.1),
    bothSides((s) => {
      // The left cloud is the right one flipped, so its 282 is not multiplied by `s`. The face is
      // added after the flip, at `s * 268`, and so is not mirrored itself.
      const puff = at(shaded(cloud, palette.white, 18), 282, 116, 0, 1.16);
      return [s < 0 ? mirrored(puff) : puff, at(face('happy', 'smile'), s * 268, 92, 0, 0.5)];
    }),
  ];
}

function butterfly(): Parts {
  const upper = 'M14,10C60,-190 210,-330 350,-300C440,-280 426,-110 356,-20C300,50 120,70 14,40Z';
  const lower = 'M14,30C130,30 290,60 300,150C306,240 230,320 160,300C90,280 40,180 14,90Z';
  // Only the right pair is drawn, lower wing first so that the upper one overlaps it. Both start
  // at x = 14, and the body, 34 wide to each side and laid on last, hides where they meet their
  // mirrored twins.
  const wings: Parts = [
    solid(lower, palette.coral, [
      flat('M0,60C130,250 260,220 320,70V340H0Z', palette.coralDeep),
      flat(oval(176, 168, 44, 52), palette.cream),
    ]),
    solid(upper, palette.butter, [
      flat('M10,30C160,50 300,10 400,-170L440,60L10,90Z', palette.mustard),
      flat(oval(284, -186, 64, 56), palette.cream),
      flat(oval(344, -74, 30, 28), palette.cream),
      flat(oval(186, -92, 30, 36), palette.cream),
    ]),
  ];
  return [
    line('M0,-110Q20,-230 96,-276M0,-110Q-20,-230 -96,-276', 13),
    bothSides((s) => [flat(oval(s * 100, -278, 18), palette.ink)]),
    wings,
    mirrored(wings),
    solid(box(-34, -130, 68, 330, 34), palette.bark, [
      flat('M-40,-20H40M-40,-20', palette.bark),
      [-10, 50, 110].map((y) => line(`M-40,${y}Q0,${y + 18} 40,${y}`, 10)),
    ]),
  ];
}

/** A page to write on: its middle stays empty. */
function tornPage(): Parts {
  const page =
    'M-300,-350H300C312,-350 318,-344 318,-332L312,270L262,306L214,268L160,318L104,282L48,326L-10,284L-66,330L-124,286L-178,322L-232,280L-282,310L-318,272L-318,-332C-318,-344 -312,-350 -300,-350Z';
  // A cream copy of the page, raised by 30, lies on the white one and leaves a white rim along the
  // torn bottom edge, like the fibres of thick paper. The ruled lines run to 330, past the page's
  // side at 318, so they end at the edge without a gap. The tape is a group of its own with its
  // own tilt; its slanted stripes are exactly as high as it is, from 46 to -46.
  return [
    at(
      [
        solid(page, palette.white, [
          at(flat(page, palette.cream), 0, -30),
          [-190, -104, -18, 68, 154].map((y) =>
            line(`M-330,${y}H330`, 7, palette.kraft, { opacity: 0.7 }),
          ),
          line('M-206,-360V340', 8, palette.coral, { opacity: 0.7 }),
          [-252, -62, 128].map((y) => flat(oval(-262, y, 20), palette.ink)),
        ]),
      ],
      0,
      0,
      -3,
    ),
    at(
      [
        flat(
          'M-150,-46L-134,-30L-150,-10L-134,10L-150,30L-134,46H134L150,30L134,10L150,-10L134,-30L150,-46Z',
          palette.sage,
        ),
        [-100, -40, 20, 80].map((x) => flat(`M${x},46l30,-92h24l-30,92Z`, palette.sageSoft)),
      ],
      30,
      -350,
      5,
      1.15,
    ),
  ];
}

function pineStamp(): Parts {
  // `y` is the foot of a tier and `half` is half its width; the tip lies `height` above the foot,
  // before rounding.
  const tier = (y: number, half: number, height: number) =>
    shaded(
      roundedPolygon(
        [
          [0, y - height],
          [half, y],
          [-half, y],
        ],
        56,
      ),
      palette.sage,
      20,
    );
  // The tiers go from bottom to top, so each covers the tip of the one below. The lowest has its
  // tip at 110 - 200 = -90, and the next has its foot at -10, an overlap of 80. The trunk comes
  // before them and starts at 90, so its top 20 units are hidden.
  return [
    solid(perforated(640, 880, 7, 10), palette.cream),
    solid(box(-236, -356, 472, 600, 12), palette.sky, [
      flat(oval(120, -214, 72), palette.cream),
      flat('M-250,260V150Q-100,70 40,130T250,110V260Z', palette.kraft),
    ]),
    shape(box(-26, 90, 52, 108, 8), palette.bark),
    tier(110, 178, 200),
    tier(-10, 146, 180),
    tier(-116, 110, 170),
    at(text('PINE', 'round', 80, palette.ink, 10), -110, 350),
    at(text('10', 'round', 86, palette.coralDeep), 178, 352),
  ];
}

function shyGhost(): Parts {
  const sheet =
    'M0,-370C190,-370 288,-236 288,-60V280C288,322 256,344 208,344C150,344 150,280 104,280C58,280 58,344 0,344C-58,344 -58,280 -104,280C-150,280 -150,344 -208,344C-256,344 -288,322 -288,280V-60C-288,-236 -190,-370 0,-370Z';
  // The arms come last and lie on the sheet in the same white. Their ends at x = 92 and -92 leave
  // the heart between them free.
  return [
    shaded(sheet, palette.white, 30),
    at(shine, -196, -196, -8, 1.2),
    at(face('open', 'o'), 0, -120, 0, 1.06),
    at(heart(palette.coralDeep), 0, 128, 0, 1.25),
    bothSides((s) => tube(`M${s * 176},112Q${s * 160},176 ${s * 92},162`, 58, palette.white)),
  ];
}

/** A felt patch, sewn on. */
function patchHeart(): Parts {
  // The seam is the same heart at a smaller scale, not a line at an even distance. A point 50 from
  // the middle of HEART lies at 225 on the edge and at 193 on the seam, so the margin grows with
  // the distance from the middle.
  const outline = resized(HEART, 4.5);
  return [
    shaded(outline, palette.coral, 26),
    line(resized(HEART, 3.86), 13, palette.cream, { dash: '40 34' }),
    at(face('happy', 'cat'), 0, -92, 0, 1.02),
  ];
}

function flower(): Parts {
  // A petal is drawn above 0,0 and then turned about that point in steps of 45, which closes the
  // ring after eight. Its shade is made before the turn and so goes round with it. The butter disc
  // follows and covers the inner ends of the petals.
  return [
    tube('M0,30Q-24,250 6,470', 47, palette.leaf),
    at(leaf, 0, 360),
    at(mirrored(leaf), 0, 420),
    repeat(8, (i) => at(shaded(oval(0, -206, 96, 122), palette.white, 16), 0, -110, i * 45)),
    shaded(oval(0, -110, 168), palette.butter, 20),
    at(face('open', 'smile'), 0, -158, 0, 0.86),
  ];
}
