/*
 * Wraps the app's content in its layout surface and providers, with the error boundary outside the
 * providers, so the restart page can replace them when one throws.
 */
import { WorkflowProvider } from '../state/contexts/WorkflowProvider.tsx';
import { AdaptiveSurface } from '../ui/layout/AdaptiveSurface.tsx';
import { DialogProvider } from '../ui/modals/DialogProvider.tsx';
import { AppContent } from './AppContent.tsx';
import { AppErrorBoundary } from './AppErrorBoundary.tsx';

export const App = () => (
  <AdaptiveSurface>
    <AppErrorBoundary>
      <WorkflowProvider>
        <DialogProvider>
          <AppContent />
        </DialogProvider>
      </WorkflowProvider>
    </AppErrorBoundary>
  </AdaptiveSurface>
);
