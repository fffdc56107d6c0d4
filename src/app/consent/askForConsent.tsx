import type { Root } from 'react-dom/client';
import { loadDictionary } from '../../localization/dictionaries.ts';
import { getResolvedAppLanguage } from '../../localization/languages.ts';
import { t } from '../../localization/translate.ts';
import { files } from '../../platform/files/files.ts';
import { hideSplash } from '../../platform/splash.ts';
import { CONSENT_FILE } from '../../state/storage/paths.ts';
import { PrivacyConsentModal } from './PrivacyConsentModal.tsx';

const CONSENT_VERSION = '1.0.4';

/** Resolves once the user has agreed, now or at an earlier start. It never resolves when they decline. */
export async function askForConsent(root: Root) {
  if (await files.exists(CONSENT_FILE).catch(() => false)) return;

  await loadDictionary(getResolvedAppLanguage()).catch((error) =>
    console.warn('Failed to load dictionary:', error),
  );
  const appName = t('Vesklume');
  document.documentElement.lang = 'zh-CN';
  void hideSplash();
  await new Promise<void>((resolve) =>
    root.render(<PrivacyConsentModal appName={appName} onConsentGranted={resolve} />),
  );

  await files
    .write(CONSENT_FILE, JSON.stringify({ agreedAt: Date.now(), version: CONSENT_VERSION }))
    .catch((error) => console.warn('Failed to save privacy consent:', error));
}
