import { lazy, Suspense } from 'react';
import { loadDictionary } from '../localization/dictionaries.ts';
import { getResolvedAppLanguage } from '../localization/languages.ts';
import { t } from '../localization/translate.ts';
import { Button } from '../ui/controls/Button.tsx';
import { NoticePage } from './NoticePage.tsx';

const Notice = ({ onTakeOver }: { onTakeOver: () => void }) => (
  <NoticePage
    title={t('Vesklume is open in another tab')}
    message={t('Your photos can be used in one tab at a time.')}
  >
    <Button onClick={onTakeOver}>{t('Use Here')}</Button>
  </NoticePage>
);

/** At the start no dictionary is loaded yet. */
const TranslatedNotice = lazy(async () => {
  await loadDictionary(getResolvedAppLanguage()).catch((error) =>
    console.warn('Failed to load dictionary:', error),
  );
  return { default: Notice };
});

/** Another tab has the photos, at the start or from now on. */
export const ElsewherePage = (props: { onTakeOver: () => void }) => (
  <Suspense>
    <TranslatedNotice {...props} />
  </Suspense>
);
