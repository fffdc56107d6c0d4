// The papers of the modern covers.
import { airmailStripes, postmark } from '../covers/bluePostcard.ts';
import { archOutline } from '../covers/editorialBlush.ts';
import { fibres } from '../covers/neutralPaper.ts';
import { fern, gum, pen } from '../covers/quietBotanical.ts';
import { chequers, halftone, tornStrip } from '../covers/youthPop.ts';
import { box } from '../kit/outlines.ts';
import { at, flat, inside, line, repeat } from '../kit/parts.ts';
import { bow } from '../press/brush.ts';
import { inOppositeCorners, pale, paper } from './paper.ts';

export const neutralPaper = paper('#F3ECDF', ({ width, height }) => [
  {
    parts: [
      repeat(Math.ceil(height / 8), (i) =>
        flat(box(0, i * 8, width, 2), '#75675C', { opacity: 0.03 }),
      ),
      repeat(Math.ceil(width / 155), (i) =>
        flat(box(77 + i * 155, 0, 2, height), '#75675C', { opacity: 0.07 }),
      ),
      fibres(width, height, 2200, ['#75675C', '#FFFFFF'], 1),
    ],
  },
]);

export const editorialBlush = paper('#FBF1EC', ({ width, height, wide }) => {
  const top = height - (wide ? 760 : 1000);
  return [
    {
      parts: flat(archOutline(width - 250, top, 560, height), '#C98F83'),
      opacity: 0.34,
      mottle: 0.3,
      fade: [0, top + 200, 0, height + 260],
    },
    pale(0.4, line(archOutline(width - 276, top - 26, 612, height + 9), 1.5, '#9C6E67')),
  ];
});

export const postcardBlue = paper('#FBF6EA', (page) => [
  pale(
    0.36,
    inside(
      box(0, 0, 26, page.height) + box(page.width - 26, 0, 26, page.height),
      airmailStripes(page, '#315F86', '#D76B55'),
    ),
  ),
  { parts: at(postmark('#315F86'), page.width - 150, 290, 168), opacity: 0.36, wear: 0.9 },
]);

export const botanicalQuiet = paper('#F9F7EE', ({ width, height }) => {
  const hand = pen('#6F7C6E');
  return [
    pale(0.7, [
      at(fern(hand, bow([-20, 60], [30, -400], [230, -720]), 105), 0, height - 100, 0, 0.8),
      at(gum(hand, bow([-90, 120], [20, -200], [170, -440]), 10, 2), width, 190, 180, 0.8),
    ]),
  ];
});

export const modernGrid = paper('#FCFCFB', ({ width, height }) => {
  const column = (width - 104) / 12;
  return [
    pale(
      0.15,
      repeat(13, (i) => flat(box(Math.round(52 + i * column), 0, 1, height), '#2D2D2D')),
    ),
    pale(0.5, flat(box(width - 51, 0, 51, 51), '#184BA7')),
  ];
});

export const youthPop = paper('#F7F3FB', (page) => [
  pale(0.32, [
    inOppositeCorners(page, at(halftone('#8C58B4', 22)(760, 230), -330, 330, -45)),
    at(tornStrip(2, 620, 66, '#FFFFFF', chequers('#23C8EE', 24), '#23C8EE'), 70, 330, -52),
    at(
      tornStrip(5, 620, 66, '#FFFFFF', chequers('#23C8EE', 24), '#23C8EE'),
      page.width - 70,
      page.height - 330,
      -52,
    ),
  ]),
]);
