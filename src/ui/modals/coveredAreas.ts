// The parts of the window that open sheets and popovers cover. `useClearOfSheets` reads them.
import { type RefObject, useLayoutEffect, useSyncExternalStore } from 'react';
import type { Rect } from '../../drawing/drawing.ts';
import { useAppWindowDimensions } from '../layout/AdaptiveSurface.tsx';
import { useIsFocused } from '../navigation/Screens.tsx';

const areas = new Map<HTMLElement, Rect>();
const listeners = new Set<() => void>();

/** The area of the last opened sheet or popover that can cover the element, in window coordinates. */
export const coveredAreaOver = (element: HTMLElement) =>
  [...areas].findLast(([cover]) => !isBehindDialogOf(element, cover))?.[1];

/** A dialog covers the popovers of the screen or dialog that it was opened from. */
function isBehindDialogOf(element: HTMLElement, cover: HTMLElement) {
  const dialog = element.closest('dialog');
  const origin = cover.closest('dialog') ?? document.body;
  return dialog !== null && dialog !== origin && origin.contains(dialog);
}

/** Returns the unsubscribe function. */
export function onCoveredAreaChange(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** Whether a sheet or a popover is open above the element. */
export const useIsBelowSheet = (ref: RefObject<HTMLElement | null>) =>
  useSyncExternalStore(
    onCoveredAreaChange,
    () => !!ref.current && coveredAreaOver(ref.current) !== undefined,
  );

function notify() {
  for (const listener of listeners) listener();
}

/** Where the element will be once it has slid in, because offsets ignore transforms. */
function restingRect(element: HTMLElement): Rect {
  const rect = { x: 0, y: 0, width: element.offsetWidth, height: element.offsetHeight };
  for (let at: Element | null = element; at instanceof HTMLElement; at = at.offsetParent) {
    rect.x += at.offsetLeft;
    rect.y += at.offsetTop;
  }
  return rect;
}

/** Reports the element as covering part of the window while it is `open`. */
export function useCoveredArea(ref: RefObject<HTMLElement | null>, open: boolean) {
  const focused = useIsFocused();
  const dimensions = useAppWindowDimensions();

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new window size can move the element without resizing it.
  useLayoutEffect(() => {
    const element = ref.current;
    if (!element || !open || !focused) return;
    const measure = () => {
      areas.set(element, restingRect(element));
      notify();
    };
    measure();
    const observer = new ResizeObserver(measure);
    observer.observe(element);
    // The on-screen keyboard shortens the parent, which moves a sheet up.
    if (element.parentElement) observer.observe(element.parentElement);
    return () => {
      observer.disconnect();
      areas.delete(element);
      notify();
    };
  }, [ref, open, focused, dimensions.width, dimensions.height]);
}
