/*
 * Holds the dictionaries to the source code in both directions: each text that findTexts() reports
 * needs its entries, and each entry needs a text that uses it. The texts are gathered once, while
 * the module loads, and the first two tests share them; the third looks only at the entries and at
 * what t() makes of them. Paths are relative, so the tests have to run from the project root.
 * Every test gathers its problems as lines and hands them to expectNone(), so one run shows them
 * all and not just the first.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { findTexts } from '../../tools/findTexts.ts';
import { areas as jaAreas } from './dictionaries/ja.ts';
import { areas as zhCNAreas } from './dictionaries/zh-CN.ts';
import { loadDictionary } from './dictionaries.ts';
import { type AppLanguage, setActiveLanguagePreference } from './languages.ts';
import { t, translateLegacyZhCNPattern } from './translate.ts';

const folder = 'src/localization/dictionaries';
/**
 * The keys of areas are paths relative to the dictionaries folder: './ja/app.ts' becomes
 * 'src/localization/dictionaries/ja/app.ts', which a reader of a failure can open directly.
 */
const fileOf = (path: string) => path.replace('./', `${folder}/`);

/** Every entry with the file it stands in. */
const entriesOf = (areas: typeof jaAreas) =>
  Object.entries(areas).flatMap(([path, area]) =>
    Object.entries(area).map(([key, value]) => ({ key, value, file: fileOf(path) })),
  );
/**
 * A flat list keeps a key that stands in two files twice. The Map built by loadDictionary() would
 * keep only the later value and hide the duplicate.
 */
const zhCN = entriesOf(zhCNAreas);
const ja = entriesOf(jaAreas);

/**
 * The lookbehind drops names ending in .test.ts, .test.tsx, .d.ts and .d.tsx. The localization
 * folder is left out as well, so the dictionaries' own strings cannot count as uses of themselves.
 */
const texts = readdirSync('src', { recursive: true, encoding: 'utf8' })
  .filter((file) => /(?<!\.test|\.d)\.tsx?$/.test(file) && !file.startsWith('localization/'))
  .flatMap((file) => findTexts(`src/${file}`, readFileSync(`src/${file}`, 'utf8')));

/** Shows the mark before a key's meaning as it is written in the dictionaries. */
const expectNone = (problems: string[]) =>
  expect(problems.join('\n').replaceAll('\uFDD0', '\\uFDD0')).toBe('');

// Sorts each found text by its kind. A raw one is always a problem, a composed one only if no
// legacy pattern changes it, and the rest need an identical key in both languages.
test('every text of the app has its Chinese and its Japanese', () => {
  const has = (entries: typeof ja, text: string) => entries.some(({ key }) => key === text);
  // A text used in several places is listed once, at the first place found. Raw and composed texts
  // return earlier, so they are listed at each place.
  const reported = new Set<string>();
  expectNone(
    texts.flatMap(({ kind, place, text }) => {
      if (kind === 'raw') return `${place}: show "${text}" through t()`;
      // Getting the same string back means that no pattern took it. Returning [] adds no line,
      // because flatMap() flattens it away.
      if (kind === 'composed')
        return translateLegacyZhCNPattern(text) === text
          ? `${place}: "${text}" is put together; use tp() with {placeholders}`
          : [];
      // One missing language is enough for a report, and the message then names the files of both.
      if ((has(zhCN, text) && has(ja, text)) || reported.has(text)) return [];
      reported.add(text);
      // The folder right below src names the dictionary file: a place that begins with
      // src/gallery/ leads to gallery.ts.
      const area = place.split('/')[1];
      return `${place}: add "${text}" to zh-CN/${area}.ts and ja/${area}.ts in ${folder}`;
    }),
  );
});

// Walks the entries of one language and compares them with the other. The conditions are
// independent, so a single entry can add up to three lines.
test('every entry is used, stands once, and stands in the same file of both languages', () => {
  const used = new Set(texts.map(({ text }) => text));
  const check = (entries: typeof ja, [language, other]: [string, string], others: typeof ja) =>
    entries.flatMap(({ key, file }) => {
      // For ja, '…/dictionaries/ja/app.ts' gives '…/dictionaries/zh-CN/app.ts'. The slashes keep
      // the replacement to a whole folder name.
      const twin = file.replace(`/${language}/`, `/${other}/`);
      const problems = [];
      if (!used.has(key))
        problems.push(`${file}: nothing uses "${key}"; delete it, or mark the text with textKey()`);
      // Key and file must both match, so a key that the other language keeps in a different file
      // is reported too.
      if (!others.some((entry) => entry.key === key && entry.file === twin))
        problems.push(`${twin}: add "${key}", which ${file} has`);
      // find() stops at the first entry with this key. That one passes, and a copy in a later file
      // is reported.
      if (entries.find((entry) => entry.key === key)?.file !== file)
        problems.push(`${file}: "${key}" stands in two files; keep one in common.ts`);
      return problems;
    });
  // Both directions are needed: a key that only one language has can be noticed only while walking
  // that language's entries.
  expectNone([...check(zhCN, ['zh-CN', 'ja'], ja), ...check(ja, ['ja', 'zh-CN'], zhCN)]);
});

// Checks the values of each language by itself: none blank, the placeholders of the key kept, and
// unchanged when passed through t() again. An entry adds at most one line, since the first problem
// returns.
test.each<[AppLanguage, typeof ja]>([
  ['zh-CN', zhCN],
  ['ja', ja],
])('%s values are whole', async (language, entries) => {
  // The dictionary has to be loaded and the language active before t() is called below; until then
  // getDictionary() has nothing for it.
  await loadDictionary(language);
  setActiveLanguagePreference(language);
  // Sorting lets a translation reorder its placeholders: '{done} of {count}' and
  // '{count}枚中{done}枚' both give '{count} {done}'. Repeats stay in the list, so using one twice is
  // a mismatch. match() returns null when there is none, hence the empty array.
  const placeholders = (text: string) => (text.match(/\{\w+\}/g) ?? []).sort().join(' ');
  expectNone(
    entries.flatMap(({ key, value, file }) => {
      // trim() makes a value of nothing but spaces count as empty.
      if (!value.trim()) return `${file}: "${key}" is empty`;
      if (placeholders(key) !== placeholders(value))
        return `${file}: "${value}" needs the placeholders of "${key}", each once`;
      // Dialogs and toasts translate what they are given, translated or not.
      if (t(value) !== value)
        return `${file}: "${value}" (for "${key}") would be translated again, to "${t(value)}"`;
      return [];
    }),
  );
});
