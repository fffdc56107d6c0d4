import { type RefObject, useEffect } from 'react';

/** Lets the wheel of a plain mouse scroll a row sideways. */
export function useWheelScroll(ref: RefObject<HTMLElement | null>) {
  useEffect(() => {
    const row = ref.current as HTMLElement;
    const onWheel = (event: WheelEvent) => {
      if (event.deltaX !== 0 || event.ctrlKey || row.scrollWidth <= row.clientWidth) return;
      event.preventDefault();
      row.scrollLeft += event.deltaY;
    };
    row.addEventListener('wheel', onWheel, { passive: false });
    return () => row.removeEventListener('wheel', onWheel);
  }, [ref]);
}
