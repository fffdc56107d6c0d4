import { expect, test } from 'vitest';
import { clearOf } from './clearOf.ts';

const rect = (x: number, y: number, width: number, height: number) => ({ x, y, width, height });
const phone = { card: rect(45, 200, 300, 400), room: rect(16, 70, 358, 758) };
const widePhoneCard = { ...phone, card: rect(10, 200, 370, 400) };
const tablet = { card: rect(400, 100, 400, 600), room: rect(16, 16, 1168, 768) };

test.each([
  ['stays above a low sheet', phone, rect(0, 700, 390, 144), phone.card],
  ['slides up when that is enough', phone, rect(0, 516, 390, 328), rect(45, 100, 300, 400)],
  ['keeps its size above a sheet', widePhoneCard, rect(0, 516, 390, 328), rect(10, 100, 370, 400)],
  ['shrinks above a tall sheet', phone, rect(0, 286, 390, 558), rect(120, 70, 150, 200)],
  ['stays under a sheet that fills the window', phone, rect(0, 100, 390, 744), phone.card],
  ['slides left of a side sheet', tablet, rect(716, 200, 468, 400), rect(300, 100, 400, 600)],
  ['slides right of a popover', tablet, rect(96, 72, 440, 150), rect(552, 100, 400, 600)],
])('the card %s', (_, { card, room }, cover, expected) => {
  expect(clearOf(card, cover, room)).toEqual(expected);
});
