/*
 * Checks where a stack puts a red bar that follows other content, by painting the drawing and
 * looking for the bar's pixels. One drawing unit is one pixel here, and a line of text takes 10 *
 * 2 = 20 of them.
 */
import { expect, test } from 'vitest';
import type { Drawing, DrawingNode, Stack, Text } from '../drawing.ts';
import { paintInNode } from '../testing/nodeKit.ts';

const words = (text: string): Text => ({
  kind: 'text',
  text,
  x: 0,
  y: 0,
  width: 60,
  font: { family: 'PatrickHand-Regular', size: 10 },
  lineHeight: 2,
  color: '#000000',
});
/**
 * Its own `y` lies far outside the drawing, so the bar shows up only if the stack places it.
 */
const bar: DrawingNode = { kind: 'rect', x: 90, y: 500, width: 10, height: 4, fill: '#ff0000' };

/** The rows of pixels in which the bar was painted. */
async function rowsOfBar(stack: Stack) {
  const drawing: Drawing = { width: 100, height: 100, children: [stack] };
  const { data } = await paintInNode(drawing, 100);
  // Reads the red channel at column 95, inside the bar and to the right of the texts, which are
  // black anyway.
  return Array.from({ length: 100 }, (_, row) => row).filter((row) => data[(row * 100 + 95) * 4]);
}

const row: Stack = {
  kind: 'stack',
  direction: 'across',
  at: 0,
  items: [{ node: words('one') }, { node: words('two'), gap: 5 }],
};

// In the middle case the content is 20 + 6 + 4 = 30 high and starts at 50 - 15 = 35, so the bar's
// top is 35 + 26 = 61, or 50 + 15 - 4.
test.each<[string, DrawingNode, Stack['anchor'], number]>([
  ['one line', words('short'), 'start', 50 + 20 + 6],
  ['a text that wraps', words('this needs two of its lines'), 'start', 50 + 40 + 6],
  ['an empty text, which drops the gap', words(''), 'start', 50],
  ['a row of texts', row, 'start', 50 + 20 + 6],
  ['one line, anchored in the middle', words('short'), 'middle', 50 + 15 - 4],
  ['one line, anchored at the end', words('short'), 'end', 50 - 4],
])('places a bar after %s', async (_, node, anchor, top) => {
  const items = [{ node }, { node: bar, gap: 6 }];
  const rows = await rowsOfBar({ kind: 'stack', direction: 'down', at: 50, anchor, items });
  expect(rows).toEqual([top, top + 1, top + 2, top + 3]);
});
