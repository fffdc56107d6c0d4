/*
 * Tests how an English text reaches the user: the device or the user selects the language, the
 * dictionary or a counter pattern supplies the translation, and placeholders are filled last. The
 * active language is shared module state, which the cases set before they translate and which is
 * reset after each test.
 */
import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import { loadDictionary } from './dictionaries.ts';
import { getResolvedAppLanguage, setActiveLanguagePreference } from './languages.ts';
import { count, t, textKey, tp, translateOptionalZhCN, translateZhCN } from './translate.ts';

// `t` is synchronous and cannot wait for a dictionary, so both are loaded before the first case.
beforeAll(() => Promise.all([loadDictionary('zh-CN'), loadDictionary('ja')]));
afterEach(() => {
  setActiveLanguagePreference('system');
  // Gives back the real `navigator` that the device cases replace.
  vi.unstubAllGlobals();
});

// Only the part before the first hyphen or underscore counts, in any case of letters. Languages
// without a translation, an empty tag and a missing one all end up as English.
test.each([
  ['zh-Hant-TW', 'zh-CN'],
  ['ja_JP', 'ja'],
  ['EN-us', 'en'],
  ['fr-FR', 'en'],
  ['', 'en'],
  [undefined, 'en'],
])('a device in %s reads %s, until the user chooses', (language, expected) => {
  vi.stubGlobal('navigator', { language });
  expect(getResolvedAppLanguage()).toBe(expected);
  setActiveLanguagePreference('ja');
  expect(getResolvedAppLanguage()).toBe('ja');
});

// The counters check the patterns and their order: “12 selected” fits both patterns for a
// selection, and the one for digits must win. Full-width digits are not matched by `\d`, nor a
// line break by `.`, so those texts come back unchanged.
test.each([
  ['Vesklume', '岚册', 'Vesklume'],
  ['12 selected', '已选择 12 张', '12枚選択中'],
  ['Kodak selected', '已选择 Kodak', '「Kodak」を選択中'],
  ['1 photo', '1 张照片', '写真1枚'],
  ['7 photos', '7 张照片', '写真7枚'],
  ['3 of 10', '3 / 10', '3／10'],
  ['3 of ten', '3 of ten', '3 of ten'],
  ['３ photos', '３ photos', '３ photos'],
  ['a\n selected', 'a\n selected', 'a\n selected'],
  ['', '', ''],
])('%j in each language', (text, zhCN, ja) => {
  setActiveLanguagePreference('en');
  expect(t(text)).toBe(text);
  setActiveLanguagePreference('zh-CN');
  expect(t(text)).toBe(zhCN);
  setActiveLanguagePreference('ja');
  expect(t(text)).toBe(ja);
  // Japanese is still active here, which shows that `translateZhCN` does not depend on the active
  // language.
  expect(translateZhCN(text)).toBe(zhCN);
});

test('an English text has a translation for each meaning, and typed texts stay whole', () => {
  const inEach = (key: string) =>
    (['en', 'zh-CN', 'ja'] as const).map((language) => {
      setActiveLanguagePreference(language);
      return t(key);
    });
  expect(inEach(textKey('Plain'))).toEqual(['Plain', '原色', 'プレーン']);
  expect(inEach(textKey('Plain', 'paper'))).toEqual(['Plain', '素面', '無地']);
  // Without a translation the meaning must be cut off, so that the user sees only the text.
  expect(inEach(textKey('Not translated', 'yet'))).toEqual(Array(3).fill('Not translated'));
  // The doubled backslash makes this the typed characters of an escape, not the mark itself, so
  // nothing is cut off.
  const typed = 'Plain (paper) | Hero: a/b #1 ‹x› {y} \\uFDD0';
  expect(inEach(typed)).toEqual(Array(3).fill(typed));
});

test('fills placeholders once, and only from the values given', () => {
  setActiveLanguagePreference('en');
  // The `{b}` inserted for `{a}` is not filled again, `{-}` is no placeholder name, and
  // `{toString}` is inherited, not a value that was given.
  expect(tp('{a} {b} {a} {-} {toString}', { a: '{b}', b: 1.5 })).toBe('{b} 1.5 {b} {-} {toString}');
  expect(tp('{count} photos')).toBe('{count} photos');
  expect(translateOptionalZhCN(undefined)).toBeUndefined();
});

// An empty `zero` counts as absent, and without `other` the key serves for every number, hence “2
// photo”. In the last case the number passed to `count` wins over the `count: 9` among the values.
test.each([
  [1, {}, '1 photo'],
  [2, {}, '2 photo'],
  [0, { other: '{count} photos' }, '0 photos'],
  [1.5, { other: '{count} photos' }, '1.5 photos'],
  [0, { zero: 'No photos', other: '{count} photos' }, 'No photos'],
  [0, { zero: '', other: '{count} photos' }, '0 photos'],
  [1, { one: 'One photo', other: '{count} photos' }, 'One photo'],
  [3, { other: '{count} photos in {place}', place: 'Rome', count: 9 }, '3 photos in Rome'],
])('counts %d with %j', (n, forms, expected) => {
  setActiveLanguagePreference('en');
  expect(count('{count} photo', n, forms)).toBe(expected);
});
