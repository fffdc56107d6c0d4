import { useEffect, useMemo } from 'react';
import type { WidgetSyncModule } from '../../platform/widgetSync.ts';
import { useAppearanceContext } from '../../state/contexts/appearance.tsx';
import { usePhotosContext } from '../../state/contexts/photos.tsx';
import { makeWidgetSnapshot } from './widgetSnapshot.ts';

const DEBOUNCE_MS = 350;

/** Sends the widget's snapshot whenever it has changed. Renders nothing. */
export default function WidgetSync({ module }: { module: WidgetSyncModule }) {
  const { sessionPhotos } = usePhotosContext();
  const { appTheme, appLanguagePreference, watermarkPreferences } = useAppearanceContext();
  // Compared as text, so that a change which the widget does not show sends nothing.
  const json = useMemo(
    () =>
      JSON.stringify(
        makeWidgetSnapshot(sessionPhotos, appTheme, appLanguagePreference, watermarkPreferences),
      ),
    [sessionPhotos, appTheme, appLanguagePreference, watermarkPreferences],
  );
  useEffect(() => {
    const send = () =>
      module
        .sync(JSON.parse(json))
        .catch((error) => console.warn('Widget snapshot sync failed:', error));
    const timer = setTimeout(send, DEBOUNCE_MS);
    return () => clearTimeout(timer);
  }, [json, module]);
  return null;
}
