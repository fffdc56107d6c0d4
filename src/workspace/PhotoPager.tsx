import { type MouseEvent, type ReactNode, useLayoutEffect, useRef, type WheelEvent } from 'react';
import { clamp } from '../platform/clamp.ts';
import { swipe } from '../ui/gestures/swipe.ts';
import { useGesture } from '../ui/gestures/useGesture.ts';
import { useKeys } from '../ui/navigation/useKeys.ts';
import css from './PhotoPager.module.css';

/** The pages in the document, relative to the current one. A quick swipe finds them ready. */
const MOUNTED = [-2, -1, 0, 1, 2];
/** A mouse drag of this many pixels turns the page. */
const TURN_DISTANCE = 48;
/** The wheel turns one page for each push. A pause of this many ms ends a push. */
const WHEEL_PAUSE = 120;

interface PhotoPagerProps<Item> {
  photos: readonly Item[];
  index: number;
  onMove: (index: number) => void;
  /** Makes the pager a tab stop with this name. Give it when the pages hold no controls of their own. */
  label?: string;
  /** Stops every way of turning by hand. A new `index` is then shown without animation. */
  locked?: boolean;
  /** A finger or the mouse was dragged up (negative) or down by this many pixels. */
  onVerticalSwipe?: (distance: number) => void;
  /** Renders a page. `distance` is 0 for the current page and 1 for its neighbours. */
  children: (photo: Item, distance: number) => ReactNode;
}

/**
 * Shows one photo a page. A finger scrolls natively, so that a busy page can't hold it up; the
 * mouse, the wheel and the keys turn pages too.
 */
