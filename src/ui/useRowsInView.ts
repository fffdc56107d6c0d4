import { useLayoutEffect, useState } from 'react';

/** How far beyond the window rows are there at least, in heights of the window. */
const AHEAD = 1.7;
/**
 * Rows are exchanged several at a time, after so many heights of the window: each change of the document
 * has a price of its own, which is higher than that of a row.
 */
const STEP = 0.5;
/** From so many px a millisecond on, nobody reads a word or aims at a tile. */
const FLICK_SPEED = 2.5;
/** A list that has not moved for so long is being looked at. */
const REST_MS = 120;

/** Rows of a list. Their end may lie beyond its last one. */
export interface Rows {
  from: number;
  count: number;
}

export const holdsRow = ({ from, count }: Rows, row: number) => row >= from && row < from + count;

/** The element that scrolls, and its lengths in px. */
export interface ScrollWindow {
  area: HTMLElement;
  height: number;
  rowStep: number;
}

const NONE: Rows = { from: 0, count: 0 };
const START = {
  /** In the window and around it. */
  near: NONE,
  /** The same, but left behind during a flick. */
  calm: NONE,
  /** In the window where the list rested last. */
  lookedAt: NONE,
};

/** Follows a list of equal rows while it is scrolled. */
export function useRowsInView(window: ScrollWindow | undefined) {
  const [rows, setRows] = useState(START);

  useLayoutEffect(() => {
    if (!window) return;
    const { area, height, rowStep } = window;
    const rowsIn = (heights: number) => Math.ceil((heights * height) / rowStep);
    const [ahead, step] = [rowsIn(AHEAD), rowsIn(STEP)];
    let near = { from: -1, count: rowsIn(1) + 2 * ahead + step };
    let calm = near;
    let steppedAt = Number.NEGATIVE_INFINITY;
    let movedAt = 0;
    let resting: ReturnType<typeof setTimeout> | undefined;

    function rest() {
      const wait = movedAt + REST_MS - performance.now();
      resting = wait > 0 ? setTimeout(rest, wait) : undefined;
      if (resting) return;
      const from = Math.floor(area.scrollTop / rowStep);
      const count = Math.ceil((area.scrollTop + height) / rowStep) - from;
      calm = near;
      setRows({ near, calm, lookedAt: { from, count } });
    }

    // Reads nothing but the position: sizes would have the browser lay out the page in each frame.
    function follow() {
      movedAt = performance.now();
      resting ??= setTimeout(rest, REST_MS);
      const from = Math.max(0, Math.floor((area.scrollTop / rowStep - ahead) / step) * step);
      const steps = Math.abs(from - near.from) / step;
      const isSlow = movedAt - steppedAt > (Math.max(1, steps) * step * rowStep) / FLICK_SPEED;
      if (steps > 0) {
        near = { ...near, from };
        steppedAt = movedAt;
      } else if (calm === near || !isSlow) return;
      if (isSlow) calm = near;
      setRows((old) => ({ ...old, near, calm }));
    }

    follow();
    area.addEventListener('scroll', follow, { passive: true });
    return () => {
      clearTimeout(resting);
      area.removeEventListener('scroll', follow);
    };
  }, [window]);

  return rows;
}
