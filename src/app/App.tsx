import { WorkflowProvider } from '../state/contexts/WorkflowProvider.tsx';
import type { StoredState } from '../state/loadStoredState.ts';
import { AdaptiveSurface } from '../ui/layout/AdaptiveSurface.tsx';
import { DialogProvider } from '../ui/modals/DialogProvider.tsx';
import { AppContent } from './AppContent.tsx';
import { AppErrorBoundary } from './AppErrorBoundary.tsx';

export const App = ({ stored }: { stored: StoredState }) => (
  <AdaptiveSurface>
    <AppErrorBoundary>
      <WorkflowProvider stored={stored}>
        <DialogProvider>
          <AppContent />
        </DialogProvider>
      </WorkflowProvider>
    </AppErrorBoundary>
  </AdaptiveSurface>
);
