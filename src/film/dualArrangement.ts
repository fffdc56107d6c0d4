import type { Rect } from '../drawing/drawing.ts';
import type { Point, Size } from '../platform/geometry.ts';
import type { PhotoImages, PipCorner } from '../state/storedPhoto.ts';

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
 * Returns the positions of a dual shot's two pictures in a box; the live view, the card and the
 * file all use this. `main` is the picture that fills the box, or its left or upper half.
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
  // The lengths below are for a box as wide as a phone.
  const unit = boxWidth / 393;
  const shape = style.pipShape ?? (style.viewfinderMode === 'square' ? 'square' : 'circle');
  const size = insetSize(boxWidth, { ...style, pipShape: shape });
  return {
    ...insetPosition({ width: boxWidth, height: boxHeight }, size, style.pipCorner, 12 * unit),
    ...size,
    radius: shape === 'circle' ? size.width / 2 : (shape === 'square' ? 12 : 14) * unit,
    outline: Math.max(1.5, 1.5 * unit),
  };
}

/** The size of a picture-in-picture inset in a box of the given width. */
export function insetSize(
  boxWidth: number,
  { pipShape, pipSize = 'medium', pipOrientation }: DualStyle,
): Size {
  const factor = SIZE_FACTORS[pipSize] * boxWidth;
  if (pipShape !== 'rectangle') return { width: 0.34 * factor, height: 0.34 * factor };
  return pipOrientation === 'landscape'
    ? { width: 0.38 * factor, height: 0.38 * factor * 0.72 }
    : { width: 0.28 * factor, height: 0.28 * factor * 1.34 };
}

/** The top left corner of an inset that keeps `margin` from the edges of its box. */
export function insetPosition(
  box: Size,
  size: Size,
  chosen: PipCorner | undefined,
  margin: number,
): Point {
  const corner = chosen ?? 'top-right';
  if (corner === 'center')
    return { x: (box.width - size.width) / 2, y: (box.height - size.height) / 2 };
  return {
    x: corner.endsWith('left') ? margin : box.width - size.width - margin,
    y: corner.startsWith('top') ? margin : box.height - size.height - margin,
  };
}
