// The papers of the app's own covers.
import { byHand } from '../covers/byHand.ts';
import { BLUE, CORAL } from '../covers/cover.ts';
import { drawn, things } from '../covers/doodles.ts';
import { pinstripes } from '../covers/forYou.ts';
import { cloth } from '../covers/signature.ts';
import { box, oval } from '../kit/outlines.ts';
import { at, flat, inside, line, mirrored, repeat } from '../kit/parts.ts';
import { polygon } from '../press/brush.ts';
import { inOppositeCorners, pale, paper } from './paper.ts';

export const officialJournal = paper('#FBF6EA', ({ width, height }) => {
  const doodle = (name: keyof typeof things, x: number, y: number, turn: number, scale: number) =>
    at(
      [flat(oval(0, 0, 80), '#FBF6EA'), drawn(things[name], BLUE.main, BLUE.soft)],
      width - x,
      height - y,
      turn,
      scale,
    );
  const dots = repeat(Math.ceil(height / 40), (row) =>
    repeat(Math.ceil(width / 40), (column) =>
      flat(oval(column * 40 + 20, row * 40 + 17, 1.8), BLUE.main),
    ),
  );
  return [
    pale(0.46, [
      dots,
      doodle('camera', 140, 240, 10, 0.95),
      doodle('mountainPrint', 290, 220, -12, 0.75),
      doodle('plane', 110, 390, -8, 0.75),
    ]),
  ];
});

export const officialJournalCoral = paper('#FFF8F3', ({ width, height }) => {
  const [right, foot] = [width - 34, height - 34];
  const seam = `M${right},${foot - 250}V64q0,-30 -30,-30H64q-30,0 -30,30V${foot - 30}q0,30 30,30H${right - 30}q30,0 30,-30V${foot - 130}`;
  const knot =
    'M0,60C0,30 -20,22 -46,12C-120,-20 -92,-76 -60,-40C-40,-84 16,-44 -54,14C-70,30 -20,50 -8,0Q0,-30 0,-60';
  return [
    pale(0.42, [
      line(byHand(seam, 1.2, 90), 3.4, CORAL.main, { dash: '17 13' }),
      at(line(knot, 3.4, CORAL.main), right, foot - 190),
    ]),
  ];
});

export const officialJournalBlue = paper('#F7F9FD', ({ width, height }) => [
  pale(0.3, [cloth(36, height, BLUE.main), flat(box(40, 0, 2, height), BLUE.main)]),
  pale(
    0.16,
    repeat(Math.floor((height - 340) / 56), (i) =>
      flat(box(70, 220 + i * 56, width - 122, 1), BLUE.main),
    ),
  ),
]);

export const officialGallery = paper('#F6F5F2', ({ width, height }) => {
  const [outer, inner] = [28, 38];
  const bevel = polygon([
    [outer, height - outer],
    [outer, outer],
    [width - outer, outer],
    [width - inner, inner],
    [inner, inner],
    [inner, height - inner],
  ]);
  return [
    { parts: flat(box(inner, inner, width - 2 * inner, height - 2 * inner), '#FCFCFA') },
    { parts: [flat(bevel, '#D2D0CB'), at(flat(bevel, '#FFFFFF'), width, height, 180)] },
    pale(0.2, line(box(outer, outer, width - 2 * outer, height - 2 * outer), 1, '#282828')),
  ];
});

export const officialGift = paper('#FDF3EF', (page) => {
  const ink = '#9A625B';
  const loop = line('M0,0C20,-44 74,-46 66,-12C60,8 20,4 0,0Q20,30 44,46', 6, ink);
  const corner = [
    inside('M0,0H300L0,300Z', at(pinstripes(320, 320, ink, '#DDB0A6'), 320, 0, 90)),
    flat('M300,0h26L0,326v-26Z', ink),
    line('M340,0L0,340', 1.5, ink),
  ];
  return [
    pale(0.26, [
      inOppositeCorners(page, corner),
      at([loop, mirrored(loop)], page.width - 160, page.height - 160, -45, 1.2),
    ]),
  ];
});

export const officialProof = paper('#F4F4F2', (page) => {
  const { width, height } = page;
  const ink = '#525252';
  const crop = line('M6,38H28M38,6V28', 1.6, ink);
  const crops = [crop, at(mirrored(crop), width, 0)];
  const target = line(`${oval(0, 0, 9)}M-15,0H15M0,-15V15`, 1.4, ink);
  const ticks = Math.floor((height - 700) / 100) * 10;
  return [
    pale(0.6, [
      inOppositeCorners(page, [crops, at(target, width / 2, 24)]),
      at(target, width - 24, height / 2),
      repeat(ticks + 1, (i) => flat(box(8, 200 + i * 10, i % 10 ? (i % 5 ? 9 : 16) : 26, 1), ink)),
      repeat(8, (i) =>
        flat(box(8, height - 440 + i * 30, 26, 28), ink, { opacity: 0.1 + i * 0.11 }),
      ),
    ]),
  ];
});
