/*
 * Checks where layers land when the same photo is shown on its card, without it, on a card with
 * another frame, and as a flattened card. The expected places are worked out from the card's
 * geometry, not from fixed numbers.
 */
import { expect, test } from 'vitest';
import type { Group } from '../drawing/drawing.ts';
import { polaroidGeometry } from '../film/polaroidGeometry.ts';
import { FILM_PRESETS } from '../state/filmPresets.ts';
import type { PhotoOverlay } from '../state/photoOverlay.ts';
import type { StoredPhoto } from '../state/storedPhoto.ts';
import { layersOnCard, photoCard, photoCardDrawing, photoLayers } from './photoCard.ts';

const signature = { brandTextColor: '', captionTextColor: '', dateTextColor: '' };
const [preset] = FILM_PRESETS;
/**
 * `x` and `y` are fractions of the card, not of the picture: this layer stands halfway across and
 * a quarter of the way down.
 */
const place = { id: 'a', x: 0.5, y: 0.25, scale: 2, rotation: 10, opacity: 1, zIndex: 1 };
const sticker: PhotoOverlay = { ...place, type: 'sticker', source: 'builtin', stickerId: 'star' };
const photo: StoredPhoto = {
  id: 'photo',
  createdAt: 0,
  path: '/documents/photo.jpg',
  preset,
  overlays: [sticker],
  overlayCanvasWidth: 180,
};

test('layers keep their place and size on a card of any width', () => {
  for (const photoWidth of [302, 906]) {
    const { card, layers } = photoCard(photo, { signature, photoWidth });
    const { width, height } = polaroidGeometry(card);
    // The layer was placed on a card 180 wide. On one 360 wide, its own scale of 2 becomes 2 * 360
    // / 180 = 4.
    const scale = (2 * width) / 180;
    expect(layers).toMatchObject([{ x: width / 2, y: height / 4, scale: [scale, scale] }]);
  }
});

test('without its card, a photo has its layers where they were', () => {
  const { card } = photoCard(photo, { signature });
  const { photo: well, height } = polaroidGeometry(card);
  const box = { x: 0, y: 0, width: 2 * well.width, height: 2 * well.height };
  const { x = 0, y = 0, scale, children } = photoLayers(photo, box);
  expect(scale).toBe(2);
  expect(children).toHaveLength(1);
  // The box is twice the size of the photo's opening, so the opening's corner must land on the
  // corner of the box.
  expect(x + 2 * well.x).toBeCloseTo(0);
  expect(y + 2 * (height / 4)).toBeCloseTo(2 * (height / 4 - well.y));
});

test('on a card with another frame, a layer stays on the picture, or on the frame', () => {
  const { photo: well, height } = polaroidGeometry(photoCard(photo, { signature }).card);
  const side = 2 * well.width;
  const bare = { x: 0, y: 0, width: side, height: side };
  // The first layer lies on the picture. The second, at 95% of the height, lies on the frame below
  // it.
  const overlays = [sticker, { ...sticker, id: 'b', y: 0.95 }];
  const placed = layersOnCard({ ...photo, overlays }, bare, bare).map(
    ({ y = 0, scale, children: [layer] }) => y + Number(scale) * ((layer as Group).y ?? 0),
  );
  expect(placed[0]).toBeCloseTo(2 * (0.25 * height - well.y));
  // On the frame the share of the card's height counts, so 0.95 stays 0.95 of the new height.
  expect(placed[1]).toBeCloseTo(0.95 * side);
});

test('a flattened card is shown as it is, without a second frame, signature or layers', () => {
  const flattened: StoredPhoto = { ...photo, renderingMode: 'flattened-card' };
  const { width, height, children } = photoCardDrawing(flattened, { signature });
  // The picture fills the whole card, not just the opening for the photo.
  const picture = { kind: 'image', fit: 'contain', x: 0, y: 0, width, height };
  expect(children).toMatchObject([{ children: [picture] }]);
});
