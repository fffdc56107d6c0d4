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
  /** Its place in the list. The photos of another place go at once, before the new ones are there. */
  row: number;
  /** From left to right. Each tile shows the first of its stored files that can be read. */
  tiles: readonly (readonly string[])[];
  style: RowStyle;
}

/** What the page asks of the worker, about the canvas with this id. */
export type RowOrder = { id: number } & (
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
