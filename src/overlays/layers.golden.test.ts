/*
 * Draws a fixed set of layers on one small card and compares the result with a stored image. The
 * set covers outlines, a background, rotation and mirrored ink, besides a hidden and a blank text.
 */
import { test } from 'vitest';
import { expectGolden } from '../drawing/testing/golden.ts';
import type { PhotoOverlay } from '../state/photoOverlay.ts';
import { overlayNodes } from './overlayNodes.ts';

const place = { x: 0.5, scale: 1, rotation: 0, opacity: 1, zIndex: 1 };
const text = { ...place, type: 'text', color: '#ffffff', fontSize: 30 } as const;
/**
 * The sine is halved and centred on 0.5, so the points stay between 0 and 1, as fractions of the
 * layer's own box.
 */
const wave = Array.from({ length: 40 }, (_, i) => ({ x: i / 39, y: 0.5 + Math.sin(i / 3) / 2 }));

/** No stickers: their artwork may change. */
const layers: PhotoOverlay[] = [
  {
    ...text,
    id: 'outlined and bold',
    text: '你好\nto everyone',
    fontFamily: 'MaShanZheng-Regular',
    fontWeight: '800',
    strokeColor: '#1f2937',
    strokeWidth: 4,
    align: 'left',
    y: 0.2,
  },
  {
    ...text,
    id: 'on a background',
    text: 'A long line breaks at the edge',
    fontFamily: 'Kalam-Regular',
    backgroundColor: '#1f2937',
    y: 0.57,
    rotation: -8,
  },
  {
    ...place,
    id: 'mirrored ink',
    type: 'handwrite',
    strokes: [wave],
    strokeColor: '#9b2c2c',
    strokeWidth: 0.02,
    ...{ width: 0.6, height: 0.1, y: 0.88, flipY: true },
  },
  { ...text, id: 'hidden', text: 'no', y: 0.5, hidden: true },
  { ...text, id: 'blank', text: ' ', y: 0.5, backgroundColor: '#000000' },
];

test('texts and handwriting look as they did', async () => {
  // With this width `layerContent` lets text wrap at 240 - 4 * 8 = 208 units, and the ink is 0.02
  // * 240 = 4.8 units thick. Another size would change the line breaks, and with them the image.
  const size = { width: 240, height: 300 };
  const drawing = { ...size, background: '#d9a98c', children: overlayNodes(layers, size) };
  await expectGolden(drawing, 240, new URL('./golden/layers.png', import.meta.url));
});
