import { useEffect, useSyncExternalStore } from 'react';
import { getAppActivity, watchAppActivity } from '../platform/appActivity.ts';
import { usePhotosContext } from '../state/contexts/photos.tsx';
import { useStartupReadinessContext } from '../state/contexts/startupReadiness.tsx';
import { useToastActionsContext } from '../state/contexts/toast.tsx';
import { appNavigationRef, showGallery } from '../state/navigation.ts';
import { isFinishedPhotoWork } from '../state/photoDisplay.ts';
import { isKept } from '../state/storedPhoto.ts';
import { useRouteParams } from '../state/useRouteParams.ts';
import { useDialog } from '../ui/modals/DialogProvider.tsx';
import { useScreen } from '../ui/navigation/Screens.tsx';
import type { CameraContent } from './cameraModel.ts';
import { addComposite } from './dualComposites.ts';
import { storedCapture } from './storedCapture.ts';
import { useCamera } from './useCamera.ts';
import { useJumpToGallery } from './useJumpToGallery.ts';
import { CameraScreen } from './view/CameraScreen.tsx';

const GALLERY_PRELOAD_MS = 700;

/** Connects the camera to the app: it adds the shots to the library and opens other screens. */
export function CameraShellScreen() {
  const { key, focused, index } = useScreen();
  const { returnToPrevious, shortcutRequest } = useRouteParams<'CameraShell'>();
  const { sessionPhotos, addPhoto, setGalleryCollection } = usePhotosContext();
  const { setToastMessage } = useToastActionsContext();
  const { showDialog, isDialogVisible } = useDialog();
  const activity = useSyncExternalStore(watchAppActivity, getAppActivity);
  const isActive = focused && activity === 'active';

  function openGallery() {
    setGalleryCollection('originals');
    showGallery();
  }

  const camera = useCamera({
    isActive,
    isDialogVisible,
    shortcutRequest,
    // A reload restores the parameters, and would apply the request again.
    onShortcutApplied: () => appNavigationRef.setParams(key, { shortcutRequest: undefined }),
    showDialog,
    onToastMessage: setToastMessage,
    onPhotoTaken(result) {
      const photo = storedCapture(result, Date.now());
      addPhoto(photo);
      if (!photo.secondaryPath) return;
      // The photo is safe in the library already, so the camera need not wait for this.
      addComposite(photo).catch((error) => {
        console.warn('Failed to render dual composite:', error);
        setToastMessage('Dual composite failed');
      });
    },
  });
  useJumpToGallery(camera.content, isActive, openGallery);
  useReadiness(camera.content, isActive);

  const latestPhoto = sessionPhotos.find((photo) => isKept(photo) && !isFinishedPhotoWork(photo));
  return (
    <CameraScreen
      camera={camera}
      latestPhoto={latestPhoto}
      onReturn={returnToPrevious && index > 0 ? () => void appNavigationRef.pop() : undefined}
      onOpenGallery={openGallery}
      onOpenSettings={() => appNavigationRef.navigate('Settings')}
    />
  );
}

/** Reports when the camera has something to show, which ends the splash screen, and preloads the gallery. */
function useReadiness(content: CameraContent, isActive: boolean) {
  const { setHasInitialCameraPreview } = useStartupReadinessContext();
  const isReady = !['away', 'waking', 'starting-dual'].includes(content.kind);
  // Without a camera the gallery opens by itself, so the splash screen stays until then.
  const isMissing = content.kind === 'unavailable' && content.trouble === 'missing';
  useEffect(() => {
    if (isReady && !isMissing) setHasInitialCameraPreview(true);
  }, [isReady, isMissing, setHasInitialCameraPreview]);
  useEffect(() => {
    if (!isReady || !isActive) return;
    const timer = setTimeout(() => appNavigationRef.preload('Gallery'), GALLERY_PRELOAD_MS);
    return () => clearTimeout(timer);
  }, [isReady, isActive]);
}
