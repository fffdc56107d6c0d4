/*
 * Builds the nodes that lie behind a share card. A theme with a decoration key hands the whole job
 * to `decorativeBackdrop`; otherwise a flat colour or gradient goes first, and the background
 * style key adds a blurred photo, grid lines or specks over it. Nodes are listed from the bottom
 * up, so the full cover must stay first.
 */
import type { DrawingNode } from '../../drawing/drawing.ts';
import { toDisplayImageUri } from '../../film/displayImageUri.ts';
import { device } from '../../platform/device.ts';
import type { Size } from '../../platform/geometry.ts';
import { getPhotoCompositedPath } from '../../state/photoDisplay.ts';
import type { StoredPhoto } from '../../state/storedPhoto.ts';
import type { ShareStyleSelection } from '../style/shareStyleSelection.ts';
import { getShareTheme, resolveBackdropBaseColor } from '../style/shareThemes.ts';
import { bar, cover, diagonalWash, dot, times } from './backdropShapes.ts';
import { decorativeBackdrop } from './decorativeBackdrop.ts';

export type BackdropStyle = Partial<
  Pick<ShareStyleSelection, 'shareThemeKey' | 'shareBackgroundStyleKey' | 'customBackgroundColor'>
>;

/** The flat colour of a share canvas. */
export const backdropColor = ({ customBackgroundColor, shareThemeKey }: BackdropStyle): string =>
  customBackgroundColor ?? resolveBackdropBaseColor(getShareTheme(shareThemeKey));

/** An opaque backdrop of any size, from a share canvas down to a swatch. "BLUR_PHOTO" needs the photo. */
export function shareBackdrop(
  style: BackdropStyle,
  size: Size,
  photo?: StoredPhoto,
): DrawingNode[] {
  // A custom colour drops the theme altogether, so the theme's decoration and gradient go with it.
  const theme = style.customBackgroundColor ? undefined : getShareTheme(style.shareThemeKey);
  if (theme?.backgroundDecorationKey)
    return decorativeBackdrop(theme.backgroundDecorationKey, size);

  const flat = cover(size, backdropColor(style));
  const fill = theme?.gradientColors ? diagonalWash(size, theme.gradientColors) : flat;
  const veil = cover(size, 'rgba(255,255,255,0.025)');
  switch (style.shareBackgroundStyleKey) {
    case 'BLUR_PHOTO':
      // The flat colour stays underneath, so the canvas is covered even without a photo. The two
      // tints then darken a little and whiten a lot: a channel of 200 becomes about 182, then
      // about 212.
      return [
        flat,
        ...(photo ? [blurredPhoto(photo, size)] : []),
        cover(size, 'rgba(18,19,24,0.10)'),
        cover(size, 'rgba(255,255,255,0.42)'),
      ];
    case 'GRID':
      return [fill, ...notebookGrid(size), veil];
    case 'PAPER':
      return [fill, ...paperGrain(size), veil];
    default:
      return [fill];
  }
}

/** The stored picture, without its film look. It reaches past the canvas, so the blur's soft edge stays outside. */
function blurredPhoto(photo: StoredPhoto, { width, height }: Size): DrawingNode {
  // The bleed must stay well above the blur passed on below, which is half of `blurRadius`: 32
  // against 9 on Android, 28 against 12 elsewhere.
  const [blurRadius, bleed] = device.os === 'android' ? [18, 32] : [24, 28];
  const source = toDisplayImageUri(getPhotoCompositedPath(photo) ?? photo.path) ?? '';
  // With a bleed of 28, a canvas of 360 by 450 gets a picture of 416 by 506.
  const box = { x: -bleed, y: -bleed, width: width + 2 * bleed, height: height + 2 * bleed };
  return {
    kind: 'group',
    blur: blurRadius / 2,
    children: [{ kind: 'image', source, ...box, fit: 'cover' }],
  };
}

const GRID_PITCH = 34;
const FAINT_INK = 'rgba(18,19,24,0.08)';

function notebookGrid({ width, height }: Size): DrawingNode[] {
  // The extra one counts the line at 0, so the lines reach the far edge or pass it: a length of
  // 360 gives 12 lines, the last at 374.
  const lines = (length: number) => Math.ceil(length / GRID_PITCH) + 1;
  return [
    ...times(lines(width), (index) => bar(index * GRID_PITCH, 0, 1, height, FAINT_INK)),
    ...times(lines(height), (index) => bar(0, index * GRID_PITCH, width, 1, FAINT_INK)),
  ];
}

/**
 * The remainders scatter the specks without randomness, so each redraw puts them in the same
 * places. Index 3 lands at 41% of the width and 93% of the height. Positions scale with the
 * canvas, but the speck sizes do not.
 */
const paperGrain = ({ width, height }: Size): DrawingNode[] =>
  times(34, (index) =>
    dot(
      (((47 * index) % 100) / 100) * width,
      (((31 * index) % 100) / 100) * height,
      0.8 + (index % 3) * 0.35,
      index % 2 ? 'rgba(255,255,255,0.26)' : FAINT_INK,
    ),
  );