export function PhotoPager<Item extends { id: string }>({
  photos,
  index,
  onMove,
  label,
  locked = false,
  onVerticalSwipe,
  children,
}: PhotoPagerProps<Item>) {
  const ref = useRef<HTMLDivElement>(null);
  const pager = () => ref.current as HTMLElement;
  /** The page that a smooth scroll is heading for. Pages passed on the way are not reported. */
  const goal = useRef<number>(undefined);
  const shown = useRef({ index, count: photos.length });
  /** The page width at the last jump. With another width, the scroll position means another page. */
  const placedWidth = useRef(Number.NaN);
  const lastWheel = useRef(0);

  function glideTo(page: number) {
    goal.current = page;
    // The style sheet makes this smooth unless motion is reduced.
    pager().scrollTo({ left: page * widthOf(pager()) });
    onScroll();
  }

  function jumpTo(page: number) {
    placedWidth.current = widthOf(pager());
    goal.current = undefined;
    pager().toggleAttribute('data-dragged', false);
    // The glide after a flick would go on and undo the jump. It ends when `display` changes, because the
    // browser then makes a new scroll box. Both values look the same here. Firefox reports a new box as a
    // scroll, so a locked pager that made one each time would never come to rest.
    if (!restsOn(pager(), page)) pager().style.display = pager().style.display ? '' : 'flow-root';
    pager().scrollTo({ left: page * placedWidth.current, behavior: 'instant' });
  }

  function turn(step: number) {
    if (!locked && step !== 0 && photos[index + step]) onMove(index + step);
  }

  // biome-ignore lint/correctness/useExhaustiveDependencies: the helpers only use refs.
  useLayoutEffect(() => {
    const countBefore = shown.current.count;
    shown.current = { index, count: photos.length };
    const position = positionOf(pager());
    const distance = Math.abs(position - index);
    if (distance <= 0.5 && goal.current === undefined) return;
    // The glide after a flick would win over a smooth scroll, but not over a jump.
    const isFlicked = goal.current === undefined && !restsOn(pager(), Math.round(position));
    if (!locked && countBefore === photos.length && distance < 1.75 && !isFlicked) glideTo(index);
    else jumpTo(index);
  }, [index, photos.length]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the helpers only use refs.
  useLayoutEffect(() => {
    const observer = new ResizeObserver(() => jumpTo(shown.current.index));
    observer.observe(pager());
    return () => observer.disconnect();
  }, []);

  const keys = {
    ArrowLeft: () => turn(-1),
    ArrowRight: () => turn(1),
    PageUp: () => turn(-1),
    PageDown: () => turn(1),
    Home: () => turn(-index),
    End: () => turn(photos.length - 1 - index),
  };
  useKeys(locked ? {} : keys, ref);

  useGesture(ref, swipe, {
    horizontalMove(distance) {
      if (locked) return;
      goal.current = undefined;
      pager().toggleAttribute('data-dragged', true);
      const width = widthOf(pager());
      const left = index * width - clamp(distance, -width, width);
      pager().scrollTo({ left, behavior: 'instant' });
    },
    horizontalEnd(distance) {
      if (locked) return;
      const step = Math.abs(distance) < TURN_DISTANCE ? 0 : -Math.sign(distance);
      const page = clamp(index + step, 0, photos.length - 1);
      glideTo(page);
      if (page !== index) onMove(page);
    },
    verticalEnd: onVerticalSwipe,
  });

  function onScroll() {
    // The window was resized or the pager's dialog was opened, and the observer has not run yet.
    if (widthOf(pager()) !== placedWidth.current) return jumpTo(index);
    const position = positionOf(pager());
    if (goal.current === undefined) {
      if (locked) return jumpTo(index);
      const page = Math.round(position);
      if (page !== index && photos[page] && !pager().hasAttribute('data-dragged')) onMove(page);
    } else if (Math.abs(position - goal.current) * widthOf(pager()) < 2) {
      goal.current = undefined;
      pager().toggleAttribute('data-dragged', false);
    }
  }

  function handBackToNativeScroll() {
    goal.current = undefined;
    pager().toggleAttribute('data-dragged', false);
  }

  function onWheel({ deltaX, deltaY, ctrlKey, shiftKey, timeStamp }: WheelEvent) {
    if (ctrlKey) return;
    const isNewPush = timeStamp - lastWheel.current > WHEEL_PAUSE;
    lastWheel.current = timeStamp;
    if (shiftKey || Math.abs(deltaX) >= Math.abs(deltaY)) handBackToNativeScroll();
    else if (isNewPush) turn(Math.sign(deltaY));
  }

  return (
    <div
      ref={ref}
      className={css.pager}
      data-locked={locked || undefined}
      tabIndex={-1}
      {...(label && { role: 'group', 'aria-label': label, tabIndex: 0, onMouseDown: keepFocus })}
      onScroll={onScroll}
      onTouchStart={handBackToNativeScroll}
      onWheel={onWheel}
    >
      {MOUNTED.map((offset) => {
        const photo = photos[index + offset];
        return (
          photo && (
            <div
              key={photo.id}
              className={css.page}
              style={{ left: `${(index + offset) * 100}%` }}
              aria-hidden={offset !== 0 || undefined}
            >
              {children(photo, Math.abs(offset))}
            </div>
          )
        );
      })}
      <i className={css.end} style={{ left: `${photos.length * 100}%` }} />
    </div>
  );
}

/** A click would focus the pager, and the next arrow key would then outline the whole window. */
const keepFocus = (event: MouseEvent) => event.preventDefault();

/**
 * The width of a page, or NaN in a closed dialog. `clientWidth` is rounded, and the error would add up
 * over hundreds of pages. The bounding rectangle would be too small while the pager is scaled down above
 * a sheet.
 */
const widthOf = (pager: HTMLElement) => Number.parseFloat(getComputedStyle(pager).width);

/** The scroll position in pages, with its fraction. */
const positionOf = (pager: HTMLElement) => pager.scrollLeft / widthOf(pager);

/** Tells a pager at rest on this page from one that moves. Browsers round the scroll position. */
const restsOn = (pager: HTMLElement, page: number) =>
  Math.abs(pager.scrollLeft - page * widthOf(pager)) < 1;
