import type { ReactNode } from 'react';
import { AnimatedBottomSheetModal } from './AnimatedBottomSheetModal.tsx';
import css from './CardSheet.module.css';
import { SheetContent, SheetHeader } from './SheetHeader.tsx';

/**
 * A sheet of settings that change the card behind it. It leaves the card room and does not dim it: in
 * a tall window it takes at most part of the height, and in other windows it stands at the side.
 */
export function CardSheet({
  visible,
  onClose,
  title,
  detail,
  children,
}: {
  visible: boolean;
  onClose: () => void;
  title: string;
  detail?: string;
  children: ReactNode;
}) {
  return (
    <AnimatedBottomSheetModal
      visible={visible}
      onClose={onClose}
      placement="side"
      backdropColor="transparent"
    >
      <div className={css.sheet}>
        <SheetHeader title={title} detail={detail} onDone={onClose} />
        <SheetContent>{children}</SheetContent>
      </div>
    </AnimatedBottomSheetModal>
  );
}
