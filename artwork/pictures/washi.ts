// Paper tape: neither line nor border, but toothed ends, and a little of the card shows through.

import { box, oval } from '../kit/outlines.ts';
import { palette } from '../kit/palette.ts';
import { at, flat, inside, line, type Part, type Parts, repeat } from '../kit/parts.ts';
import { HEART } from '../motifs.ts';
import type { StickerPicture } from './picture.ts';

/**
 * The height is shared by all tapes; only the length follows the aspect ratio. At ratio 3 a tape
 * is 1380 long, so `half` is 690.
 */
const HEIGHT = 460;

/** `pattern` gets half the length of the tape, which lies from 0 to HEIGHT around x = 0. */
const washi = (
  number: number,
  aspectRatio: number,
  fill: string,
  pattern: (half: number) => Parts,
): StickerPicture => ({
  file: `ai_generated/washi_${number}`,
  aspectRatio,
  finish: 'bare',
  draw: () => {
    const half = (HEIGHT * aspectRatio) / 2;
    const outline = tape(half);
    return [flat(outline, fill, { opacity: 0.93 }), inside(outline, pattern(half))];
  },
});

/**
 * `daisy`, `strawberry` and `sprig` are constants declared below this table. That works because
 * patterns run only inside `draw`; one called while the table is built would find them not yet
 * set.
 */
export const washiPictures: Record<string, StickerPicture> = {
  washi_1: washi(1, 3, palette.washi, ginghamWithHearts),
  washi_2: washi(2, 2.95, palette.cream, candyStripes),
  washi_3: washi(3, 4.87, palette.butter, daisies),
  washi_4: washi(4, 2.06, palette.paper, strawberries),
  washi_5: washi(5, 2.16, palette.sage, sprigs),
  washi_6: washi(6, 2.07, palette.cream, sunrises),
};

function tape(half: number) {
  // Nine points divide the height evenly, the first at 25.6 and the last at 434.4, and alternate
  // between x + 24 and x. As x is given 12 to the left of each end, the teeth swing 12 to either
  // side of it. The right end is walked down and the left end up, so the outline runs round
  // without crossing itself.
  const teeth = (x: number, down: boolean) =>
    Array.from({ length: 9 }, (_, i) => {
      const y = ((i + 0.5) * HEIGHT) / 9;
      return `L${x + (i % 2 ? 0 : 24)},${down ? y : HEIGHT - y}`;
    }).join('');
  return `M${-half},0H${half}${teeth(half - 12, true)}L${half},${HEIGHT}H${-half}${teeth(-half - 12, false)}Z`;
}

function ginghamWithHearts(half: number): Parts {
  const step = (2 * half) / 12;
  const check = { opacity: 0.22 };
  // Where a column and a row cross, two layers of 0.22 add up to about 0.39, which gives the
  // darker squares. The rows reach 20 past each end because the teeth stick out by 12. Column i
  // fills the first half of its step, so the 0.75 puts a heart in the middle of every second gap.
  return [
    repeat(12, (i) =>
      flat(`M${-half + i * step},0h${step / 2}v${HEIGHT}h${-step / 2}Z`, palette.coral, check),
    ),
    [0, 2, 4].map((i) =>
      flat(
        `M${-half - 20},${(i * HEIGHT) / 5}H${half + 20}v${HEIGHT / 5}H${-half - 20}Z`,
        palette.coral,
        check,
      ),
    ),
    repeat(6, (i) =>
      at(
        flat(HEART, palette.white),
        -half + (i * 2 + 0.75) * step,
        HEIGHT / 2,
        i % 2 ? 9 : -9,
        0.62,
      ),
    ),
  ];
}

function candyStripes(half: number): Parts {
  // Stripes lean 240 to the right on their way up, so the first starts two pitches before the
  // tape; otherwise the upper left corner would stay bare. At ratio 2.95 the length of 1357 gives
  // 8 + 3 = 11 stripes. The thin line at 129 runs midway between the stripe's edge at 86 and the
  // next stripe at 172.
  const pitch = 172;
  return repeat(Math.ceil((2 * half) / pitch) + 3, (i) => {
    const x = -half + (i - 2) * pitch;
    return [
      flat(`M${x},${HEIGHT}l240,${-HEIGHT}h86l-240,${HEIGHT}Z`, palette.sage),
      line(`M${x + 129},${HEIGHT}l240,${-HEIGHT}`, 11, palette.leaf, { opacity: 0.55 }),
    ];
  });
}

const daisy: Part[] = [
  ...repeat(8, (i) => at(flat(oval(0, -50, 20, 31), palette.white), 0, 0, i * 45)),
  flat(oval(0, 0, 33), palette.mustard),
];

