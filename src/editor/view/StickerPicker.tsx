/*
 * Connects the sticker sheet to the session and the tools. Picks, scale and tint go to the
 * session's selected layer through the layer operations, while the open group lives in `tools`.
 * Outside the wide layout a pick also closes the tool.
 */
import { EDITOR_OVERLAY_COLOR_OPTIONS } from '../../overlays/overlayColors.ts';
import { EditStickerSheetContent } from '../../overlays/stickers/EditStickerSheetContent.tsx';
import { pickSticker, updateSelected } from '../session/layerOperations.ts';
import type { Editor } from './editor.ts';

/** Adds a sticker or changes the selected one. In the wide layout it stays open after a pick. */
export function StickerPicker({ editor }: { editor: Editor }) {
  const { session, tools, selected } = editor;
  const isWide = editor.layout.shape === 'wide';
  return (
    <EditStickerSheetContent
      expanded={false}
      activeGroup={tools.stickerGroup}
      activeStickerOverlay={selected?.type === 'sticker' ? selected : undefined}
      colorOptions={EDITOR_OVERLAY_COLOR_OPTIONS}
      onSelectGroup={tools.setStickerGroup}
      onSelectSticker={(id) => {
        // The pick is written to the session before the tool closes.
        pickSticker(session, id);
        if (!isWide) tools.closeTool();
      }}
      onUpdateStickerScale={(scale) => updateSelected(session, { scale })}
      onUpdateStickerTintColor={(tintColor) => updateSelected(session, { tintColor })}
      onDone={() => {
        // Outside the wide layout, Done also clears the selection. In the wide one the sticker
        // stays selected.
        tools.closeTool();
        if (!isWide) session.setSelectedOverlayId(undefined);
      }}
    />
  );
}
