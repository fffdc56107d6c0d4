import { flattenedPicture, photoLayers } from '../../card/photoCard.ts';
import type { DrawingNode, Rect } from '../../drawing/drawing.ts';
import { hasKnownShape, photoComposite } from '../../film/photoComposite.ts';
import { containedPhotoBox } from '../../film/viewfinderAspect.ts';
import type { StoredPhoto } from '../../state/storedPhoto.ts';
import type { SeriesTheme } from '../catalog/seriesTheme.ts';
import type { ThemeVariant } from '../catalog/themeVariant.ts';
import { scaleRect } from './scaleRect.ts';

interface PhotoOnVariant {
  theme: SeriesTheme;
  variant: ThemeVariant;
  photo: StoredPhoto;
  fillsSlot?: boolean;
}

/** The aperture, and in it the slot with the photo and its own layers; tilted if the variant says so. */
export function themePhotoLayer(
  { theme, variant, photo, fillsSlot }: PhotoOnVariant,
  scale: number,
): DrawingNode {
  const { photoMatte, photoTransform } = variant;
  const slot = scaleRect(variant.photo, scale);
  const aperture = variant.aperture && scaleRect(variant.aperture, scale);
  const children: DrawingNode[] = [
    { kind: 'rect', ...slot, fill: photoMatte ?? theme.mount ?? theme.background },
    ...photoInSlot(photo, slot, fillsSlot),
  ];
  if (aperture)
    children.unshift({ kind: 'rect', ...aperture, fill: photoMatte ?? theme.background });
  if (!photoTransform || !aperture) return { kind: 'group', children };
  const matrix = scalePhotoTransform(photoTransform, scale);
  return { kind: 'warp', width: aperture.width, height: aperture.height, matrix, children };
}

function photoInSlot(photo: StoredPhoto, slot: Rect, fillsSlot = false): DrawingNode[] {
  // Its picture has a frame and a signature of its own, of which nothing may be cut off.
  if (photo.renderingMode === 'flattened-card') return [flattenedPicture(photo, slot)];
  const { fit, ...viewport } = fillsSlot
    ? { ...slot, fit: 'cover' as const }
    : getThemePhotoViewport(photo, slot);
  const picture = photoComposite(photo, viewport, { fit });
  if (!photo.overlays?.length) return [picture];
  const layers = photoLayers(photo, fillsSlot ? slot : containedPhotoBox(photo, slot));
  return [picture, { kind: 'group', clip: { kind: 'rect', ...viewport }, children: [layers] }];
}

/**
 * Where a photo lies in its slot. It gets a box of its own shape, because a film look would tint the ground
 * beside it. Only a photo whose shape is not known is fitted into the whole slot.
 */
export function getThemePhotoViewport(
  photo: StoredPhoto,
  slot: Rect,
): Rect & { fit: 'contain' | 'cover' } {
  return hasKnownShape(photo)
    ? { ...containedPhotoBox(photo, slot), fit: 'cover' }
    : { ...slot, fit: 'contain' };
}

/** The same projective mapping in scaled units: translation grows with the scale, perspective shrinks. */
const scalePhotoTransform = (matrix: readonly number[], scale: number): number[] =>
  matrix.map((value, index) => {
    if (index === 12 || index === 13) return value * scale;
    return index === 3 || index === 7 ? value / scale : value;
  });
