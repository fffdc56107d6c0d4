import { type RefObject, useLayoutEffect } from 'react';
import type { Rect } from '../../drawing/drawing.ts';
import { coveredAreaOver, onCoveredAreaChange } from '../modals/coveredAreas.ts';
import { useAppWindowDimensions } from './AdaptiveSurface.tsx';
import { clearOf } from './clearOf.ts';

interface ClearOfSheetsOptions {
  /** Set it to false while the open sheet has nothing to do with the card. */
  enabled?: boolean;
  /** Where the card lies inside the element, when the element is larger than the card. */
  card?: Rect;
  /** The height to keep free at the top of the window, below its safe area; for a header. */
  top?: number;
  /** The width to keep free at the right of the window, inside its safe area; for a column of buttons. */
  right?: number;
  /** The same at the left; for a rail. */
  left?: number;
}

const MARGIN = 16;

/**
 * Slides and shrinks an element so that the open sheet or popover does not cover it. Every sheet and
 * popover reports its place by itself. The hook owns the element's `transform` and `transition`.
 */
export function useClearOfSheets(
  ref: RefObject<HTMLElement | null>,
  { enabled = true, card, top = MARGIN, right = MARGIN, left = MARGIN }: ClearOfSheetsOptions = {},
) {
  const { width, height, insets } = useAppWindowDimensions();

  // biome-ignore lint/correctness/useExhaustiveDependencies: `card` is compared by its values.
  useLayoutEffect(() => {
    const element = ref.current;
    if (!element) return;
    const room = {
      x: insets.left + left,
      y: insets.top + top,
      width: width - insets.left - insets.right - left - right,
      height: height - insets.top - top - insets.bottom - MARGIN,
    };
    const update = () => {
      const cover = enabled ? coveredAreaOver(element) : undefined;
      element.style.transformOrigin = '0 0';
      element.style.transition = 'transform var(--sheet-in) var(--ease-out)';
      element.style.transform = cover ? transformClearOf(element, card, cover, room) : '';
    };
    update();
    const observer = new ResizeObserver(update);
    observer.observe(element);
    const unsubscribe = onCoveredAreaChange(update);
    return () => {
      observer.disconnect();
      unsubscribe();
    };
  }, [
    ref,
    enabled,
    top,
    right,
    left,
    width,
    height,
    insets,
    card?.x,
    card?.y,
    card?.width,
    card?.height,
  ]);
}

function transformClearOf(element: HTMLElement, card: Rect | undefined, cover: Rect, room: Rect) {
  // The element may be moved or moving already, so its current transform is taken out.
  const shown = element.getBoundingClientRect();
  const current = new DOMMatrix(getComputedStyle(element).transform);
  const inner = card ?? { x: 0, y: 0, width: element.offsetWidth, height: element.offsetHeight };
  const left = shown.x - current.e;
  const top = shown.y - current.f;

  const from = { ...inner, x: left + inner.x, y: top + inner.y };
  const to = clearOf(from, cover, room);
  if (to === from) return '';
  const scale = to.width / from.width;
  const x = to.x - left - inner.x * scale;
  const y = to.y - top - inner.y * scale;
  return `translate(${x.toFixed(1)}px, ${y.toFixed(1)}px) scale(${scale.toFixed(4)})`;
}
