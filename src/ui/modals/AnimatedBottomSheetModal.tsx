import { type CSSProperties, type ReactNode, useId, useRef } from 'react';
import { t } from '../../localization/translate.ts';
import { AdaptiveSheetFrame, type SheetPlacement } from './AdaptiveSheetFrame.tsx';
import css from './AnimatedBottomSheetModal.module.css';
import { useCoveredArea } from './coveredAreas.ts';
import { Modal } from './Modal.tsx';
import { SheetContext } from './SheetHeader.tsx';
import { useMountedUntilClosed } from './useMountedUntilClosed.ts';

interface SheetProps {
  visible: boolean;
  /**
   * Called for Escape, "back", a touch outside the sheet or a drag. The owner then clears
   * `visible`.
   */
  onClose: () => void;
  children: ReactNode;
  /** Drawn over the sheet, in the whole window. */
  overlay?: ReactNode;
  /** For a sheet without a `SheetHeader`. */
  label?: string;
  sheetStyle?: CSSProperties;
  backdropColor?: string;
  backdropAccessibilityLabel?: string;
  maxContentWidth?: number;
  placement?: SheetPlacement;
  centerOnScreen?: boolean;
}

/** A panel that slides up over the dimmed screen. Its content is mounted only while it can be seen. */
export function AnimatedBottomSheetModal(props: SheetProps) {
  const [isMounted, unmount] = useMountedUntilClosed(props.visible);
  return isMounted && <Sheet {...props} onClosed={unmount} />;
}

function Sheet({
  visible,
  onClose,
  onClosed,
  children,
  overlay,
  label,
  sheetStyle,
  backdropColor,
  backdropAccessibilityLabel = t('Close'),
  maxContentWidth,
  placement,
  centerOnScreen,
}: SheetProps & { onClosed: () => void }) {
  const panel = useRef<HTMLDivElement>(null);
  const titleId = useId();
  useCoveredArea(panel, visible);
  return (
    <Modal
      open={visible}
      onClose={onClose}
      onClosed={onClosed}
      aria-label={label}
      aria-labelledby={label ? undefined : titleId}
    >
      <AdaptiveSheetFrame
        maxWidth={maxContentWidth}
        placement={placement}
        centerOnScreen={centerOnScreen}
      >
        {(layout) => (
          <div
            ref={panel}
            className={css.panel}
            data-floating={layout.floating || undefined}
            style={{
              paddingBottom: Math.max(12, layout.bottomInset),
              ...sheetStyle,
              ...layout.sheetStyle,
            }}
          >
            <SheetContext value={{ panel, titleId, draggable: !layout.floating, onClose }}>
              {children}
            </SheetContext>
          </div>
        )}
      </AdaptiveSheetFrame>
      {overlay}
      {/* Last, because the first button of a dialog gets the focus. */}
      <button
        type="button"
        className={css.backdrop}
        style={{ backgroundColor: backdropColor }}
        aria-label={backdropAccessibilityLabel}
        tabIndex={-1}
        onClick={onClose}
      />
    </Modal>
  );
}