function daisies(half: number): Parts {
  const pitch = 236;
  // Only whole pitches count, and the row is centred. At ratio 4.87 the length of 2240 holds 9
  // daisies, from -944 to 944. The dots sit half a pitch beside them, one more than the daisies,
  // on the side of the tape that the daisy leaves free.
  const count = Math.floor((2 * half) / pitch);
  const first = -((count - 1) * pitch) / 2;
  return [
    repeat(count, (i) => at(daisy, first + i * pitch, i % 2 ? 282 : 178, i * 19, 1.24)),
    repeat(count + 1, (i) => [
      flat(oval(first + (i - 0.5) * pitch, i % 2 ? 126 : 334, 13), palette.mustard),
      flat(oval(first + (i - 0.5) * pitch, i % 2 ? 60 : 400, 9), palette.white),
    ]),
  ];
}

const BERRY =
  'M0,92C-18,92 -92,14 -82,-34C-72,-70 -30,-74 0,-60C30,-74 72,-70 82,-34C92,14 18,92 0,92Z';

/**
 * The lighter berry, moved by -16,-8 and kept inside the outline, leaves a darker rim at the lower
 * right.
 */
const strawberry: Part[] = [
  flat(box(-8, -98, 16, 50, 8), palette.leaf),
  flat(BERRY, palette.coralDeep),
  inside(BERRY, at(flat(BERRY, palette.coral), -16, -8)),
  flat(
    'M0,-40C-18,-16 -50,-20 -64,-46C-70,-58 -40,-66 0,-66C40,-66 70,-58 64,-46C50,-20 18,-16 0,-40Z',
    palette.leaf,
  ),
  ...[
    [-42, -4],
    [-4, 4],
    [34, -8],
    [-24, 36],
    [14, 42],
  ].map(([x = 0, y = 0]) => flat(oval(x, y, 6, 8), palette.butter)),
];

function strawberries(half: number): Parts {
  // The outer berries are centred at 452 while the tape ends near 474, so the ends cut through
  // them, as on a strip torn from a roll.
  const pitch = 226;
  return [
    flat(`M${-half - 20},0H${half + 20}V26H${-half - 20}Z`, palette.coralSoft),
    flat(`M${-half - 20},${HEIGHT - 26}H${half + 20}V${HEIGHT}H${-half - 20}Z`, palette.coralSoft),
    repeat(5, (i) => at(strawberry, (i - 2) * pitch, i % 2 ? 288 : 176, i % 2 ? 12 : -14, 1.12)),
    repeat(4, (i) => at(daisy, (i - 1.5) * pitch, i % 2 ? 356 : 108, 0, 0.5)),
  ];
}

/**
 * The stalk end is at 0,0, so `turn` swings the leaf about the point where it joins the stem.
 */
const leaf = (x: number, y: number, turn: number) =>
  at(flat('M0,0C-34,-22 -34,-70 0,-104C34,-70 34,-22 0,0Z', palette.cream), x, y, turn);

const sprig: Part[] = [
  line('M0,150Q-14,0 0,-96', 11, palette.cream),
  leaf(0, -84, 0),
  ...[-50, 20, 90].flatMap((y) => [leaf(-6, y, -56), leaf(-6, y, 56)]),
];

function sprigs(half: number): Parts {
  // With five pitches to the length, the first and last dots fall exactly on the ends and are cut
  // there.
  const pitch = (2 * half) / 5;
  return [
    repeat(5, (i) => at(sprig, (i - 2) * pitch, i % 2 ? 214 : 246, i % 2 ? 180 : 0, 1)),
    repeat(6, (i) => [
      flat(oval((i - 2.5) * pitch, 64, 11), palette.leaf),
      flat(oval((i - 2.5) * pitch, HEIGHT - 64, 11), palette.leaf),
    ]),
  ];
}

/** Rows of half circles, each row half a step further, like tiles on a roof. */
function sunrises(half: number): Parts {
  // The circles are whole; each row hides the lower half of the row above. That needs the row step
  // of 118 below to equal this radius. The fifth row is centred at 532, below the tape, but its
  // top covers the lower half of the fourth.
  const radius = 118;
  const rings = [
    [1, palette.cream],
    [0.92, palette.kraft],
    [0.7, palette.butter],
    [0.47, palette.coral],
    [0.24, palette.cream],
  ] as const;
  // Two spare columns make up for the odd rows, which are moved right by one radius. At ratio 2.07
  // there are 5 + 2 = 7.
  const columns = Math.ceil(half / radius) + 2;
  return repeat(5, (row) =>
    repeat(columns, (i) => {
      const x = (i - columns / 2) * 2 * radius + (row % 2) * radius;
      return rings.map(([part, colour]) => flat(oval(x, row * 118 + 60, radius * part), colour));
    }),
  );
}
