/*
 * Checks the drawing of a printed card: its true size, where the photo lands in the window, and
 * which paper, text and layers surround it. The tests change a few settings of a shared photo and
 * style, then flatten the node tree and compare the nodes of one kind. Only the last test paints
 * pixels, to see where the edges of a turned card end up.
 */
import { readFile } from 'node:fs/promises';
import { expect, test } from 'vitest';
import type { Drawing, DrawingNode } from '../../drawing/drawing.ts';
import { paintInNode } from '../../drawing/testing/nodeKit.ts';
import type { StoredPhoto } from '../../state/storedPhoto.ts';
import { completePhoto, photo } from '../../state/testing.ts';
import { DEFAULT_WATERMARK_PREFERENCES } from '../../state/watermarkPreferences.ts';
import { type PrintCardStyle, printCardDrawing, turnedCard } from './printCard.ts';
import { getPrintPdfPageSize } from './printFormats.ts';

/**
 * A Mini card measures 638 by 1016 with a window of 544 by 732, which the sizes expected below
 * build on.
 */
const STYLE: PrintCardStyle = {
  format: 'INSTAX_MINI',
  cropMode: 'fill',
  isBorderless: false,
  paperStyle: 'SMOOTH',
  themePalette: { mascot: 'girl', accentStrong: '#123456' },
  watermarkPreferences: { ...DEFAULT_WATERMARK_PREFERENCES, showMascot: false },
};

const card = (more: Partial<StoredPhoto> = {}, style: Partial<PrintCardStyle> = {}) =>
  printCardDrawing(photo('1', more), { ...STYLE, ...style });

const nodesOf = (parent: Pick<Drawing, 'children'>): DrawingNode[] =>
  parent.children.flatMap((node) => (node.kind === 'group' ? nodesOf(node) : node));
const find = (drawing: Drawing, kind: DrawingNode['kind']) =>
  nodesOf(drawing).filter((node) => node.kind === kind);

test.each([
  ['INSTAX_MINI', 54, 86],
  ['INSTAX_SQ', 72, 86],
  ['INSTAX_WIDE', 108, 86],
  ['XIAOMI_POCKET', 50, 76.2],
] as const)('%s is %d x %d mm, as a picture and as a page', (format, width, height) => {
  const sizes = [
    { ...card({}, { format }), perInch: 300 },
    { ...card({}, { format, isBorderless: true }), perInch: 300 },
    { ...getPrintPdfPageSize(format), perInch: 72 },
  ];
  for (const size of sizes) {
    // Cards have whole pixels and pages whole points, so neither is exact. A Mini page is 153
    // points wide, or 53.98 mm; rounding by half a point moves a side by 0.18 mm.
    expect(Math.abs((size.width * 25.4) / size.perInch - width)).toBeLessThan(0.2);
    expect(Math.abs((size.height * 25.4) / size.perInch - height)).toBeLessThan(0.2);
  }
});

const CROPPED = { customAspectRatio: 1, sourceAspectRatio: 1.5, cropScale: 2 };

// In the Mini window, ratio 1 gives a box of 544 by 544. Ratio 2000 gives a height of 0.272, which
// rounding up keeps at 1. A photo of unknown shape gets the whole window and relies on `contain`.
test.each<[string, Partial<StoredPhoto>, Partial<PrintCardStyle>, object]>([
  ['fills the window', { source: 'camera' }, {}, { width: 544, height: 732, fit: 'cover' }],
  ['fits into the window', {}, { cropMode: 'fit' }, { width: 544, height: 732, fit: 'contain' }],
  [
    'tints no paper beside it',
    { viewfinderMode: 'square' },
    { cropMode: 'fit' },
    { width: 544, height: 544 },
  ],
  [
    'is never thinner than a pixel',
    { customAspectRatio: 2000 },
    { cropMode: 'fit' },
    { width: 544, height: 1 },
  ],
  ['covers a borderless card', {}, { isBorderless: true }, { width: 638, height: 1016 }],
  [
    'keeps its crop when it fits',
    CROPPED,
    { cropMode: 'fit' },
    { width: 544, height: 544, zoom: 2, fit: 'cover' },
  ],
  ['keeps its crop when it fills', CROPPED, {}, { width: 544, height: 732, zoom: 2 }],
])('the photo, through its film look, %s', (_, more, style, film) => {
  // The lengths must match too, so a second film node would fail.
  expect(find(card(more, style), 'film')).toMatchObject([film]);
});

test('beside a fitted photo lies only the paper', () => {
  const drawing = card({ viewfinderMode: 'square' }, { cropMode: 'fit', paperStyle: 'IVORY' });
  expect(find(drawing, 'rect')).toMatchObject([{ width: 638, height: 1016, fill: '#FFFBF0' }]);
});

test("the strip shows the photo's own watermark, in print colours whatever its frame on screen", () => {
  const own = {
    watermark_isCustomWatermarkEnabled: true,
    watermark_showAppName: true,
    watermark_showMascot: false,
    watermark_customAppName: 'Ours',
    watermark_showDate: false,
    frameThemeKey: 'BORDERLESS',
  };
  const drawing = card(own, { paperStyle: 'IVORY' });
  expect(find(drawing, 'text')).toMatchObject([
    { text: 'Ours', color: '#123456', font: { size: 24 } },
  ]);
  expect(drawing.background).toBe('#FFFBF0');
  // A borderless photo would be 638 wide, so 544 shows that the frame key on screen was ignored.
  expect(find(drawing, 'film')).toMatchObject([{ width: 544 }]);
});

test('layers without a stored canvas width keep their size on the card', () => {
  const { overlays } = completePhoto('1');
  expect(card({ overlays })).toEqual(card({ overlays, overlayCanvasWidth: 360 }));
});

test('a flattened card gets no second frame', () => {
  expect(card({ renderingMode: 'flattened-card' }).children).toMatchObject([
    { kind: 'image', width: 638, height: 1016 },
  ]);
});

test('a card for a landscape page is turned whole, not cut off', async () => {
  const picture = await readFile(
    new URL('../../drawing/testing/cat.png', import.meta.url),
    'base64',
  );
  // The turned card is 1016 wide, so 254 paints it at a quarter. Its lower edge of 237 pixels
  // becomes 59 columns at the left, and its upper edge of 47 becomes 12 at the right, so 20
  // columns in is paper on the left but photo on the right.
  const { data, width, height } = await paintInNode(
    turnedCard(card({ path: `data:image/png;base64,${picture}` })),
    254,
  );
  const isPaper = (x: number, y: number) =>
    data
      .slice((y * width + x) * 4)
      .subarray(0, 4)
      .join() === '248,248,246,255';
  // The wide lower edge of the frame now lies at the left.
  expect([
    isPaper(1, 1),
    isPaper(width - 2, height - 2),
    isPaper(20, 80),
    isPaper(width - 20, 80),
  ]).toEqual([true, true, true, false]);
});
