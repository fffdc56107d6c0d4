/*
 * Places the same few groups of buttons into the slots of `Workspace`, depending on the shape of
 * the window. The undo pair and the outputs are built once as elements and then reused, so their
 * enabled state is the same wherever they appear. A tall window gets history, tools and outputs in
 * one bottom bar, and the other shapes get the outputs alone in that slot. While the editor is
 * busy, the buttons made here and the tools are disabled.
 */
import type { ReactNode } from 'react';
import { t } from '../../localization/translate.ts';
import { IconButton } from '../../ui/controls/IconButton.tsx';
import type { IconShape } from '../../ui/icons/iconShape.ts';
import { closeIcon } from '../../ui/icons/icons.ts';
import {
  downloadIcon,
  exportIcon,
  printerIcon,
  redoIcon,
  shareIcon,
  undoIcon,
} from '../../ui/icons/workspaceIcons.ts';
import { photoDetails } from '../../workspace/photoDetails.ts';
import { Workspace } from '../../workspace/Workspace.tsx';
import { EditMoreMenu, type MoreActions } from './EditMoreMenu.tsx';
import { EditToolBar } from './EditToolBar.tsx';
import css from './EditWorkspace.module.css';
import type { Editor } from './editor.ts';

/** The distance of the bottom bar from the lower edge of the safe area, in CSS pixels. */
const BAR_BOTTOM = 16;

/**
 * Extends the menu's actions, so the whole object can be spread into `EditMoreMenu` while the
 * buttons here call the same handlers.
 */
export interface EditActions extends MoreActions {
  onBack: () => void;
  onUndo: () => void;
  onRedo: () => void;
  onShare: () => void;
  onSaveToAlbum: () => void;
}

interface EditWorkspaceProps {
  editor: Editor;
  actions: EditActions;
  /** A dock covers the bottom bar of a tall window. */
  hasDock: boolean;
  /** The stage. */
  children: ReactNode;
  /** Docks, panels and bars that float over the page. */
  panels: ReactNode;
}

/** Arranges the editor's buttons around the stage, for each shape of window. */
export function EditWorkspace({ editor, actions, hasDock, children, panels }: EditWorkspaceProps) {
  const { isBusy, layout, session } = editor;
  const { shape } = layout;
  const { canUndo, canRedo } = session.get();

  // A busy editor overrides `isEnabled`, so undo stays disabled during a save even when there is
  // something to undo.
  const button = (icon: IconShape, label: string, onClick: () => void, isEnabled = true) => (
    <IconButton size="bar" {...{ icon, label, onClick }} disabled={isBusy || !isEnabled} />
  );
  // `historyBottom` includes the distance of the bar itself, which is taken off here: a value of
  // 96 gives a `bottom` of 80.
  const history = (
    <div className={css.history} style={{ bottom: layout.historyBottom - BAR_BOTTOM }}>
      {button(undoIcon, t('Undo'), actions.onUndo, canUndo)}
      {button(redoIcon, t('Redo'), actions.onRedo, canRedo)}
    </div>
  );
  // Export and Print have buttons in the wide layout only. `hasOutputs` below is the opposite
  // condition and puts them in the More menu for the other shapes, so a change to one needs the
  // other.
  const outputs = (
    <>
      {button(shareIcon, t('Share'), actions.onShare)}
      {shape !== 'wide' && button(downloadIcon, t('Save to Photos'), actions.onSaveToAlbum)}
      {shape === 'wide' && button(exportIcon, t('Export'), actions.onExport)}
      {shape === 'wide' && button(printerIcon, t('Print'), actions.onPrint)}
    </>
  );

  // The caption with the photo's details shows only while nothing is selected and no tool is open.
  // In a tall window, `inert` takes the bar out of reach of clicks and focus while a dock covers
  // it.
  return (
    <Workspace
      shape={shape}
      title={t('Editing')}
      caption={editor.selected || editor.tools.tool ? undefined : photoDetails(editor.photo)}
      hideChrome={editor.tools.tool === 'text'}
      back={
        <IconButton
          icon={closeIcon}
          tone="close"
          label={t('Back')}
          disabled={isBusy}
          onClick={actions.onBack}
        />
      }
      headerAction={<EditMoreMenu {...actions} isBusy={isBusy} hasOutputs={shape !== 'wide'} />}
      rail={
        <div className={css.rail} data-shape={shape}>
          <EditToolBar editor={editor} />
          {history}
        </div>
      }
      actions={
        shape === 'tall' ? (
          <div className={css.bar} inert={hasDock}>
            {history}
            <EditToolBar editor={editor} />
            {outputs}
          </div>
        ) : (
          outputs
        )
      }
    >
      {children}
      {panels}
    </Workspace>
  );
}
