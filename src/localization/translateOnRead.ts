import { t } from './translate.ts';

/**
 * Makes the named fields of a table entry translate on each read, so that the table survives a
 * change of language. A copy (spread, JSON) keeps the text from when it was made.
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
