import type { ReactNode } from 'react';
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
  /** A second line under the title. */
  detail?: string;
  /** The stage. It fills the window; place the card in it with `workspaceLayout` and `cardPlace`. */
  children: ReactNode;
  /** Replaces the default Back button, which leaves the screen. */
  back?: ReactNode;
  /** A button at the right of a tall window's header. In other windows it follows the actions. */
  headerAction?: ReactNode;
  /** A row along the bottom of a tall window, and a column below the Back button in the others. */
  actions?: ReactNode;
  /** A column of tools at the left edge. Tall windows have no room for it and don't show it. */
  rail?: ReactNode;
  /** A short row near the card, such as thumbnails or the actions on a layer. */
  shelf?: ReactNode;
  /** One quiet line of text below the card. */
  caption?: string;
  /** Hides everything but the stage, for example while text is being typed. */
  hideChrome?: boolean;
}

/** The page around one card. It only lays out what a screen passes in, and holds no state. */
export function Workspace(props: WorkspaceProps) {
  const { shape, headerAction, actions, rail, shelf, caption } = props;
  const isTall = shape === 'tall';

  return (
    <Page>
      <div className={css.workspace} data-shape={shape}>
        <main className={css.stage}>{props.children}</main>
        <section aria-label={props.title} className={css.chrome} inert={props.hideChrome}>
          <header className={css.words}>
            <h1 className={css.title}>{props.title}</h1>
            {props.detail && <p className={css.detail}>{props.detail}</p>}
          </header>
          <div className={css.back}>
            {props.back ?? (
              <IconButton
                icon={backIcon}
                label={t('Back')}
                onClick={() => appNavigationRef.pop()}
              />
            )}
          </div>
          {isTall && headerAction && <div className={css.headerAction}>{headerAction}</div>}
          {!isTall && rail && <div className={css.rail}>{rail}</div>}
          {caption && <p className={css.caption}>{caption}</p>}
          {shelf && <div className={css.shelf}>{shelf}</div>}
          <footer className={css.actions}>
            {actions}
            {!isTall && headerAction}
          </footer>
        </section>
      </div>
    </Page>
  );
}
