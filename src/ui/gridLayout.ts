import { clamp } from '../platform/clamp.ts';

/** Between the columns and between the rows, in px. */
const GAP = 8;
const ROW_GAP = 12;

export interface GridLayout {
  columns: number;
  tileWidth: number;
  tileHeight: number;
  /** From one tile to the next. */
  columnStep: number;
  rowStep: number;
}

/** Uses integer pixels, so that pictures stay sharp. `aspectRatio` is width divided by height. */
export function layOutGrid(width: number, columns: number, aspectRatio: number): GridLayout {
  const tileWidth = Math.floor((width - GAP * (columns - 1)) / columns);
  const tileHeight = Math.round(tileWidth / aspectRatio);
  return {
    columns,
    tileWidth,
    tileHeight,
    columnStep: tileWidth + GAP,
    rowStep: tileHeight + ROW_GAP,
  };
}

/** Returns the tile that a navigation key moves to, or undefined for any other key. */
export function tileAfterKey(
  key: string,
  current: number,
  count: number,
  columns: number,
  rowsInView: number,
): number | undefined {
  const rows = { ArrowUp: -1, ArrowDown: 1, PageUp: -rowsInView, PageDown: rowsInView }[key];
  if (rows) {
    const lastRow = Math.floor((count - 1) / columns);
    const row = Math.floor(current / columns) + rows;
    const next = clamp(row, 0, lastRow) * columns + (current % columns);
    return Math.min(next, count - 1);
  }
  return {
    ArrowLeft: Math.max(0, current - 1),
    ArrowRight: Math.min(count - 1, current + 1),
    Home: 0,
    End: count - 1,
  }[key];
}
