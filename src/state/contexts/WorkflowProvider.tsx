import type { ReactNode } from 'react';
import type { StoredState } from '../loadStoredState.ts';
import { AppearanceProvider } from './appearance.tsx';
import { PhotosProvider } from './photos.tsx';
import { PrintWorkflowProvider } from './printWorkflow.tsx';
import { StartupReadinessProvider } from './startupReadiness.tsx';
import { ToastProvider } from './toast.tsx';

/** Provides all shared app state, initialised from what was stored. */
export const WorkflowProvider = ({
  stored,
  children,
}: {
  stored: StoredState;
  children: ReactNode;
}) => (
  <ToastProvider>
    <PrintWorkflowProvider initial={stored.printPreferences}>
      <StartupReadinessProvider>
        <AppearanceProvider
          initial={stored.appearance}
          initialWatermark={stored.watermarkPreferences}
        >
          <PhotosProvider>{children}</PhotosProvider>
        </AppearanceProvider>
      </StartupReadinessProvider>
    </PrintWorkflowProvider>
  </ToastProvider>
);
