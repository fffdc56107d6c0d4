import { expect, test } from 'vitest';
import { cardPlace } from './cardPlace.ts';
import { workspaceLayout } from './workspaceLayout.ts';

const CARD = { width: 360, height: 519, photo: { width: 315, height: 420 } };
const insets = { top: 0, right: 0, bottom: 0, left: 0 };

test.each([
  { window: 'a phone', width: 390, height: 844, shape: 'tall', card: 350 },
  { window: 'a short phone', width: 360, height: 640, shape: 'tall', card: 281 },
  { window: 'an upright tablet', width: 820, height: 1180, shape: 'tall', card: 495 },
  { window: 'a phone on its side', width: 844, height: 390, shape: 'low', card: 251 },
  { window: 'a tablet on its side', width: 1194, height: 834, shape: 'wide', card: 475 },
])('on $window the card is $card wide', ({ width, height, shape, card }) => {
  const layout = workspaceLayout({ width, height, insets });
  expect(layout.shape).toBe(shape);
  expect(cardPlace(CARD, layout.room).width).toBe(card);
});
