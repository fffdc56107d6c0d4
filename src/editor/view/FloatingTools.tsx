/*
 * Decides which floating controls appear around the card and where they stand. The `open` panel,
 * worked out by the caller, chooses between the docks and the wide panel, while the layer bar
 * depends on the selection and on no tool being open. Positions come from the stage layout, and
 * changes go to the session through the layer and handwriting operations. The whole group is inert
 * while the editor is busy.
 */
import { type RefObject, useEffect, useRef } from 'react';
import { canStepOverlay } from '../../overlays/layerStack.ts';
import { LayerActionBar } from '../../overlays/tools/LayerActionBar.tsx';
import { areKeysInUse } from '../../ui/focusRing.ts';
import { HandwritingDock } from '../handwriting/HandwritingDock.tsx';
import { undoStroke } from '../handwriting/handwritingOperations.ts';
import { duplicateSelected, flipSelected, stepSelected } from '../session/layerOperations.ts';
import { EditTextStyleDock } from '../text/EditTextStyleDock.tsx';
import { ContextToolbar } from './ContextToolbar.tsx';
import type { Editor } from './editor.ts';
import css from './FloatingTools.module.css';
import { layerBarCentre, type StagePanel } from './stageLayout.ts';
import type { EditTool } from './useEditTools.ts';
import { WidePanel } from './WidePanel.tsx';

/** What floats around the card while it can be touched: bars, the compact docks and the wide panels. */
export function FloatingTools({ editor, open }: { editor: Editor; open?: StagePanel }) {
  const { session, tools, photo, selected, layout, handles } = editor;
  const { overlays = [] } = photo;
  // Stays null outside the wide layout, where the toolbar is not rendered, so the focus hook then
  // does nothing.
  const toolbar = useRef<HTMLDivElement>(null);
  useFocusOnOpenedToolbar(toolbar, tools.tool);
  // The bar's position depends on the layer's handles, which the stage reports through
  // `editor.setHandles`.
  const { x, y } = layerBarCentre(layout, handles, selected?.type === 'text');
  // The pen dock can close a moment later than its tool. Until then, the card lies in the bar's place.
  const hasLayerBar = selected && !tools.tool && !tools.board && open !== 'penDock';
  // Undefined when the layout has no panel, and then the docks get no inline position. The height
  // is left out because only the wide panel is limited by it, as its `maxHeight`.
  const box = layout.panel && {
    left: layout.panel.x,
    top: layout.panel.y,
    width: layout.panel.width,
  };

  // The text dock tests the selection as well as `open`, so it always has a text layer to edit. In
  // the pen dock, undo depends on there being a handwritten layer on the card, not on the
  // session's `canUndo`.
  return (
    <div className={css.tools} data-shape={layout.shape} inert={editor.isBusy}>
      {layout.shape === 'wide' && (
        <div ref={toolbar} className={css.context}>
          <ContextToolbar editor={editor} />
        </div>
      )}
      {hasLayerBar && (
        <div className={css.layerBar} style={{ transform: `translate(${x}px, ${y}px)` }}>
          <LayerActionBar
            vertical={layout.shape === 'low'}
            canMoveBackward={canStepOverlay(overlays, selected.id, 'backward')}
            canMoveForward={canStepOverlay(overlays, selected.id, 'forward')}
            onFlip={(axis) => flipSelected(session, axis)}
            onDuplicate={() => duplicateSelected(session)}
            onMove={(direction) => stepSelected(session, direction)}
            onDelete={() => editor.deleteLayer(selected.id)}
          />
        </div>
      )}
      {open === 'textDock' && selected?.type === 'text' && (
        <div className={css.dock} style={box}>
          <EditTextStyleDock session={session} overlay={selected} />
        </div>
      )}
      {open === 'penDock' && (
        <div className={css.dock} style={box}>
          <HandwritingDock
            pen={tools.pen}
            onChange={tools.setPen}
            canUndo={overlays.some(({ type }) => type === 'handwrite')}
            onUndo={() => undoStroke(session, editor.cardSize)}
            onSignature={() => tools.openBoard()}
            onDone={tools.closeTool}
          />
        </div>
      )}
      {(open === 'railPanel' || open === 'cardPanel') && (
        <WidePanel editor={editor} style={{ ...box, maxHeight: layout.panel?.height }} />
      )}
    </div>
  );
}

/**
 * Moves the focus to the context toolbar of a tool that was opened with a key. It is many tab stops away from the
 * tool's button.
 */
function useFocusOnOpenedToolbar(
  toolbar: RefObject<HTMLElement | null>,
  tool: EditTool | undefined,
) {
  // An effect runs after the new tool's buttons are in the page, so the query can find them. It
  // runs again only when the tool changes, and so does not pull the focus back on other renders.
  useEffect(() => {
    // Of the tools, these two have a bar in `ContextToolbar`.
    const hasToolbar = tool === 'write' || tool === 'custom';
    // Focuses the first button in page order. For Custom that is "Crop & Ratio" with an imported
    // photo and "Texture" otherwise. After a pointer press the focus stays where it is.
    if (hasToolbar && areKeysInUse()) toolbar.current?.querySelector('button')?.focus();
  }, [toolbar, tool]);
}
