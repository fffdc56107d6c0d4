/*
 * Checks that a photo's date follows the active language, with the month first in English and the
 * year first in Chinese and Japanese, while the time stays the same.
 */
import { afterEach, expect, test } from 'vitest';
import { setActiveLanguagePreference } from './languages.ts';
import { formatPhotoDateTime } from './photoDate.ts';

// The preference is a module variable, so it would otherwise carry over into the next case.
afterEach(() => setActiveLanguagePreference('system'));

test.each([
  ['en', '07/04/26 00:05'],
  ['zh-CN', '26/07/04 00:05'],
  ['ja', '26/07/04 00:05'],
] as const)('%s writes the date and the time of a photo', (language, text) => {
  setActiveLanguagePreference(language);
  // Month 6 is July, as `Date` counts months from 0. The date is built and read in local time, so
  // the result does not depend on the time zone of the machine.
  expect(formatPhotoDateTime(new Date(2026, 6, 4, 0, 5).getTime())).toBe(text);
});
