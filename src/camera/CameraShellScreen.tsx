import { useLayoutEffect } from 'react';
import { FramedMascot } from '../film/FramedMascot.tsx';
import { t } from '../localization/translate.ts';
import { usePhotosContext } from '../state/contexts/photos.tsx';
import { useStartupReadinessContext } from '../state/contexts/startupReadiness.tsx';
import { appNavigationRef } from '../state/navigation.ts';
import { Button } from '../ui/controls/Button.tsx';
import { EmptyState } from '../ui/controls/EmptyState.tsx';
import { Page } from '../ui/controls/Page.tsx';

/** Leads on to the gallery and the settings, until the camera itself stands here. */
export function CameraShellScreen() {
  const { setGalleryCollection } = usePhotosContext();
  const { setHasInitialCameraPreview } = useStartupReadinessContext();
  useLayoutEffect(() => setHasInitialCameraPreview(true), [setHasInitialCameraPreview]);

  function openGallery() {
    setGalleryCollection('originals');
    appNavigationRef.navigate('Gallery');
  }

  return (
    <Page>
      <EmptyState
        picture={<FramedMascot pose="perfectShot" />}
        title={t('Vesklume')}
        message={t('Your photos, kept as instant prints.')}
      >
        <Button onClick={openGallery}>{t('Gallery')}</Button>
        <Button quiet onClick={() => appNavigationRef.navigate('Settings')}>
          {t('Settings')}
        </Button>
      </EmptyState>
    </Page>
  );
}
