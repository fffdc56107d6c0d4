import { type RefObject, useLayoutEffect, useState } from 'react';
import { flushSync } from 'react-dom';
import type { Size } from '../../platform/geometry.ts';

/** The element's inner size in CSS pixels, ignoring transforms. It is missing in the first render. */
export function useElementSize(ref: RefObject<HTMLElement | null>) {
  const [size, setSize] = useState<Size>();
  useLayoutEffect(() => {
    const element = ref.current as HTMLElement;
    // Rendering at once puts the result into the same frame as the change of size.
    const observer = new ResizeObserver(() =>
      flushSync(() => setSize({ width: element.clientWidth, height: element.clientHeight })),
    );
    observer.observe(element);
    return () => observer.disconnect();
  }, [ref]);
  return size;
}
