/*
 * Ties one camera model to the life of a React screen. The model keeps its own state, which is
 * read through `useSyncExternalStore`, and effects pass it what happens outside. Its reports go
 * back through `host`, and the screen gets state, operations and refs as one object.
 */
import { useEffect, useMemo, useRef, useState, useSyncExternalStore } from 'react';
import { browserCameras } from '../platform/camera/browserCameras.ts';
import { addCameraOrientationListener } from '../platform/camera/deviceOrientation.ts';
import type { CameraShortcutRequest } from '../platform/cameraShortcuts.ts';
import { watchHardwareShutter } from '../platform/hardwareShutter.ts';
import { topModal } from '../ui/modals/modalStack.ts';
import { useLatest } from '../ui/useLatest.ts';
import type { CameraModel } from './cameraModel.ts';
import { type CameraHost, createCamera } from './createCamera.ts';

interface CameraOptions extends CameraHost {
  /** The cameras run only while this is true. */
  isActive: boolean;
  isDialogVisible: boolean;
  /** A request from an app shortcut. Each one is applied once. */
  shortcutRequest?: CameraShortcutRequest;
  onShortcutApplied(): void;
}

/** Creates the camera of a screen, and connects it to the keyboard, the sensors and app shortcuts. */
export function useCamera(options: CameraOptions): CameraModel {
  const { isActive, isDialogVisible, shortcutRequest } = options;
  const host = useLatest(options);
  // The model outlives many renders, so it gets wrappers that look up the current callback at each
  // call.
  const [camera] = useState(() =>
    createCamera(browserCameras, {
      onPhotoTaken: (result) => host.current.onPhotoTaken(result),
      showDialog: (...dialog) => host.current.showDialog(...dialog),
      onToastMessage: (message) => host.current.onToastMessage(message),
    }),
  );
  const state = useSyncExternalStore(camera.subscribe, camera.get);
  const { canCapture, hasBothSides, showFilterTray, isDualPreviewActive } = state;
  const { handleCapturePhoto, toggleDualPreview } = camera.operations;

  useEffect(() => browserCameras.onChange(camera.reconsider), [camera]);
  useEffect(() => {
    camera.setActive(isActive);
    // This also runs on unmount, so the model does not stay active without its screen.
    return () => camera.setActive(false);
  }, [camera, isActive]);

  useEffect(() => {
    if (isActive) return addCameraOrientationListener(camera.setDeviceOrientation);
  }, [camera, isActive]);

  const listensToKeys = canCapture && !showFilterTray;
  useEffect(() => {
    if (!listensToKeys) return;
    return watchHardwareShutter(() => {
      // Asked at each press, because a modal can open without this effect running again.
      if (!topModal()) void handleCapturePhoto();
    });
  }, [listensToKeys, handleCapturePhoto]);

  const appliedShortcutId = useRef<string>(undefined);
  useEffect(() => {
    if (!shortcutRequest || shortcutRequest.id === appliedShortcutId.current) return;
    const isChange = (shortcutRequest.mode === 'dual') !== isDualPreviewActive;
    // The request is put off, not dropped: its id is not noted yet, so the effect tries again when
    // one of these values changes.
    if (!canCapture || isDialogVisible || (isChange && !hasBothSides)) return;
    // Without this, a `dual` request that is still passed in would turn dual mode on again after
    // the user has left it.
    appliedShortcutId.current = shortcutRequest.id;
    host.current.onShortcutApplied();
    if (isChange) toggleDualPreview();
  }, [
    shortcutRequest,
    canCapture,
    hasBothSides,
    isDialogVisible,
    isDualPreviewActive,
    toggleDualPreview,
  ]);

  return useMemo(() => ({ ...state, ...camera.operations, ...camera.refs }), [state, camera]);
}
