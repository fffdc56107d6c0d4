import { useEffect, useState } from 'react';

/**
 * Returns how many frames have been painted since `hasStarted` became true, up to `last`, and from then
 * on infinity. It lets a component spread expensive work over its first frames.
 */
export function useFrameCount(last: number, hasStarted: boolean) {
  const [count, setCount] = useState(0);
  useEffect(() => {
    if (!hasStarted || count === Infinity) return;
    let timer: ReturnType<typeof setTimeout>;
    // A timer that is set during a frame runs after that frame has been painted.
    const frame = requestAnimationFrame(() => {
      timer = setTimeout(() => setCount(count < last ? count + 1 : Infinity));
    });
    return () => {
      cancelAnimationFrame(frame);
      clearTimeout(timer);
    };
  }, [count, last, hasStarted]);
  return count;
}
