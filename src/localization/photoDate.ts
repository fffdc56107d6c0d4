// Written out by hand: the first `Intl.DateTimeFormat` of a page holds it up, and the gallery needs dates at the start.
import { getResolvedAppLanguage } from './languages.ts';

const twoDigits = (value: number) => String(value).padStart(2, '0').slice(-2);

/** The day of a photo as its card shows it, such as 07/24/26. */
export function formatPhotoDate(time: number = Date.now()): string {
  const year = twoDigits(new Date(time).getFullYear());
  const day = formatPhotoMonthDay(time);
  return getResolvedAppLanguage() === 'en' ? `${day}/${year}` : `${year}/${day}`;
}

/** The day without its year, such as 07/24. */
export function formatPhotoMonthDay(time: number): string {
  const date = new Date(time);
  return `${twoDigits(date.getMonth() + 1)}/${twoDigits(date.getDate())}`;
}

export function formatPhotoDateTime(time: number = Date.now()): string {
  return `${formatPhotoDate(time)} ${formatPhotoTime(time)}`;
}

/** Such as 14:05. */
export function formatPhotoTime(time: number): string {
  const date = new Date(time);
  return `${twoDigits(date.getHours())}:${twoDigits(date.getMinutes())}`;
}
