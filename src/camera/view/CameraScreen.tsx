import { useLayoutEffect } from 'react';
import { FramedMascot } from '../../film/FramedMascot.tsx';
import { t } from '../../localization/translate.ts';
import { Button } from '../../ui/controls/Button.tsx';
import { EmptyState } from '../../ui/controls/EmptyState.tsx';
import { Page } from '../../ui/controls/Page.tsx';
import { CameraVideo } from '../CameraVideo.tsx';
import type { CameraModel } from '../cameraModel.ts';

export interface CameraScreenProps {
  camera: CameraModel;
  /** Address of the newest photo's picture. */
  latestPhotoPath?: string;
  /** Only where there is a screen to go back to. */
  onReturn?: () => void;
  onOpenGallery: () => void;
  onOpenSettings: () => void;
}

/** Bare bones, until the designed screen stands here. */
export function CameraScreen({ camera, onOpenGallery, onOpenSettings }: CameraScreenProps) {
  const { content, setFraming } = camera;
  useLayoutEffect(() => {
    const box = { x: 0, y: 0, width: 300, height: 300 };
    setFraming({ cameraView: box, viewfinder: box, lying: false });
  }, [setFraming]);
  return (
    <Page>
      {content.kind === 'live' ? (
        <CameraVideo camera={content.camera} style={{ width: 300, height: 300, margin: 'auto' }} />
      ) : (
        <EmptyState
          picture={<FramedMascot pose="perfectShot" />}
          title={t('Vesklume')}
          message={t('Your photos, kept as instant prints.')}
        >
          {content.kind === 'permission' && (
            <Button onClick={camera.requestPermission}>{t('Allow Camera Access')}</Button>
          )}
        </EmptyState>
      )}
      <Button onClick={camera.handleCapturePhoto}>{t('Take photo')}</Button>
      <Button quiet onClick={onOpenGallery}>
        {t('Gallery')}
      </Button>
      <Button quiet onClick={onOpenSettings}>
        {t('Settings')}
      </Button>
    </Page>
  );
}
