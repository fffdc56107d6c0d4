// The second style of the celebration pictures: only colour, shade and shine. Without ink line and
// border they don't lie on the photo like stickers, they float in it.

import { outlineOf } from '../kit/curves.ts';
import { centred, grow, silhouette, without } from '../kit/geometry.ts';
import { text, word } from '../kit/lettering.ts';
import { box, oval } from '../kit/outlines.ts';
import { palette, shadeOf } from '../kit/palette.ts';
import { at, bothSides, flat, inside, line, type Parts } from '../kit/parts.ts';
import { bursting, confetti, scattered } from './confetti.ts';
import type { StickerPicture } from './picture.ts';

/**
 * The drawing function is passed on uncalled. The table below can therefore lead to functions and
 * constants that come later in the module, such as BALLOON: they are set by the time a picture is
 * drawn.
 */
const modern = (file: string, aspectRatio: number, draw: () => Parts): StickerPicture => ({
  file: `celebration-modern/${file}_modern`,
  aspectRatio,
  finish: 'bare',
  draw,
});

/**
 * Both popper keys share this one object and so one file name.
 */
const popper = modern('confetti_popper', 0.94, spray);

export const modernPictures: Record<string, StickerPicture> = {
  celebration_modern_balloon_single: modern('balloon_single', 0.67, singleBalloon),
  celebration_modern_balloon_pair: modern('balloon_pair', 0.67, balloonPair),
  celebration_modern_balloons: modern('balloon_cluster', 0.67, balloonCluster),
  celebration_modern_popper_left: popper,
  celebration_modern_popper_right: popper, // mirrored where it is placed
  celebration_modern_confetti_scatter: modern('confetti_scatter_square', 1, () =>
    confetti(scattered(760, 760, 6, 6), 'plain'),
  ),
  celebration_modern_confetti_small: modern('confetti_small_square', 1, () =>
    confetti(scattered(760, 760, 4, 4), 'plain'),
  ),
  celebration_modern_gift: modern('gift_box', 0.94, gift),
  celebration_modern_congratulations: modern('congratulations', 3, congratulations),
  celebration_modern_congratulations_zh: modern('congratulations_zh', 1.5, gongxi),
};

/** Colour with a shade along its lower right edge. */
function plain(d: string, colour: string, depth = 30, marks: Parts = []): Parts {
  // The shade is the shape minus a copy of itself moved up and left by `depth`. The gift's box
  // ends at x = 300 and has depth 34, so its copy ends at 266 and a strip of 34 remains on the
  // right, with the same along the bottom.
  const whole = flat(d, colour);
  // A little wider than the colour under it, which would shine through along the edge.
  const edge = without(grow(silhouette(whole), 0.7), silhouette(at(whole, -depth, -depth)));
  return [whole, flat(outlineOf(edge, { tolerance: 0.4 }), shadeOf(colour)), inside(d, marks)];
}

const BALLOON =
  'M0,-190C112,-190 160,-104 156,-14C150,90 66,176 0,176C-66,176 -150,90 -156,-14C-160,-104 -112,-190 0,-190Z';

/**
 * The knot is listed first: its top at y = 164 lies behind the body, which ends at 176, so no gap
 * opens between them.
 */
function balloon(colour: string): Parts {
  return [
    flat('M-24,208C-30,200 -12,170 0,164C12,170 30,200 24,208Q0,216 -24,208Z', shadeOf(colour)),
    plain(BALLOON, colour),
    line('M-96,-60C-92,-100 -70,-128 -40,-138', 22, palette.white, { opacity: 0.75 }),
  ];
}

const thread = (d: string) => line(d, 13, palette.kraft);

function singleBalloon(): Parts {
  return [
    thread('M0,210C-60,320 70,400 0,520S-30,640 0,690'),
    at(balloon(palette.coral), 0, 0, 4, 1.36),
  ];
}

