/*
 * Checks collages at three levels. The first tables call the frame functions directly with a fixed
 * width, the middle tests build whole cards through shareCard and compare the reported cells with
 * the painted nodes, and the last one covers dropping and moving. The `photos` and `collage`
 * helpers supply the cards with numbered photos and default settings that each test overrides.
 */
import { expect, test } from 'vitest';
import type { Rect } from '../../drawing/drawing.ts';
import { boxOf, placedNodes } from '../../drawing/testing/placedNodes.ts';
import type { StoredPhoto } from '../../state/storedPhoto.ts';
import { photo } from '../../state/testing.ts';
import { getThemePalette } from '../../state/themePalettes.ts';
import { DEFAULT_WATERMARK_PREFERENCES } from '../../state/watermarkPreferences.ts';
import { shareCard } from '../card/shareCardDrawing.ts';
import type { ShareCardContent } from '../card/shareCardOptions.ts';
import {
  COLLAGE_STYLES,
  type CollageStyleKey,
  getAvailableCollageStyleOptions,
} from '../style/collageStyles.ts';
import { DEFAULT_SHARE_STYLE } from '../style/shareStyleSelection.ts';
import { getCollageFrames } from './collageFrames.ts';
import { dropTarget, moveItem } from './reorder.ts';
import { getTwoPhotoAdaptiveLayout } from './twoPhotoLayouts.ts';

const appearance = {
  themePalette: getThemePalette('girl'),
  watermarkPreferences: DEFAULT_WATERMARK_PREFERENCES,
};
/**
 * Only the first photo takes the overrides, since it is the one whose settings an inset reads. For
 * the others the spread value is false, which adds nothing.
 */
const photos = (count: number, first?: Partial<StoredPhoto>) =>
  Array.from({ length: count }, (_, index) =>
    photo(String(index), { viewfinderMode: 'mini', ...(index === 0 && first) }),
  );
/**
 * `style` is spread last, so a test can replace the photos or the layout too, even with undefined.
 */
const collage = (count: number, style?: Partial<ShareCardContent>) =>
  shareCard({ ...DEFAULT_SHARE_STYLE, photos: photos(count), layout: 9, appearance, ...style });

// Boxes are x, y, width and height. For GRID 3, half is (300 - 1.5) / 2 = 149.25, so the lone top
// cell starts at (300 - 149.25) / 2 = 75.38 and the lower row at 150.75, ending at 300. PIP 3 has
// no arrangement of its own and falls through to rows of 0.56 × 300 = 168.
test.each<[CollageStyleKey, count: number, first: number[], last: number[], height: number]>([
  ['GRID', 3, [75.38, 0, 149.25, 149.25], [150.75, 150.75, 149.25, 149.25], 300],
  ['HERO_STACK', 3, [0, 0, 300, 168], [150.75, 169.5, 149.25, 149.25], 318.75],
  ['CENTERPIECE', 3, [0, 0, 149.25, 149.25], [0, 150.75, 300, 162], 312.75],
  ['TRIPTYCH', 3, [0, 0, 196.5, 205.5], [198, 103.5, 102, 102], 205.5],
  ['PIP', 3, [0, 0, 149.25, 168], [0, 169.5, 300, 168], 337.5],
  ['CENTERPIECE', 4, [0, 0, 214.5, 255], [216, 171, 84, 84], 255],
  ['TRIPTYCH', 4, [0, 0, 99, 99], [42, 100.5, 216, 216], 316.5],
  ['FILM_STRIP', 4, [0, 0, 84, 84], [85.5, 0, 214.5, 255], 255],
  ['HERO_STACK', 5, [0, 0, 300, 300], [0, 429, 300, 96], 525],
  ['FILM_STRIP', 6, [0, 0, 48.75, 186], [251.25, 0, 48.75, 186], 186],
  ['TRIPTYCH', 7, [0, 0, 98.67, 156], [72, 316, 156, 90], 406],
  ['GRID', 7, [0, 0, 98.67, 102], [0, 208, 300, 90], 298],
])('%s arranges %d photos', (style, count, first, last, height) => {
  // The gap follows the same rule as `arrange` in the collage card: 2 from seven photos on, 1.5
  // below that.
  const layout = getCollageFrames({ style, count, width: 300, gap: count >= 7 ? 2 : 1.5 });
  expect([boxOf(layout.frames[0]), boxOf(layout.frames.at(-1))]).toEqual([first, last]);
  expect(layout.height).toBeCloseTo(height);
});

