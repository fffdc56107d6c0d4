import type { ComponentType } from 'react';
import { t } from '../localization/translate.ts';
import { appNavigationRef } from '../state/navigation.ts';
import { Button } from '../ui/controls/Button.tsx';
import { useScreen } from '../ui/navigation/Screens.tsx';
import { ErrorBoundary } from './ErrorBoundary.tsx';
import { NoticePage } from './NoticePage.tsx';
import { RestartButton } from './RestartButton.tsx';

/** Wraps a screen so that its failure replaces this screen only, and the others stay usable. */
export const withErrorPage = (Screen: ComponentType): ComponentType =>
  function GuardedScreen() {
    return (
      <ErrorBoundary fallback={<ScreenErrorPage />}>
        <Screen />
      </ErrorBoundary>
    );
  };

function ScreenErrorPage() {
  const { index } = useScreen();
  return (
    <NoticePage
      title={t('This screen could not be shown')}
      message={t('Your photos remain on this device.')}
    >
      {index > 0 ? (
        <Button onClick={() => appNavigationRef.pop()}>{t('Back')}</Button>
      ) : (
        <Button onClick={() => appNavigationRef.push('Gallery')}>{t('Gallery')}</Button>
      )}
      {/* Browsers do not fetch a script again after it failed, until the page is reloaded. */}
      <RestartButton quiet />
    </NoticePage>
  );
}
