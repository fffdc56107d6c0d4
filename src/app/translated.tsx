/*
 * Delays a page's first render until the dictionary load has settled, by running that load inside
 * a lazy component under Suspense, which shows nothing meanwhile.
 */
import { type ComponentType, lazy, Suspense } from 'react';
import { loadDictionary } from '../localization/dictionaries.ts';
import { getResolvedAppLanguage } from '../localization/languages.ts';

/** For pages that may come before the start has loaded a dictionary. */
export function translated<Props extends object>(Page: ComponentType<Props>) {
  const TranslatedPage = lazy(async () => {
    // Without this catch a failed load would make the page throw instead of render.
    await loadDictionary(getResolvedAppLanguage()).catch((error) =>
      console.warn('Failed to load dictionary:', error),
    );
    document.documentElement.lang = getResolvedAppLanguage();
    return { default: Page as ComponentType<object> };
  });
  return (props: Props) => (
    <Suspense>
      <TranslatedPage {...props} />
    </Suspense>
  );
}
