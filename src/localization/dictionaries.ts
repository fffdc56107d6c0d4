import type { AppLanguage } from './languages.ts';

/** English text to translated text. English itself has none. */
export type TranslationDictionary = ReadonlyMap<string, string>;

type Area = Record<string, string>;

// Each language is a separate chunk, loaded only when that language is used.
const sources: Partial<Record<AppLanguage, () => Promise<{ areas: Record<string, Area> }>>> = {
  'zh-CN': () => import('./dictionaries/zh-CN.ts'),
  ja: () => import('./dictionaries/ja.ts'),
};

const loaded = new Map<AppLanguage, TranslationDictionary>();

export const getDictionary = (language: AppLanguage) => loaded.get(language);

export const isDictionaryReady = (language: AppLanguage) =>
  loaded.has(language) || !sources[language];

/** Await it before rendering text in this language. Rejects when the chunk cannot be downloaded. */
export async function loadDictionary(language: AppLanguage) {
  if (isDictionaryReady(language)) return;
  const { areas } = (await sources[language]?.()) ?? { areas: {} };
  loaded.set(language, new Map(Object.values(areas).flatMap((area) => Object.entries(area))));
}
