import { getResolvedAppLanguage } from './languages.ts';

const twoDigits = (value: number) => String(value).padStart(2, '0').slice(-2);

/** The day of a photo as its card shows it, such as 07/24/26. */
export function formatPhotoDate(time: number = Date.now()): string {
  const date = new Date(time);
  try {
    return new Intl.DateTimeFormat(getResolvedAppLanguage(), {
      year: '2-digit',
      month: '2-digit',
      day: '2-digit',
    }).format(date);
  } catch {
    return [date.getFullYear(), date.getMonth() + 1, date.getDate()].map(twoDigits).join('-');
  }
}

export function formatPhotoDateTime(time: number = Date.now()): string {
  return `${formatPhotoDate(time)} ${formatPhotoTime(time)}`;
}

/** Such as 14:05. */
export function formatPhotoTime(time: number): string {
  const date = new Date(time);
  try {
    return new Intl.DateTimeFormat(getResolvedAppLanguage(), {
      hour: '2-digit',
      minute: '2-digit',
      // Not `hour12: false`: that writes 24:05 just after midnight.
      hourCycle: 'h23',
    }).format(date);
  } catch {
    return [date.getHours(), date.getMinutes()].map(twoDigits).join(':');
  }
}
