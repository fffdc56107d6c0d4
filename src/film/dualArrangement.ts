import type { Rect } from '../drawing/drawing.ts';
import type { PhotoImages } from '../state/storedPhoto.ts';

/** A place for one of the two pictures of a dual shot. */
export interface DualPane extends Rect {
  radius: number;
  /** Width of the white outline; 0 for none. */
  outline: number;
}

type DualStyle = Pick<
  PhotoImages,
  'dualLayout' | 'pipCorner' | 'pipShape' | 'pipSize' | 'pipOrientation' | 'viewfinderMode'
>;

const SIZE_FACTORS = { small: 0.82, medium: 1, large: 1.18 };

/**
 * Where the two pictures of a dual shot stand in a box: the live view, the card and the file all use
 * this. `main` is the picture that fills the box, or its left or upper half.
 */
export function dualArrangement(width: number, height: number, style: DualStyle) {
  const plain = { radius: 0, outline: 0 };
  if (style.dualLayout === 'split-horizontal')
    return {
      main: { x: 0, y: 0, width, height: height / 2, ...plain },
      second: { x: 0, y: height / 2, width, height: height / 2, ...plain },
    };
  if (style.dualLayout !== 'picture-in-picture')
    return {
      main: { x: 0, y: 0, width: width / 2, height, ...plain },
      second: { x: width / 2, y: 0, width: width / 2, height, ...plain },
    };
  return { main: { x: 0, y: 0, width, height, ...plain }, second: inset(width, height, style) };
}

function inset(boxWidth: number, boxHeight: number, style: DualStyle): DualPane {
  // The measures are those of a box as wide as a phone.
  const unit = boxWidth / 393;
  const shape = style.pipShape ?? (style.viewfinderMode === 'square' ? 'square' : 'circle');
  const factor = SIZE_FACTORS[style.pipSize ?? 'medium'] * boxWidth;
  const lying = style.pipOrientation === 'landscape';
  const [width, height] =
    shape !== 'rectangle'
      ? [0.34 * factor, 0.34 * factor]
      : lying
        ? [0.38 * factor, 0.38 * factor * 0.72]
        : [0.28 * factor, 0.28 * factor * 1.34];
  const margin = 12 * unit;
  const corner = style.pipCorner ?? 'top-right';
  const centred = corner === 'center';
  const x = corner.endsWith('left') ? margin : boxWidth - width - margin;
  const y = corner.startsWith('top') ? margin : boxHeight - height - margin;
  return {
    x: centred ? (boxWidth - width) / 2 : x,
    y: centred ? (boxHeight - height) / 2 : y,
    width,
    height,
    radius: shape === 'circle' ? width / 2 : (shape === 'square' ? 12 : 14) * unit,
    outline: Math.max(1.5, 1.5 * unit),
  };
}
