import { lazy, Suspense } from 'react';
import { isFreeDistribution } from '../platform/distribution.ts';
import { getWidgetSyncModule } from '../platform/widgetSync.ts';
import { ErrorBoundary } from './ErrorBoundary.tsx';

const WidgetSync = lazy(() => import('./widget/WidgetSync.tsx'));
const AutomaticUpdateCheck = lazy(async () => ({
  default: (await import('../settings/index.ts')).AutomaticUpdateCheck,
}));

/** Background work that only some builds and devices have. The app runs on if it fails to load. */
export function BuildFeatures() {
  const widget = getWidgetSyncModule();
  return (
    <ErrorBoundary fallback={null}>
      <Suspense>
        {widget && <WidgetSync module={widget} />}
        {isFreeDistribution && <AutomaticUpdateCheck />}
      </Suspense>
    </ErrorBoundary>
  );
}
