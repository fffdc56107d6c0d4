import { useEffect, useSyncExternalStore } from 'react';
import { getAppActivity, watchAppActivity } from '../platform/appActivity.ts';
import { usePhotosContext } from '../state/contexts/photos.tsx';
import { useStartupReadinessContext } from '../state/contexts/startupReadiness.tsx';
import { useToastActionsContext } from '../state/contexts/toast.tsx';
import { appNavigationRef } from '../state/navigation.ts';
import { getPhotoCompositedPath, isFinishedPhotoWork } from '../state/photoDisplay.ts';
import { useRouteParams } from '../state/useRouteParams.ts';
import { useDialog } from '../ui/layers/DialogProvider.tsx';
import { useScreen } from '../ui/navigation/Screens.tsx';
import { storedCapture } from './storedCapture.ts';
import { useCamera } from './useCamera.ts';
import { CameraScreen } from './view/CameraScreen.tsx';

/** The camera, and the way of its shots into the library. */
export function CameraShellScreen() {
  const { focused, index } = useScreen();
  const { returnToPrevious } = useRouteParams<'CameraShell'>();
  const { sessionPhotos, addPhoto, setGalleryCollection } = usePhotosContext();
  const { setHasInitialCameraPreview } = useStartupReadinessContext();
  const { setToastMessage } = useToastActionsContext();
  const { showDialog } = useDialog();
  const activity = useSyncExternalStore(watchAppActivity, getAppActivity);

  function openGallery() {
    setGalleryCollection('originals');
    appNavigationRef.navigate('Gallery');
  }

  const camera = useCamera({
    isActive: focused && activity === 'active',
    showDialog,
    onToastMessage: setToastMessage,
    onOpenGallery: openGallery,
    async onPhotoTaken(result) {
      addPhoto(storedCapture(result, Date.now()));
    },
  });

  const isReady = !['away', 'waking'].includes(camera.content.kind);
  useEffect(() => {
    if (isReady) setHasInitialCameraPreview(true);
  }, [isReady, setHasInitialCameraPreview]);

  const latest = sessionPhotos.find((photo) => !isFinishedPhotoWork(photo));
  return (
    <CameraScreen
      camera={camera}
      latestPhotoPath={latest && (getPhotoCompositedPath(latest) ?? latest.path)}
      onReturn={returnToPrevious && index > 0 ? () => void appNavigationRef.pop() : undefined}
      onOpenGallery={openGallery}
      onOpenSettings={() => appNavigationRef.navigate('Settings')}
    />
  );
}
