import { useCallback, useState } from 'react';
import type { StickerGroup } from '../../../overlays/stickers/builtinStickers.ts';
import { EditStickerSheetContent } from '../../../overlays/stickers/EditStickerSheetContent.tsx';
import { useAppWindowDimensions } from '../../../ui/layout/AdaptiveSurface.tsx';
import { isExpandedWorkspace } from '../../../ui/layout/layoutMetrics.ts';
import { AnimatedBottomSheetModal } from '../../../ui/modals/AnimatedBottomSheetModal.tsx';
import { useLatest } from '../../../ui/useLatest.ts';

interface ShareStickerSheetProps {
  visible: boolean;
  onClose: () => void;
  onSelectSticker: (stickerId: string) => void;
}

/** The sticker picker as a sheet. A choice closes it, except in a wide window, where it covers nothing. */
export function ShareStickerSheet({ visible, onClose, onSelectSticker }: ShareStickerSheetProps) {
  const { width, height } = useAppWindowDimensions();
  const staysOpen = isExpandedWorkspace(width, height);
  const onSelect = (stickerId: string) => {
    onSelectSticker(stickerId);
    if (!staysOpen) onClose();
  };
  return (
    <AnimatedBottomSheetModal
      visible={visible}
      onClose={onClose}
      placement="side"
      backdropColor="transparent"
      sheetStyle={{ height: width > height ? 680 : Math.min(520, 0.65 * height) }}
    >
      <Picker onSelect={onSelect} onDone={onClose} />
    </AnimatedBottomSheetModal>
  );
}

/** It is mounted with each opening of the sheet, so it always starts on the group "all". */
function Picker({
  onSelect,
  onDone,
}: {
  onSelect: (stickerId: string) => void;
  onDone: () => void;
}) {
  const [group, setGroup] = useState<StickerGroup>('all');
  // A stable callback keeps the large grid from rendering again after each choice.
  const latest = useLatest(onSelect);
  const select = useCallback((stickerId: string) => latest.current(stickerId), []);
  return (
    <EditStickerSheetContent
      expanded={false}
      activeGroup={group}
      onSelectGroup={setGroup}
      onSelectSticker={select}
      onDone={onDone}
    />
  );
}
