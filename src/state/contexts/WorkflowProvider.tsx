import type { ReactNode } from 'react';
import { AppearanceProvider } from './appearance.tsx';
import { PhotosProvider } from './photos.tsx';
import { PrintWorkflowProvider } from './printWorkflow.tsx';
import { StartupReadinessProvider } from './startupReadiness.tsx';
import { ToastProvider } from './toast.tsx';

/** Provides all shared app state. Load what was stored before it is shown. */
export const WorkflowProvider = ({ children }: { children: ReactNode }) => (
  <ToastProvider>
    <PrintWorkflowProvider>
      <StartupReadinessProvider>
        <AppearanceProvider>
          <PhotosProvider>{children}</PhotosProvider>
        </AppearanceProvider>
      </StartupReadinessProvider>
    </PrintWorkflowProvider>
  </ToastProvider>
);
