/*
 * Shares the stored print preferences with the components below the provider. Changes go to the
 * store, which then notifies the provider.
 */
import { createContext, type ReactNode, useMemo, useSyncExternalStore } from 'react';
import type { PrintPreferences } from '../printPreferences.ts';
import { printPreferencesStore } from '../storedPrintPreferences.ts';
import { requireContext } from './requireContext.ts';

interface PrintWorkflowContextValue {
  printPreferences: PrintPreferences;
  /** Replaces the whole record; it is stored at once. */
  setPrintPreferences: typeof printPreferencesStore.set;
}

const PrintWorkflowContext = createContext<PrintWorkflowContextValue | undefined>(undefined);

/**
 * The functions are called without their store object, so they must not depend on `this`. Being
 * module constants, they also stay stable between renders, and the memo depends on the preferences
 * alone.
 */
const { get, set, subscribe } = printPreferencesStore;

export function PrintWorkflowProvider({ children }: { children: ReactNode }) {
  const printPreferences = useSyncExternalStore(subscribe, get);
  const value = useMemo(() => ({ printPreferences, setPrintPreferences: set }), [printPreferences]);
  return <PrintWorkflowContext value={value}>{children}</PrintWorkflowContext>;
}

export const usePrintWorkflowContext = () =>
  requireContext(
    PrintWorkflowContext,
    'usePrintWorkflowContext must be used within a PrintWorkflowProvider',
  );
