/*
 * Checks the layout table through the positions computed from it, for each combination of paper,
 * format and mode, and then the splitting of lists into pages. A new paper size or format in the
 * option lists is covered without a change here.
 */
import { expect, test } from 'vitest';
import { PRINT_FORMAT_OPTIONS } from '../../export/paper/printFormats.ts';
import {
  getPaperCardPositions,
  PAPER_SIZE_KEYS,
  PAPER_SIZES,
  paginatePaperItems,
} from './paperLayouts.ts';

test('in every layout the cards lie on the paper, apart from each other, and keep their size on its page', () => {
  for (const paper of PAPER_SIZE_KEYS)
    for (const { key: format } of PRINT_FORMAT_OPTIONS)
      for (const mode of ['default', 'dense'] as const) {
        // Passed to each `expect` as its message, so that a failure names the combination inside
        // the loops.
        const name = `${paper} ${format} ${mode}`;
        const sheet = PAPER_SIZES[paper];
        const slots = getPaperCardPositions({ paper, format, mode });
        for (const a of slots) {
          expect(
            Math.min(a.x, a.y, sheet.width - a.x - a.width, sheet.height - a.y - a.height),
            name,
          ).toBeGreaterThanOrEqual(0);
          // Two cards overlap when their corners are closer than a card's size in both directions.
          // A card is at distance 0 from itself, so the correct result is the card alone and not
          // an empty list.
          const overlapping = slots.filter(
            (b) => Math.abs(a.x - b.x) < a.width && Math.abs(a.y - b.y) < a.height,
          );
          expect(overlapping, name).toEqual([a]);
          for (const side of ['width', 'height'] as const) {
            // Compares the size on the PDF page, at 72 points an inch, with the size at 300 pixels
            // an inch, in millimetres. Page sizes are whole points, hence the tolerance: the full
            // A4 width is 595 / 72 = 8.264 inches against 2480 / 300 = 8.267, about 0.07 mm apart.
            const inchesOnPage = (a[side] / sheet[side]) * (sheet.page[side] / 72);
            expect(Math.abs(inchesOnPage - a[side] / 300) * 25.4, name).toBeLessThan(0.15);
          }
        }
      }
});

test('the slots go row by row, with equal gaps', () => {
  // Three columns put slot 3 at the start of the second row. Cards are 638 × 1016, so the gap
  // across is (2480 − 3 × 638) / 4 = 141.5 and the next card starts at 141.5 + 638 + 141.5 = 921.
  const slots = getPaperCardPositions({ paper: 'A4', format: 'INSTAX_MINI', mode: 'default' });
  expect([slots[0], slots[1], slots[3]]).toMatchObject([
    { x: 141.5, y: 115 },
    { x: 921, y: 115 },
    { x: 141.5, y: 1246 },
  ]);
});

// The edge cases are an empty list, which still gives one empty page, a fraction, which is rounded
// down, and 0, which counts as 1.
test.each([
  ['', 9, ['']],
  ['abcde', 2, ['ab', 'cd', 'e']],
  ['abcd', 2.7, ['ab', 'cd']],
  ['ab', 0, ['a', 'b']],
])('"%s" at %d a page is %j', (items, perPage, pages) => {
  expect(paginatePaperItems([...items], perPage).map((page) => page.join(''))).toEqual(pages);
});