function balloonPair(): Parts {
  // The long threads start where the knots land after turning and moving. The indigo knot ends at
  // 0,208; turned by 12 that is about -43,203, and moved by 130,-130 it is 87,73, next to the
  // start at 87,72. If a balloon is moved or tilted, its thread needs a new start.
  return [
    thread('M-84,214C-110,380 -10,440 0,600M87,72C150,300 20,420 0,600'),
    at(balloon(palette.indigo), 130, -130, 12),
    at(balloon(palette.butter), -120, 10, -10, 1.02),
    thread('M0,596L-24,660M0,596L28,656'),
  ];
}

function balloonCluster(): Parts {
  // Three threads serve four balloons. The sage knot lands near y = -105, behind the coral
  // balloon, which comes last and covers that spot, so no thread has to reach it.
  return [
    thread('M-136,56C-150,300 -20,440 0,600M136,66C150,300 20,440 0,600M0,220V600'),
    at(balloon(palette.sage), -10, -300, -2, 0.94),
    at(balloon(palette.indigo), -176, -130, -12, 0.94),
    at(balloon(palette.butter), 176, -120, 12, 0.94),
    at(balloon(palette.coral), 0, 20, 0, 1),
    thread('M0,596L-30,664M0,596L34,658'),
  ];
}

function spray(): Parts {
  const cone = 'M-96,-40Q0,-4 96,-40L26,266C18,292 -18,292 -26,266Z';
  // Built upright and then leaned by 38 as one group. The cone follows the confetti and hides
  // where it bursts from; the oval, as wide as the cone's top, then closes the rim.
  return at(
    [
      confetti(bursting([2, 3, 4, 5, 6, 6], 150, 98), 'plain'),
      plain(cone, palette.butter, 24, [
        [20, 120, 220].map((y) => line(`M-120,${y + 40}L120,${y - 50}`, 34, palette.coral)),
      ]),
      flat(oval(0, -42, 96, 26), palette.mustard),
    ],
    0,
    0,
    38,
  );
}

function gift(): Parts {
  // `s` is the sign of the side, so multiplying x by it turns one bow loop into the other. Since
  // `plain` works on the finished path, the shade still falls to the lower right on both loops,
  // which flipping a shaded loop would not give.
  return [
    plain(box(-300, -60, 600, 440, 40), palette.butter, 34),
    flat(box(-64, -60, 128, 440), palette.indigo),
    flat(box(22, -60, 42, 440), palette.indigoDeep),
    plain(box(-350, -170, 700, 150, 40), palette.butter, 26),
    flat(box(-74, -170, 148, 152), palette.indigo),
    bothSides((s) =>
      plain(
        `M0,-170C${s * 30},-330 ${s * 200},-420 ${s * 270},-330C${s * 320},-240 ${s * 140},-160 0,-170Z`,
        palette.indigo,
        20,
      ),
    ),
    plain(box(-56, -230, 112, 96, 40), palette.indigo, 14),
  ];
}

/** White on a badge, so that it can be read on every photo. */
function congratulations(): Parts {
  const badge = box(-660, -180, 1320, 360, 180);
  return [
    plain(badge, palette.coral, 26),
    line('M-600,-92C-580,-122 -550,-138 -510,-140', 20, palette.white, { opacity: 0.6 }),
    at(
      word('Congratulations', 'plump', 135, [palette.white], {
        tall: 2.1,
        gap: 22,
        bounce: 0.4,
        block: palette.coralDeep,
      }),
      0,
      78,
    ),
    confetti(
      [
        { x: -600, y: -170, turn: -24 },
        { x: 640, y: -120, turn: 20 },
        { x: 560, y: 176, turn: 10 },
        { x: -650, y: 130, turn: 0 },
        { x: 420, y: -190, turn: 30 },
      ],
      'plain',
    ),
  ];
}

/** One character on each balloon. */
function gongxi(): Parts {
  // Balloon and character form one group, so the tilt and the scale of 1.5 below apply to both and
  // the character stays in the middle.
  const carrying = (character: string, colour: string) => [
    balloon(colour),
    at(centred(text(character, 'chinese', 190, palette.white)), 0, 0),
  ];
  return [
    at(carrying('恭', palette.coral), -190, 0, -7, 1.5),
    at(carrying('喜', palette.indigo), 210, 20, 8, 1.5),
  ];
}
