/*
 * Decides where a new sticker lands on the share canvas, and computes the patches for the size and
 * rotation buttons. `newShareSticker` starts from the general sticker of `newSticker` and replaces
 * its tint and place. The buttons' functions return only the changed field, so the caller has to
 * merge it into its own list. No state is kept here.
 */
import { clampOverlayGestureScale } from '../../../overlays/editing/layerLimits.ts';
import { newSticker, signTintOnPaper } from '../../../overlays/newLayers.ts';
import { getBuiltinSticker } from '../../../overlays/stickers/builtinStickers.ts';
import type { LayerPlace, PhotoOverlay, StickerOverlay } from '../../../state/photoOverlay.ts';

type Placement = Pick<LayerPlace, 'x' | 'y' | 'scale' | 'rotation' | 'flipX'>;

/**
 * Leaves `flipX` out, so that the value of the base sticker survives when a place is spread over
 * it. The one mirrored entry below adds it by hand.
 */
const at = (x: number, y: number, scale: number, rotation: number): Placement => ({
  x,
  y,
  scale,
  rotation,
});

/** Where the celebration stickers first appear: around the photo rather than on it. */
const SHARE_STICKER_PLACEMENTS = new Map<string, Placement>([
  ['celebration_balloons', at(0.76, 0.25, 2.5, 4)],
  ['celebration_popper', at(0.2, 0.72, 2.35, -10)],
  ['celebration_confetti', at(0.5, 0.24, 3.5, 0)],
  ['celebration_gift', at(0.76, 0.72, 2.2, 3)],
  ['celebration_congratulations', at(0.5, 0.18, 2.65, -2)],
  ['celebration_congratulations_zh', at(0.5, 0.2, 2.35, 0)],
  ['celebration_modern_balloons', at(0.79, 0.24, 2.65, 3)],
  ['celebration_modern_balloon_single', at(0.78, 0.24, 2.2, 3)],
  ['celebration_modern_balloon_pair', at(0.76, 0.26, 2.35, 2)],
  ['celebration_modern_popper_left', at(0.18, 0.76, 2.45, -9)],
  ['celebration_modern_popper_right', { ...at(0.82, 0.76, 2.45, 9), flipX: true }],
  ['celebration_modern_gift', at(0.78, 0.76, 2.3, 2)],
  ['celebration_modern_congratulations', at(0.5, 0.15, 2.35, 0)],
  ['celebration_modern_congratulations_zh', at(0.5, 0.17, 2.3, 0)],
]);

/** Confetti lands at random, so that adding it several times scatters it. */
const CONFETTI_SCALES = new Map<string, [min: number, max: number]>([
  ['celebration_modern_confetti_small', [1.1, 1.55]],
  ['celebration_modern_confetti_scatter', [1.75, 2.35]],
]);

/**
 * Returns undefined for a sticker that is not confetti, before any random number is drawn, so that
 * the caller can go on to the fixed places. For confetti, x, y, scale and rotation each draw a
 * number of their own, in this order.
 */
function confettiPlacement(stickerId: string, random: () => number) {
  const scales = CONFETTI_SCALES.get(stickerId);
  // Rounds to two decimals: for 0.2 to 0.8, a random 0.25 gives 0.35. The rotation is then rounded
  // again, to whole degrees, so 0.3 gives -8.8 and then -9.
  const between = (min: number, max: number) =>
    Math.round((min + (max - min) * random()) * 100) / 100;
  return (
    scales &&
    at(between(0.2, 0.8), between(0.18, 0.82), between(...scales), Math.round(between(-22, 22)))
  );
}

/** A new sticker for the share canvas, above the `others`. */
export function newShareSticker(
  stickerId: string,
  others: readonly PhotoOverlay[],
  random = Math.random,
): StickerOverlay {
  // Matters only for a sticker with no place of its own: it starts at 0.5, 0.3, with scale 2.3 for
  // an image and 1.15 for the rest. An id that the lookup does not find counts as having no image.
  const hasImage = !!getBuiltinSticker(stickerId)?.imageUri;
  // The id and `zIndex` come from here and depend on `others`, so the caller must pass its current
  // list. The place is spread last below, so it wins over the one set here.
  const sticker = newSticker(stickerId, others);
  return {
    ...sticker,
    tintColor: signTintOnPaper(stickerId) ?? sticker.tintColor,
    ...(confettiPlacement(stickerId, random) ??
      SHARE_STICKER_PLACEMENTS.get(stickerId) ??
      at(0.5, 0.3, hasImage ? 2.3 : 1.15, 0)),
  };
}

/** The patch for "Larger" (1) and "Smaller" (-1). */
export const resized = ({ scale }: LayerPlace, direction: 1 | -1) => ({
  scale: clampOverlayGestureScale(scale + 0.25 * direction, 'sticker'),
});

/** The patch for "Rotate". */
export const rotated = ({ rotation }: LayerPlace) => ({ rotation: (rotation + 15) % 360 });
