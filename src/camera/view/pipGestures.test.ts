/*
 * Checks which corner an inset takes after a drop or an arrow key, and how far a pinch must go to
 * change its size.
 */
import { expect, test } from 'vitest';
import { pipCornerAfter, pipCornerAt, pipSizeStep } from './pipGestures.ts';

test.each([
  [0.5, 0.5, 'center'],
  [0.3, 0.5, 'bottom-left'],
  [0.5, 0.1, 'top-right'],
  [0.2, 0.2, 'top-left'],
  [0.69, 0.71, 'bottom-right'],
])('an inset dropped at %d, %d goes to %s', (x, y, corner) => {
  expect(pipCornerAt(x, y)).toBe(corner);
});

// The limits themselves, 1.2 and 0.8, still count as no step.
test.each([
  [1.2, 0],
  [1.21, 1],
  [0.8, 0],
  [0.79, -1],
])('a pinch of %d is a step of %d', (scale, step) => {
  expect(pipSizeStep(scale)).toBe(step);
});

test('arrow keys send the inset along the edges', () => {
  expect(pipCornerAfter('top-right', 'ArrowDown')).toBe('bottom-right');
  expect(pipCornerAfter('bottom-right', 'ArrowLeft')).toBe('bottom-left');
  // The centre has no edges of its own, so it counts as top-right, and left then gives top-left.
  expect(pipCornerAfter('center', 'ArrowLeft')).toBe('top-left');
  expect(pipCornerAfter('center', 'a')).toBe('center');
});
