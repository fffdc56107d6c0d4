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

/** Asked anew for each text. Not through `Intl`: that takes up to a millisecond. */
export const getSystemLanguage = (): AppLanguage =>
  resolveAppLocale(globalThis.navigator?.language ?? 'en');

export function setActiveLanguagePreference(preference: AppLanguagePreference) {
  activePreference = preference;
}

/** The language that texts have, or would have with another preference. */
export function getResolvedAppLanguage(preference = activePreference): AppLanguage {
  return preference === 'system' ? getSystemLanguage() : preference;
}
