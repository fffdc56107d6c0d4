// The sizes of the instant-film cards in a book. All lengths are in units of the page's drawing.
import type { Size } from '../../platform/geometry.ts';

export interface PhotoBookCardMetrics extends Size {
  /** The white border left of, right of and above the photo. */
  padding: number;
  /** The strip under the photo. */
  footer: number;
  photoHeight: number;
}

/** Width over height; anything unusable counts as a square. */
export const bookAspect = (ratio: number) => (Number.isFinite(ratio) && ratio > 0 ? ratio : 1);

export function getPhotoBookCardMetrics(
  photoWidth: number,
  ratio: number,
  compact: boolean,
  withDate: boolean,
): PhotoBookCardMetrics {
  const padding = Math.max(2, photoWidth * (compact ? 0.018 : 0.024));
  const footer = withDate ? Math.max(16, photoWidth * (compact ? 0.115 : 0.135)) : padding;
  const photoHeight = Math.max(1, Math.round(photoWidth / bookAspect(ratio)));
  const width = photoWidth + 2 * padding;
  return { padding, footer, photoHeight, width, height: photoHeight + padding + footer };
}

/** The largest value from 0 to `limit` that fits, found by bisection. */
export function largestFitting(limit: number, fits: (value: number) => boolean): number {
  let [low, high] = [0, Math.max(0, limit)];
  for (let step = 0; step < 32; step++) {
    const middle = (low + high) / 2;
    if (fits(middle)) low = middle;
    else high = middle;
  }
  return low;
}

/** The largest whole photo width whose card, with its date, fits into the box. */
export const estimatePhotoBookSlotWidth = (box: Size, ratio: number, compact: boolean) =>
  Math.floor(
    largestFitting(box.width, (photoWidth) => {
      const { width, height } = getPhotoBookCardMetrics(photoWidth, ratio, compact, true);
      return width <= box.width && height <= box.height;
    }),
  );

/** Stacked pairs are staggered, and the stagger is mirrored from one page to the next. */
export const getPhotoBookDuoCardTreatment = (pageNumber: number, slotIndex: number) =>
  (pageNumber + slotIndex) % 2 === 1
    ? ({ alignment: 'left', sizeScale: 1 } as const)
    : ({ alignment: 'right', sizeScale: 0.94 } as const);

// Photo covers reserve a fixed border around each photo, whatever its size.
const COVER_BORDER: Size = { width: 46, height: 100 };
const SMALLEST_COVER_PHOTO = 72;
const safeAspectRatio = (ratio: number) => Math.max(0.2, ratio);

const getPolaroidFrameSize = (photoWidth: number, ratio: number): Size => ({
  width: photoWidth + COVER_BORDER.width,
  height: photoWidth / safeAspectRatio(ratio) + COVER_BORDER.height,
});

function getRotatedPolaroidFrameSize(photoWidth: number, ratio: number, degrees: number): Size {
  const { width, height } = getPolaroidFrameSize(photoWidth, ratio);
  const angle = (Math.abs(degrees) * Math.PI) / 180;
  const [cos, sin] = [Math.cos(angle), Math.sin(angle)];
  return { width: width * cos + height * sin, height: width * sin + height * cos };
}

/** The photo width of an upright cover card that fills the box. */
export function estimatePolaroidPhotoWidth(box: Size, ratio: number): number {
  const byWidth = box.width - COVER_BORDER.width;
  const byHeight = (box.height - COVER_BORDER.height) * safeAspectRatio(ratio);
  return Math.floor(Math.max(SMALLEST_COVER_PHOTO, Math.min(byWidth, byHeight)));
}

/** Shrinks a cover card until it fits into the box when turned. `frame` is its size unturned. */
export function fitRotatedPolaroid(startWidth: number, ratio: number, degrees: number, box: Size) {
  let photoWidth = startWidth;
  for (let pass = 0; pass < 3; pass++) {
    const turned = getRotatedPolaroidFrameSize(photoWidth, ratio, degrees);
    const scale = Math.min(1, box.width / turned.width, box.height / turned.height);
    photoWidth = Math.max(SMALLEST_COVER_PHOTO, Math.floor(photoWidth * scale));
  }
  return { photoWidth, frame: getPolaroidFrameSize(photoWidth, ratio) };
}
