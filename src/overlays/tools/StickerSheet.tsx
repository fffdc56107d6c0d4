/*
 * Shows the sticker picker in a bottom sheet and reports picks, size and tint to the caller,
 * keeping only the active group itself.
 */
import { useCallback, useRef, useState } from 'react';
import type { StickerOverlay } from '../../state/photoOverlay.ts';
import { AnimatedBottomSheetModal } from '../../ui/modals/AnimatedBottomSheetModal.tsx';
import { EDITOR_OVERLAY_COLOR_OPTIONS } from '../overlayColors.ts';
import type { StickerGroup } from '../stickers/builtinStickers.ts';
import { EditStickerSheetContent } from '../stickers/EditStickerSheetContent.tsx';

/** Adds a sticker, or changes the one given. */
export function StickerSheet({
  visible,
  sticker,
  onPick,
  onChange,
  onClose,
}: {
  visible: boolean;
  sticker: StickerOverlay | undefined;
  onPick: (stickerId: string) => void;
  /**
   * Gets only the field that changed, `scale` or `tintColor`, so the caller has to merge it into
   * the sticker.
   */
  onChange: (changes: Partial<StickerOverlay>) => void;
  onClose: () => void;
}) {
  const [group, setGroup] = useState<StickerGroup>('all');
  // Lets `pick` keep one identity across renders and still call the newest `onPick`. Without the
  // ref, the empty dependency list would tie `pick` to the handler of the first render.
  const latest = useRef(onPick);
  latest.current = onPick;
  const pick = useCallback((id: string) => latest.current(id), []);
  return (
    <AnimatedBottomSheetModal visible={visible} onClose={onClose}>
      <EditStickerSheetContent
        activeGroup={group}
        activeStickerOverlay={sticker}
        colorOptions={EDITOR_OVERLAY_COLOR_OPTIONS}
        onSelectGroup={setGroup}
        onSelectSticker={pick}
        onUpdateStickerScale={(scale) => onChange({ scale })}
        onUpdateStickerTintColor={(tintColor) => onChange({ tintColor })}
        onDone={onClose}
      />
    </AnimatedBottomSheetModal>
  );
}
