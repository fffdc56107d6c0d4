import type { DrawingNode, FilmPhoto, Group, Rect } from '../drawing/drawing.ts';
import type { Size } from '../platform/geometry.ts';
import type { PhotoImages } from '../state/storedPhoto.ts';
import { toDisplayImageUri } from './displayImageUri.ts';
import { type DualPane, dualArrangement } from './dualArrangement.ts';
import { filmLook } from './filmLook.ts';
import { getViewfinderAspectRatio } from './viewfinderAspect.ts';

export interface CompositeStyle {
  /** Defaults to `contain` in viewfinder mode "full", and to `cover` otherwise. */
  fit?: 'cover' | 'contain';
  /** Seen beside a contained picture. */
  backgroundColor?: string;
  borderRadius?: number;
  /** Width of an outline inside the box of a single photo. Dual photos have none. */
  borderWidth?: number;
  borderColor?: string;
}

/** A stored photo in a box, through its film look: one picture, or the two of a dual shot. */
export function photoComposite(
  photo: PhotoImages,
  box: Rect,
  {
    fit,
    backgroundColor,
    borderRadius = 0,
    borderWidth = 0,
    borderColor = '#FFF',
  }: CompositeStyle = {},
): Group {
  const { width, height } = box;
  const area = { kind: 'rect', x: 0, y: 0, width, height } as const;
  const outline =
    borderWidth > 0
      ? [innerOutline(area, borderRadius, Math.max(1.5, borderWidth), borderColor)]
      : [];
  const pictures = isDual(photo)
    ? dualPictures(photo, width, height, fit)
    : [singlePicture(photo, width, height, fit), ...outline];
  return {
    kind: 'group',
    x: box.x,
    y: box.y,
    clip: borderRadius > 0 ? { ...area, radius: borderRadius } : undefined,
    children: backgroundColor ? [{ ...area, fill: backgroundColor }, ...pictures] : pictures,
  };
}

/** Whether the photo shows two pictures. Its shape follows its layout even when one of them is lost. */
export const isDual = (photo: PhotoImages) =>
  photo.captureMode === 'dual' && !!photo.secondaryPath && !!photo.dualLayout;

/** Whether the record tells the photo's shape. If not, only the picture itself does. */
export const hasKnownShape = (photo: PhotoImages) =>
  !!(photo.customAspectRatio || photo.sourceAspectRatio) ||
  isDual(photo) ||
  (photo.viewfinderMode ?? 'full') !== 'full';

function singlePicture(
  photo: PhotoImages,
  width: number,
  height: number,
  fit?: FilmPhoto['fit'],
): FilmPhoto {
  const shownFit = fit ?? (photo.viewfinderMode === 'full' ? 'contain' : 'cover');
  return {
    kind: 'film',
    source: toDisplayImageUri(photo.path) ?? '',
    look: filmLook(photo.preset),
    seed: photo.effectSeed,
    x: 0,
    y: 0,
    width,
    height,
    fit: shownFit,
    ...cropIn(photo, { width, height }, shownFit),
  };
}

/**
 * A crop is stored for the photo's own window. A box of another shape is filled with the middle of what
 * that window shows, so that nothing comes back that was cropped away and no part of the box stays empty.
 */
function cropIn(
  photo: PhotoImages,
  box: Size,
  fit: FilmPhoto['fit'],
): Pick<FilmPhoto, 'zoom' | 'shift'> {
  const { cropScale, cropOffsetX = 0, cropOffsetY = 0, sourceAspectRatio } = photo;
  if (fit !== 'cover' || !cropScale || !sourceAspectRatio)
    return { zoom: cropScale, shift: [cropOffsetX, cropOffsetY] };
  const window = covering(box, getViewfinderAspectRatio(photo, sourceAspectRatio));
  const picture = covering(window, sourceAspectRatio);
  return {
    zoom: (cropScale * picture.width) / covering(box, sourceAspectRatio).width,
    shift: [(cropOffsetX * window.width) / box.width, (cropOffsetY * window.height) / box.height],
  };
}

/** The smallest size of this aspect ratio that covers the box. */
function covering({ width, height }: Size, ratio: number): Size {
  const across = Math.max(width, height * ratio);
  return { width: across, height: across / ratio };
}

function dualPictures(
  photo: PhotoImages,
  width: number,
  height: number,
  fit: FilmPhoto['fit'] = 'cover',
): DrawingNode[] {
  const { effectSeed, secondaryEffectSeed } = photo;
  const look = filmLook(photo.preset);
  const { main, second } = dualArrangement(width, height, photo);
  const rear = { source: photo.path, seed: effectSeed, mirrored: false };
  // The front picture is mirrored, as it was in the viewfinder.
  const front = { source: photo.secondaryPath, mirrored: true };
  const frontSeed = secondaryEffectSeed ?? (effectSeed === undefined ? undefined : effectSeed + 1);
  const [first, last] = photo.dualSwapOrder
    ? [{ ...front, seed: secondaryEffectSeed || effectSeed }, rear]
    : [rear, { ...front, seed: frontSeed }];
  const picture = (part: typeof first, pane: DualPane): FilmPhoto => ({
    kind: 'film',
    look,
    fit,
    ...part,
    source: toDisplayImageUri(part.source) ?? '',
    x: pane.x,
    y: pane.y,
    width: pane.width,
    height: pane.height,
  });
  return [picture(first, main), ...inPane(picture(last, second), second)];
}

/** Gives a picture the rounded corners and the outline of its pane, if the pane has them. */
function inPane(picture: FilmPhoto, pane: DualPane): DrawingNode[] {
  if (!pane.radius) return [picture];
  const { radius, outline, ...box } = pane;
  return [
    { kind: 'group', clip: { kind: 'rect', ...box, radius }, children: [picture] },
    innerOutline(box, radius, outline, 'rgba(255,255,255,0.9)'),
  ];
}

/** A line along the edge of the box that lies completely inside it. */
export const innerOutline = (
  box: Rect,
  radius: number,
  width: number,
  paint: string,
): DrawingNode => ({
  kind: 'rect',
  x: box.x + width / 2,
  y: box.y + width / 2,
  width: box.width - width,
  height: box.height - width,
  radius: Math.max(0, radius - width / 2),
  stroke: { paint, width },
});