test.each<[CollageStyleKey, Partial<StoredPhoto>, second: number[], height: number]>([
  ['GRID', { viewfinderMode: 'square' }, [135.75, 0, 134.25, 179], 179],
  ['FILM_STRIP', {}, [0, 361.5, 270, 360], 721.5],
  ['SCRAPBOOK', {}, [62.1, 73.48, 194.4, 194.4], 262.44],
  ['HERO_STACK', {}, [0, 135.75, 134.25, 134.25], 270],
  ['PIP', {}, [166.2, 12, 91.8, 91.8], 360],
  [
    'PIP',
    { pipShape: 'square', pipSize: 'large', pipCorner: 'center' },
    [80.84, 125.84, 108.32, 108.32],
    360,
  ],
  [
    'PIP',
    { pipShape: 'rectangle', pipSize: 'small', pipCorner: 'bottom-left' },
    [12, 264.93, 61.99, 83.07],
    360,
  ],
])('%s adapts to two photos, the first with %o', (style, first, second, height) => {
  const layout = getTwoPhotoAdaptiveLayout({
    style,
    maxWidth: 270,
    gap: 1.5,
    photos: photos(2, first),
  });
  expect(boxOf(layout?.frames[1])).toEqual(second);
  expect(layout?.height).toBeCloseTo(height);
});

// BRAND_GLASS stretches the arrangement to fill 360 by 450, so square cells of 179.25 become
// 179.25 × 1.25 = 224.06 tall. The nine photos are 77.89 wide instead of the 88.67 that an area of
// 270 would give, because the arrangement was narrowed to fit the card's height.
test.each<[number, Partial<ShareCardContent>, firstCell: number[]]>([
  [4, {}, [45, 61, 134.25, 134.25]],
  [4, { shareCardLayoutKey: 'SERIES_NEON_SLICES' }, [45, 61, 134.25, 134.25]],
  [9, { collageStyleKey: 'TRIPTYCH' }, [61.16, 34.76, 77.89, 123.59]],
  [2, { shareCardLayoutKey: 'INSTANT_FILM' }, [44, 101.83, 135.25, 180.33]],
  [4, { shareCardLayoutKey: 'BRAND_GLASS' }, [0, 0, 179.25, 224.06]],
  [4, { stripCard: true }, [0, 0, 134.25, 134.25]],
])(
  'a card of %d photos with %o reports its cells where it paints them',
  (count, style, firstCell) => {
    const { cells = [], drawing = { children: [] } } = collage(count, style);
    // Also keeps the next comparison from passing on two empty lists.
    expect(boxOf(cells[0]?.frame)).toEqual(firstCell);
    // The painted position comes from nested groups, the reported one from adding the card's
    // origin and the window to the frame. If the two sums drift apart, the drag handles no longer
    // lie over their photos.
    expect(placedNodes(drawing, 'film').map(boxOf)).toEqual(cells.map(({ frame }) => boxOf(frame)));
  },
);

test('every style keeps 2 to 9 photos on the canvas', () => {
  for (const collageStyleKey of Object.keys(COLLAGE_STYLES) as CollageStyleKey[])
    for (let count = 2; count <= 9; count++) {
      const {
        cells = [],
        width,
        height,
      } = collage(count, { collageStyleKey, shareCanvasRatioKey: 'SQUARE_1_1' });
      // Compares the upright boxes; the tilt of a SCRAPBOOK cell is not counted.
      const inside = cells.filter(
        ({ frame }) =>
          frame.x >= 0 &&
          frame.y >= 0 &&
          frame.x + frame.width <= width &&
          frame.y + frame.height <= height,
      );
      expect(inside, `${collageStyleKey} ${count}`).toHaveLength(count);
    }
});

test('only the photos with a slot are drawn, and without slots only the first', () => {
  expect(collage(12).cells).toHaveLength(9);
  // The ids still name all 12 photos, including the three without a slot.
  expect(collage(12).photoIds).toHaveLength(12);
  expect(collage(2, { layout: undefined }).cells).toBeUndefined();
});

