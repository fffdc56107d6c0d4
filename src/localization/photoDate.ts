import { getResolvedAppLanguage } from './languages.ts';

const DATE: Intl.DateTimeFormatOptions = { year: '2-digit', month: '2-digit', day: '2-digit' };
const MONTH_DAY: Intl.DateTimeFormatOptions = { month: '2-digit', day: '2-digit' };
// Not `hour12: false`: that writes 24:05 just after midnight.
const TIME: Intl.DateTimeFormatOptions = { hour: '2-digit', minute: '2-digit', hourCycle: 'h23' };

/** Making a formatter takes up to a millisecond, and a gallery shows many dates. */
const formatters = new Map<string, Intl.DateTimeFormat>();

function format(date: Date, options: Intl.DateTimeFormatOptions) {
  // A formatter keeps the time zone in which it was made; the user may travel.
  const language = getResolvedAppLanguage();
  const key = [language, new Date().getTimezoneOffset(), options.year, options.hourCycle].join();
  const formatter = formatters.get(key) ?? new Intl.DateTimeFormat(language, options);
  formatters.set(key, formatter);
  return formatter.format(date);
}

const twoDigits = (value: number) => String(value).padStart(2, '0').slice(-2);

/** The day of a photo as its card shows it, such as 07/24/26. */
export function formatPhotoDate(time: number = Date.now()): string {
  const date = new Date(time);
  try {
    return format(date, DATE);
  } catch {
    return [date.getFullYear(), date.getMonth() + 1, date.getDate()].map(twoDigits).join('-');
  }
}

/** The day without its year, such as 07/24. */
export function formatPhotoMonthDay(time: number): string {
  const date = new Date(time);
  try {
    return format(date, MONTH_DAY);
  } catch {
    return [date.getMonth() + 1, date.getDate()].map(twoDigits).join('-');
  }
}

export function formatPhotoDateTime(time: number = Date.now()): string {
  return `${formatPhotoDate(time)} ${formatPhotoTime(time)}`;
}

/** Such as 14:05. */
export function formatPhotoTime(time: number): string {
  const date = new Date(time);
  try {
    return format(date, TIME);
  } catch {
    return [date.getHours(), date.getMinutes()].map(twoDigits).join(':');
  }
}
