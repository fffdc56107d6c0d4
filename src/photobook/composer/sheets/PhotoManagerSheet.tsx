import type { MouseEvent } from 'react';
import { flushSync } from 'react-dom';
import { t } from '../../../localization/translate.ts';
import { useAppWindowDimensions } from '../../../ui/layout/AdaptiveSurface.tsx';
import { isLowWindow } from '../../../ui/layout/layoutMetrics.ts';
import { AnimatedBottomSheetModal } from '../../../ui/modals/AnimatedBottomSheetModal.tsx';
import { SheetHeader } from '../../../ui/modals/SheetHeader.tsx';
import { PhotoBookFilmStrip, type PhotoBookFilmStripProps } from './PhotoBookFilmStrip.tsx';
import css from './sheets.module.css';

interface PhotoManagerSheetProps extends PhotoBookFilmStripProps {
  visible: boolean;
  /** The photo ids in the order in which the book was opened. */
  orderAtOpen: readonly string[];
  onClose: () => void;
}

/** The book's photos in a strip, to reorder them, find their pages and choose the cover photo. */
export function PhotoManagerSheet({
  visible,
  orderAtOpen,
  onClose,
  ...strip
}: PhotoManagerSheetProps) {
  const { width, height } = useAppWindowDimensions();
  const { photos, onOrderChange } = strip;
  const isReordered =
    orderAtOpen.length === photos.length &&
    photos.some(({ id }, index) => id !== orderAtOpen[index]);

  /** The button disappears afterwards, so the first thumbnail takes over the focus. */
  function restoreOrder({ currentTarget }: MouseEvent) {
    const sheet = currentTarget.closest('dialog');
    flushSync(() => onOrderChange(orderAtOpen));
    sheet?.querySelector<HTMLElement>('[data-index="0"] button')?.focus();
  }

  return (
    <AnimatedBottomSheetModal
      visible={visible}
      onClose={onClose}
      placement={isLowWindow(width, height) ? 'side' : 'bottom'}
      maxContentWidth={760}
      backdropColor="transparent"
    >
      <SheetHeader
        title={t('Manage photos')}
        detail={t('Drag to reorder · Tap star to set cover')}
        onDone={onClose}
      />
      <PhotoBookFilmStrip {...strip} />
      {/* The row keeps its room, so that the strip does not jump when the button appears. */}
      <div className={css.restore}>
        {isReordered && (
          <button type="button" onClick={restoreOrder}>
            {t('Restore order')}
          </button>
        )}
      </div>
    </AnimatedBottomSheetModal>
  );
}
