export interface PhotoImageRect {
  left: number;
  top: number;
  width: number;
  height: number;
}

/**
 * Returns where a picture of this aspect ratio (width over height) lies in a box: centred, covering
 * the box or contained in it. Without a sensible ratio the picture has the shape of the box.
 */
export function getPhotoImageRect(
  boxWidth: number,
  boxHeight: number,
  aspectRatio: number,
  fit: 'cover' | 'contain',
): PhotoImageRect {
  const boxRatio = boxWidth / boxHeight;
  const ratio = Number.isFinite(aspectRatio) && aspectRatio > 0 ? aspectRatio : boxRatio;
  const fillsHeight = fit === 'cover' ? ratio > boxRatio : ratio < boxRatio;
  const width = fillsHeight ? boxHeight * ratio : boxWidth;
  const height = fillsHeight ? boxHeight : boxWidth / ratio;
  return { left: (boxWidth - width) / 2, top: (boxHeight - height) / 2, width, height };
}
