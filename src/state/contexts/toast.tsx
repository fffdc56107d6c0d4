import { createContext, type ReactNode, useMemo, useState } from 'react';
import { requireContext } from './requireContext.ts';

const ToastContext = createContext<{ toastMessage: string } | undefined>(undefined);
const ToastActionsContext = createContext<
  { setToastMessage: (message: string) => void } | undefined
>(undefined);

/** Two contexts, so that a screen that only raises toasts does not render again with each text. */
export function ToastProvider({ children }: { children: ReactNode }) {
  const [toastMessage, setToastMessage] = useState('');
  const [actions] = useState({ setToastMessage });
  const value = useMemo(() => ({ toastMessage }), [toastMessage]);
  return (
    <ToastActionsContext value={actions}>
      <ToastContext value={value}>{children}</ToastContext>
    </ToastActionsContext>
  );
}

/** The one toast text of the app; empty without a toast. */
export const useToastContext = () =>
  requireContext(ToastContext, 'useToastContext must be used within a ToastProvider');

/** `setToastMessage` has a stable identity. */
export const useToastActionsContext = () =>
  requireContext(ToastActionsContext, 'useToastActionsContext must be used within a ToastProvider');
