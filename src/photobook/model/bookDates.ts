import { formatPhotoMonthDay } from '../../localization/photoDate.ts';
import type { PhotoList } from '../../state/storedPhoto.ts';

/** Formats the earliest and the latest photo's time, and joins the two texts when they differ. */
function span(photos: PhotoList, format: (time: number) => string, separator: string): string {
  if (photos.length === 0) return '';
  const times = photos.map(({ capturedAt, createdAt }) => capturedAt ?? createdAt);
  const [start, end] = [format(Math.min(...times)), format(Math.max(...times))];
  return start === end ? start : `${start}${separator}${end}`;
}

/** Such as "07/24 – 08/02". */
export const getPhotoBookDateRangeLabel = (photos: PhotoList) =>
  span(photos, formatPhotoMonthDay, ' – ');

/** Such as "2025–2026". */
export const getPhotoBookCoverYear = (photos: PhotoList) =>
  span(photos, (time) => String(new Date(time).getFullYear()), '–');
