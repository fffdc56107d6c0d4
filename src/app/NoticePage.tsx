import { type ReactNode, useEffect } from 'react';
import { hideSplash } from '../platform/splash.ts';
import { EmptyState } from '../ui/controls/EmptyState.tsx';
import { Page } from '../ui/controls/Page.tsx';

/**
 * A page that replaces the entire app when it cannot continue. `children` are its action buttons.
 */
export function NoticePage({
  title,
  message,
  children,
}: {
  title: string;
  message: string;
  children?: ReactNode;
}) {
  useEffect(() => void hideSplash(), []);
  return (
    <Page>
      <div role="alert" style={{ display: 'contents' }}>
        <EmptyState title={title} message={message}>
          {children}
        </EmptyState>
      </div>
    </Page>
  );
}
