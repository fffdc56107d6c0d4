import { type ReactNode, Suspense, useLayoutEffect } from 'react';
import { useIsFocused } from '../navigation/Screens.tsx';
import { useLatest } from '../useLatest.ts';
import { onModal } from './modalStack.ts';

interface LazySheetProps {
  /** Called when something else opens before the sheet's code has loaded. The owner then clears `visible`. */
  onClose: () => void;
  /** The sheet, a lazy component. */
  children: ReactNode;
}

/**
 * Loads the code of a sheet. Meanwhile the screen takes taps: if one opens another screen or modal, the
 * sheet must not appear over that, nor on the way back.
 */
export const LazySheet = ({ onClose, children }: LazySheetProps) => (
  <Suspense fallback={<Loading onClose={onClose} />}>{children}</Suspense>
);

function Loading({ onClose }: Pick<LazySheetProps, 'onClose'>) {
  const isFocused = useIsFocused();
  const latest = useLatest(onClose);
  // A layout effect ends before the sheet itself opens.
  useLayoutEffect(() => {
    if (isFocused) return onModal(() => latest.current());
    latest.current();
  }, [isFocused]);
  return null;
}
