import type { ReactNode } from 'react';
import { t } from '../localization/translate.ts';
import { ErrorBoundary } from './ErrorBoundary.tsx';
import { NoticePage } from './NoticePage.tsx';
import { RestartButton } from './RestartButton.tsx';

/**
 * Catches failures of the app itself. It is outside the providers, so its page uses none of them.
 */
export const AppErrorBoundary = ({ children }: { children: ReactNode }) => (
  <ErrorBoundary fallback={<RestartPage />}>{children}</ErrorBoundary>
);

const RestartPage = () => (
  <NoticePage
    title={t('Vesklume needs to restart')}
    message={t('Your local photos remain on this device. Restart the app to continue.')}
  >
    <RestartButton />
  </NoticePage>
);
