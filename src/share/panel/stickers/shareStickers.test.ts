/*
 * Checks where a share sticker first lands, how it is stacked, and what the size and rotation
 * buttons return. A fixed `random` makes the scattered confetti predictable, and the button test
 * starts from a real sticker and overrides only the value in question.
 */
import { expect, test } from 'vitest';
import { BUILTIN_STICKERS } from '../../../overlays/stickers/builtinStickers.ts';
import { newShareSticker, resized, rotated } from './shareStickers.ts';

/**
 * Found by its lack of an image, so the tests do not hang on one id. The cast relies on the list
 * holding at least one such sticker.
 */
const glyph = BUILTIN_STICKERS.find(({ imageUri }) => !imageUri)?.id as string;

// A random 0 gives the lower end of each range. With 0.9999 the rounding reaches the upper end: x
// is 0.2 + 0.6 × 0.9999 = 0.79994, which becomes 0.8.
test.each([
  [
    'celebration_modern_popper_right',
    0,
    { x: 0.82, y: 0.76, scale: 2.45, rotation: 9, flipX: true },
  ],
  ['celebration_modern_confetti_small', 0, { x: 0.2, y: 0.18, scale: 1.1, rotation: -22 }],
  ['celebration_modern_confetti_scatter', 0.9999, { x: 0.8, y: 0.82, scale: 2.35, rotation: 22 }],
  ['vesklume_girl_perfect_shot', 0, { x: 0.5, y: 0.3, scale: 2.3, tintColor: '#fffaf4' }],
  [glyph, 0, { x: 0.5, y: 0.3, scale: 1.15, tintColor: '#FF625C' }],
])('first place of %s', (id, random, place) => {
  expect(newShareSticker(id, [], () => random)).toMatchObject(place);
});

test('a sticker added in the same millisecond gets its own id and lies on top', () => {
  const first = { ...newShareSticker(glyph, []), zIndex: 4 };
  const second = newShareSticker(glyph, [first]);
  expect(second.id).not.toBe(first.id);
  expect(second.zIndex).toBe(5);
});

// 9.9 + 0.25 = 10.15 is cut to 10, and 0.6 - 0.25 = 0.35 is raised to 0.45. A turn from 350 gives
// 365, which wraps to 5.
test('the buttons keep a sticker within its limits', () => {
  const sticker = newShareSticker(glyph, []);
  expect(resized({ ...sticker, scale: 9.9 }, 1)).toEqual({ scale: 10 });
  expect(resized({ ...sticker, scale: 0.6 }, -1)).toEqual({ scale: 0.45 });
  expect(rotated({ ...sticker, rotation: 350 })).toEqual({ rotation: 5 });
});
