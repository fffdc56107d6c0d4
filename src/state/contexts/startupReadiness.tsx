import { createContext, type ReactNode, useMemo, useState } from 'react';
import { requireContext } from './requireContext.ts';

interface StartupReadinessContextValue {
  hasInitialCameraPreview: boolean;
  /** The camera calls it on its first preview frame. */
  setHasInitialCameraPreview: (ready: boolean) => void;
  hasInitialGalleryReady: boolean;
  /** The gallery calls it after its first layout. */
  setHasInitialGalleryReady: (ready: boolean) => void;
}

const StartupReadinessContext = createContext<StartupReadinessContextValue | undefined>(undefined);

/** The splash screen is hidden as soon as either screen is ready. */
export function StartupReadinessProvider({ children }: { children: ReactNode }) {
  const [hasInitialCameraPreview, setHasInitialCameraPreview] = useState(false);
  const [hasInitialGalleryReady, setHasInitialGalleryReady] = useState(false);
  const value = useMemo(
    () => ({
      hasInitialCameraPreview,
      setHasInitialCameraPreview,
      hasInitialGalleryReady,
      setHasInitialGalleryReady,
    }),
    [hasInitialCameraPreview, hasInitialGalleryReady],
  );
  return <StartupReadinessContext value={value}>{children}</StartupReadinessContext>;
}

export const useStartupReadinessContext = () =>
  requireContext(
    StartupReadinessContext,
    'useStartupReadinessContext must be used within a StartupReadinessProvider',
  );
