/*
 * Makes a page wait for its dictionary by loading that in the loader of a lazy component, so the
 * page first renders once the load has ended.
 */
import { type ComponentType, lazy, Suspense } from 'react';
import { loadDictionary } from '../localization/dictionaries.ts';
import { getResolvedAppLanguage } from '../localization/languages.ts';

/** Wraps a page that may be shown before start-up has loaded a dictionary. */
export function withDictionary<Props extends object>(Page: ComponentType<Props>) {
  const TranslatedPage = lazy(async () => {
    await loadDictionary(getResolvedAppLanguage()).catch((error) =>
      console.warn('Failed to load dictionary:', error),
    );
    // Reached after a failed load too, because the catch has turned the failure into a warning.
    document.documentElement.lang = getResolvedAppLanguage();
    return { default: Page as ComponentType<object> };
  });
  return (props: Props) => (
    <Suspense>
      <TranslatedPage {...props} />
    </Suspense>
  );
}
