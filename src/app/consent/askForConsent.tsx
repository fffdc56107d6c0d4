import type { Root } from 'react-dom/client';
import { files } from '../../platform/files/files.ts';
import { hideSplash } from '../../platform/splash.ts';
import { CONSENT_FILE } from '../../state/storage/paths.ts';
import { PrivacyConsentModal } from './PrivacyConsentModal.tsx';

const CONSENT_VERSION = '1.0.4';

/** Resolves once the user has agreed, now or at an earlier start. It never resolves when they decline. */
export async function askForConsent(root: Root) {
  if (await files.exists(CONSENT_FILE).catch(() => false)) return;

  document.documentElement.lang = 'zh-CN';
  void hideSplash();
  await new Promise<void>((resolve) =>
    root.render(<PrivacyConsentModal onConsentGranted={resolve} />),
  );

  await files
    .write(CONSENT_FILE, JSON.stringify({ agreedAt: Date.now(), version: CONSENT_VERSION }))
    .catch((error) => console.warn('Failed to save privacy consent:', error));
}
