import { useSyncExternalStore } from 'react';
import { t } from '../../localization/translate.ts';
import { Button } from '../../ui/controls/Button.tsx';
import { retryThemeSurfaces, subscribeThemeSurfaces, themeSurfaceFailed } from './themeSurfaces.ts';

/** A button that shows only while a card of this series has failed to load. */
export function ThemeRetryAction({ themeKey }: { themeKey: string }) {
  const hasFailed = useSyncExternalStore(subscribeThemeSurfaces, () =>
    themeSurfaceFailed(themeKey),
  );
  return (
    hasFailed && (
      <Button quiet small onClick={() => retryThemeSurfaces(themeKey)}>
        {t('Retry theme')}
      </Button>
    )
  );
}
