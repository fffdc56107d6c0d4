/*
 * Checks that looking up a look by its id gives the name in the active language, while a
 * serialized copy keeps the text it was made with.
 */
import { afterEach, expect, test } from 'vitest';
import { loadDictionary } from '../localization/dictionaries.ts';
import { setActiveLanguagePreference } from '../localization/languages.ts';
import { FILM_PRESETS, getFilmPresetDisplayName } from './filmPresets.ts';

afterEach(() => setActiveLanguagePreference('system'));

test('a look shows its name in the current language, a copy keeps that of its day', async () => {
  await Promise.all([loadDictionary('zh-CN'), loadDictionary('ja')]);
  const blueHour = FILM_PRESETS[3] as (typeof FILM_PRESETS)[0];
  setActiveLanguagePreference('ja');
  // Serializing reads `displayName` once, so the copy holds plain Japanese text from here on.
  const copy = JSON.parse(JSON.stringify(blueHour));
  setActiveLanguagePreference('zh-CN');
  expect([copy.displayName, getFilmPresetDisplayName(copy)]).toEqual(['ブルーアワー', '蓝调时刻']);
  // A collage brings a look of its own.
  expect(getFilmPresetDisplayName({ ...copy, id: 'clean' })).toBe('ブルーアワー');
});
