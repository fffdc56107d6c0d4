import { expect, test } from 'vitest';
import type { Rect } from '../../drawing/drawing.ts';
import { layerBarCentre, stageLayout } from './stageLayout.ts';

const insets = { top: 0, right: 0, bottom: 0, left: 0 };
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
      const isWide = stageLayout(window, card).shape === 'wide';
      for (const open of isWide ? (['railPanel', 'cardPanel'] as const) : (['textDock'] as const)) {
        const layout = stageLayout(window, card, open);
        expect(overlap(layout.shownCard, layout.panel as Rect), `${open} ${cardHeight}`).toBe(
          false,
        );
        const { x, y } = layerBarCentre(layout);
        expect(Math.min(x, y, width - x, height - y)).toBeGreaterThanOrEqual(24);
      }
    }
  },
);
