import { t } from './translate.ts';

/**
 * An entry of a data table whose named texts are translated each time they are read, so that a new
 * language needs no new table. A copy (spread, JSON) keeps the text of its moment.
 */
export function translateOnRead<T extends object>(entry: T, ...texts: (keyof T)[]): T {
  const translated = { ...entry };
  for (const name of texts) {
    const key = entry[name];
    if (typeof key !== 'string') continue;
    Object.defineProperty(translated, name, {
      get: () => t(key),
      enumerable: true,
    });
  }
  return translated;
}
