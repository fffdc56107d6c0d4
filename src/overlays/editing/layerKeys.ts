import type { PhotoOverlay } from '../../state/photoOverlay.ts';
import {
  clampNormalized,
  clampOverlayGestureScale,
  normalizeOverlayRotation,
} from './layerLimits.ts';

/** For `aria-keyshortcuts`. */
export const LAYER_KEYS =
  'ArrowLeft ArrowRight ArrowUp ArrowDown Plus Minus [ ] Shift+ArrowLeft Shift+ArrowRight Delete Escape';

/** Fractions of the card. */
const STEP = 0.005;
const GROWTH = 1.05;
/** Degrees: with a bracket, and with Shift and an arrow. */
const TURN = 1;
const LARGE_TURN = 15;

const ARROWS: Readonly<Record<string, readonly [x: number, y: number]>> = {
  ArrowLeft: [-1, 0],
  ArrowRight: [1, 0],
  ArrowUp: [0, -1],
  ArrowDown: [0, 1],
};

/** Returns what a key press changes of a layer, or undefined for a key without a meaning. */
export function layerKey(
  { key, shiftKey }: Pick<KeyboardEvent, 'key' | 'shiftKey'>,
  { x, y, scale, rotation, type }: PhotoOverlay,
): Partial<PhotoOverlay> | undefined {
  const turn = (by: number) => ({ rotation: normalizeOverlayRotation(rotation + by) });
  const [across, down] = ARROWS[key] ?? [];
  if (across !== undefined && down !== undefined)
    return shiftKey
      ? turn((across + down) * LARGE_TURN)
      : { x: clampNormalized(x + across * STEP), y: clampNormalized(y + down * STEP) };
  switch (key) {
    case '+':
    case '=':
      return { scale: clampOverlayGestureScale(scale * GROWTH, type) };
    case '-':
    case '_':
      return { scale: clampOverlayGestureScale(scale / GROWTH, type) };
    case ']':
      return turn(TURN);
    case '[':
      return turn(-TURN);
  }
  return undefined;
}
