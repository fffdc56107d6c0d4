import { type ReactNode, useEffect, useLayoutEffect, useRef } from 'react';
import type { PhotoList, StoredPhoto } from '../state/storedPhoto.ts';
import { useIsFocused } from '../ui/navigation/Screens.tsx';
import css from './PhotoPager.module.css';

const STEPS: Readonly<Record<string, number>> = { ArrowLeft: -1, ArrowRight: 1 };

interface PhotoPagerProps {
  photos: PhotoList;
  index: number;
  onMove: (index: number) => void;
  children: (photo: StoredPhoto, isCurrent: boolean) => ReactNode;
}

/**
 * One photo a page, to be swiped by a finger or moved with the arrow keys. Only the current page and
 * its neighbours are in the document.
 */
export function PhotoPager({ photos, index, onMove, children }: PhotoPagerProps) {
  const ref = useRef<HTMLDivElement>(null);
  /** Where the pages run by themselves at the moment. */
  const goal = useRef<number>(undefined);
  const shown = useRef({ index, count: photos.length });
  const isFocused = useIsFocused();

  useLayoutEffect(() => {
    const pager = ref.current as HTMLElement;
    const before = shown.current;
    shown.current = { index, count: photos.length };
    if (pageOf(pager) === index && goal.current === undefined) return;
    const isStep = before.count === photos.length && Math.abs(before.index - index) === 1;
    goal.current = isStep ? index : undefined;
    // Smooth as the style sheet says.
    pager.scrollTo({ left: index * widthOf(pager), behavior: isStep ? 'auto' : 'instant' });
  }, [index, photos.length]);

  useEffect(() => {
    const pager = ref.current as HTMLElement;
    const observer = new ResizeObserver(() =>
      pager.scrollTo({ left: shown.current.index * widthOf(pager), behavior: 'instant' }),
    );
    observer.observe(pager);
    return () => observer.disconnect();
  }, []);

  useEffect(() => {
    if (!isFocused) return;
    const onKeyDown = (event: KeyboardEvent) => {
      const next = index + (STEPS[event.key] ?? 0);
      if (next === index || !photos[next] || !isFree(event)) return;
      event.preventDefault();
      onMove(next);
    };
    document.addEventListener('keydown', onKeyDown);
    return () => document.removeEventListener('keydown', onKeyDown);
  }, [isFocused, photos, index, onMove]);

  function onScroll() {
    const pager = ref.current as HTMLElement;
    const page = pageOf(pager);
    if (goal.current === undefined) {
      if (page !== index && photos[page]) onMove(page);
    } else if (Math.abs(pager.scrollLeft - goal.current * widthOf(pager)) < 1)
      goal.current = undefined;
  }

  const letGo = () => {
    goal.current = undefined;
  };
  return (
    <div
      ref={ref}
      className={css.pager}
      tabIndex={-1}
      onScroll={onScroll}
      onPointerDown={letGo}
      onWheel={letGo}
    >
      {[index - 1, index, index + 1].map((at) => {
        const photo = photos[at];
        return (
          photo && (
            <div
              key={photo.id}
              className={css.page}
              style={{ left: `${at * 100}%` }}
              inert={at !== index}
            >
              {children(photo, at === index)}
            </div>
          )
        );
      })}
      <i className={css.end} style={{ left: `${photos.length * 100}%` }} />
    </div>
  );
}

/** With its fraction, which counts after some hundred pages. */
const widthOf = (pager: HTMLElement) => pager.getBoundingClientRect().width;

const pageOf = (pager: HTMLElement) => Math.round(pager.scrollLeft / widthOf(pager));

/** Whether a key is not meant for a field or for what lies above the photo. */
const isFree = ({ defaultPrevented, altKey, ctrlKey, metaKey, shiftKey, target }: KeyboardEvent) =>
  !(defaultPrevented || altKey || ctrlKey || metaKey || shiftKey) &&
  !(target as Element).closest('input, textarea') &&
  !document.querySelector('dialog:modal');
