/*
 * Draws the celebration stickers made of lettering, in Latin letters and Chinese characters, and
 * lists them by key. The table holds drawing functions that run later, so it can stand above the
 * colours and helpers they use. Some pictures are one arched word with ornaments; others set
 * several parts side by side, either measured by `row` or at a fixed spacing around x = 0.
 */
import { boundsOf, centred } from '../kit/geometry.ts';
import { text, word } from '../kit/lettering.ts';
import { box, oval, star } from '../kit/outlines.ts';
import { palette } from '../kit/palette.ts';
import { at, bothSides, flat, line, type Parts, shaded, shape, solid } from '../kit/parts.ts';
import { face } from '../mascot/face.ts';
import { heart, spark } from '../motifs.ts';
import type { StickerPicture } from './picture.ts';

const words = (file: string, aspectRatio: number, draw: () => Parts): StickerPicture => ({
  file: `celebration-text/${file}`,
  aspectRatio,
  finish: 'border',
  draw,
});

export const wordPictures: Record<string, StickerPicture> = {
  celebration_text_congratulations: words('congratulations', 3, congratulations),
  celebration_text_congrats: words('congrats', 2.75, congrats),
  celebration_text_best_wishes: words('best_wishes', 3, bestWishes),
  celebration_text_happy_day: words('happy_day', 2.74, happyDay),
  celebration_text_gongxi: words('gongxi', 1.78, gongxi),
  celebration_text_memorable: words('memorable', 2.34, memorable),
  celebration_text_good_day: words('good_day', 1.78, goodDay),
  celebration_text_small_celebration: words('small_celebration', 2.42, smallCelebration),
};

const { coral, coralDeep, butter, indigo, sage, cream } = palette;

/** Hangs in the hollow under an arched word. */
const sparksAndHeart = (x: number, y: number): Parts => [
  at(spark(butter, 44), x - 92, y),
  at(spark(butter, 44), x + 92, y),
  at(heart(coral), x, y, 0, 0.52),
];

function congratulations(): Parts {
  const colours = [coral, butter, indigo, sage];
  return word('Congratulations!', 'plump', 168, colours, {
    arc: 0.9,
    tall: 2.3,
    gap: 22,
    bounce: 0.5,
  });
}

function congrats(): Parts {
  return [
    word('Congrats!', 'plump', 248, [coral, butter, indigo, sage], {
      arc: 1.3,
      tall: 1.5,
      gap: 27,
      bounce: 0.5,
    }),
    sparksAndHeart(0, 148),
  ];
}

/** Cream words on a ribbon whose ends fold back behind it. */
function bestWishes(): Parts {
  const front = 'M-560,-150Q0,-230 560,-150V130Q0,50 -560,130Z';
  // The tails come first, and their inner ends at 480 disappear behind the front, which reaches
  // 560. The small dark triangle joins the front's lower corner at 560,130 to the tail's at
  // 480,220 and reads as the inside of the fold.
  return [
    bothSides((s) => [
      shape(
        `M${s * 480},-40L${s * 690},-64L${s * 640},74L${s * 690},206L${s * 480},220Z`,
        coralDeep,
      ),
      shape(`M${s * 560},130L${s * 480},220V110Z`, palette.mouth),
    ]),
    solid(front, coral, [
      flat('M-580,92Q0,12 580,92V150H-580Z', coralDeep),
      line('M-580,-114Q0,-194 580,-114', 10, cream, { dash: '26 26' }),
    ]),
    at(
      word('Best Wishes', 'plump', 166, [cream], { arc: 1.5, gap: 22, bounce: 0.2, tall: 1.15 }),
      0,
      26,
    ),
  ];
}

/** The sun stands between the two words. */
function happyDay(): Parts {
  const look = { tall: 1.45, bounce: 0.8 };
  return row(
    [
      word('Happy', 'plump', 220, [coral, butter, sage], look),
      at(sun(112), 0, -90),
      word('Day', 'plump', 220, [indigo, coral, butter], look),
    ],
    -16,
  );
}

/** Parts side by side, `gap` apart, around x = 0. */
function row(items: readonly Parts[], gap: number): Parts {
  // `right` is where the next part begins. Subtracting `bounds.left` makes a part's own origin
  // irrelevant. Widths of 200 and 100 with a gap of -16 start at 0 and 184 and end at 284; `right`
  // is then 268, so the last gap is taken back before halving, and all moves left by 142. A
  // negative gap lets neighbours overlap.
  let right = 0;
  const placed = items.map((item) => {
    const bounds = boundsOf(item);
    const x = right - bounds.left;
    right += bounds.width + gap;
    return at(item, x, 0);
  });
  return at(placed, -(right - gap) / 2, 0);
}

function sun(radius: number): Parts {
  // Rays and face grow with the radius: at 112 the points reach 168 and the face is scaled to
  // 0.59. The face's shift of -34 stays fixed.
  return [
    shape(star(12, radius * 1.5, radius * 1.12, 26), palette.mustard),
    shape(oval(0, 0, radius), butter),
    at(face('happy', 'smile'), 0, -34, 0, radius / 190),
  ];
}

function gongxi(): Parts {
  return [
    word('恭喜', 'chinese', 500, [coral, butter], { gap: 34 }),
    at(spark(butter, 50), -8, -404),
    at(spark(coral, 40), 14, 52),
  ];
}

/** Each character is a print to keep. */
function memorable(): Parts {
  // Tints and turns are matched to the characters by position, so a longer text needs more of
  // both; a fifth print would fall back to cream. The prints are 280 wide and 292 apart, which
  // leaves 12 between them before they are tilted.
  const tints = [palette.coralSoft, palette.butterSoft, palette.sageSoft, palette.indigoSoft];
  return [...'值得纪念'].map((character, i) =>
    at(
      [
        shape(box(-140, -190, 280, 380, 20), palette.white),
        shape(box(-108, -158, 216, 258, 10), tints[i] ?? cream, 12),
        at(centred(text(character, 'chinese', 220, palette.ink)), 0, -28),
      ],
      (i - 1.5) * 292,
      i % 2 ? 16 : -16,
      [-6, 4, -4, 7][i],
    ),
  );
}

/** "Day" is also the word for the sun. */
function goodDay(): Parts {
  const character = (text: string) => word(text, 'chinese', 360, [coral]);
  // The characters are separate items, so `row` can measure each one and put the sun between them.
  return row([character('好'), at(sunWithWord('日'), 0, -120), character('子')], -24);
}

function sunWithWord(character: string): Parts {
  return [
    shape(star(14, 226, 186, 30), palette.mustard),
    shape(oval(0, 0, 164), butter),
    at(centred(text(character, 'chinese', 230, palette.ink)), 0, 0),
  ];
}

/** A string of little flags. */
function smallCelebration(): Parts {
  const fills = [coral, butter, sage, indigo];
  // The flags follow the sag of the string by hand-set numbers. At x = 145 the curve is at about
  // -153 and at 435 about -180, so the flags hang from -152 and -178, tilted with the slope. A
  // change to the curve or the spacing of 290 means setting these again.
  return [
    line('M-620,-210Q0,-90 620,-210', 16),
    [...'小小庆祝'].map((character, i) =>
      at(
        [
          shaded('M-132,-10Q0,14 132,-10L120,220L0,318L-120,220Z', fills[i] ?? coral, 20),
          at(centred(word(character, 'chinese', 180, [palette.white])), 0, 118),
        ],
        (i - 1.5) * 290,
        i === 1 || i === 2 ? -152 : -178,
        [9, 3, -3, -9][i],
      ),
    ),
  ];
}
