import { createContext, type ReactNode, useMemo, useState } from 'react';
import type { PrintPreferences } from '../printPreferences.ts';
import { requireContext } from './requireContext.ts';

interface PrintWorkflowContextValue {
  printPreferences: PrintPreferences;
  /** Replaces the whole record; it is stored at once. */
  setPrintPreferences: (preferences: PrintPreferences) => void;
}

const PrintWorkflowContext = createContext<PrintWorkflowContextValue | undefined>(undefined);

export function PrintWorkflowProvider({
  initial,
  children,
}: {
  initial: PrintPreferences;
  children: ReactNode;
}) {
  const [printPreferences, setPrintPreferences] = useState(initial);
  const value = useMemo(() => ({ printPreferences, setPrintPreferences }), [printPreferences]);
  return <PrintWorkflowContext value={value}>{children}</PrintWorkflowContext>;
}

export const usePrintWorkflowContext = () =>
  requireContext(
    PrintWorkflowContext,
    'usePrintWorkflowContext must be used within a PrintWorkflowProvider',
  );
