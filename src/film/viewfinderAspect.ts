import type { Rect } from '../drawing/drawing.ts';
import type { PhotoImages, ViewfinderMode } from '../state/storedPhoto.ts';

type ShapedPhoto = Pick<
  PhotoImages,
  'customAspectRatio' | 'viewfinderMode' | 'dualLayout' | 'captureMode'
>;

/**
 * Width over height of the photo area of a card. `fullRatio` is that of the viewfinder mode "full",
 * which shows the picture's own shape.
 */
export function getViewfinderAspectRatio(
  photo: ShapedPhoto | ViewfinderMode | undefined,
  fullRatio = 1,
): number {
  if (!photo) return 1;
  if (typeof photo === 'string') return ratioOf(photo, fullRatio);
  if (photo.customAspectRatio) return photo.customAspectRatio;
  const ratio = ratioOf(photo.viewfinderMode, fullRatio);
  if (photo.captureMode !== 'dual') return ratio;
  if (photo.dualLayout === 'split-vertical') return ratio * 2;
  return photo.dualLayout === 'split-horizontal' ? ratio / 2 : ratio;
}

function ratioOf(mode: ViewfinderMode | undefined, fullRatio: number): number {
  if (mode === 'wide') return 0.8;
  if (mode === 'mini') return 0.75;
  return mode === 'full' ? fullRatio : 1;
}

/** The largest box of the photo's shape, in the middle of `slot`. */
export function containedPhotoBox(photo: PhotoImages, slot: Rect): Rect {
  const aspect = getViewfinderAspectRatio(
    photo,
    photo.sourceAspectRatio || slot.width / slot.height,
  );
  const width = Math.min(slot.width, slot.height * aspect);
  const height = width / aspect;
  return {
    x: slot.x + (slot.width - width) / 2,
    y: slot.y + (slot.height - height) / 2,
    width,
    height,
  };
}
