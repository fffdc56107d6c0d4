export type AppLanguage = 'zh-CN' | 'en' | 'ja';
export type AppLanguagePreference = 'system' | AppLanguage;

/** Each language's name in its own language. */
export const APP_LANGUAGE_NAMES: Record<AppLanguage, string> = {
  'zh-CN': '简体中文',
  en: 'English',
  ja: '日本語',
};

let activePreference: AppLanguagePreference = 'system';

export function resolveAppLocale(tag: string): AppLanguage {
  const [language] = tag.toLowerCase().split(/[-_]/);
  if (language === 'zh') return 'zh-CN';
  return language === 'ja' ? 'ja' : 'en';
}

/** Called for every text, so it avoids `Intl`, which can take a millisecond. */
export const getSystemLanguage = (): AppLanguage =>
  resolveAppLocale(globalThis.navigator?.language ?? 'en');

export function setActiveLanguagePreference(preference: AppLanguagePreference) {
  activePreference = preference;
}

/** Returns the language in use, or the one that the given preference would select. */
export function getResolvedAppLanguage(preference = activePreference): AppLanguage {
  return preference === 'system' ? getSystemLanguage() : preference;
}
