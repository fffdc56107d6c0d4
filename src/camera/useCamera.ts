import { useEffect, useMemo, useRef, useState, useSyncExternalStore } from 'react';
import { browserCameras } from '../platform/camera/browserCameras.ts';
import type { CameraModel } from './cameraModel.ts';
import { type CameraHost, createCamera } from './createCamera.ts';

/** The camera of a screen. It runs while `isActive`. */
export function useCamera({ isActive, ...host }: CameraHost & { isActive: boolean }): CameraModel {
  const latest = useRef(host);
  latest.current = host;
  const [camera] = useState(() =>
    createCamera(browserCameras, {
      onPhotoTaken: (result) => latest.current.onPhotoTaken(result),
      showDialog: (title, message) => latest.current.showDialog(title, message),
      onToastMessage: (message) => latest.current.onToastMessage(message),
      onOpenGallery: () => latest.current.onOpenGallery(),
    }),
  );
  const state = useSyncExternalStore(camera.subscribe, camera.get);
  useEffect(() => browserCameras.onChange(camera.reconsider), [camera]);
  useEffect(() => {
    camera.setActive(isActive);
    return () => camera.setActive(false);
  }, [camera, isActive]);
  return useMemo(() => ({ ...state, ...camera.operations, ...camera.refs }), [state, camera]);
}
