import { createRoot } from 'react-dom/client';
import { loadDictionary } from '../localization/dictionaries.ts';
import { getSystemLanguage } from '../localization/languages.ts';
// The translate calls come before all else: tables of data read their labels through them.
import { t } from '../localization/translate.ts';
import '../ui/tokens.css';
import '../ui/base.css';

await loadDictionary(getSystemLanguage()).catch((error) =>
  console.warn('Failed to load dictionary:', error),
);
createRoot(document.getElementById('root') as HTMLElement).render(<h1>{t('Vesklume')}</h1>);
