/*
 * Carries out a pending shortcut request by opening the camera or the gallery. The same attempt
 * runs on mount and whenever either watcher fires, so a request that comes too early is picked up
 * by a later attempt.
 */
import { useEffect } from 'react';
import { getAppActivity, watchAppActivity } from '../platform/appActivity.ts';
import {
  type CameraShortcutRequest,
  takePendingCameraShortcut,
  watchCameraShortcuts,
} from '../platform/cameraShortcuts.ts';
import { usePhotosContext } from '../state/contexts/photos.tsx';
import { appNavigationRef, showGallery } from '../state/navigation.ts';

/** Takes the user where a shortcut of the app's icon points, at the start and while the app is open. */
export function useCameraShortcutRouting() {
  const { setGalleryCollection } = usePhotosContext();
  useEffect(() => {
    function route() {
      if (!appNavigationRef.isReady() || getAppActivity() !== 'active') return;
      // Comes after the check above, so that an attempt made too early leaves the request pending.
      const request = takePendingCameraShortcut();
      if (!request) return;
      if (request.mode === 'camera' || request.mode === 'dual') return openCamera(request);
      setGalleryCollection(request.mode === 'works' ? 'works' : 'originals');
      showGallery();
    }
    route();
    const stops = [watchCameraShortcuts(route), watchAppActivity(route)];
    return () => {
      for (const stop of stops) stop();
    };
  }, [setGalleryCollection]);
}

function openCamera(shortcutRequest: CameraShortcutRequest) {
  const current = appNavigationRef.getCurrentRoute();
  // A camera that is already the current screen gets the request as a parameter, instead of a
  // second camera on top.
  if (current?.name === 'CameraShell') appNavigationRef.setParams(current.key, { shortcutRequest });
  else appNavigationRef.push('CameraShell', { shortcutRequest, returnToPrevious: true });
}
