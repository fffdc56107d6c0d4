import { Component, type ErrorInfo, type ReactNode } from 'react';
import { t } from '../localization/translate.ts';
import { Button } from '../ui/controls/Button.tsx';
import { NoticePage } from './NoticePage.tsx';

/** Stands outside the providers, so what it shows needs none of them. */
export class AppErrorBoundary extends Component<{ children: ReactNode }, { hasError: boolean }> {
  override state = { hasError: false };

  static getDerivedStateFromError() {
    return { hasError: true };
  }

  override componentDidCatch(error: Error, { componentStack }: ErrorInfo) {
    console.error('Unhandled Vesklume render error:', error, componentStack);
  }

  override render() {
    if (!this.state.hasError) return this.props.children;
    return (
      <NoticePage
        title={t('Vesklume needs to restart')}
        message={t('Your local photos remain on this device. Restart the app to continue.')}
      >
        <Button aria-label={t('Restart Vesklume')} onClick={restart}>
          {t('Restart App')}
        </Button>
      </NoticePage>
    );
  }
}

/** Begins with the camera: the screen that failed might fail again. */
function restart() {
  history.replaceState(null, '', location.pathname + location.search);
  location.reload();
}
