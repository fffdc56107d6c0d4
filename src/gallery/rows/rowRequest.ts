/** Lengths in CSS pixels. */
export interface RowStyle {
  columns: number;
  tileWidth: number;
  tileHeight: number;
  /** From one tile to the next. */
  columnStep: number;
  /** Whole cards, not photos that fill their tile. */
  showsCards: boolean;
  /** Pixels of the picture per CSS pixel. */
  density: number;
}

/** Thumbnails side by side. */
export interface RowContent {
  /**
   * The row's place in the list. When it changes, the canvas is cleared at once, so that the old photos
   * don't show until the new ones are painted.
   */
  row: number;
  /** From left to right. Each tile shows the first of its stored files that can be read. */
  tiles: readonly (readonly string[])[];
  style: RowStyle;
}

/** What the page asks of the worker, about the canvas with this id. */
export type RowRequest = { id: number } & (
  | { canvas: OffscreenCanvas }
  | { show: RowContent }
  | { wipe: true }
  | { close: true }
);

export interface PaintedRow {
  id: number;
  row: number;
  /** Files that could not be read. */
  missing: readonly string[];
}
