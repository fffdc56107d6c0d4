import { useState } from 'react';
import type { PolaroidGeometry } from '../../film/polaroidGeometry.ts';
import { newText, textStart } from '../../overlays/newLayers.ts';
import type { StickerGroup } from '../../overlays/stickers/builtinStickers.ts';
import type { Pen } from '../../overlays/tools/pen.ts';
import type { HandwriteOverlay, PhotoOverlay, TextOverlay } from '../../state/photoOverlay.ts';
import type { EditSession } from '../session/editSession.ts';
import { layersOf, putText, selectedLayer } from '../session/layerOperations.ts';
import type { TextTab } from '../text/textStyles.ts';

/** At most one tool is in use at a time. */
export type EditTool = 'text' | 'sticker' | 'write' | 'layers' | 'custom' | 'watermark';

/** The panels that the context toolbar of the wide layout opens. */
export type ContextPanel = TextTab | 'ink' | 'texture' | 'filter';

const FIRST_PEN: Pen = { color: '#1b1210', width: 0.012 };

export type EditTools = ReturnType<typeof useEditTools>;

/** Which tool, sheet and panel of the editor is open. None of this is part of the undo history. */
export function useEditTools(session: EditSession, card: PolaroidGeometry, isWide: boolean) {
  const [chosenTool, setTool] = useState<Exclude<EditTool, 'text'>>();
  const [textDraft, setTextDraft] = useState<TextOverlay>();
  const [pen, setPen] = useState(FIRST_PEN);
  const [stickerGroup, setStickerGroup] = useState<StickerGroup>('all');
  const [board, setBoard] = useState<{ redrawn?: HandwriteOverlay }>();
  const [isCropOpen, setCropOpen] = useState(false);
  // The compact layout has no layer stack.
  const activeTool = chosenTool === 'layers' && !isWide ? undefined : chosenTool;
  const tool: EditTool | undefined = textDraft ? 'text' : activeTool;

  // A context panel belongs to the tool in use, or else to the selected text, and closes with it.
  // With a tool the selection doesn't count: each stroke of the pen selects the drawing.
  const context = `${tool ?? session.get().selectedOverlayId} ${isWide}`;
  const [opened, setOpened] = useState<{ context: string; panel: ContextPanel }>();
  if (opened && opened.context !== context) setOpened(undefined);
  const contextPanel = opened?.context === context ? opened.panel : undefined;

  const select = session.setSelectedOverlayId;
  const closeTool = () => setTool(undefined);

  function startTyping(layer: TextOverlay) {
    closeTool();
    setTextDraft(layer);
  }

  function startWriting(layer: PhotoOverlay | undefined) {
    if (layer?.type === 'handwrite') setPen({ color: layer.strokeColor, width: layer.strokeWidth });
    else select(undefined);
    setTool('write');
  }

  function openBoard(redrawn?: HandwriteOverlay) {
    closeTool();
    setBoard({ redrawn });
  }

  return {
    tool,
    closeTool,

    /** Handles a press on a button of the action bar or the rail. */
    pressTool(pressed: EditTool) {
      const selected = selectedLayer(session);
      if (pressed === tool) {
        if (isWide && pressed !== 'layers') select(undefined);
        return closeTool();
      }
      if (pressed === 'text' && selected?.type === 'text') return startTyping(selected);
      // In the compact layout, "Write" goes on with the selected handwriting.
      if (pressed === 'write') return startWriting(isWide ? undefined : selected);
      select(undefined);
      if (pressed === 'text') startTyping({ ...newText(layersOf(session)), y: textStart(card) });
      else setTool(pressed);
    },

    /** Opens the tool that changes this layer, for a double tap or the edit handle. */
    editLayer(layer: PhotoOverlay) {
      select(layer.id);
      if (layer.type === 'text') startTyping(layer);
      else if (layer.type === 'sticker') setTool('sticker');
      else if (layer.kind === 'signature') openBoard(layer);
      else startWriting(layer);
    },

    /** Handles a touch on a layer, or beside all of them. It ends a tool that is not about layers. */
    touchLayer(id: string | undefined) {
      select(id);
      if (tool === 'sticker' || tool === 'custom') closeTool();
    },

    /** The layer that the text sheet is open on, as it was before the typing began. */
    textDraft,
    /** Closes the text sheet. `typed` is put on the card; without it the typing is cancelled. */
    closeTextEditor(typed?: TextOverlay) {
      if (typed) putText(session, typed);
      setTextDraft(undefined);
    },

    contextPanel,
    /** Opens a context panel, or closes it if it is the open one. */
    toggleContextPanel: (panel: ContextPanel) =>
      setOpened(panel === contextPanel ? undefined : { context, panel }),
    closeContextPanel: () => setOpened(undefined),

    pen,
    setPen,
    stickerGroup,
    setStickerGroup,

    board,
    openBoard,
    closeBoard: () => setBoard(undefined),

    isCropOpen,
    openCrop() {
      if (!isWide) closeTool();
      setCropOpen(true);
    },
    closeCrop: () => setCropOpen(false),
  };
}
