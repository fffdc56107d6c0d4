import { useEffect, useLayoutEffect } from 'react';
import { flushSync } from 'react-dom';
import { hideSplash } from '../platform/splash.ts';
import { useAppearanceContext } from '../state/contexts/appearance.tsx';
import { useStartupReadinessContext } from '../state/contexts/startupReadiness.tsx';
import { useToastActionsContext, useToastContext } from '../state/contexts/toast.tsx';
import { onStorageTrouble } from '../state/storage/storageTrouble.ts';
import { useDialog } from '../ui/modals/DialogProvider.tsx';
import { Toast } from '../ui/modals/Toast.tsx';
import { AppNavigator } from './AppNavigator.tsx';
import { BuildFeatures } from './BuildFeatures.tsx';
import { useIncomingPictures } from './incoming/useIncomingPictures.ts';

const TOAST_MS = 2200;

/** Renders the screens and the toast, and runs the app-wide effects. */
export function AppContent() {
  useTheme();
  useSplash();
  useStorageTroubleDialog();
  useIncomingPictures();
  return (
    <>
      <AppNavigator />
      <AppToast />
      <BuildFeatures />
    </>
  );
}

function AppToast() {
  const { toastMessage } = useToastContext();
  const { setToastMessage } = useToastActionsContext();
  useEffect(() => {
    if (!toastMessage) return;
    // If the same text were set before React has rendered, no new timer would start.
    const timer = setTimeout(() => flushSync(() => setToastMessage('')), TOAST_MS);
    return () => clearTimeout(timer);
  }, [toastMessage, setToastMessage]);
  return <Toast message={toastMessage} visible={toastMessage !== ''} />;
}

/** Applies the theme to the style sheets and the browser's own bars. */
function useTheme() {
  const { themePalette } = useAppearanceContext();
  useLayoutEffect(() => {
    document.documentElement.dataset.theme = themePalette.id;
    document
      .querySelector('meta[name="theme-color"]')
      ?.setAttribute('content', themePalette.statusBarColor);
  }, [themePalette]);
}

/** Hides the splash screen when the first screen has something to show. */
function useSplash() {
  const { hasInitialCameraPreview, hasInitialGalleryReady } = useStartupReadinessContext();
  const ready = hasInitialCameraPreview || hasInitialGalleryReady;
  useEffect(() => {
    if (ready) void hideSplash();
  }, [ready]);
}

function useStorageTroubleDialog() {
  const { queueDialog } = useDialog();
  useEffect(
    () => onStorageTrouble(({ title, message }) => queueDialog(title, message)),
    [queueDialog],
  );
}
