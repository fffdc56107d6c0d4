import { useLayoutEffect, useState } from 'react';
import { useUpdate } from './navigation/Screens.tsx';

/** The minimum distance beyond the viewport for which rows are mounted, in viewport heights. */
const AHEAD = 1.7;
/**
 * Rows are swapped in batches, after this many viewport heights, because each DOM update has a
 * fixed cost that is higher than that of one row.
 */
const STEP = 0.5;
/** Scrolling at this speed or faster, in px per ms, counts as a flick. */
const FLICK_SPEED = 2.5;
/** A list that has not moved for this long is at rest. */
const REST_MS = 120;

/** A range of rows. It may extend beyond the list's last row. */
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
  /** The rows in and around the viewport. */
  near: NONE,
  /** Like `near`, but not updated during a flick. */
  calm: NONE,
  /** The rows that were in the viewport when the list was last at rest. */
  visible: NONE,
};

/** Tracks which rows of a list of equal-height rows are in view. */
export function useRowsInView(window: ScrollWindow | undefined) {
  const [rows, setRows] = useState(START);
  const update = useUpdate();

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
      update(() => setRows({ near, calm, visible: { from, count } }));
    }

    // Reads only the scroll position, because reading sizes would force a layout in each frame.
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
      update(() => setRows((old) => ({ ...old, near, calm })));
    }

    follow();
    area.addEventListener('scroll', follow, { passive: true });
    return () => {
      clearTimeout(resting);
      area.removeEventListener('scroll', follow);
    };
  }, [window, update]);

  return rows;
}