test('a collage without a frame ends above its signature, and both are on the canvas', () => {
  // A ratio of 0.1 asks for a photo ten times as tall as it is wide, the limit of the two-photo
  // layouts.
  for (const shareCardLayoutKey of ['PHOTO_STRIP', 'PHOTO_STRIP_FULL'] as const)
    for (const [count, customAspectRatio] of [[2], [2, 0.1], [3], [9]] as const)
      for (const { key } of getAvailableCollageStyleOptions(count)) {
        const { cells = [], drawing = { children: [] } } = collage(count, {
          photos: photos(count, { customAspectRatio }),
          collageStyleKey: key,
          shareCardLayoutKey,
        });
        // The signature is painted after the photos, so its strip is the last rectangle.
        const strip = placedNodes(drawing, 'rect').at(-1) as Rect;
        const lowest = Math.max(...cells.map(({ frame }) => frame.y + frame.height));
        expect(lowest, `${shareCardLayoutKey} ${key} ${count}`).toBeLessThan(strip.y + 0.01);
        expect(strip.y + strip.height).toBeLessThan(450.01);
      }
});

test('a bare collage has no ground beside its photos, which are printed on coloured paper', () => {
  const { cells = [], drawing = { children: [] } } = collage(3, {
    stripCard: true,
    transparentBackground: true,
  });
  const grounds = placedNodes(drawing, 'rect').map(boxOf);
  // A white ground under the whole area would show up here as a fourth rectangle.
  expect(grounds).toEqual(cells.map(({ frame }) => boxOf(frame)));
});

test('a finished card below an inset is shown whole', () => {
  const { cells = [], drawing = { children: [] } } = collage(2, {
    photos: photos(2, { renderingMode: 'flattened-card' }),
    collageStyleKey: 'PIP',
  });
  // Only the large cell of a PIP collage has the fit 'contain'; the inset is cropped to cover its
  // cell.
  const [picture] = placedNodes(drawing, 'image').filter(({ fit }) => fit === 'contain');
  expect(boxOf(picture)).toEqual(boxOf(cells[0]?.frame));
});

test('a round inset stays round on a canvas of another shape', () => {
  const { cells } = collage(2, {
    collageStyleKey: 'PIP',
    shareCardLayoutKey: 'BRAND_GLASS',
    shareCanvasRatioKey: 'STORY_9_16',
  });
  // If the inset were missing, the test would fail, as undefined would be compared with 0.
  const { width = 0, height, borderRadius } = cells?.[1]?.frame ?? {};
  expect([height, borderRadius]).toEqual([width, width / 2]);
});

// In an area 270 wide, aspect 3 leaves a height of 90, too little for an inset of 91.8 with two
// margins of 12. Everything is scaled by 90 / 115.8 = 0.78, giving an inset of 71.3 and margins of
// 9.3. That is why the distance from the top is only bounded by 12, not equal to it.
test.each<[aspect: number, Partial<ShareCardContent>]>([
  [3, {}],
  [20, {}],
  [16 / 9, { shareCardLayoutKey: 'BRAND_GLASS' }],
  [3, { shareCardLayoutKey: 'BRAND_GLASS' }],
])('over photos of aspect %d with %o the inset stays in its corner', (aspect, style) => {
  const wide = ['0', '1'].map((id) => photo(id, { customAspectRatio: aspect }));
  const { cells = [] } = collage(2, { photos: wide, collageStyleKey: 'PIP', ...style });
  const [main, inset] = cells.map(({ frame }) => frame) as [Rect, Rect];
  expect(inset.y - main.y).toBeGreaterThan(0);
  expect(inset.y - main.y).toBeLessThan(12.01);
  expect(inset.y + inset.height).toBeLessThan(main.y + main.height);
});

test('a dropped cell moves to the nearest other cell within reach', () => {
  // Each cell has a diagonal of 100, so a drop counts within 70 of its centre.
  const frames = [0, 100, 200].map((x) => ({ x, y: 0, width: 60, height: 80 }));
  expect(dropTarget(frames, 0, { x: 190, y: 10 })).toBe(2);
  // Halfway between two cells, 50 from each, the earlier one wins.
  expect(dropTarget(frames, 0, { x: 150, y: 0 })).toBe(1);
  expect(dropTarget(frames, 0, { x: 100, y: 69 })).toBe(1);
  // Exactly 70 is already out of reach.
  expect(dropTarget(frames, 0, { x: 100, y: 70 })).toBeUndefined();
  // The target index is the item's place in the finished list: A is taken out first, then put at
  // index 2 of BCD.
  expect(moveItem([...'ABCD'], 0, 2).join('')).toBe('BCAD');
});
