import { insetPosition, insetSize } from '../../film/dualArrangement.ts';
import { getViewfinderAspectRatio } from '../../film/viewfinderAspect.ts';
import type { Size } from '../../platform/geometry.ts';
import type { StoredPhoto } from '../../state/storedPhoto.ts';
import type { CollageStyleKey } from '../style/collageStyles.ts';
import { type CollageFrame, type CollageLayout, cell } from './collageFrames.ts';

export interface CardCollageLayout extends CollageLayout {
  width: number;
  /** How photos fill the cells that have no fit of their own. */
  fit: 'cover' | 'contain';
}

interface TwoPhotoRequest {
  style: CollageStyleKey;
  maxWidth: number;
  gap: number;
  photos: readonly StoredPhoto[];
}

/** The same limit as on a single card; taller cells would make the canvas too tall for a file. */
const MAX_HEIGHT_RATIO = 10;
const INSET_MARGIN = 12;

/** Arranges two photos in cells shaped like the taller one. Returns nothing for a style without such a form. */
export function getTwoPhotoAdaptiveLayout({
  style,
  maxWidth: width,
  gap,
  photos,
}: TwoPhotoRequest): CardCollageLayout | undefined {
  const heightRatios = photos.map((photo) => 1 / getViewfinderAspectRatio(photo, 0.75));
  const tallest = Math.min(MAX_HEIGHT_RATIO, Math.max(...heightRatios));
  const half = (width - gap) / 2;
  const fullHeight = width * tallest;
  const whole = (y: number): CollageFrame => ({ ...cell(0, y, width, fullHeight), fit: 'contain' });
  const layout = (frames: CollageFrame[], height: number, fit: 'cover' | 'contain' = 'cover') => ({
    frames,
    width,
    height,
    fit,
  });

  switch (style) {
    case 'GRID':
      return layout(
        [cell(0, 0, half, half * tallest), cell(half + gap, 0, half, half * tallest)],
        half * tallest,
      );
    case 'FILM_STRIP':
      return layout([whole(0), whole(fullHeight + gap)], 2 * fullHeight + gap);
    case 'HERO_STACK':
      return layout([cell(half + gap, 0, half), cell(0, half + gap, half)], width, 'contain');
    case 'CENTERPIECE':
      return layout([cell(0, 0, half), cell(half + gap, half + gap, half)], width, 'contain');
    case 'SCRAPBOOK': {
      const side = 0.72 * width;
      const height = 1.35 * side;
      const border = { borderWidth: 2, borderColor: 'rgba(255,255,255,0.9)' };
      return layout(
        [
          {
            ...cell(0.05 * width, 0.05 * height, side),
            ...border,
            rotation: -4,
            shadow: { dy: 4, blur: 4, color: 'rgba(0,0,0,0.15)' },
          },
          {
            ...cell(0.23 * width, 0.28 * height, side),
            ...border,
            rotation: 3,
            shadow: { dy: 6, blur: 5, color: 'rgba(0,0,0,0.2)' },
          },
        ],
        height,
      );
    }
    case 'PIP':
      return layout([whole(0), pipInset({ width, height: fullHeight }, photos[0])], fullHeight);
    default:
      return undefined;
  }
}

/** The small picture of a picture-in-picture collage. The first photo holds its settings. */
export function pipInset(area: Size, settings: Partial<StoredPhoto> = {}): CollageFrame {
  const { pipShape = 'circle' } = settings;
  const full = insetSize(area.width, { ...settings, pipShape });
  // The size follows the area's width, so over a panorama the inset has to shrink to stay inside.
  const scale = Math.min(1, area.height / (full.height + 2 * INSET_MARGIN));
  const size = { width: full.width * scale, height: full.height * scale };
  return {
    ...insetPosition(area, size, settings.pipCorner, INSET_MARGIN * scale),
    ...size,
    borderRadius: pipShape === 'circle' ? size.width / 2 : pipShape === 'square' ? 8 : 12,
    borderWidth: 2.5,
    borderColor: '#FFFFFF',
    shadow: { dy: 4, blur: 3, color: 'rgba(0,0,0,0.25)' },
    fit: 'cover',
  };
}
