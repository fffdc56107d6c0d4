import { getDictionary } from './dictionaries.ts';
import { getResolvedAppLanguage } from './languages.ts';

type Patterns = readonly (readonly [RegExp, string])[];

// Counters that are composed at run time have no entry of their own.
const ZH_CN_PATTERNS: Patterns = [
  [/^(\d+) selected$/, '已选择 $1 张'],
  [/^(.+) selected$/, '已选择 $1'],
  [/^(\d+) photos?$/, '$1 张照片'],
  [/^(\d+) of (\d+)$/, '$1 / $2'],
];
const JA_PATTERNS: Patterns = [
  [/^(\d+) selected$/, '$1枚選択中'],
  [/^(.+) selected$/, '「$1」を選択中'],
  [/^(\d+) photos?$/, '写真$1枚'],
  [/^(\d+) of (\d+)$/, '$1／$2'],
];

function translatePattern(text: string, patterns: Patterns) {
  const found = patterns.find(([pattern]) => pattern.test(text));
  return found ? text.replace(...found) : withoutMeaning(text);
}

export const translateLegacyZhCNPattern = (text: string) => translatePattern(text, ZH_CN_PATTERNS);

/** The Simplified Chinese form of an English text, whatever language is active, once that dictionary was loaded. */
export function translateZhCN(key: string): string {
  const value = getDictionary('zh-CN')?.get(key);
  return value !== undefined && value !== key ? value : translateLegacyZhCNPattern(key);
}

/** Translates an English text into the active language. A translated text is returned unchanged. */
export function t(key: string): string {
  const language = getResolvedAppLanguage();
  if (language === 'zh-CN') return translateZhCN(key);
  if (language === 'ja') return getDictionary('ja')?.get(key) ?? translatePattern(key, JA_PATTERNS);
  return withoutMeaning(key);
}
/** For a text in a variable, such as a dialog's title. It may be a key or translated already. */
export { t as translateAppString };

export type InterpolationValues = Record<string, string | number>;

/** Translates, then fills `{name}` placeholders; values are inserted as they are. */
export function tp(key: string, values: InterpolationValues = {}): string {
  return t(key).replace(/\{(\w+)\}/g, (placeholder, name) =>
    Object.hasOwn(values, name) ? String(values[name]) : placeholder,
  );
}

export interface CountForms {
  zero?: string;
  one?: string;
  other?: string;
  [value: string]: string | number | undefined;
}

/** The key is the singular text, `other` the plural; both are keys of the dictionaries. */
export function count(key: string, n: number, forms: CountForms = {}): string {
  const { zero, one, other, ...values } = forms;
  const form = (n === 0 && zero) || (n === 1 && (one || key)) || other || key;
  return tp(form, { ...(values as InterpolationValues), count: n });
}

/** Like `t`, for a text that may be absent. Despite its name it translates into the active language. */
export const translateOptionalZhCN = (text: string | undefined) =>
  text === undefined ? undefined : t(text);

/**
 * Marks a text of a data table as a key of the dictionaries; the table translates it when it is read.
 * An English text that other languages say in several ways gets a key for each meaning, such as
 * `textKey('Plain', 'paper')`.
 */
export const textKey = (text: string, meaning?: string) =>
  meaning ? `${text}${MEANING_MARK}${meaning}` : text;

/** Stands between a text and its meaning. Unicode keeps it for use inside programs, so no typed text has it. */
const MEANING_MARK = '\uFDD0';

const withoutMeaning = (key: string) => key.split(MEANING_MARK, 1).join();
