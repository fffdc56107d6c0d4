/*
 * Shows the sticker picker in a bottom sheet and passes picks, size and colour changes to its
 * owner. It stores nothing about the sticker itself, only which group is open. Whether a pick adds
 * or replaces is up to the owner's `onPick`.
 */
import { useCallback, useRef, useState } from 'react';
import { EDITOR_OVERLAY_COLOR_OPTIONS } from '../overlays/overlayColors.ts';
import type { StickerGroup } from '../overlays/stickers/builtinStickers.ts';
import { EditStickerSheetContent } from '../overlays/stickers/EditStickerSheetContent.tsx';
import type { StickerOverlay } from '../state/photoOverlay.ts';
import { AnimatedBottomSheetModal } from '../ui/layers/AnimatedBottomSheetModal.tsx';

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
  onChange: (changes: Partial<StickerOverlay>) => void;
  onClose: () => void;
}) {
  // Held outside the sheet's content, so the chosen group is still there when the sheet is opened
  // again.
  const [group, setGroup] = useState<StickerGroup>('all');
  const latest = useRef(onPick);
  latest.current = onPick;
  // Keeps one identity across renders, although the owner may pass a new `onPick` each time.
  // Reading the ref at the time of the call reaches the newest one, which knows the current
  // selection.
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
