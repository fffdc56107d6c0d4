/*
 * Checks the geometry of `stageLayout` and `layerBarCentre` over a range of window and card sizes.
 * Each test computes a layout, usually with a panel open, takes the centre of the layer bar from
 * it and compares the boxes by `overlap`. The window has no insets, so its full height counts as
 * usable.
 */
import { expect, test } from 'vitest';
import type { Rect } from '../../drawing/drawing.ts';
import type { Point } from '../../platform/geometry.ts';
import { layerBarCentre, stageLayout } from './stageLayout.ts';

const insets = { top: 0, right: 0, bottom: 0, left: 0 };
/**
 * The comparisons are strict, so boxes that share just an edge do not overlap: a card that ends at
 * x = 300 is clear of a panel that starts there.
 */
const overlap = (a: Rect, b: Rect) =>
  a.x < b.x + b.width && b.x < a.x + a.width && a.y < b.y + b.height && b.y < a.y + a.height;

test.each([
  [360, 640],
  [390, 844],
  [667, 375],
  [844, 390],
  [700, 450],
  [1194, 834],
  [1920, 1080],
])(
  'in %i x %i no panel covers the card, and the layer bar stays in the window',
  (width, height) => {
    const window = { width, height, insets };
    for (const cardHeight of [160, 420, 520, 800]) {
      const card = { width: 360, height: cardHeight };
      // The shape depends on the window and not on the card, so this first call without a panel
      // tells which panels to try. The pen dock is left out because the layer bar is not shown
      // with it.
      const isWide = stageLayout(window, card).shape === 'wide';
      for (const open of isWide ? (['railPanel', 'cardPanel'] as const) : (['textDock'] as const)) {
        const layout = stageLayout(window, card, open);
        expect(overlap(layout.shownCard, layout.panel as Rect), `${open} ${cardHeight}`).toBe(
          false,
        );
        const { x, y } = layerBarCentre(layout);
        // 24 is half the bar's thickness of 48.
        expect(Math.min(x, y, width - x, height - y)).toBeGreaterThanOrEqual(24);
      }
    }
  },
);

// The limit is a usable height of 366: at 331 and 340 Undo and Redo get a second column of 52,
// which widens the buttons from 60 to 112.
test.each([
  [667, 331, 'two columns'],
  [667, 375, 'one column'],
  [844, 340, 'two columns'],
  [844, 390, 'one column'],
])(
  'in %i x %i the upright layer bar covers neither the card, the dock nor the %s of buttons',
  (width, height, columns) => {
    const buttons = { x: 0, y: 0, width: columns === 'two columns' ? 112 : 60, height };
    for (const cardHeight of [130, 160, 300, 420, 520, 800])
      for (const open of [undefined, 'textDock'] as const) {
        const layout = stageLayout(
          { width, height, insets },
          { width: 360, height: cardHeight },
          open,
        );
        const { x, y } = layerBarCentre(layout);
        // The upright bar is 48 wide and 276 high, so its corner lies 24 and 138 from the centre.
        const bar = { x: x - 24, y: y - 138, width: 48, height: 276 };
        const others = [layout.shownCard, buttons, ...(layout.panel ? [layout.panel] : [])];
        // Filtering instead of counting makes a failure print the boxes that the bar covers.
        expect(others.filter((other) => overlap(bar, other))).toEqual([]);
        expect(Math.min(bar.y, height - bar.y - bar.height)).toBeGreaterThan(0);
      }
  },
);

test('in a low window the card keeps its size beside the pen dock, in the place of the layer bar', () => {
  const window = { width: 844, height: 340, insets };
  const layout = stageLayout(window, { width: 360, height: 420 }, 'penDock');
  // Equal widths mean that the card was moved but not shrunk. The dock starts at 844 - 72 - 360 =
  // 412, and the card has to fit between the buttons and that edge.
  expect(layout.shownCard.width).toBe(layout.card.width);
  // The two columns of buttons end at 112.
  expect(layout.shownCard.x).toBeGreaterThanOrEqual(128);
  expect(overlap(layout.shownCard, layout.panel as Rect)).toBe(false);
});

test.each([
  ['a tall window', 390, 844, 'above', 'below'],
  ['a short one, where Undo and Redo stand below the card', 360, 640, 'above', 'above'],
  ['a wide one', 1194, 834, 'below', 'above'],
  ['a low one', 844, 390, 'left', 'right'],
])(
  'in %s the layer bar makes way for the handles where it can',
  (_, width, height, usual, other) => {
    const layout = stageLayout({ width, height, insets }, { width: 360, height: 420 });
    const { card } = layout;
    const sideOf = ({ x, y }: Point) => {
      if (x < card.x) return 'left';
      if (x > card.x + card.width) return 'right';
      return y < card.y ? 'above' : 'below';
    };
    // These points are measured from the card's corner, as handles are. There is no "right", since
    // the bar never stands there by default.
    const place = {
      above: { x: card.width / 2, y: 0 },
      below: { x: card.width / 2, y: card.height },
      left: { x: 0, y: card.height / 2 },
    }[usual] as Point;
    // The handles are centred on the card's edge nearest the bar. In a tall window the bar's
    // centre is 30 from that edge, less than (48 + 120) / 2 = 84, so it would cover them.
    const handles = { x: place.x - 60, y: place.y - 60, width: 120, height: 120 };
    expect(sideOf(layerBarCentre(layout))).toBe(usual);
    expect(sideOf(layerBarCentre(layout, handles))).toBe(other);
  },
);
