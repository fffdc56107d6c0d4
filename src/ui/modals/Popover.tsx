import { type CSSProperties, type ReactNode, useEffect, useEffectEvent, useRef } from 'react';
import { useIsFocused } from '../navigation/Screens.tsx';
import { useCoveredArea } from './coveredAreas.ts';
import { addModal } from './modalStack.ts';
import css from './Popover.module.css';
import { SheetDoneButton } from './SheetDoneButton.tsx';

interface PopoverProps {
  visible: boolean;
  /** Called for "Done", Escape and "back". The owner then clears `visible`. */
  onClose: () => void;
  /** Called for Escape and "back" in place of `onClose`. */
  onBack?: () => void;
  title: string;
  /** Its place in the window, such as `{ left: 96, top: 72, width: 440 }`. */
  style: CSSProperties;
  /** The children bring their own header and scrolling; the title then only names the popover. */
  isBare?: boolean;
  children: ReactNode;
}

/**
 * A small card of choices beside a `ToolRail`. It has no scrim, and the screen stays usable, so
 * that another tool can replace it directly. Closing it returns the focus to the button that opened it.
 */
export const Popover = ({ visible, ...props }: PopoverProps) =>
  visible && <OpenPopover {...props} />;

function OpenPopover({
  onClose,
  onBack = onClose,
  title,
  style,
  isBare,
  children,
}: Omit<PopoverProps, 'visible'>) {
  const ref = useRef<HTMLDivElement>(null);
  const focused = useIsFocused();
  const close = useEffectEvent(onBack);
  useCoveredArea(ref, true);

  useEffect(() => (focused ? addModal({ close: () => close() }) : undefined), [focused]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new title means that another tool opened it.
  useEffect(() => {
    const opener = document.activeElement as HTMLElement | null;
    ref.current?.focus({ preventScroll: true });
    return () => {
      if (document.activeElement === document.body) opener?.focus({ preventScroll: true });
    };
  }, [title]);

  return (
    <div
      ref={ref}
      role="dialog"
      aria-label={title}
      tabIndex={-1}
      className={css.popover}
      style={style}
    >
      {isBare ? (
        children
      ) : (
        <>
          <div className={css.header}>
            <h2 className={css.title}>{title}</h2>
            <SheetDoneButton onPress={onClose} />
          </div>
          <div className={css.content}>{children}</div>
        </>
      )}
    </div>
  );
}
