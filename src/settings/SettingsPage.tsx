import type { ReactNode } from 'react';
import { t } from '../localization/translate.ts';
import { appNavigationRef } from '../state/navigation.ts';
import { Header } from '../ui/controls/Header.tsx';
import { IconButton } from '../ui/controls/IconButton.tsx';
import { Page, PageScroll } from '../ui/controls/Page.tsx';
import { backIcon } from '../ui/icons/icons.ts';
import { useAppWindowDimensions } from '../ui/layout/AdaptiveSurface.tsx';
import { isExpandedWorkspace } from '../ui/layout/layoutMetrics.ts';
import css from './SettingsPage.module.css';

/** What the settings and the pages behind them have in common: a way back, and one column to read. */
export function SettingsPage({
  title,
  detail,
  children,
}: {
  title: string;
  detail: string;
  children: ReactNode;
}) {
  const { width, height } = useAppWindowDimensions();
  const back = (
    <IconButton icon={backIcon} label={t('Back')} onClick={() => appNavigationRef.pop()} />
  );
  // In wide windows every screen has its way back at the right edge.
  const side = isExpandedWorkspace(width, height) ? { end: back } : { start: back };
  return (
    <Page>
      <Header title={title} detail={detail} {...side} />
      <PageScroll tabIndex={0}>
        <div className={css.column}>{children}</div>
      </PageScroll>
    </Page>
  );
}
