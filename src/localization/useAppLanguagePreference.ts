import { useCallback, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { isDictionaryReady, loadDictionary } from './dictionaries.ts';
import {
  type AppLanguagePreference,
  getResolvedAppLanguage,
  getSystemLanguage,
  setActiveLanguagePreference,
} from './languages.ts';

/**
 * Applies the language preference that `store` keeps, and returns its setter. With its dictionary
 * loaded, a new language takes effect at once, so that texts drawn in the same update already have it;
 * otherwise as soon as the dictionary has loaded, unless another one has been chosen since. If it cannot
 * be loaded, `onUnavailable` is called in place of the change. `store` must be the same function in every
 * render.
 */
export function useAppLanguagePreference(
  appLanguagePreference: AppLanguagePreference,
  store: (preference: AppLanguagePreference) => void,
) {
  const [, setSystemLanguage] = useState(getSystemLanguage);
  const wanted = useRef(appLanguagePreference);

  useLayoutEffect(() => {
    setActiveLanguagePreference(appLanguagePreference);
    // Chinese and Japanese share characters that are drawn differently.
    document.documentElement.lang = getResolvedAppLanguage();
  }, [appLanguagePreference]);

  // The system's language can change while the app is open.
  useEffect(() => {
    async function follow() {
      await loadDictionary(getResolvedAppLanguage()).catch((error) =>
        console.warn('Failed to load dictionary:', error),
      );
      document.documentElement.lang = getResolvedAppLanguage();
      setSystemLanguage(getSystemLanguage());
    }
    addEventListener('languagechange', follow);
    return () => removeEventListener('languagechange', follow);
  }, []);

  const setAppLanguagePreference = useCallback(
    (preference: AppLanguagePreference, onUnavailable?: () => void) => {
      wanted.current = preference;
      const apply = () => {
        setActiveLanguagePreference(preference);
        store(preference);
      };
      const language = getResolvedAppLanguage(preference);
      if (isDictionaryReady(language)) return apply();
      const ifStillWanted = (finish: () => void) => () => {
        if (wanted.current === preference) finish();
      };
      loadDictionary(language).then(ifStillWanted(apply), ifStillWanted(onUnavailable ?? apply));
    },
    [store],
  );

  return { appLanguage: getResolvedAppLanguage(appLanguagePreference), setAppLanguagePreference };
}
