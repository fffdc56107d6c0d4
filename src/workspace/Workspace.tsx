import { type ReactNode, useEffect, useRef } from 'react';
import { t } from '../localization/translate.ts';
import { appNavigationRef } from '../state/navigation.ts';
import { IconButton } from '../ui/controls/IconButton.tsx';
import { Page } from '../ui/controls/Page.tsx';
import { backIcon } from '../ui/icons/icons.ts';
import css from './Workspace.module.css';
import type { WorkspaceShape } from './workspaceLayout.ts';

interface WorkspaceProps {
  shape: WorkspaceShape;
  title: string;
  detail?: string;
  /** The card, in the whole window. */
  children: ReactNode;
  /** A low row near the card: thumbnails, or what can be done with a layer. */
  shelf?: ReactNode;
  /** Buttons at the foot of a tall window, in a column at the side of the others. */
  actions?: ReactNode;
  /** In place of shelf and actions. */
  panel?: ReactNode;
}

/** A screen around one card. */
export function Workspace(props: WorkspaceProps) {
  const ref = useRef<HTMLDivElement>(null);
  const hasPanel = !!props.panel;

  // The button that was pressed has gone with the others, or has come back.
  useEffect(() => {
    if (document.activeElement !== document.body) return;
    const next = hasPanel ? 'section' : 'footer button';
    ref.current?.querySelector<HTMLElement>(next)?.focus({ preventScroll: true });
  }, [hasPanel]);

  return (
    <Page>
      <div
        ref={ref}
        className={css.workspace}
        data-shape={props.shape}
        data-panel={hasPanel || undefined}
      >
        <main className={css.stage}>{props.children}</main>
        <header className={css.words}>
          <h1 className={css.title}>{props.title}</h1>
          {props.detail && <p className={css.detail}>{props.detail}</p>}
        </header>
        <div className={css.back}>
          <IconButton icon={backIcon} label={t('Back')} onClick={() => appNavigationRef.pop()} />
        </div>
        {props.shelf && !props.panel && <div className={css.shelf}>{props.shelf}</div>}
        {props.actions && (!props.panel || props.shape !== 'tall') && (
          <footer className={css.actions}>{props.actions}</footer>
        )}
        {props.panel}
      </div>
    </Page>
  );
}
